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
        var troop = Begin(game, level, general, isWatched: false);
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        var led = Assert.Single(PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()), unit => unit.GeneralIdx == general);
        // The general has the higher one of two levels: his own, and the one that the level gives him.
        Assert.Equal((leadsLegion, 20), (led.TroopId == troop, led.GeneralLevel));
    }

    /// <summary>Begins a level with a troop that the player's own general leads, and returns the troop's index.</summary>
    static int Begin(Headless game, string level, int general, bool isWatched)
    {
        GameLoader.initData();
        GeneralManager.Instance.addGeneral(general);
        GeneralManager.Instance.getGeneralById(general)!.Level = 20;
        var troop = SpecialTroopManager.Instance.addSpecialTroop(1001).m_idx;
        var legion = LegionManager.Instance.GetLegionByIdx(0);
        (legion.mMainArmy.mGeneralId, legion.mMainArmy.mSpecialTroopId) = (general, troop);
        Battles.Open(game.World, BattleStart.On(level).With([legion]) with { IsWatched = isWatched });
        return troop;
    }

    /// <summary>
    /// The player sees where each general fights as soon as he places his troops: Camillus comes with the player's own, whose card shows him, and Decius stays with the
    /// unit that the story needs. If Camillus' troop stays at home after all, he leads the level's unit as before.
    /// </summary>
    [Theory]
    [InlineData("Level_108", Camillus, true)]
    [InlineData("Level_309", Decius, false)]
    public void Nobody_is_seen_twice_while_troops_are_placed(string level, int general, bool comes)
    {
        using var game = new Headless();
        Begin(game, level, general, isWatched: true);
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        var (card, deployment) = (game.World.Find<ui_deployTroop>()!.Object.Find("Canvas/Tray/List/Content")!.Child(0), game.World.Find<BoardLogic>()!.Deployment!);
        Assert.Equal((comes, comes), (card.Find("Troop/General")!.Active, LentGenerals.LeaderOf(general) == null));
        deployment.PlaceAll();
        Assert.Equal(comes, LentGenerals.LeaderOf(general)!.TroopId >= 0);
        deployment.TakeBack(deployment.Placed[0]);
        deployment.Begin();
        Assert.Equal((-1, true), (LentGenerals.LeaderOf(general)!.TroopId, LentGenerals.LeaderOf(general)!.HasLentGeneral));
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
