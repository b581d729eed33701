/// <summary>The tiles that the unit can reach in this turn. The board finds them, and the unit keeps them until it moves or is unselected.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The tiles where the unit can end its move.</summary>
    public readonly List<BoardTileLogic> moveAblePath = [];

    /// <summary>All tiles that the unit can enter, including those that it can only pass. Paths lead through these tiles.</summary>
    public readonly List<BoardTileLogic> canmoveTile = [];

    /// <summary>The kinds of ground that cost the unit no extra move points, while it has the function for this.</summary>
    public List<int> terrainTypeList { get; internal set; } = [];

    [Outside] public List<BoardTileLogic> CanmoveTile => canmoveTile;

    /// <summary>True when the unit may end its move on this tile. The tiles in its reach are searched once and kept for the next question.</summary>
    public bool canMoveTo(BoardTileLogic tile)
    {
        if (getMoveDistance() <= 0 || IsMoved) return false;
        if (moveAblePath.Count == 0 && mBoardTileLogic != null) SearchRange(mBoardTileLogic);
        return moveAblePath.Contains(tile);
    }

    /// <summary>True when the unit may end its move on this tile. Unlike <see cref="canMoveTo"/> it does not keep the tiles that it has found.</summary>
    public bool supportMoveTo(BoardTileLogic tile)
    {
        if (getMoveDistance() <= 0 || IsMoved) return false;
        var known = moveAblePath.Count > 0;
        var result = canMoveTo(tile);
        if (!known)
        {
            this.clearCanmoveTile();
            clearMoveAbleList();
        }
        return result;
    }

    /// <summary>The move points that the unit needs to reach a tile. A step next to an enemy, or between land and sea, can use up all of them.</summary>
    public int MovementTo(BoardTileLogic goal)
    {
        if (mBoardTileLogic == null) return 0;
        mBoardLogic.getMoveAbleTile(null, [], this, mBoardTileLogic.mTile, getMoveDistance());
        return getMoveDistance() - goal.mTempInt;
    }

    /// <summary>Finds the tiles that the unit could reach if it stood on another tile.</summary>
    public void FindRangeFrom(BoardTileLogic tile)
    {
        clearMoveAbleList();
        SearchRange(tile);
    }
    [Outside] public void ResetMoveAlbeTile(BoardTileLogic tile) => FindRangeFrom(tile);

    public void clearMoveAbleList() => moveAblePath.Clear();

    /// <summary>Finds the tiles that the unit can reach from here, and adds them to its lists.</summary>
    internal void SearchRange(BoardTileLogic from) => mBoardLogic.getMoveAbleTile(canmoveTile, moveAblePath, this, from.mTile, getMoveDistance());

    // Questions that the search asks about the unit.

    public bool moveAcrossAble(BoardTileLogic tile) => tile.targetMoveAcrossAble(this);

    /// <summary>True when enemies cannot stop the unit as it passes them. They cannot stop a hidden unit.</summary>
    public bool ignoreZOC() => mPiecesData.mInStealth || this.hasFunction(Pfunction.Pfunction_ignoreZoc);

    /// <summary>The kinds of ground that the unit may not enter.</summary>
    public IReadOnlyList<int> getMoveLimit() => ConfigData.m_moveLimit;
}
