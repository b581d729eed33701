using vorn.ai;

/// <summary>
/// Spares the player a search for the last enemies. When few are left and no others will come, they are counted, marked on the map, and attack by
/// themselves.
/// </summary>
static class LastEnemies
{
    public const int Few = 3;

    /// <summary>True when beating all enemies wins the battle.</summary>
    public static bool IsToTheLast(BoardLogic board) =>
        Array.Exists(board.mBoardData.m_GameTask, static task => task is { m_taskType: GameMianTask.GameMianTask_clearEnemy, m_isFailCondition: false });

    /// <summary>True when beating all enemies is the only way to win.</summary>
    public static bool IsOnlyToTheLast(BoardLogic board) => IsToTheLast(board) && board.mBoardData.m_GameTask.Count(static task => !task.m_isFailCondition) == 1;

    /// <summary>All soldiers and ships of the other sides.</summary>
    public static List<PiecesLogic> Soldiers(BoardLogic board) =>
        PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die && unit.PlayerId >= 0 && !unit.isBuildPiece());

    /// <summary>The most enemies that the player can still beat; a very high number if more may come or be recruited.</summary>
    public static int MostToBeat(BoardLogic board) =>
        GameEventManager.mInstance?.MayBring(toUser: false) == true || PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Exists(BoardLogic.Recruits) ? short.MaxValue : Soldiers(board).Count;

    /// <summary>The last few enemies. Empty while there are more, or while a script will bring some.</summary>
    public static IReadOnlyList<PiecesLogic> Of(BoardLogic board) => Soldiers(board) is { Count: <= Few } left && GameEventManager.mInstance?.WillBring(toUser: false) != true ? left : [];

    /// <summary>True for an objective to beat so many named units that they are an army rather than single targets.</summary>
    static bool IsAboutArmy(TaskTargets task) => task is GameTaskData { m_taskType: GameMianTask.GameMianTask_clearTarget, m_isFailCondition: false, m_objList.Length: > ObjectiveSigns.LastOnes };

    /// <summary>The last few enemies that have to be beaten, of all or of a named army. They are marked, so that the player need not search for them.</summary>
    public static List<PiecesLogic> ToBeat(BoardLogic board)
    {
        List<PiecesLogic> last = IsToTheLast(board) ? [.. Of(board)] : [];
        foreach (var army in board.mBoardData.m_GameTask.Where(IsAboutArmy))
            if (army.m_objList.OfType<PiecesLogic>().Where(static unit => unit.Lives()).ToList() is { Count: <= Few } left) last.AddRange(left.Except(last));
        return last;
    }

    public static bool HoldsPost(PiecesLogic enemy) => enemy.mPiecesData.mCurAiMode == ai_mode.ai_mode_def || AIManager.getAiByName(enemy.AIName) is { StaysPut: true };

    /// <summary>
    /// Sends the last enemies from their posts to attack, and all enemies when the user's battle is plainly lost: they hunt his last units instead of
    /// waiting. Only enemies that an objective names, or whose tile it names, stay where the player expects them.
    /// </summary>
    public static void SendOut(BoardLogic board)
    {
        foreach (var enemy in Leaving(board)) enemy.changeAiMode(ai_mode.ai_mode_atk);
    }

    /// <summary>The enemies that will leave their posts when the next round begins.</summary>
    public static List<PiecesLogic> Leaving(BoardLogic board)
    {
        var isLost = LostCause.IsHunted(board);
        return (isLost ? Soldiers(board) : ToBeat(board)).FindAll(enemy => (HoldsPost(enemy) || isLost && IsSentAside(enemy)) && CanLeave(enemy));

        bool IsSentAside(PiecesLogic enemy) => enemy.IsSentSomewhere && !IsNamed(board, null, board.getTileDataByIdx(enemy.mPiecesData.m_MoveTargetTileId));

        bool CanLeave(PiecesLogic enemy) => enemy.getMoveDistance() > 0 && !IsNamed(board, enemy, enemy.mBoardTileLogic);
    }

    /// <summary>True when an objective is about this enemy or about this tile.</summary>
    internal static bool IsNamed(BoardLogic board, PiecesLogic? enemy, BoardTileLogic? place)
    {
        return board.Tasks().Any(task => !IsAboutArmy(task) && (NamesEnemy(task) || NamesPlace(task)));

        bool NamesEnemy(TaskTargets task) => enemy != null && task.m_objList.Contains(enemy);

        bool NamesPlace(TaskTargets task) => place != null && (task.m_tileList.Contains(place) || place.mPiecesLogic.Exists(there => task.m_objList.Contains(there)));
    }

    /// <summary>The progress of a battle that is won by beating all enemies, in words: the enemies left, or those beaten so far.</summary>
    public static string CountOfBeaten(BoardLogic board) => WhoIsLeft(board) is { Length: > 0 } left ? left
        : board.mBoardData.mCurKillNum > 0 ? Msg.getMsgByKey("key_count_soFar", board.mBoardData.mCurKillNum)
        : IsOnlyToTheLast(board) ? Msg.getMsgByKey("key_count_everybody") : "";

    /// <summary>Tells how many enemies are left, or that the next ones are still to come. Empty while there are many.</summary>
    public static string WhoIsLeft(BoardLogic board) => Of(board) is { Count: > 0 and var left } ? Msg.getMsgByKey("key_count_left", left)
        : Soldiers(board).Count == 0 && GameEventManager.mInstance?.WillBring(toUser: false) == true ? Msg.getMsgByKey("key_count_coming") : "";
}
