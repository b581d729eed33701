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

    /// <summary>Enter hurries a line and leads to the next one, Escape skips the rest.</summary>
    [Theory]
    [InlineData(new[] { Key.Enter, Key.Enter, Key.Enter })]
    [InlineData(new[] { Key.Space, Key.Escape })]
    public void Last_words_come_before_the_results(Key[] keys)
    {
        using var game = new Headless();
        GameLoader.initData();
        var levels = GameConfigData.mLevelDatas[Chapter];
        levels[0] = levels[0] with { mEndCinema = 108 };
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        game.World.Find<BoardLogic>()!.GameOver(true);
        game.RunUntil(() => UIManager.getCurActiveDialog() is CinemaView);
        var words = ((CinemaView)UIManager.getCurActiveDialog()!).Object.Get<Text>("Canvas/Panel/Image_up/Text_content");
        game.Frame();
        Assert.Equal("", words.Content);
        game.Press(keys[0]);
        Assert.NotEqual("", words.Content);
        foreach (var key in keys.Skip(1))
        {
            Assert.IsType<CinemaView>(UIManager.getCurActiveDialog());
            game.Press(key);
            game.Run(0.3f);
        }
        Assert.IsType<ui_settlement>(UIManager.getCurActiveDialog());
        Assert.Equal(-1, CinemaView.m_currentActiveCinemaIdx);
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
