namespace Game.Tests.Screens;

/// <summary>The introduction that is shown while a level is being loaded.</summary>
[Collection(Worlds.Name)]
public sealed class LoadingTests : IDisposable
{
    const game_ChapterState Chapter = game_ChapterState.game_ChapterOne;
    const int Bridge = 0;

    readonly Headless game = new();

    public LoadingTests() => GameLoader.initData();

    public void Dispose() => game.Dispose();

    /// <summary>The battle begins without any key. A player in a hurry presses Enter, and saves the time for looking at the introduction.</summary>
    [Fact]
    public void The_battle_begins_by_itself()
    {
        var slow = SecondsToEnter(static () => { });
        var quick = SecondsToEnter(() => game.Press(Key.Enter));
        Assert.InRange(slow, 2.5, 4);
        Assert.True(quick < slow - 0.3, $"{quick} s with a key, {slow} s without");
    }

    double SecondsToEnter(Action meanwhile)
    {
        Battles.Enter(BattleStart.Of(Chapter, Bridge));
        var start = game.World.Clock.Time;
        game.RunUntil(() =>
        {
            meanwhile();
            return game.World.Scene == Battles.Scene;
        });
        return game.World.Clock.Time - start;
    }

    /// <summary>The player presses Escape before the board is made, while it is painted, or when all is ready.</summary>
    [Theory]
    [InlineData(0.2f)]
    [InlineData(0.8f)]
    [InlineData(2)]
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
        Assert.Equal(Msg.getMsgByKey("key_levelDamaged"), game.World.Find<Loading>()!.Object.Get<Text>("Canvas/goal").Content);
        game.Press(Key.Enter);
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
    }
}
