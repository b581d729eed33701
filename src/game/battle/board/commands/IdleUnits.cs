/// <summary>The user's units that can still do something in this turn, and who of them is shown next.</summary>
sealed class IdleUnits(BoardLogic board)
{
    readonly List<PiecesLogic> units = [];
    int next;

    public int Count => units.Count;
    public PiecesLogic? this[int index] => index >= 0 && index < units.Count ? units[index] : null;
    public bool Contains(PiecesLogic unit) => units.Contains(unit);

    /// <summary>A turn begins.</summary>
    public void Begin(IEnumerable<PiecesLogic> all)
    {
        units.Clear();
        units.AddRange(all);
        next = 0;
    }

    public bool Add(PiecesLogic unit)
    {
        if (unit.isBuildPiece() && !unit.Shoots || units.Contains(unit)) return false;
        units.Add(unit);
        return true;
    }

    public bool Remove(PiecesLogic unit)
    {
        var place = units.IndexOf(unit);
        if (place < 0) return false;
        units.RemoveAt(place);
        // The others move up.
        if (place < next) next--;
        return true;
    }

    /// <summary>Goes from one of them to the next, and after the last to the first.</summary>
    public void SelectNext()
    {
        // Whom the player chose by hand is not the next one.
        if (this[next] is { } unit && unit.mBoardTileLogic == board.mCurSelectedTile) next++;
        if (!board.selectPlayerUnControlPiecebyIndex(next)) board.selectPlayerUnControlPiecebyIndex(next = 0);
        next++;
    }
}
