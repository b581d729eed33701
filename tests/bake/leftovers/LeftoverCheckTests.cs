/*
 * Checks the search for unused content. The kitchen starts with content that is all in use, either
 * through the table that Check writes or through the portraits' own list. The tests then add or
 * replace one or two files and look into the report. Files must be written before Check is called,
 * because it runs the search at once.
 */
using Bake.Leftovers;

namespace Bake.Tests.Leftovers;

/// <summary>Content that nothing uses is reported at the line where it stands.</summary>
public sealed class LeftoverCheckTests : IDisposable
{
    /// <summary>
    /// A drawing that names two pictures, the piece "emblem-disc" and the icon "skill/dagger",
    /// among other words.
    /// </summary>
    const string Shown = "emblem-disc.attack + skill/dagger:parchment*0.6";

    /// <summary>
    /// xUnit makes a new object of this class for each test case, so a file replaced in one case is
    /// whole again in the next.
    /// </summary>
    readonly TestKitchen kitchen = new TestKitchen()
        .With("interface/sprites.tsv", "UI/flag_{1,2}\tbanner\n")
        .With("interface/icons/skill/dagger.svg", "<svg/>")
        .With("sound/CLIPS.md", "| `horn` | at dawn |\n")
        .With("portraits/generals.txt", "@all head=round\n@gaul\n1 people=gaul\n")
        .With("portraits/palettes.txt", "")
        .With("portraits/parts/head/round.svg", "<svg/>")
        .With("templates/Prefabs/camp.xml", "<object/>");

    public void Dispose() => kitchen.Dispose();

    /// <summary>Writes files as other steps of the build would, then runs the check, which reads them.</summary>
    string Check()
    {
        // The kitchen creates folders only for content, so this one has to be made before the
        // table is written.
        Directory.CreateDirectory(kitchen.Resources);
        // One row shows three ways of naming: "UI/flag_" is the beginning of flag_1 and flag_2,
        // "horn" stands in a list, and the icon and the template are named whole.
        File.WriteAllText(Path.Combine(kitchen.Resources, "table.xml"), "<Rows><Row flag=\"UI/flag_\" icon=\"skill/dagger\" sounds=\"horn,drum\" opens=\"Prefabs/camp\"/></Rows>");
        kitchen.Bake(new LeftoverCheck());
        return kitchen.Report;
    }

    [Fact]
    public void What_a_table_names_whole_in_a_list_or_by_its_beginning_is_used() => Assert.DoesNotContain("error", Check());

    /// <summary>
    /// A file with a known name replaces the one from the start, others are added. The "outside"
    /// case is the reverse of the rest: the table's "UI/flag_" already covers flag_3, so listing it
    /// for outside callers is the fault.
    /// </summary>
    [Theory]
    [InlineData("interface/sprites.tsv", "UI/flag_1\tbanner\nUI/tent\tbanner\n", "sprites.tsv(2): error BAKE: nothing shows \"UI/tent\"")]
    [InlineData("interface/sprites.tsv", "UI/tent_{}\tbanner/{}\n", "sprites.tsv(1): error BAKE: nothing shows \"UI/tent_{}\"")]
    [InlineData("interface/outside.tsv", "UI/flag_3\tbanner\n", "outside.tsv(1): error BAKE: the game shows \"UI/flag_3\"")]
    [InlineData("interface/icons/skill/spoon.svg", "<svg/>", "spoon.svg(1): error BAKE: nothing shows the picture \"skill/spoon\"")]
    [InlineData("sound/CLIPS.md", "| `horn`, `rattle` | at dawn |\n", "CLIPS.md(1): error BAKE: nothing plays \"rattle\"")]
    [InlineData("templates/Prefabs/tent.xml", "<object/>", "tent.xml(1): error BAKE: nothing opens the template \"Prefabs/tent\"")]
    [InlineData("portraits/parts/head/square.svg", "<svg/>", "square.svg(1): error BAKE: no general wears \"head/square\"")]
    public void What_nothing_names_is_a_fault_of_its_line(string file, string text, string fault)
    {
        kitchen.With(file, text);
        Assert.Contains(fault, Check());
    }

    [Fact]
    public void What_only_callers_outside_name_stays_with_its_pictures()
    {
        // No table names UI/tent. Its entry here keeps it, and its drawing in turn keeps the piece
        // emblem-disc.
        kitchen.With("interface/outside.tsv", $"UI/tent\t{Shown}\n").With("interface/pieces/emblem-disc.svg", "<svg/>");
        Assert.DoesNotContain("error", Check());
    }
}
