using Bake.Tables;

namespace Bake.Tests.Tables;

/// <summary>
/// Skills are written in words. A misspelt word is refused with a list of the right ones; otherwise the skill would do nothing in the game.
/// </summary>
public sealed class SkillSheetsTests
{
    const string Columns = "skill\tframe\teffect\tparam\tparamUp\tsituation\tConditionValue\tConditionValueUp\tmoment\tTriggerValue\n";

    [Theory]
    [InlineData("attack\tvalueNum=10\tvalueNum=2\thas not moved\t\t\tstrikes\tunitType=[1]", "0 1001 8 1")]
    [InlineData("gives\tbuffID=5|rate=100", "2 111  ")]
    [InlineData("atack\tvalueNum=10", "there is no effect \"atack\"; there are: attack")]
    [InlineData("attack\tvalueNum=10\tvalNum=2", "\"attack\" has no \"valNum\", only valueNum")]
    [InlineData("kills\trate=20", "\"kills\" has no \"rate\"")]
    [InlineData("gives\tbuffID=5", "\"gives\" needs \"rate\"")]
    [InlineData("attack\tvalueNum=10\t\t\t\t\tstrikes\tunitType=1", "\"unitType\" takes a list")]
    [InlineData("attack\tvalueNum=10\t\t\thpThreshold=5", "\"ConditionValue\" belongs to no situation")]
    public void Words_become_numbers_or_are_refused(string line, string expected) =>
        Assert.Contains(expected, Read("skillframes", $"{Columns}1\t1\t{line}\n", "effectType", "effectID", "effectCondition", "effectTrigger"));

    /// <summary>A lasting effect changes a value or gives an ability. Words that do nothing there are refused, and numbers that nobody would read.</summary>
    [Theory]
    [InlineData("attack\tvalueNum=10\tvalueNum=2", "1001")]
    [InlineData("strikes twice", "35")]
    [InlineData("burns\ttype=1|value=5", "93")]
    [InlineData("burns", "\"burns\" needs \"type\"")]
    [InlineData("strikes twice\trate=20", "as a lasting effect \"strikes twice\" has no numbers")]
    [InlineData("strikes around", "nothing that lasts is called \"strikes around\"")]
    [InlineData("critical for sure", "nothing that lasts")]
    [InlineData("never struck critically", "nothing that lasts")]
    [InlineData("least morale", "nothing that lasts")]
    [InlineData("plain ground", "nothing that lasts")]
    [InlineData("trait of regained strength\tvalueNum=5", "nothing that lasts")]
    [InlineData("strength\tvalueNum=5", "nothing that lasts")]
    public void Only_what_lasts_is_a_lasting_effect(string line, string expected) =>
        Assert.Contains(expected, Read("buffframes", $"buff\tframe\teffect\teffectValue\teffectValueUp\n1\t1\t{line}\n", "number"));

    /// <summary>The numbers that the first line of a sheet gets, or the fault that was found in it.</summary>
    static string Read(string name, string sheet, params string[] columns)
    {
        using var kitchen = new TestKitchen().With($"tables/{name}.tsv", sheet);
        try
        {
            var row = SkillSheets.Read(kitchen.Content, name)!.Rows[0];
            return string.Join(" ", columns.Select(column => row[column]));
        }
        catch (ContentFault fault)
        {
            return fault.Message;
        }
    }
}
