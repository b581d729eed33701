/// <summary>
/// Decides where a general fights when a level lends him to a player who already owns him: he can be on the board only once. If an objective or a
/// script needs him, he leads the level's unit. Otherwise he leads his own legion, and the level's unit has no general.
/// </summary>
static class LentGenerals
{
    const string NoTag = "default";

    /// <summary>The player's unit that this general leads on the present board; null if there is none.</summary>
    public static PiecesLogic? LeaderOf(int general) =>
        World.Current.Find<BoardLogic>() is { } board ? PieceManager.mInstance?.getPiecesByPlayerId(board.getUserPlayerId()).Find(unit => unit.GeneralIdx == general) : null;

    /// <summary>True when an objective or a script needs this unit with its general. Objectives name units by id, and scripts by a tag that no other unit has.</summary>
    public static bool IsNeeded(BoardData battle, PiecesData unit) =>
        unit.mTag != NoTag && UnitsOf(battle).Count(other => other.mTag == unit.mTag) == 1 || WhoMatters.IsAimedAt(battle, unit.m_guid);

    static IEnumerable<PiecesData> UnitsOf(BoardData battle) => battle.mTiles.Values.SelectMany(static tile => tile.mPieces);

    /// <summary>
    /// The generals who cannot lead their legions in this level, because the level's own units need them. The screen before the battle shows it.
    /// </summary>
    public static HashSet<int> NeededIn(BoardData level) =>
        UnitsOf(level).Where(unit => unit.m_GeneralId >= 0 && unit.mPlayerId == level.m_UserPlayerId && IsNeeded(level, unit))
            .Select(static unit => unit.m_GeneralId).ToHashSet();

    /// <summary>True when this general leads a unit of the level here, and not his own troop.</summary>
    public static bool IsElsewhere(int general) => LeaderOf(general) is { TroopId: < 0 };

    /// <summary>The general who comes with one of the player's troops; -1 if it has none, or if he leads a unit of the level here.</summary>
    public static int ComingWith(SpecialTroop troop) => LegionManager.Instance.GetGeneralIdByTroopId(troop.m_idx) is var general && IsElsewhere(general) ? Global.invalid : general;
}
