namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class ObjectiveWindowTests
{
    /// <summary>
    /// The star of Sentinum names the whole left wing, though one unit of it is enough. When no unit of the wing is left, the star is
    /// missed.
    /// </summary>
    [Fact]
    public void The_window_says_where_one_of_several_is_enough_and_when_all_are_lost()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_309");
        game.UntilYourTurn();
        var board = game.World.Find<BoardLogic>()!;
        var wing = board.mBoardData.mBranchTask[0];
        board.setCurSelectTile(PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(unit => !unit.isBuildPiece() && !wing.m_objList.Contains(unit)).mBoardTileLogic, false);
        game.Run(0.2f);
        game.Click("btn_mission", 0.5f);
        Assert.Equal("UI/common/combat_c/combat_star02", Sign());
        foreach (var unit in wing.m_objList) unit!.piecesDie(null);
        Assert.Equal("menu/close", Sign());

        string Sign()
        {
            var lines = board.mGameUI!.Object.Find("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows/list")!.Children;
            return lines.Single(static line => line.Get<Text>("Text").Content.StartsWith(Msg.getMsgByKey("key_branch_SaveOneInTurn", 8), StringComparison.Ordinal)).Get<Image>("Icon").Sprite;
        }
    }
}
