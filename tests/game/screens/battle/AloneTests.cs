namespace Game.Tests.Screens;

/// <summary>Nobody of the player is left on the board, but his town stands.</summary>
[Collection(Worlds.Name)]
public sealed class AloneTests
{
    /// <summary>With money he is led to the town; who can only wait may give up.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void The_player_is_told_what_he_can_still_do(bool hasMoney)
    {
        using var battle = new OpenBattle();
        battle.Press(Key.Enter);
        var board = battle.Board;
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece()).ToArray()) unit.piecesDie(null);
        Array.Fill(board.getUserMaterials(), hasMoney ? 1000 : 0);
        battle.Screen.showTurnPanel([0, 0, 0, 0], 0, 0, []);
        battle.Game.Run(1);
        Assert.Equal((hasMoney, !hasMoney), (board.CurSelectedTile?.getTopPieces()?.canProductAble() == true, UIManager.getCurActiveDialog() is MsgDialog));
    }
}
