using Game.Tests.Screens;

namespace Game.Tests.Battle;

/// <summary>Generals whom a level lends to the player although he owns them himself.</summary>
[Collection(Worlds.Name)]
public sealed class LentGeneralTests
{
    const int Camillus = 201, Decius = 124, Aurelian = 313;

    /// <summary>
    /// Camillus leads the player's legion, so the level's unit has no general. Decius is needed by the story, so the player's troop marches
    /// without him. Aurelian's unit only shares the tag of a group, which does without him.
    /// </summary>
    [Theory]
    [InlineData("Level_108", Camillus, true)]
    [InlineData("Level_309", Decius, false)]
    [InlineData("Level_1204", Aurelian, true)]
    public void Nobody_stands_twice_on_a_board(string level, int general, bool leadsLegion)
    {
        using var game = new Headless();
        GameLoader.initData();
        GeneralManager.Instance.addGeneral(general);
        GeneralManager.Instance.getGeneralById(general)!.Level = 20;
        var troop = SpecialTroopManager.Instance.addSpecialTroop(1001).m_idx;
        var legion = LegionManager.Instance.GetLegionByIdx(0);
        (legion.mMainArmy.mGeneralId, legion.mMainArmy.mSpecialTroopId) = (general, troop);
        Battles.Open(game.World, BattleStart.On(level).With([legion]) with { IsWatched = false });
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        var led = Assert.Single(PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()), unit => unit.GeneralIdx == general);
        // The general has the higher one of two levels: his own, and the one that the level gives him.
        Assert.Equal((leadsLegion, 20), (led.TroopId == troop, led.GeneralLevel));
    }

    /// <summary>
    /// A general whom the player does not own has the level and the skills that the battle's level gives him. His dialog must show the
    /// same.
    /// </summary>
    [Fact]
    public void A_lent_general_is_shown_as_he_fights()
    {
        using var battle = new OpenBattle();
        var board = battle.Board;
        var unit = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.getMoveDistance() > 0 && unit.GeneralIdx < 0);
        (unit.mPiecesData.m_GeneralId, unit.GeneralLevel) = (Camillus, 12);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesStart, DataBundle.getDefaultBundle().setValue(EventKey.Unit, unit));
        Assert.True(board.mBoardData.isGeneralIsUsing(Camillus));
        Assert.True(unit.HasLentGeneral);
        board.mBoardData.BringGeneral(Camillus);
        Assert.False(unit.HasLentGeneral);
    }
}
