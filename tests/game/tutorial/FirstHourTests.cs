namespace Game.Tests.Tutorial;

[Collection(Worlds.Name)]
public sealed class FirstHourTests
{
    const game_ChapterState One = game_ChapterState.game_ChapterOne;

    /// <summary>
    /// A new player from his first start to his third victory. Where the game points at something he presses it, otherwise he presses
    /// Enter. Only the fights are decided for him.
    /// </summary>
    [Fact]
    public void Nobody_stands_still_before_his_third_victory()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(Tale: true));
        var pupil = new Pupil(game);
        var taught = new HashSet<BoardLogic>();
        for (var step = 0; PlayerData.getOpenLevel(One) < 3 || !PlayerData.isTeachPointChecked(FirstGuide.Science.End); step++)
        {
            Assert.True(step < 400, string.Join("\n", [.. pupil.Told, game.World.Describe()]));
            if (pupil.Follow(patience: 0.5f)) continue;
            if (game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing, IsDecided: false } board && !TeachManager.isActive() && taught.Add(board)) board.GameOver(true);
            else game.Press(Key.Enter);
            game.Run(0.5f);
        }
        Assert.All(FirstGuide.All.Except([FirstGuide.Troops, FirstGuide.Tasks]), static guide => Assert.True(guide.IsPassed, guide.ToString()));
        Assert.Equal(3, taught.Count - 1);
        Assert.DoesNotContain(game.World.Log.Lines, static line => line.Kind > LogKind.Info);
    }
}
