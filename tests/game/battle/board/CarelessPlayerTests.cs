using System.Numerics;

namespace Game.Tests.Battle;

/// <summary>A player taps and types without a plan. The game must not fail or stand still, and its board must stay in order.</summary>
[Collection(Worlds.Name)]
public sealed class CarelessPlayerTests
{
    const int Actions = 400, PatientSeconds = 90;

    /// <summary>Where on the screen the button is that ends the turn, if it is shown at all.</summary>
    static readonly Vector2 endTurn = new(1162, 50);

    [Theory]
    [MemberData(nameof(ShippedLevelTests.Levels), MemberType = typeof(ShippedLevelTests))]
    public void WhateverThePlayerDoesTheBattleGoesOn(string level)
    {
        using var game = new Headless(seed: 1);
        var dice = new Dice(level.Length);
        Battles.Open(game.World, level);
        game.ListenUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        for (var i = 0; i < Actions && !board.IsDecided && board.Alive(); i++)
        {
            game.ListenUntil(() => board.IsDecided || board.isTouchEnable && !board.IsComputersTurn, PatientSeconds);
            if (board.IsDecided) break;
            if (UIManager.getCurActiveDialog() is { } question) Answer(game, question, yes: board.Idle.Count == 0 || dice.Below(0, 3) == 0);
            else Act(game, board, dice);
            // The button may be hit in the middle of a move or a blow, too.
            if (dice.Below(0, 20) == 0) game.Click(endTurn);
            if (dice.Below(0, 5) == 0) game.Press(Key.Space);
            game.Run(dice.Below(0, 3) * 0.1f);
            if (board.isTouchEnable && !board.IsComputersTurn && !board.IsDecided) Check(board);
        }
        Assert.Empty(game.World.Log.Errors);
    }

    static void Act(Headless game, BoardLogic board, Dice dice)
    {
        var choice = dice.Below(0, 100);
        var selected = board.CurSelectedTile;
        if (choice < 5) game.Press(Key.Enter);
        else if (choice < 25 || selected == null) game.Press(Key.Tab);
        else if (choice < 30) game.Press(Key.Escape);
        else if (choice < 40 && board.getCurrentTileProductList() is { Count: > 0 } offer && selected.getTopPieces()!.canProductAble()) board.BuildPlayerPieces(dice.Pick(offer));
        else Tap(game, Goal(board, selected, dice));
    }

    /// <summary>Chooses the tile for a tap. Half of the time the tap makes sense: a target, or the second tap on the goal of a move.</summary>
    static BoardTileLogic Goal(BoardLogic board, BoardTileLogic selected, Dice dice)
    {
        if (dice.Below(0, 2) == 0 && selected.getTopPieces() is { } unit)
        {
            if (unit.attackAbleTile.Count > 0) return dice.Pick(unit.attackAbleTile);
            if (unit.mDecisionMoveTarget != null) return unit.mDecisionMoveTarget;
        }
        var near = new List<BoardTileLogic>();
        board.getSurroundTileIdxs(near, selected.mTile, 3);
        return dice.Pick(near);
    }

    static void Tap(Headless game, BoardTileLogic tile)
    {
        MianCamera.Main!.setCameraPos(tile.Place.Position);
        var place = game.World.MainCamera!.ToScreen(tile.Place.Position);
        game.Click(new Vector2(place.X, place.Y));
    }

    static void Answer(Headless game, BaseUI question, bool yes)
    {
        game.Run(0.5f);
        // A key may have answered the question meanwhile.
        if (!question.Alive()) return;
        game.Click(question.Object.GetAllBelow<Button>().First(button => button.Name == (yes ? "btnok" : "btncancle")));
        game.ListenUntil(() => UIManager.getCurActiveDialog() == null || !question.Alive());
    }

    static void Check(BoardLogic board)
    {
        var own = PieceManager.mInstance!.getPieceDatasByCamp(board.getUserCamp());
        foreach (var tile in board.mDicBoard.Values)
        {
            Assert.Equal(tile.mTile.mPieces.SkipLast(1), tile.mPiecesLogic.Select(static unit => unit.mPiecesData));
            Assert.All(tile.mPiecesLogic, unit => Assert.Equal(tile, unit.mBoardTileLogic));
            Assert.Equal(own.Count(unit => board.getDistanceByTile(unit.mBoardTileLogic!.mTile, tile.mTile) <= unit.getShiyeVal()), tile.MiWuCount);
        }
        foreach (var unit in PieceManager.mInstance.getPiecesByPlayerId(board.getUserPlayerId()))
            if (unit.getMoveDistance() > 0 && !unit.IsMoved) Assert.True(board.isContainsPieces(unit));
        for (var i = 0; board.getPlayerUnControlPiece(i) is { } idle; i++) Assert.False(idle.State == pieces_state.die || idle.IsMoved && idle.IsAttacked);
        var saved = board.mBoardData.ToBytes();
        var scratch = World.Current.New("scratch");
        Assert.Equal(saved, BoardData.Read(saved, scratch).ToBytes());
        scratch.Destroy();
    }
}
