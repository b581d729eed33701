namespace Game.Tests.Screens;

/// <summary>The player has no unit left on the board, but his town stands.</summary>
[Collection(Worlds.Name)]
public sealed class AloneTests
{
    /// <summary>With money the player is told so, and the key for the next unit leads to his town. If he can only wait, he may give up, and the results tell him what happened.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_player_is_told_what_he_can_still_do(bool hasMoney)
    {
        using var battle = new OpenBattle();
        var board = battle.Board;
        board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece()).ToArray()) unit.piecesDie(null);
        Array.Fill(board.getUserMaterials(), hasMoney ? 1000 : 0);
        var town = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.canProductAble());
        town.excuteDamage(10, battle.Enemy, false);
        MianCamera.Main!.setCameraPos(board.mDicBoard.Values.MaxBy(tile => board.getDistanceByTile(tile.mTile, town.mBoardTileLogic!.mTile))!.Place.Position);
        MianCamera.Main.Keep();
        board.View.GiveBack(() => battle.Screen.showTurnPanel([0, 0, 0, 0], 0, 0, []));
        battle.Game.Run(1);
        // The town is not chosen, so that the cards stay which tell who hit it.
        Assert.True(board.CurSelectedTile == null && battle.Screen.Object.Find("Canvas/Panel/dock/aims/harms")!.ActiveInScene);
        var way = battle.Screen.Object.Find("Canvas/Panel/dock/aims/giveUp")!;
        Assert.Equal(!hasMoney, way.ActiveInScene);
        Assert.Null(UIManager.getCurActiveDialog());
        battle.Press(Key.Tab);
        battle.Game.Run(1);
        Assert.Equal((hasMoney, hasMoney ? town.mBoardTileLogic : null), (board.View.IsWhole(town.Place.Position), board.CurSelectedTile));
        if (hasMoney) return;
        battle.Game.Click(way.Find("Button")!);
        battle.Game.Run(0.5f);
        Assert.False(board.IsDecided);
        battle.Press(Key.Enter);
        Assert.True(board is { IsDecided: true, IsWon: false });
        Assert.Equal(Msg.getMsgByKey("key_lost_nobody"), board.Result!.Defeat!.Reason);
        battle.Game.RunUntil(() => battle.Game.World.Find<ui_settlement>() != null);
    }
}
