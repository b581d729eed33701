/*
 * Checks how plans written in XML become the linked steps by which the game's AI decides. The
 * tests build a plan and follow the ids from its first step: NextDataId leads to the "yes" way,
 * OtherDataId to the "no" way. A wrong plan has to end in a ContentFault whose message gives the
 * reason.
 */
using System.Xml.Linq;
using vorn.ai;

namespace Bake.Tests.Computer;

public sealed class PlanTests
{
    /// <summary>
    /// SetLineInfo keeps line numbers in the elements; without it they would be lost in parsing.
    /// </summary>
    static PlanBuilder Plan(string inside) => new(XElement.Parse($"<plan name=\"p\">{inside}</plan>", LoadOptions.SetLineInfo));

    [Fact]
    public void Questions_become_steps_that_the_game_reads_back()
    {
        var plan = Plan("""
            <ask self="strength-most:25">
              <yes do="recover"/>
              <no><ask enemies="reachable" prefer="killable" target="weakest"><yes do="attack"/><no do="wait"/></ask></no>
            </ask>
            """).Build();
        // AIManager is static and may still hold plans from elsewhere. Emptied first, it can find
        // "p" below only if Read brought it back.
        AIManager.clear();
        AIManager.Read(AIManager.Write([plan]));

        var read = AIManager.getAiByName("p")!;
        var first = Assert.IsType<AiStateData>(read.FirstData);
        // The question "strength-most:25" is split at its colon: the word becomes the condition,
        // and 25 its parameter.
        Assert.Equal((ai_state.ai_state_hpl, 25), (first.m_curState[0].mCondition, first.m_curState[0].mParam));
        Assert.Equal(ai_action.ai_action_attack_buji, read.getAiDataById(first.NextDataId)!.Curaction);
        var second = Assert.IsType<AiFilterData>(read.getAiDataById(first.OtherDataId));
        Assert.Equal(ExtraAction.extraAction_findLowestHp, second.mExtraAction);
        Assert.Equal(ai_action.ai_action_attack_daiji, read.getAiDataById(second.OtherDataId)!.Curaction);
    }

    [Fact]
    public void A_way_goes_on_like_another_plan_but_never_in_a_circle()
    {
        var file = XElement.Parse("""
            <plans>
              <plan name="a"><ask any="in-town"><yes do="rest"/><no plan="b"/></ask></plan>
              <plan name="b" do="attack"/>
              <plan name="c" plan="d"/>
              <plan name="d" plan="c"/>
            </plans>
            """, LoadOptions.SetLineInfo);
        // The builder gets a single element, but this still hangs in its document, so the plans
        // beside it can be reached through its parent.
        PlanBuilder Named(string name) => new(file.Elements("plan").First(plan => plan.Attribute("name")!.Value == name));

        var plan = Named("a").Build();
        // Plan "a" has no attack of its own. Its "no" way leads to the step that "b" describes.
        Assert.Equal(ai_action.ai_action_attack, plan.getAiDataById(plan.mFirstData!.OtherDataId)!.Curaction);
        Assert.Contains("back to itself", Assert.Throws<ContentFault>(() => Named("c").Build()).Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("<ask self=\"brave\"><yes do=\"attack\"/><no do=\"wait\"/></ask>", "\"brave\" is none of")]
    [InlineData("<ask enemies=\"all\"><yes do=\"attack\"/></ask>", "no way for \"no\"")]
    [InlineData("", "something to do")]
    public void A_wrong_plan_says_what_is_wrong(string inside, string reason) =>
        Assert.Contains(reason, Assert.Throws<ContentFault>(() => Plan(inside).Build()).Message, StringComparison.Ordinal);
}
