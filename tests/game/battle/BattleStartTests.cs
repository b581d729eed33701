namespace Game.Tests.Battle;

/// <summary>How a battle begins is described once, and the running battle keeps to it.</summary>
[Collection(Worlds.Name)]
public sealed class BattleStartTests
{
    [Fact]
    public void A_running_battle_stays_what_it_was_while_screens_choose_the_next()
    {
        using var game = new Headless();
        Battles.Open(game.World, BattleStart.On("Level_102") with { Troops = [4, 2] });
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        Assert.Equal((game_ChapterState.game_ChapterOne, 1), (Global.m_curSelectChapter, Global.m_curFightLevel));
        Assert.Equal([4, 2, -1], board.mBoardData.m_troopIdxInGame[..3]);

        (Global.m_curSelectChapter, Global.m_curFightLevel, Global.m_troopIdxInGame) = (game_ChapterState.game_ChapterTwo, 3, [7]);

        Assert.Equal((102, 1, "Level_102.assets"), (board.Start.Id, board.Start.Level, Path.GetFileName(board.Start.SaveFile)));
        Assert.Equal((game_ChapterState.game_ChapterTwo, 3, 7), (Battles.Chosen.Chapter, Battles.Chosen.Level, Battles.Chosen.Troops[0]));
    }

    /// <summary>A board that stands in no list is fought all the same, and leaves no save.</summary>
    [Fact]
    public void Every_way_to_play_has_its_own_save()
    {
        using var game = new Headless();
        GameLoader.initData();
        Assert.Equal((Global.invalid, "Level_Nowhere"), (BattleStart.On("Level_Nowhere").Id, BattleStart.On("Level_Nowhere").Board));
        BattleStart[] ways = [BattleStart.Of(game_ChapterState.game_ChapterOne, 0), BattleStart.OfChallenge(0, 2), BattleStart.OfEndless(GameConfigData.mEndLessLevelDataConfig.Keys.First())];
        Assert.All(ways, static way => Assert.True(way.Id >= 0 && way.Name.Length > 0));
        Assert.Equal(ways.Length, ways.Select(static way => way.SaveFile).Distinct().Count());
    }
}
