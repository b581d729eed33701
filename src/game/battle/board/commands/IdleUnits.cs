/// <summary>The user's units that can still act in this turn. Decides also which of them the button for the next unit selects.</summary>
sealed class IdleUnits(BoardLogic board)
{
    readonly List<PiecesLogic> units = [];

    /// <summary>The units that the button for the next unit has selected already. Each comes once before any comes again.</summary>
    readonly HashSet<PiecesLogic> shown = [];

    /// <summary>The number of rounds after which a unit that has not moved counts as a guard. The player need not be reminded of guards.</summary>
    const int Guard = 2;

    /// <summary>
    /// For each of the user's units, by id: the tile where it stood when this turn began, and the number of turns that it had been there before. -1
    /// if it has never moved since it came into the battle.
    /// </summary>
    readonly Dictionary<int, (int Tile, int Rounds)> posts = [];

    public IReadOnlyList<PiecesLogic> All => units;
    public int Count => units.Count;
    public PiecesLogic? this[int index] => index >= 0 && index < units.Count ? units[index] : null;
    public bool Contains(PiecesLogic unit) => units.Contains(unit);

    /// <summary>Begins a new turn: all these units can act.</summary>
    public void Begin(IEnumerable<PiecesLogic> all)
    {
        units.Clear();
        units.AddRange(all);
        shown.Clear();
        foreach (var unit in units)
        {
            var (number, tile) = (unit.m_guid, unit.getTileId());
            // A saved battle does not tell how long units have stood still, so after loading they count as guards only after some rounds.
            if (!posts.TryGetValue(number, out var post)) posts[number] = (tile, board.isfirstTrunLoadFromFile ? 0 : -1);
            else if (post.Tile != tile) posts[number] = (tile, 0);
            else if (post.Rounds >= 0) posts[number] = (tile, post.Rounds + 1);
        }
    }

    /// <summary>How many units the player may have forgotten: those that could attack or capture something now, and those that are no guards.</summary>
    public int Forgotten => units.Count(unit => unit.CouldStrikeOrCapture || !StandsGuard(unit));

    bool StandsGuard(PiecesLogic unit) => posts.TryGetValue(unit.m_guid, out var post) && post.Rounds >= Guard;

    public bool Add(PiecesLogic unit)
    {
        if (unit.isBuildPiece() && !unit.Shoots || units.Contains(unit)) return false;
        units.Add(unit);
        return true;
    }

    public bool Remove(PiecesLogic unit) => units.Remove(unit);

    /// <summary>The units that the button for the next unit goes to. If nobody is left, these are the buildings that can recruit.</summary>
    IEnumerable<PiecesLogic> Next => units.Count > 0 ? units : PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(board.CanRecruitNow);

    public bool HasNext => Next.Any();

    /// <summary>
    /// Selects the next unit: first those that can attack or capture something now, then those that still have their attack, then those that can only march.
    /// Of these the one nearest to the last selected unit comes first, or to the middle of the picture if none is selected.
    /// </summary>
    public void SelectNext()
    {
        var (all, last) = (Next.ToArray(), board.mCurSelectedTile?.Chosen);
        if (all.Length == 0) return;
        // The unit that is selected now must not be selected again.
        if (last != null) shown.Add(last);
        if (Array.TrueForAll(all, shown.Contains)) shown.Clear();
        var next = all.Where(unit => unit != last && !shown.Contains(unit)).DefaultIfEmpty(all[0])
            .MinBy(unit => (Rank(unit), last == null ? MianCamera.Main?.FromMiddle(unit.Place.Position) : Vector3.Distance(last.Place.Position, unit.Place.Position)))!;
        if (board.GoTo(next)) shown.Add(next);
    }

    static int Rank(PiecesLogic unit) => unit.CouldStrikeOrCapture ? 0 : unit.IsAttacked || !unit.canBattleAble() ? 2 : 1;
}
