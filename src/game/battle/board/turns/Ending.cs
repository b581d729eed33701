/// <summary>What the board shows when the battle is over: first the place that decided it, then the whole field without bars and signs.</summary>
sealed class Ending(BoardLogic board)
{
    const string GoalMark = "Prefabs/goalMark";

    /// <summary>The height of the screen that is covered: at the top by the title, and at the bottom by the closing dialogue or by the results.</summary>
    const float UnderTitle = 80, UnderWords = 200, UnderResults = 330;

    /// <summary>The tile where a unit fell, a building was captured or a goal was reached last in this turn; null if there was none.</summary>
    BoardTileLogic? lastDeed;

    readonly List<SceneObject> goalMarks = [];

    public void HappenedAt(BoardTileLogic? tile) => lastDeed = tile;

    /// <summary>Marks the tiles that units have to reach, for the whole battle.</summary>
    public void MarkGoals()
    {
        if (board.mGameUI == null) return;
        foreach (var tile in board.Tasks().SelectMany(static task => task.m_tileList).Distinct())
            if (tile != null && World.Current.Create(GoalMark, tile.Object) is { } mark) goalMarks.Add(mark);
    }

    /// <summary>True when bars and signs have been removed from all units.</summary>
    public bool IsCleared { get; private set; }

    /// <summary>The tile that decided the battle. If it ended by its time limit, a tile of its main objective.</summary>
    BoardTileLogic? DecidingPlace => lastDeed ?? Enumerable.Range(0, board.mBoardData.m_GameTask.Length).SelectMany(board.PlacesOfMainTask).FirstOrDefault();

    /// <summary>Moves the camera to the place that decided the battle, before a dialogue begins.</summary>
    public void LookAtDecision()
    {
        if (board.mGameUI == null || MianCamera.Main is not { } camera || DecidingPlace is not { } place) return;
        (camera.CoveredAbove, camera.CoveredBelow) = (UnderTitle, UnderWords);
        camera.CameraMove(place.Object);
    }

    /// <summary>Removes bars, signs and fog. After a defeat, hidden enemies stay hidden, because the player may try the battle again.</summary>
    public void ClearField()
    {
        if (board.mGameUI == null || IsCleared) return;
        IsCleared = true;
        board.clearSelected();
        foreach (var tile in board.mDicBoard.Values)
        {
            if (board.IsWon) tile.closeMiWu(openStealth: true);
            else tile.ShowMist(false);
        }
        foreach (var unit in PieceManager.mInstance?.Pieces.Values.SelectMany(static units => units).ToArray() ?? [])
        {
            unit.removePiecesState();
            unit.ShowActionFlag(false);
        }
        foreach (var mark in goalMarks)
            if (mark.Alive()) mark.Destroy();
    }

    /// <summary>Shows the whole battlefield below the results.</summary>
    public void OpenField()
    {
        if (board.mGameUI == null) return;
        ClearField();
        if (MianCamera.Main is not { } camera) return;
        (camera.CoveredAbove, camera.CoveredBelow) = (0, UnderResults);
        FingerContral.s_Instance?.Rise((DecidingPlace ?? PieceManager.mInstance?.getPiecesByPlayerId(board.getUserPlayerId()).FirstOrDefault()?.mBoardTileLogic)?.Place.Position);
    }
}
