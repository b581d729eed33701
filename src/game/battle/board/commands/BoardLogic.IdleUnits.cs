/// <summary>The user's units that can still do something in this turn.</summary>
public sealed partial class BoardLogic
{
    readonly List<PiecesLogic> mUserUnusedPieces = [];

    /// <summary>The place in the list of the one who is shown next.</summary>
    int nextIdle;

    public int getPlayerUnControlNum() => mUserUnusedPieces.Count;
    public bool isContainsPieces(PiecesLogic unit) => mUserUnusedPieces.Contains(unit);
    public PiecesLogic? getPlayerUnControlPiece(int index) => index >= 0 && index < mUserUnusedPieces.Count ? mUserUnusedPieces[index] : null;

    public void addUnUsedPieces(PiecesLogic unit)
    {
        if (unit.isBuildPiece() || mUserUnusedPieces.Contains(unit)) return;
        mUserUnusedPieces.Add(unit);
        mGameUI?.flushUnControlNum();
    }

    public void removeFromUnUsedPieces(PiecesLogic unit)
    {
        var place = mUserUnusedPieces.IndexOf(unit);
        if (place < 0) return;
        mUserUnusedPieces.RemoveAt(place);
        // The others move up.
        if (place < nextIdle) nextIdle--;
        mGameUI?.flushUnControlNum();
    }

    /// <summary>Goes from one of them to the next, and after the last to the first.</summary>
    public void SelectNextIdle()
    {
        // Whom the player chose by hand is not the next one.
        if (getPlayerUnControlPiece(nextIdle) is { } next && next.mBoardTileLogic == mCurSelectedTile) nextIdle++;
        if (!selectPlayerUnControlPiecebyIndex(nextIdle)) selectPlayerUnControlPiecebyIndex(nextIdle = 0);
        nextIdle++;
    }

    /// <summary>Selects one of them and goes there.</summary>
    public bool selectPlayerUnControlPiecebyIndex(int index)
    {
        if (getPlayerUnControlPiece(index) is not { } unit || !unit.Alive()) return false;
        if (unit.mBoardTileLogic is { } tile)
        {
            // Whoever is choosing a place for a building would keep the selection.
            if (mCurSelectedTile != tile) clearSelected();
            setCurSelectTile(tile, false);
            playSelectedVoice(tile);
        }
        if (MianCamera.Main is { } camera && !camera.ShowsWell(unit.Place.Position)) camera.CameraMove(unit.Object);
        return true;
    }
}
