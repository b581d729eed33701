/*
 * Bakes small sheets, texts and forms in a test kitchen and compares the written XML, or the
 * report of faults, with what is expected. A test adds its form or replaces a text sheet before it
 * bakes. Tests of forms run the whole TablesStep; those of texts open the kitchen and call
 * TextCheck or CodeCheck directly. Expected line numbers rest on the exact lines of the sheets, so
 * a row added above others moves them.
 */
using System.Xml.Linq;
using Bake.Tables;

namespace Bake.Tests.Tables;

/// <summary>How sheets, texts and forms become the tables that the game reads.</summary>
public sealed class TablesStepTests : IDisposable
{
    readonly TestKitchen kitchen = new TestKitchen()
        .With("texts/interface.tsv", Text("key_hail", "Hail {0}"))
        .With("texts/troops.tsv", Text("troop.1", "Hastati") + "task.win\tWin {0} battles in {1}" + string.Concat(Enumerable.Repeat("\t{0} mal {1}", 7)))
        .With("tables/troops.tsv", "id\tname\tstar\tparts\tnote\n# a remark\n1\tHastati\t0:8\t\tfirst\n2\t\t3:2\t7")
        .With("tables/arms.tsv", "troop\tweapon\n1\tsword\n2\tspear\n1\tjavelin");

    public void Dispose() => kitchen.Dispose();

    /// <summary>
    /// Makes a sheet with one text: English first, then seven other languages with "!" added to it.
    /// The 7 must agree with the number of languages in the header. The line break at the end lets
    /// another row follow, as task.win does.
    /// </summary>
    static string Text(string key, string english) =>
        $"key\t{string.Join('\t', Words.Languages.Order().Prepend("en").Distinct())}\n{key}\t{english}{string.Concat(Enumerable.Repeat($"\t{english}!", 7))}\n";

    /// <summary>
    /// A slash takes a piece of a cell, counted from 0: 3:2 gives 2. A question mark leads to what
    /// stands in for an empty cell or missing text, &gt; to what a filled cell gives. A bar names a
    /// second text, taken for troop 2 because there is no troop.2.
    /// </summary>
    [Theory]
    [InlineData("{star}", "0:8 3:2")]
    [InlineData("{star/1}", "8 2")]
    [InlineData("{parts?none}", "none 7")]
    [InlineData("{parts>with {parts}?alone}", "alone with 7")]
    [InlineData("{#troop.{id}?nameless}", "Hastati nameless")]
    [InlineData("{#troop.{id}|troop.1}", "Hastati Hastati")]
    [InlineData("{#task.win~{id}~Rome}", "Win 1 battles in Rome Win 2 battles in Rome")]
    [InlineData("{@troops.1.note}", "first first")]
    public void Gaps_of_a_form_are_filled_from_each_row(string gap, string expected)
    {
        kitchen.With("tables/forms/troop.xml", $"<Troops><Item each=\"troops\" value=\"{gap.Replace(">", "&gt;")}\"/></Troops>");

        Assert.True(kitchen.Bake(new TablesStep()), kitchen.Report);

        Assert.Equal(expected, string.Join(' ', Baked("troop").Elements().Select(item => item.Attribute("value")!.Value)));
    }

    /// <summary>
    /// The condition in "where" picks arms 1 and 3 for troop 1, in the order of the sheet. The
    /// leading ? drops the attribute when its value is empty, as it is for troop 1.
    /// </summary>
    [Fact]
    public void Rows_of_another_sheet_lie_inside_those_that_they_name()
    {
        kitchen.With("tables/forms/troop.xml",
            "<Troops translated=\"yes\"><Item each=\"troops\" id=\"{id}\" parts=\"?{parts}\"><Arm each=\"arms\" where=\"troop={id}\" name=\"{weapon}\"/></Item></Troops>");

        Assert.True(kitchen.Bake(new TablesStep()), kitchen.Report);

        Assert.Equal(["sword", "javelin"], Baked("de/troop").Elements().First().Elements().Select(arm => arm.Attribute("name")!.Value));
        Assert.Equal([false, true], Baked("de/troop").Elements().Select(item => item.Attribute("parts") != null));
        Assert.Equal("key_hail=Hail {0}\n", File.ReadAllText(Path.Combine(kitchen.Resources, "xmlData/msg_en.txt")));
    }

