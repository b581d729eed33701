namespace Game.Tests.Screens;

/// <summary>A saved battle waits on the map, and is lost only to those who say so.</summary>
[Collection(Worlds.Name)]
public sealed class PendingBattleTests
{
    [Theory]
    [InlineData(0, "btn_restart", "btnok", false)]
    [InlineData(0, "btn_restart", "btncancle", true)]
    [InlineData(1, "btn_start", "btnok", false)]
    [InlineData(1, "btn_start", "btncancle", true)]
    public void Beginning_anew_asks_first(int level, string way, string answer, bool remains)
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_101");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 1);
        PlayerData.mIsAutoSkip = true;
        var board = game.World.Find<BoardLogic>()!;
        board.setNextPlayerTurn();
        game.RunUntil(() => board.RoundCount == 2);
        Battles.Leave();
        game.RunUntil(() => UIManager.GetCurrView() is bigMap);
        game.Run(1.5f);
        // The first victory has brought a general.
        game.Press(Key.Enter);
        game.Run(0.5f);
        Assert.True(Global.HasMissionFile(0, game_ChapterState.game_ChapterOne));

        Click($"level{level}");
        Click(way);
        Click(answer);
        Assert.Equal(remains, Global.HasMissionFile(0, game_ChapterState.game_ChapterOne));
        Assert.Equal(remains || level == 0, game.World.Find<ui_missionDetail>() != null);

        void Click(string button)
        {
            game.Click(game.World.FindAll<Button>().First(shown => shown.Object.Name == button));
            game.Run(1.5f);
        }
    }
}
