/// <summary>The battle is over: the camera goes to the place that decided it, and the field is left to those who stand on it.</summary>
public sealed partial class BoardLogic
{
    /// <summary>So much of the screen lies under the last words, and under the results.</summary>
    const float UnderTitle = 80, UnderWords = 200, UnderResults = 330;

    /// <summary>Where somebody fell, a town was taken or a goal was reached last in this turn.</summary>
    BoardTileLogic? lastDeed;

    readonly List<SceneObject> goalMarks = [];

    /// <summary>Nobody wears bars and signs any more.</summary>
    internal bool IsCleared { get; private set; }

    /// <summary>What a round's end decides was decided where its aim lies.</summary>
    BoardTileLogic? DecidingPlace => lastDeed ?? Enumerable.Range(0, mBoardData.m_GameTask.Length).SelectMany(task => InSight(StopsOfMainTask(task))).FirstOrDefault();

    /// <summary>The player sees where it happened before anybody speaks of it.</summary>
    void LookAtDecision()
    {
        if (mGameUI == null || MianCamera.Main is not { } camera || DecidingPlace is not { } place) return;
        (camera.CoveredAbove, camera.CoveredBelow) = (UnderTitle, UnderWords);
        camera.CameraMove(place.Object);
    }

    /// <summary>Bars and signs go, and the mist lifts. After a defeat those who hid stay hidden: they wait for the next try.</summary>
    void ClearField()
    {
        if (mGameUI == null || IsCleared) return;
        IsCleared = true;
        clearSelected();
        foreach (var tile in mDicBoard.Values)
        {
            if (IsWon) tile.closeMiWu(openStealth: true);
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
    void OpenField()
    {
        if (mGameUI == null) return;
        ClearField();
        if (MianCamera.Main is not { } camera) return;
        (camera.CoveredAbove, camera.CoveredBelow) = (0, UnderResults);
        FingerContral.s_Instance?.Rise((DecidingPlace ?? PieceManager.mInstance?.getPiecesByPlayerId(getUserPlayerId()).FirstOrDefault()?.mBoardTileLogic)?.Place.Position);
    }
}
