/// <summary>The battle is over: the camera goes to the place that decided it, and the field is left to those who stand on it.</summary>
sealed class Ending(BoardLogic board)
{
    const string GoalMark = "Prefabs/goalMark";

    /// <summary>So much of the screen lies under the last words, and under the results.</summary>
    const float UnderTitle = 80, UnderWords = 200, UnderResults = 330;

    /// <summary>Where somebody fell, a town was taken or a goal was reached last in this turn.</summary>
    BoardTileLogic? lastDeed;

    readonly List<SceneObject> goalMarks = [];

    public void HappenedAt(BoardTileLogic? tile) => lastDeed = tile;

    /// <summary>Places that have to be reached are marked for the whole battle.</summary>
    public void MarkGoals()
    {
        if (board.mGameUI == null) return;
        foreach (var tile in board.Tasks().SelectMany(static task => task.m_tileList).Distinct())
            if (tile != null && World.Current.Create(GoalMark, tile.Object) is { } mark) goalMarks.Add(mark);
    }

    /// <summary>Nobody wears bars and signs any more.</summary>
    public bool IsCleared { get; private set; }

    /// <summary>What a round's end decides was decided where its aim lies.</summary>
    BoardTileLogic? DecidingPlace => lastDeed ?? Enumerable.Range(0, board.mBoardData.m_GameTask.Length).SelectMany(board.PlacesOfMainTask).FirstOrDefault();

    /// <summary>The player sees where it happened before anybody speaks of it.</summary>
    public void LookAtDecision()
    {
        if (board.mGameUI == null || MianCamera.Main is not { } camera || DecidingPlace is not { } place) return;
        (camera.CoveredAbove, camera.CoveredBelow) = (UnderTitle, UnderWords);
        camera.CameraMove(place.Object);
    }

    /// <summary>Bars and signs go, and the mist lifts. After a defeat those who hid stay hidden: they wait for the next try.</summary>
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

    /// <summary>The whole field lies open below the results.</summary>
    public void OpenField()
    {
        if (board.mGameUI == null) return;
        ClearField();
        if (MianCamera.Main is not { } camera) return;
        (camera.CoveredAbove, camera.CoveredBelow) = (0, UnderResults);
        FingerContral.s_Instance?.Rise((DecidingPlace ?? PieceManager.mInstance?.getPiecesByPlayerId(board.getUserPlayerId()).FirstOrDefault()?.mBoardTileLogic)?.Place.Position);
    }
}
