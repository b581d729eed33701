namespace Game.Tests.Screens;

/// <summary>A saved battle waits in the list, and is lost only to those who say so.</summary>
[Collection(Worlds.Name)]
public sealed class PendingBattleTests
{
    [Theory]
    [InlineData("level_101", "btnok", false)]
    [InlineData("level_101", "btncancle", true)]
    [InlineData("level_102", "btnok", false)]
    [InlineData("level_102", "btncancle", true)]
    public void Beginning_anew_asks_first(string begun, string answer, bool remains)
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        PlayerData.mIsAutoSkip = true;
        var board = game.World.Find<BoardLogic>()!;
        board.setNextPlayerTurn();
        game.RunUntil(() => board.RoundCount == 2);
        Battles.Leave();
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        game.Run(0.5f);
        Assert.True(Global.HasMissionFile(0, game_ChapterState.game_ChapterOne));

        Click(begun + "/ways/btn_start");
        Click(answer);
        Assert.Equal((remains, remains), (Global.HasMissionFile(0, game_ChapterState.game_ChapterOne), UIManager.GetCurrView() is bigMap));

        void Click(string button)
        {
            game.Click(game.World.FindAll<Button>().First(shown => shown.Object.FullPath.EndsWith(button, StringComparison.Ordinal)));
            game.Run(0.5f);
        }
    }
}
