/// <summary>The user's units that can still do something in this turn, and who of them is shown next.</summary>
sealed class IdleUnits(BoardLogic board)
{
    readonly List<PiecesLogic> units = [];

    /// <summary>Units that "next unit" has shown already. Each comes once before anybody comes again.</summary>
    readonly HashSet<PiecesLogic> shown = [];

    /// <summary>A unit that has stayed where it is for so many rounds stands guard: the player does not want to be asked about it.</summary>
    const int Guard = 2;

    /// <summary>For each of the user's units, by number: the tile where it stood when this turn began, and how many turns before it came there; -1 if it has not marched since it came.</summary>
    readonly Dictionary<int, (int Tile, int Rounds)> posts = [];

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
        foreach (var unit in units)
        {
            var (number, tile) = (unit.m_guid, unit.getTileId());
            // Nobody knows any more who marched before a battle was saved. All are asked about for a while.
            if (!posts.TryGetValue(number, out var post)) posts[number] = (tile, board.isfirstTrunLoadFromFile ? 0 : -1);
            else if (post.Tile != tile) posts[number] = (tile, 0);
            else if (post.Rounds >= 0) posts[number] = (tile, post.Rounds + 1);
        }
    }

    /// <summary>How many units the player may have forgotten: those that could strike or take a place now, and those that do not stand guard.</summary>
    public int Forgotten => units.Count(unit => unit.CouldStrikeOrCapture || !StandsGuard(unit));

    bool StandsGuard(PiecesLogic unit) => posts.TryGetValue(unit.m_guid, out var post) && post.Rounds >= Guard;

    public bool Add(PiecesLogic unit)
    {
        if (unit.isBuildPiece() && !unit.Shoots || units.Contains(unit)) return false;
        units.Add(unit);
        return true;
    }

    public bool Remove(PiecesLogic unit) => units.Remove(unit);

    /// <summary>Selects the next unit that can act: first those in the picture who face an enemy, then others who do. The nearest to the last one comes next.</summary>
    public void SelectNext()
    {
        if (units.Count == 0) return;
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
