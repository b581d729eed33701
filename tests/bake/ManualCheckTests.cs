namespace Bake.Tests;

public sealed class ManualCheckTests
{
    /// <summary>If a guide's list lacks a word of skills, the build names the line of the guide.</summary>
    [Fact]
    public void A_list_in_a_guide_that_lacks_a_word_is_a_fault_of_its_line()
    {
        using var kitchen = new TestKitchen().With("CONTENT.md", "| Column | Words |\n| `effect`, what happens | blow `damageRate`, kills `rate` |\n").With("portraits/palettes.txt", "");
        Assert.False(kitchen.Bake(new ManualCheck()));
        Assert.Contains("CONTENT.md(2): error BAKE: the list is: blow `damageRate`, blow for a friend", kitchen.Report);
    }
}
