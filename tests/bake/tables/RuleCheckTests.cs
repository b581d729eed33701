/*
 * Runs RuleCheck over a copy of the game's tables and compares the kitchen's report. The
 * constructor copies the table folders for each test, Change spoils single values in the copy, and
 * Check opens the kitchen again and runs the rules. Changes therefore have to come before Check.
 * The untouched tables must give an empty report, which is the ground for the other tests: what
 * they find then comes from their own changes.
 */
using Bake.Tables;

namespace Bake.Tests.Tables;

/// <summary>Puts one mistake after the other into the game's own tables. The check has to find each of them.</summary>
public sealed class RuleCheckTests : IDisposable
{
    readonly TestKitchen kitchen = new();

    /// <summary>
    /// The paths stay relative to the content folder, so the copy has the layout that TableSources
    /// expects, and the real tables are not touched. The search for that folder climbs from the
    /// test program, and throws if no parent holds content/tables.
    /// </summary>
    public RuleCheckTests()
    {
        var content = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(content, "content", "tables"))) content = Path.GetDirectoryName(content)!;
        foreach (var folder in TableSources.Folders)
            foreach (var file in Directory.EnumerateFiles(Path.Combine(content, "content", folder), "*", SearchOption.AllDirectories))
                kitchen.With(Path.GetRelativePath(Path.Combine(content, "content"), file), File.ReadAllText(file));
    }

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void Sound_tables_break_no_rule()
    {
        Check();

        Assert.Equal("", kitchen.Report);
    }

    /// <summary>The game reads such a price as two numbers, and the true price beside it as one.</summary>
    [Fact]
    public void A_pack_of_the_shop_may_have_two_prices()
    {
        Change("shop", "1", "payType", "3");
        Change("shop", "1", "price", "100,20");
        Check();
        Assert.Equal("", kitchen.Report);
        // Reads the changed sheets once more to see what is made of the price: "price" keeps both
        // numbers, and "truePrice" holds the first, 100.
        var pack = TableSources.Read(kitchen.Open())!.Forms.Single(static form => form.Name == "shop").English.Elements().Single(static entry => entry.Attribute("ID")!.Value == "1");
        Assert.Equal(("100,20", "100"), (pack.Attribute("price")!.Value, pack.Attribute("truePrice")!.Value));
    }

    [Fact]
    public void Each_broken_rule_is_named_with_file_line_and_id()
    {
        (string Sheet, string Id, string Column, string Value, string Fault)[] mistakes =
        [
            ("units", "1001", "shipType", "", "a land troop needs ships"),
            ("units", "1002", "MoveDistance", "10", "cross plain ground"),
            ("units", "802", "atk_ai", "", "who is armed needs a plan"),
            ("generals", "102", "skill", "302,501,318", "a legion skill stands first"),
            ("generals", "103", "skillUnlock", "1,2", "a level that wakes each"),
            ("skills", "207", "maxLv", "4", "needs 3 prices"),
            ("skills", "333", "describeValue", "", "do not agree about {0}"),
            ("skillframes", "301", "isAura", "1", "\"attack\" makes no aura"),
            ("skillframes", "302", "targetCamp", "2", "\"defence\" cannot be for \"targetCamp\" 2"),
            ("skillframes", "306", "moment", "turn begins", "\"critical chance\" counts in a blow"),
            ("skillframes", "207", "moment", "is struck", "\"damage\" counts when the unit strikes"),
            ("skillframes", "320", "moment", "strikes back", "\"strikes twice\" counts when the unit attacks"),
            ("skillframes", "313", "effect", "trait of regained strength", "comes only with an awakening"),
            ("skillframes", "322", "targetType", "", "\"strikes back first\" reaches nobody"),
            ("skillframes", "325", "moment", "strikes", "\"is not held up\" lasts as long as the skill"),
            ("skillframes", "333", "targetCamp", "4", "\"brings\" cannot be for \"targetCamp\" 4"),
            ("skillframes", "335", "moment", "", "\"gives\" needs a moment"),
            ("skillframes", "336", "targetCamp", "1", "\"blow for a friend\" cannot be for \"targetCamp\" 1"),
            ("skillframes", "338", "param", "rate=25|buffID=21", "\"gives\" needs \"turn\" here"),
            ("skillframes", "339", "skill", "9999", "there is no such skill"),
            ("skillframes", "341", "targetCamp", "4", "\"morale\" is about another unit"),
            ("skillframes", "405", "targetCondition", "0", "nothing that the player could choose"),
            ("skillframes", "404", "moment", "turn begins", "\"morale\" has no moment here"),
            ("sciences", "12", "cost", "300,5,0", "one price"),
            ("levels", "103", "mission_id", "7", "the place of this main level is 3"),
            ("levels", "104", "star3", "1:4", "\"level.104.star3\" needs {0} for the number 4"),
            ("levels", "105", "star3", "1:1", "write one without {0} for 1"),
            ("exp", "5", "troopTotal", "7", "what the level before asks for"),
            ("stargifts", "12", "RewardId", "4711", "there is no general 4711"),
            ("dailytasks", "12", "id", "99", "without a gap"),
        ];
        // ToList makes the changes happen here. Without it, Select would wait until the loop after
        // Check, and the rules would see sound tables. All mistakes are in the tables together for
        // one run, and each spoils a row of its own, so that a line number belongs to one mistake.
        var lines = mistakes.Select(mistake => Change(mistake.Sheet, mistake.Id, mistake.Column, mistake.Value)).ToList();

        Check();

        foreach (var (mistake, line) in mistakes.Zip(lines))
            Assert.Matches($@"{mistake.Sheet}\.tsv\({line}\): error BAKE: \d+: .*{System.Text.RegularExpressions.Regex.Escape(mistake.Fault)}", kitchen.Report);
    }

    void Check()
    {
        // Opened anew for each check, and the same opened kitchen serves both the reading of the
        // tables and the rules.
        var open = kitchen.Open();
        new RuleCheck(open, TableSources.Read(open)!).Run();
    }

    /// <summary>Changes a value in a sheet, and returns the line of its row.</summary>
    int Change(string sheet, string id, string column, string value)
    {
        var file = $"{TableSources.SheetFolder}/{sheet}.tsv";
        var rows = File.ReadAllLines(Path.Combine(kitchen.Content, file)).Select(line => line.Split('\t')).ToList();
        // The ID is looked up in the first cell of each row and the column in the heading row. If
        // either is missing, its index is -1 and the access below throws, so a misspelt mistake
        // cannot pass unnoticed.
        var (line, cell) = (rows.FindIndex(row => row[0] == id), Array.IndexOf(rows[0], column));
        // A row may end before the column, when its last cells are empty. With 3 cells and column
        // index 5, 5 - 3 + 1 = 3 empty cells are added, and index 5 exists.
        if (rows[line].Length <= cell) rows[line] = [.. rows[line], .. Enumerable.Repeat("", cell - rows[line].Length + 1)];
        rows[line][cell] = value;
        kitchen.With(file, string.Join('\n', rows.Select(row => string.Join('\t', row))));
        // The index counts from 0 with the heading row included, while the report counts lines
        // from 1.
        return line + 1;
    }
}
