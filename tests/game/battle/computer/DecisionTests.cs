/*
 * Runs small hand-made plans instead of the shipped ones, to test the steps of a unit's decision
 * one by one. Unit turns a list of steps into a plan, registers it and places an enemy unit that
 * follows it; excuteAi then walks the plan from its first step. Find makes a step that filters
 * targets and leads on to step 2 or 3, so plans that begin with it must supply both.
 */
using vorn;
using vorn.ai;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Computer;

/// <summary>What a unit does by its plan. Effects are skipped, so each step is over when the call returns.</summary>
[Collection(Worlds.Name)]
public sealed class DecisionTests : IDisposable
{
    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    /// <summary>
    /// The first step given is where the plan begins, so at least one is needed. The plan is stored
    /// under one shared name, and a second call replaces it for units made earlier as well.
    /// </summary>
    PiecesLogic Unit(int kind, int tile, params AiData[] steps)
    {
        var plan = new AI { mName = "test" };
        foreach (var step in steps) plan.mAiDatas.Add(step.mId, step);
        plan.mFirstData = steps[0];
        AIManager.mAI["test"] = plan;
        var unit = field.Place(kind, Enemy, tile);
        unit.AIName = "test";
        return unit;
    }

    static AiData Do(int id, ai_action action) => new() { mId = id, m_curaction = action };

    /// <summary>
    /// The filters work one after another on the list of targets, and the extra action picks from
    /// what remains.
    /// </summary>
    static AiFilterData Find(ExtraAction target, params ai_filter[] filters) =>
        new() { mId = 1, mNextDataId = 2, mOtherDataId = 3, m_curFilter = [.. filters.Select(filter => new AiFilter(filter, 0))], mExtraAction = target };