    [Theory]
    [InlineData("{colour}", "troops.tsv(1): error BAKE: there is no column \"colour\"")]
    [InlineData("{#troop.{id}}", "troops.tsv(4): error BAKE: there is no text \"troop.2\"")]
    [InlineData("{@troops.5.note}", "troops.tsv(3): error BAKE: troops.tsv has no row \"5\"")]
    public void What_a_form_asks_for_in_vain_is_named_with_its_place(string gap, string fault)
    {
        kitchen.With("tables/forms/troop.xml", $"<Troops><Item each=\"troops\" value=\"{gap}\"/></Troops>");

        Assert.False(kitchen.Bake(new TablesStep()));

        Assert.Contains(fault, kitchen.Report);
    }

    [Fact]
    public void A_mistake_leaves_what_was_baked_before_it()
    {
        const string sound = "<Troops><Item each=\"troops\" value=\"{id}\"/></Troops>";
        kitchen.With("tables/forms/troop.xml", sound);
        Assert.True(kitchen.Bake(new TablesStep()), kitchen.Report);

        kitchen.With("tables/forms/troop.xml", sound.Replace("{id}", "{colour}"));
        Assert.False(kitchen.Bake(new TablesStep()));
        Assert.Equal(2, Baked("troop").Elements().Count());

        // The moved form still holds the mistake, so it is overwritten before the next bake. The
        // table of the old name must then vanish.
        File.Move(Path.Combine(kitchen.Content, "tables/forms/troop.xml"), Path.Combine(kitchen.Content, "tables/forms/legion.xml"));
        kitchen.With("tables/forms/legion.xml", sound);
        Assert.True(kitchen.Bake(new TablesStep()), kitchen.Report);
        Assert.False(File.Exists(Path.Combine(kitchen.Resources, "xmlData/troop.xml")));
    }

    [Theory]
    [InlineData("Salve", "key_hail, de: the places for values are \"\", in English \"{0}\"")]
    [InlineData("", "key_hail, de: the text is missing")]
    [InlineData("Salve {0} ", "key_hail, de: there is a blank at the end")]
    [InlineData("{0}%", "key_hail, de: at \"{0}%\": a blank stands before %")]
    [InlineData("Kleopatras Gruß: {0}", "key_hail, de: \"Kleopatra\" is called \"Cleopatra\" in this game")]
    public void A_text_that_differs_from_the_English_one_in_more_than_words_is_a_fault(string german, string fault)
    {
        kitchen.With("texts/glossary.tsv", "en\tde\trefused\nCleopatra\tCleopatra\tde: Klea, Kleopatra");
        // Only the German text varies. The six after it keep {0}, as the English one does, so they
        // add no fault about places for values.
        kitchen.With("texts/interface.tsv", $"key\ten\tde\tfr\tit\tsp\tzh_CN\tzh_TW\tjp\nkey_hail\tHail {{0}}\t{german}{string.Concat(Enumerable.Repeat("\t{0}", 6))}\n");
        var open = kitchen.Open();

        TextCheck.Run(open, new Words(open));

        Assert.Contains($"interface.tsv(2): error BAKE: {fault}", kitchen.Report);
    }

    /// <summary>Without this check, players would read the key of a missing text.</summary>
    [Fact]
    public void A_text_that_the_game_asks_for_in_vain_is_a_fault()
    {
        kitchen.With("texts/interface.tsv", Text("key_attackTip", "How hard it strikes"));
        var open = kitchen.Open();

        CodeCheck.Run(open, new Words(open), typeof(Entrance).Assembly);

        Assert.Contains("interface.tsv(1): error BAKE: the game asks for a text \"key_defendTip\"", kitchen.Report);
        Assert.DoesNotContain("\"key_attackTip\"", kitchen.Report);
    }

    [Fact]
    public void A_text_whose_row_is_gone_is_a_fault()
    {
        kitchen.With("tables/forms/troop.xml", "<Troops><Item each=\"troops\" value=\"{#troop.1}\"/></Troops>");
        var open = kitchen.Open();

        // The words come from TableSources, which reads the forms too, so the check can tell that
        // troop.1 is shown and task.win is not.
        TextCheck.Run(open, TableSources.Read(open)!.Words);

        Assert.Contains("troops.tsv(3): error BAKE: no table shows \"task.win\"", kitchen.Report);
        Assert.DoesNotContain("shows \"troop.1\"", kitchen.Report);
    }

    XElement Baked(string table) => XElement.Load(Path.Combine(kitchen.Resources, $"xmlData/{table}.xml"));
}
