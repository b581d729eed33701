/// <summary>
/// Generals whom a level lends to the player while he may own them, too. Nobody stands twice on a board: where an aim or a scene needs him, a general leads
/// the level's unit, and his legion's troop marches without him; elsewhere he leads his legion, and the level's unit has nobody.
/// </summary>
static class LentGenerals
{
    const string NoTag = "default";

    /// <summary>The player's unit that he leads on the present board.</summary>
    public static PiecesLogic? LeaderOf(int general) =>
        World.Current.Find<BoardLogic>() is { } board ? PieceManager.mInstance?.getPiecesByPlayerId(board.getUserPlayerId()).Find(unit => unit.GeneralIdx == general) : null;

    /// <summary>Aims name their units, and scripts find theirs by a tag.</summary>
    public static bool IsNeeded(BoardData battle, PiecesData unit) => unit.mTag != NoTag || WhoMatters.IsAimedAt(battle, unit.m_guid);

    /// <summary>Those who do not lead their legions in a level, for its preparation.</summary>
    public static HashSet<int> NeededIn(BoardData level) =>
        level.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(unit => unit.m_GeneralId >= 0 && unit.mPlayerId == level.m_UserPlayerId && IsNeeded(level, unit))
            .Select(static unit => unit.m_GeneralId).ToHashSet();

    /// <summary>Whether a general comes with his legion. The level's unit gives him up if it can.</summary>
    public static bool Release(BoardLogic board, int general)
    {
        if (LeaderOf(general) is not { } leader) return true;
        if (IsNeeded(board.mBoardData, leader.mPiecesData)) return false;
        leader.LoseGeneral();
        return true;
    }
}
