namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class BattleWayTests
{
    [Fact]
    public void FromTheTitleIntoABattleAndBack()
    {
        using var game = new Headless("UIScene");
        GuideManager.beginsByItself = false;
        // The battle is played twice, because the first one must leave nothing behind.
        for (var battle = 0; battle < 2; battle++) GoAndReturn(battle);
        Assert.Empty(game.World.Log.Errors);

        void GoAndReturn(int battle)
        {
            Click("btn_enter");
            if (battle == 0) Click("btncancle"); // refuses the lesson that is offered
            Click("level0");
            Click("btn_start");
            for (var i = 0; i < 3000 && game.World.Scene != Battles.Scene; i++) game.Press(Key.Enter);
            game.ListenUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
            game.World.Find<BoardLogic>()!.GameOver(true);
            Click("btnOK");
            if (battle == 0) Click("confirmBtn"); // closes the message about the general whom the first victory brings
            Click("btn_close");
            game.ListenUntil(() => game.World.Find<ui_campSelect>() != null);
            Assert.Null(game.World.Find<BoardLogic>());
        }

        void Click(string button)
        {
            Button? found = null;
            game.ListenUntil(() => (found = game.World.FindAll<Button>().FirstOrDefault(shown => shown.Object.FullPath.EndsWith(button, StringComparison.Ordinal))) != null);
            game.Run(2.5f);
            game.Click(found!);
        }
    }
}
