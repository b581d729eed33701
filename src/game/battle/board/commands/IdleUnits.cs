/// <summary>The user's units that can still do something in this turn, and who of them is shown next.</summary>
sealed class IdleUnits(BoardLogic board)
{
    readonly List<PiecesLogic> units = [];

    /// <summary>Each comes once before anybody comes again.</summary>
    readonly HashSet<PiecesLogic> shown = [];

    public IReadOnlyList<PiecesLogic> All => units;
    public int Count => units.Count;
    public PiecesLogic? this[int index] => index >= 0 && index < units.Count ? units[index] : null;
    public bool Contains(PiecesLogic unit) => units.Contains(unit);

    /// <summary>A turn begins.</summary>
    public void Begin(IEnumerable<PiecesLogic> all)
    {
        units.Clear();
        units.AddRange(all);
        shown.Clear();
    }

    public bool Add(PiecesLogic unit)
    {
        if (unit.isBuildPiece() && !unit.Shoots || units.Contains(unit)) return false;
        units.Add(unit);
        return true;
    }

    public bool Remove(PiecesLogic unit) => units.Remove(unit);

    /// <summary>Goes on to another one: first to those in the picture who face an enemy, then to others who do. Of them the nearest to the last one comes next.</summary>
    public void SelectNext()
    {
        // Whom the player chose by hand is not the next one.
        var last = board.mCurSelectedTile?.Chosen;
        if (last != null) shown.Add(last);
        if (units.TrueForAll(shown.Contains)) shown.Clear();
        var next = units.Where(unit => unit != last && !shown.Contains(unit)).DefaultIfEmpty(last)
            .MinBy(unit => (Rank(unit!), last == null ? 0 : Vector3.DistanceSquared(last.Place.Position, unit!.Place.Position)));
        if (next == null || !board.selectPlayerUnControlPiecebyIndex(units.IndexOf(next))) return;
        shown.Add(next);
    }

    int Rank(PiecesLogic unit) => board.View.FacedBy(unit) == null ? 2 : BattleView.Shows(unit) ? 0 : 1;
}
