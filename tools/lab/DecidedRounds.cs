namespace Lab;

/// <summary>
/// Counts the rounds that a victory takes after it is certain: such rounds are only marching. A round is decided when no more enemies come after its
/// beginning, and those on the board are few or weak.
/// </summary>
sealed class DecidedRounds
{
    /// <summary>How many times stronger the player's side must be against the last few enemies, and against more of them.</summary>
    const int AgainstFew = 2, AgainstMore = 4;

    readonly HashSet<int> known = [];

    /// <summary>How many rounds in a row have begun like this, up to now.</summary>
    int count;

    /// <summary>Starts counting in the battle that has just begun.</summary>
    public DecidedRounds() =>
        // Whoever boards a ship or lands is a new unit with a new id, and has not come only now.
        PiecesEventManager.addListener(PEvent.PEvent_SeaLandChange, (_, values) => known.Add(values.getValue<PiecesLogic>(EventKey.UnitAfter, null!).m_guid));

    /// <summary>Looks at the board when a round begins.</summary>
    public void Begin(BoardLogic board)
    {
        var enemies = LastEnemies.Soldiers(board);
        NoteArrivals(enemies);
        var theirs = enemies.Sum(LostCause.WorthOf);
        var ours = PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units)
            .Where(unit => unit.PlayerId >= 0 && unit.State != pieces_state.die && !unit.isBuildPiece() && board.IsOurs(unit)).Sum(LostCause.WorthOf);
        count = ours >= (enemies.Count <= LastEnemies.Few ? AgainstFew : AgainstMore) * theirs ? count + 1 : 0;
    }

    /// <returns>How many rounds at the end of the fight were decided. The last one does not count, since the victory itself takes a round.</returns>
    public int End(BoardLogic board)
    {
        NoteArrivals(LastEnemies.Soldiers(board));
        return Math.Max(count - 1, 0);
    }

    /// <summary>Starts the count again when enemies have come: the rounds before were not decided, since these enemies were still to come.</summary>
    void NoteArrivals(List<PiecesLogic> enemies)
    {
        var before = known.Count;
        known.UnionWith(enemies.Select(static unit => unit.m_guid));
        if (known.Count > before) count = 0;
    }
}
