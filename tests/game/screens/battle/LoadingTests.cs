namespace Game.Tests.Screens;

/// <summary>The introduction of a level.</summary>
[Collection(Worlds.Name)]
public sealed class LoadingTests : IDisposable
{
    const game_ChapterState Chapter = game_ChapterState.game_ChapterOne;
    const int Bridge = 0;

    readonly Headless game = new();

    public LoadingTests() => GameLoader.initData();

    public void Dispose() => game.Dispose();

    /// <summary>The number only rises, however often the player taps, and the battle begins with the first tap after the invitation.</summary>
    [Fact]
    public void The_player_enters_when_all_is_ready()
    {
        Battles.Enter(BattleStart.Of(Chapter, Bridge));
        game.Frame();
        var number = game.World.Find<Loading>()!.Object.Get<Text>("Canvas/Progress_bg/txt_progress");
        var invitation = game.World.Find<Loading>()!.Object.Find("Canvas/tapToContinue")!;
        var before = 0;
        while (!invitation.Active)
        {
            game.Press(Key.Enter);
            var now = int.Parse(number.Content.TrimEnd('%'));
            Assert.InRange(now, before, 100);
            before = now;
        }
        Assert.Equal((100, "LoadingScene"), (before, game.World.Scene));
        game.Press(Key.Enter);
        game.RunUntil(() => game.World.Scene == Battles.Scene);
    }

    /// <summary>Before the board is made, while it is painted, and when all is ready.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.8f)]
    [InlineData(4)]
    public void Escape_leads_back_and_leaves_nothing_behind(float seconds)
    {
        LegionManager.Instance.AddUseLegion(0, Chapter, Bridge);
        Battles.Enter(BattleStart.Of(Chapter, Bridge));
        game.Run(seconds);
        game.Press(Key.Escape);
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        Assert.DoesNotContain(game.World.Roots, static left => left.Get<BoardLogic>() != null || left.Get<Loading>() != null);
        Assert.Empty(LegionManager.Instance.GetAllUseLegion());

        Battles.Open(game.World, "Level_102");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
    }

    [Fact]
    public void A_level_that_cannot_be_played_says_so_and_leads_back()
    {
        var levels = GameConfigData.mLevelDatas[Chapter];
        levels[Bridge] = levels[Bridge] with { mPrefab = "Level_0" };
        Battles.Enter(BattleStart.Of(Chapter, Bridge));
        game.Run(2);
        Assert.Equal(Msg.getMsgByKey("key_levelDamaged"), game.World.Find<Loading>()!.Object.Get<Text>("Canvas/levelDes").Content);
        game.Press(Key.Enter);
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
    }
}
