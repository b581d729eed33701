namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class ObjectiveWindowTests
{
    /// <summary>In a very wide window the objectives stand beside the chosen unit. They count what it takes.</summary>
    [Fact]
    public void Objectives_beside_a_unit_keep_count()
    {
        const int village = 602;
        using var battle = new OpenBattle();
        battle.Game.World.Resize(2560, 1080);
        var (board, unit) = (battle.Board, battle.Mine[0]);
        board.setCurSelectTile(unit.mBoardTileLogic, false);
        var goal = unit.moveAblePath[0];
        board.clearSelected();
        var other = board.mDicBoard.Values.Last(static tile => tile.PiecesCount == 0);
        board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_occupyTargets, m_objList = [Village(goal), Village(other)] }];
        board.setCurSelectTile(unit.mBoardTileLogic, false);
        battle.Game.Run(0.2f);
        Assert.Contains(Taken(0), Words());
        board.setCurSelectTile(goal, false);
        board.setCurSelectTile(goal, false);
        battle.Game.Run(0.1f);
        battle.Game.RunUntil(() => board.isTouchEnable);
        Assert.Equal(goal, board.CurSelectedTile);
        Assert.Contains(Taken(1), Words());

        PiecesLogic Village(BoardTileLogic tile) => board.BuildPieces(village, 2, 2, tile, -1)!;
        static string Taken(int count) => new Tally(count, 2).Words("key_count_taken");
        string Words() => string.Join("\n", battle.Screen.Object.Find("Canvas/Panel/dock/beside")!.GetAllBelow<Text>().Select(static text => text.Content));
    }

    /// <summary>The others move while the player presses the eye of a side objective, in the bar or in the window. The lists count anew, and his click still leads there.</summary>
    [Theory]
    [InlineData("dock/aims/words/losing", false)]
    [InlineData("UI_LiftTop/UI_leftPart/UI_missionWindows/list", true)]
    public void An_eye_is_pressed_while_its_list_changes(string list, bool isInWindow)
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_104");
        game.UntilYourTurn();
        var board = game.World.Find<BoardLogic>()!;
        if (isInWindow) board.SelectNextIdle();
        game.Run(1);
        if (isInWindow) game.Click("btn_mission", 0.5f);
        var eye = board.mGameUI!.Object.Find("Canvas/Panel/" + list)!.GetAllBelow<Button>().Single(static line => line.Enabled);
        eye.Press.Add(board.updateBranchTask);
        game.Click(eye);
        Assert.True(MianCamera.Main!.IsBorrowed);
    }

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
