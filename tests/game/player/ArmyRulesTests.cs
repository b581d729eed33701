namespace Game.Tests.PlayerState;

/// <summary>How generals and troops learn, are wounded and recover, by the game's own tables.</summary>
[Collection(Worlds.Name)]
public sealed class ArmyRulesTests : IDisposable
{
    const int Camillus = 201, Hastati = 1001;

    readonly Headless game = new();

    public ArmyRulesTests() => GameLoader.initData();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// How much strength a troop recovers, by the strength that it has. At full strength, and between the ranges of the table, it recovers
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(0.995f, 0)]
    [InlineData(0.9f, 0.1f)]
    [InlineData(0.895f, 0)]
    [InlineData(0.75f, 0.4f)]
    [InlineData(0.5f, 0.6f)]
    [InlineData(0.2f, 0.8f)]
    [InlineData(0.01f, 0.95f)]
    public void The_weaker_a_troop_the_longer_it_recovers(float strength, float share)
    {
        // No kind in the shipped table has a factor for this.
        const int slow = 9999;
        GameConfigData.mTypechian.Add((pieces_type)slow, new() { RecoverType = 2 });
        Assert.Equal(2 * Global.MaxReCoverTime * share, SpecialTroopRecover.CalcReCoverTime(slow, strength));
    }

    /// <summary>A troop that comes home destroyed has to recover before it can fight. A wounded troop need not.</summary>
    [Fact]
    public void A_battle_sends_everybody_home()
    {
        var troops = SpecialTroopManager.Instance;
        for (var i = 0; i < 2; i++) troops.addUsedTroop(troops.addSpecialTroop(Hastati).m_idx);
        troops.getTroopData(0)!.setHpPercent(0.4f);
        troops.getTroopData(1)!.setHpPercent(-0.3f);
        troops.removeAllUsedToopInLevel();
        Assert.Equal([false, true], troops.getAllTroopList().Select(static troop => troop.m_IsReCoverState));
        Assert.False(troops.isTroopUsed(1));
    }

    /// <summary>
    /// A troop at 0.7 of its strength lacks a little more than 30 hundredths, because of rounding. Each hundredth that was begun costs
    /// silver, for one troop as for a legion.
    /// </summary>
    [Fact]
    public void Healing_has_its_price()
    {
        var troop = SpecialTroopManager.Instance.addSpecialTroop(Hastati);
        troop.setHpPercent(0.7f);
        LegionManager.Instance.GetLegionByIdx(0);
        LegionManager.Instance.GoIntoBattleTroop(0, LegionPositon.FirstViceGeneralPos, troop.m_idx);
        PlayerData.Money = 30 * troop.Row.mRecoverHpCost;
        Assert.Equal((30 * troop.Row.mRecoverHpCost, 30 * troop.Row.mRecoverHpCost), (LegionManager.Instance.RecoverAllTroopInLegion(0), TroopOffers.Healing(troop).Price));
        PlayerData.Money--;
        Assert.Equal(-1, LegionManager.Instance.RecoverAllTroopInLegion(0));
        for (var wound = 0; wound <= 100; wound++)
        {
            troop.setHpPercent(1 - wound / 100f);
            Assert.Equal(wound * troop.Row.mRecoverHpCost, troop.RecoverCost);
        }
    }

    [Fact]
    public void A_lesson_raises_a_general_by_one_level_and_wakes_his_skills()
    {
        GeneralManager.Instance.addGeneral(Camillus);
        var general = GeneralManager.Instance.getGeneralById(Camillus)!;
        Assert.Equal((1, 1), (general.Level, general.getSkillNum()));
        var needed = general.NextExp;
        general.addExp(needed + 5000);
        Assert.Equal((2, 5000), (general.Level, general.Exp));
        while (general.NextExp != -1) general.addExp(general.NextExp);
        general.addExp(100);
        Assert.Equal((0, general.getCurLevelSkillNumMax()), (general.Exp, general.getSkillNum()));
    }

    [Fact]
    public void What_a_troop_learned_in_battle_makes_its_next_level_cheaper()
    {
        var troop = SpecialTroopManager.Instance.addSpecialTroop(Hastati);
        var whole = troop.nextLevelPrice();
        troop.setExp(GameConfigData.mTroopExpData[0].m_nextExp / 2);
        Assert.InRange(troop.nextLevelPrice(), 1, whole - 1);
        troop.RaiseLevel();
        Assert.Equal((1, GameConfigData.mTroopExpData[1].m_totalExp), (troop.getLevel(), troop.getExp()));
    }

    /// <summary>The gifts for the first chapter come once, also to a player who is further in the campaign.</summary>
    [Fact]
    public void A_new_player_has_a_legion_when_a_battle_asks_for_one()
    {
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 4);
        Assert.Equal([101, 1001, 1501, 201], FirstArmy.Give().Select(static gift => gift.m_rewardId));
        Assert.Equal((1, Hastati), (LegionManager.Instance.getCanDeployLegionCount(),
            SpecialTroopManager.Instance.getTroopData(LegionManager.Instance.GetLegionByIdx(0).mMainArmy.mSpecialTroopId)!.PiecesId));
        SpecialTroopManager.Instance.getTroopData(0)!.MoveForward();
        Assert.Empty(FirstArmy.Give());
    }

    /// <summary>In another line-up the same numbers are other legions, so the player's choice does not count there.</summary>
    [Fact]
    public void Chosen_legions_belong_to_their_line_up()
    {
        var battle = GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][3];
        LegionManager.Instance.InitSchemeData();
        ChosenMarch.Remember(battle, [1, -1]);
        LegionManager.Instance.ChangeCurUseSchemeId(4);
        Assert.Null(ChosenMarch.For(battle));
        LegionManager.Instance.ChangeCurUseSchemeId(0);
        Assert.Equal([1, -1], ChosenMarch.For(battle)!);
    }
}
