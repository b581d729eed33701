using vorn.ai;

/// <summary>Nobody has to search the whole map for the last enemies: when few are left and nobody else will come, they are counted, marked, and come themselves.</summary>
static class LastEnemies
{
    public const int Few = 3;

    /// <summary>Who beats everybody wins.</summary>
    public static bool IsToTheLast(BoardLogic board) => Array.Exists(board.mBoardData.m_GameTask, static task => task is { m_taskType: GameMianTask.GameMianTask_clearEnemy, m_isFailCondition: false });

    /// <summary>Nothing else wins.</summary>
    public static bool IsOnlyToTheLast(BoardLogic board) => IsToTheLast(board) && board.mBoardData.m_GameTask.Count(static task => !task.m_isFailCondition) == 1;

    /// <summary>All soldiers and ships of the other sides.</summary>
    public static List<PiecesLogic> Soldiers(BoardLogic board) => PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die && unit.PlayerId >= 0 && !unit.isBuildPiece());

    /// <summary>How many enemies the player can still beat at most: nobody knows where more will come, or can be recruited.</summary>
    public static int MostToBeat(BoardLogic board) =>
        GameEventManager.mInstance?.MayBring(toUser: false) == true || PieceManager.mInstance!.getEnemy(board.getUserPlayerId()).Exists(BoardLogic.Recruits) ? short.MaxValue : Soldiers(board).Count;

    /// <summary>The last of them; nobody as long as there are more, or a script will bring some.</summary>
    public static IReadOnlyList<PiecesLogic> Of(BoardLogic board) => Soldiers(board) is { Count: <= Few } left && GameEventManager.mInstance?.WillBring(toUser: false) != true ? left : [];

    /// <summary>An aim that counts so many one by one means an army.</summary>
    static bool IsAboutArmy(TaskTargets task) => task is GameTaskData { m_taskType: GameMianTask.GameMianTask_clearTarget, m_isFailCondition: false, m_objList.Length: > ObjectiveSigns.LastOnes };

    /// <summary>Of whoever has to be beaten to the last man, those whom nobody shall have to search for.</summary>
    public static List<PiecesLogic> ToBeat(BoardLogic board)
    {
        List<PiecesLogic> last = IsToTheLast(board) ? [.. Of(board)] : [];
        foreach (var army in board.mBoardData.m_GameTask.Where(IsAboutArmy))
            if (army.m_objList.OfType<PiecesLogic>().Where(static unit => unit.Lives()).ToList() is { Count: <= Few } left) last.AddRange(left.Except(last));
        return last;
    }

    public static bool HoldsPost(PiecesLogic enemy) => enemy.mPiecesData.mCurAiMode == ai_mode.ai_mode_def || AIManager.getAiByName(enemy.AIName) is { StaysPut: true };

    /// <summary>
    /// They leave their posts, and so do all when the battle is plainly lost: then nobody waits, or marches to an empty camp, while the player's last ones are
    /// about. Whom an aim names, or whose place, stays: the player knows where he is.
    /// </summary>
    public static void SendOut(BoardLogic board)
    {
        foreach (var enemy in Leaving(board)) enemy.changeAiMode(ai_mode.ai_mode_atk);
    }

    /// <summary>Whoever will do so when the next round begins.</summary>
    public static List<PiecesLogic> Leaving(BoardLogic board)
    {
        var isLost = LostCause.IsHunted(board);
        return (isLost ? Soldiers(board) : ToBeat(board)).FindAll(enemy =>
            (HoldsPost(enemy) || isLost && enemy.IsSentSomewhere && !IsNamed(board, null, board.getTileDataByIdx(enemy.mPiecesData.m_MoveTargetTileId))) && enemy.getMoveDistance() > 0 && !IsNamed(board, enemy, enemy.mBoardTileLogic));
    }

    /// <summary>Whether an aim is about him, or about the place.</summary>
    internal static bool IsNamed(BoardLogic board, PiecesLogic? enemy, BoardTileLogic? place) => board.Tasks().Where(static task => !IsAboutArmy(task)).Any(task => enemy != null && task.m_objList.Contains(enemy)
        || place != null && (task.m_tileList.Contains(place) || place.mPiecesLogic.Exists(there => task.m_objList.Contains(there))));

    /// <summary>How a battle to the last enemy stands. Its goal may name an army by a part of it.</summary>
    public static string CountOfBeaten(BoardLogic board) => WhoIsLeft(board) is { Length: > 0 } left ? left
        : board.mBoardData.mCurKillNum > 0 ? Msg.getMsgByKey("key_count_soFar", board.mBoardData.mCurKillNum)
        : IsOnlyToTheLast(board) ? Msg.getMsgByKey("key_count_everybody") : "";

    /// <summary>So that nobody looks for enemies who have not come yet. Empty while there are many.</summary>
    public static string WhoIsLeft(BoardLogic board) => Of(board) is { Count: > 0 and var left } ? Msg.getMsgByKey("key_count_left", left)
        : Soldiers(board).Count == 0 && GameEventManager.mInstance?.WillBring(toUser: false) == true ? Msg.getMsgByKey("key_count_coming") : "";
}
