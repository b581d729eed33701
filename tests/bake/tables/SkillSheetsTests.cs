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
    [InlineData("gives\tbuffID=5", "\"gives\" needs \"rate\"")]
    [InlineData("attack\tvalueNum=10\t\t\t\t\tstrikes\tunitType=1", "\"unitType\" takes a list")]
    [InlineData("attack\tvalueNum=10\t\t\thpThreshold=5", "\"ConditionValue\" belongs to no situation")]
    public void Words_become_numbers_or_are_refused(string line, string expected)
    {
        using var kitchen = new TestKitchen().With("tables/skillframes.tsv", $"{Columns}1\t1\t{line}\n");
        string result;
        try
        {
            var row = SkillSheets.Read(kitchen.Content, "skillframes")!.Rows[0];
            result = $"{row["effectType"]} {row["effectID"]} {row["effectCondition"]} {row["effectTrigger"]}";
        }
        catch (ContentFault fault)
        {
            result = fault.Message;
        }
        Assert.Contains(expected, result);
    }
}
