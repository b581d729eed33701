namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class ResultTests
{
    const game_ChapterState Chapter = game_ChapterState.game_ChapterOne;

    /// <summary>Silver comes each time, gold once for each star, the next level once.</summary>
    [Fact]
    public void A_victory_is_worth_more_the_first_time()
    {
        using var game = new Headless();
        End(game, won: true);
        var level = GameConfigData.mLevelDatas[Chapter][0];
        Assert.Equal((3, 1, level.mMoneyReward, level.mMedalBouns.Sum()), State);
        End(game, won: true);
        Assert.Equal((3, 1, 2 * level.mMoneyReward, level.mMedalBouns.Sum()), State);
    }

    [Fact]
    public void What_was_won_is_there_in_the_next_run()
    {
        var data = Directory.CreateTempSubdirectory("vorn-results-").FullName;
        (int, int, int, int) won;
        using (var first = new Headless(data: data))
        {
            End(first, won: true);
            won = State;
        }
        using (new Headless(data: data))
        {
            Assert.Equal(0, PlayerData.Money);
            GameLoader.initData();
            Assert.Equal(won, State);
        }
        Directory.Delete(data, recursive: true);
    }

    [Fact]
    public void A_defeat_brings_and_costs_nothing()
    {
        using var game = new Headless();
        End(game, won: false);
        Assert.Equal((0, 0, 0, 0), State);
    }

    /// <summary>The last level of a chapter ends with a dialogue. While there is no screen for it, the results come at once.</summary>
    [Fact]
    public void Last_words_that_nobody_can_show_hold_up_nothing()
    {
        using var game = new Headless();
        GameLoader.initData();
        var levels = GameConfigData.mLevelDatas[Chapter];
        levels[0] = levels[0] with { mEndCinema = 108 };
        End(game, won: true);
        Assert.Equal(1, PlayerData.getOpenLevel(Chapter));
        Assert.Empty(game.World.Log.Errors);
    }

    static (int, int, int, int) State => (PlayerData.getCurLevelStarNum(Chapter, 0), PlayerData.getOpenLevel(Chapter), PlayerData.Money, PlayerData.Medal);

    /// <summary>Up to the list of battles.</summary>
    static void End(Headless game, bool won)
    {
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(won);
        game.Run(2);
        game.Press(Key.Enter);
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
    }
}
