/// <summary>Where the unit can go in this turn. The board searches; the unit keeps what was found until it moves or is unselected.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Tiles on which it can end its move.</summary>
    public readonly List<BoardTileLogic> moveAblePath = [];

    /// <summary>Those and the tiles that it can only pass. Paths lead through these.</summary>
    public readonly List<BoardTileLogic> canmoveTile = [];

    /// <summary>Kinds of ground on which it pays only the plain cost, while it has the function for it.</summary>
    public List<int> terrainTypeList { get; internal set; } = [];

    [Outside] public List<BoardTileLogic> CanmoveTile => canmoveTile;

    /// <summary>Whether the unit may end its move there. What was searched is kept.</summary>
    public bool canMoveTo(BoardTileLogic tile)
    {
        if (getMoveDistance() <= 0 || IsMoved) return false;
        if (moveAblePath.Count == 0 && mBoardTileLogic != null) SearchRange(mBoardTileLogic);
        return moveAblePath.Contains(tile);
    }

    /// <summary>The same, leaving nothing behind.</summary>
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

    /// <summary>What of its movement the way to a tile in its range takes. Enemies nearby and the shore can take all of it.</summary>
    public int MovementTo(BoardTileLogic goal)
    {
        if (mBoardTileLogic == null) return 0;
        mBoardLogic.getMoveAbleTile(null, [], this, mBoardTileLogic.mTile, getMoveDistance());
        return getMoveDistance() - goal.mTempInt;
    }

    /// <summary>Searches as if the unit stood on another tile.</summary>
    public void FindRangeFrom(BoardTileLogic tile)
    {
        clearMoveAbleList();
        SearchRange(tile);
    }
    [Outside] public void ResetMoveAlbeTile(BoardTileLogic tile) => FindRangeFrom(tile);

    public void clearMoveAbleList() => moveAblePath.Clear();

    /// <summary>Adds to the lists what it can reach.</summary>
    internal void SearchRange(BoardTileLogic from) => mBoardLogic.getMoveAbleTile(canmoveTile, moveAblePath, this, from.mTile, getMoveDistance());

    // What the search asks of the unit.

    public bool moveAcrossAble(BoardTileLogic tile) => tile.targetMoveAcrossAble(this);

    /// <summary>Enemies do not hold up whom they do not see.</summary>
    public bool ignoreZOC() => mPiecesData.mInStealth || this.hasFunction(Pfunction.Pfunction_ignoreZoc);

    /// <summary>Kinds of ground that it may not enter.</summary>
    public IReadOnlyList<int> getMoveLimit() => ConfigData.m_moveLimit;
}