    [Fact]
    public void It_goes_to_the_weakest_enemy_that_it_can_reach_and_strikes_him()
    {
        var unit = Unit(Sword, 4001, Find(ExtraAction.extraAction_findLowestHp, ai_filter.ai_filter_enemyInMovePath), Do(2, ai_action.ai_action_attack), Do(3, ai_action.ai_action_attack_daiji));
        // The strong one stands nearer, so choosing by distance would fail. Only the wounded one,
        // with 50 hit points, may lose any.
        var (strong, weak) = (field.Place(Sword, User, 4003), field.Place(Sword, User, 6003));
        weak.setHp(50);

        unit.excuteAi();

        Assert.True(weak.getCurHp() < 50);
        Assert.Equal(strong.getMaxHp(), strong.getCurHp());
        Assert.Equal(1, field.Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, weak.mBoardTileLogic!.mTile));
        Assert.True(AILogic.Instance!.CurPiecesAiIsEnding);
    }

    [Fact]
    public void Weighing_its_chances_changes_nobody()
    {
        // These filters have to work out how fights would end. Steps 2 and 3 both avoid attacking,
        // so whichever is taken, any change seen below would come from the weighing itself.
        var unit = Unit(Sword, 4001, Find(ExtraAction.extraAction_none, ai_filter.ai_filter_enemyInMovePath, ai_filter.ai_filter_killedEnemyInKillList,
            ai_filter.ai_filter_unFightBackInKillList, ai_filter.ai_filter_AliveOnFightbackInKillList),
            Do(2, ai_action.ai_action_attack_daiji), Do(3, ai_action.ai_action_attack_daiji));
        var enemy = field.Place(Sword, User, 4003);
        // Listening starts after the units are placed, so that their arrival is not among what is
        // heard.
        var heard = field.Listen();

        unit.excuteAi();

        Assert.Empty(heard);
        Assert.Equal((100f, 100f, 60, false), (enemy.getCurHp(), unit.getCurHp(), enemy.getShiqi(), enemy.Bonuses.IsCritical));
    }

    [Fact]
    public void A_wish_that_nobody_meets_leaves_all_of_them()
    {
        // The plain sword unit passes the first filter but not the second. The second must then
        // leave the list as it was instead of emptying it, so the enemy is still chosen as target.
        var unit = Unit(Sword, 4001, Find(ExtraAction.extraAction_findNeareast, ai_filter.ai_filter_allEnemy, ai_filter.ai_filter_targetTypeHasGeneral),
            Do(2, ai_action.ai_action_attack_daiji), Do(3, ai_action.ai_action_attack_daiji));
        var enemy = field.Place(Sword, User, 1007);
        unit.excuteAi();
        Assert.Same(enemy, unit.m_aiAttackTarget);
    }

    [Theory]
    [InlineData(ai_stateType.ai_stateType_and, ai_state.ai_state_hph, 101, false)]
    [InlineData(ai_stateType.ai_stateType_or, ai_state.ai_state_hph, 101, true)]
    [InlineData(ai_stateType.ai_stateType_and, ai_state.ai_state_hpl, 100, true)]
    [InlineData(ai_stateType.ai_stateType_or, ai_state.ai_state_canMoveAfterAtk, 0, false)]
    [InlineData(ai_stateType.ai_stateType_and, ai_state.ai_state_inDefendMode, 0, false)]
    public void Questions_about_itself(ai_stateType type, ai_state asked, int number, bool expected)
    {
        // The unit has its full 100 hit points. The same question with 101 is answered no under
        // "and" but yes under "or", so the way of joining matters even for a single question.
        var question = new AiStateData { mId = 1, m_curState = [new(asked, number)], mStateType = type };
        var unit = Unit(Sword, 4001, question);
        // The question is put to Decision directly; the plan is not run.
        Assert.Equal(expected, new Decision(unit, new(unit), new(unit, ai_action.ai_action_none)).chechAIState(question));
    }

    [Fact]
    public void Who_shoots_steps_back_before_he_strikes()
    {
        // Both outcomes of the search lead to an attack. The archer starts next to the enemy and
        // must end two tiles away, having hit him without being hit back.
        var unit = Unit(Archer, 4004, Find(ExtraAction.extraAction_findNeareast, ai_filter.ai_filter_allEnemy), Do(2, ai_action.ai_action_attack), Do(3, ai_action.ai_action_attack));
        var enemy = field.Place(Sword, User, 4003);
        unit.excuteAi();
        Assert.Equal(2, field.Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, enemy.mBoardTileLogic!.mTile));
        Assert.True(enemy.getCurHp() < 100);
        Assert.Equal(100, unit.getCurHp());
    }

    [Fact]
    public void Without_an_enemy_in_reach_it_comes_nearer_and_a_wounded_one_on_its_way_to_a_town_does_not_fight()
    {
        var unit = Unit(Sword, 4000, Do(1, ai_action.ai_action_attack));
        var far = field.Place(Sword, User, 4007);
        unit.excuteAi();
        // They began seven tiles apart, so the unit has used its move to come three tiles nearer.
        Assert.Equal(4, field.Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, far.mBoardTileLogic!.mTile));

        var wounded = Unit(Sword, 7000, Do(1, ai_action.ai_action_attack_zhanling));
        // At 39 of 100 hit points the unit counts as wounded for this action, and it must leave
        // the guard on its way alone.
        wounded.setHp(39);
        field.Place(Town, User, 7004);
        var guard = field.Place(Sword, User, 6002);
        wounded.excuteAi();
        Assert.Equal(100, guard.getCurHp());
    }

    [Fact]
    public void A_plan_without_an_end_cannot_hold_the_game()
    {
        // The two steps point at each other. The call must still return, and the unit falls back
        // to going out to attack.
        var unit = Unit(Sword, 4001, new AiData { mId = 1, mNextDataId = 2 }, new AiData { mId = 2, mNextDataId = 1 });
        unit.excuteAi();
        Assert.Equal(ai_action.ai_action_goattack, unit.m_curAiAction);
    }
}
