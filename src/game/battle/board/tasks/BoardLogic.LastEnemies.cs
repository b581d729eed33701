using vorn.ai;

/// <summary>Nobody has to search the whole map for the last enemies: when few are left and nobody else will come, they are counted, marked, and come themselves.</summary>
public sealed partial class BoardLogic
{
    const int Few = 3;

    /// <summary>Who beats everybody wins.</summary>
    bool IsToTheLast => Array.Exists(mBoardData.m_GameTask, static task => task is { m_taskType: GameMianTask.GameMianTask_clearEnemy, m_isFailCondition: false });

    /// <summary>Nothing else wins.</summary>
    bool IsOnlyToTheLast => IsToTheLast && mBoardData.m_GameTask.Count(static task => !task.m_isFailCondition) == 1;

    /// <summary>All soldiers and ships of the other sides.</summary>
    internal List<PiecesLogic> EnemySoldiers => PieceManager.mInstance!.getEnemy(getUserPlayerId()).FindAll(static unit => unit.State != pieces_state.die && unit.PlayerId >= 0 && !unit.isBuildPiece());

    /// <summary>How many enemies the player can still beat at most: nobody knows where more will come, or can be recruited.</summary>
    internal int MostLeftToBeat =>
        GameEventManager.mInstance?.MayBring(toUser: false) == true || PieceManager.mInstance!.getEnemy(getUserPlayerId()).Exists(Recruits) ? short.MaxValue : EnemySoldiers.Count;

    /// <summary>The last of them; nobody as long as there are more, or a script will bring some.</summary>
    internal IReadOnlyList<PiecesLogic> LastEnemies => EnemySoldiers is { Count: <= Few } left && GameEventManager.mInstance?.WillBring(toUser: false) != true ? left : [];

    /// <summary>An aim that counts so many one by one means an army.</summary>
    static bool IsAboutArmy(TaskTargets task) => task is GameTaskData { m_taskType: GameMianTask.GameMianTask_clearTarget, m_isFailCondition: false, m_objList.Length: > LastOnes };

    /// <summary>Of whoever has to be beaten to the last man, those whom nobody shall have to search for.</summary>
    internal List<PiecesLogic> LastToBeat
    {
        get
        {
            List<PiecesLogic> last = IsToTheLast ? [.. LastEnemies] : [];
            foreach (var army in mBoardData.m_GameTask.Where(IsAboutArmy))
                if (army.m_objList.OfType<PiecesLogic>().Where(static unit => unit.Lives()).ToList() is { Count: <= Few } left) last.AddRange(left.Except(last));
            return last;
        }
    }

    static bool HoldsPost(PiecesLogic enemy) => enemy.mPiecesData.mCurAiMode == ai_mode.ai_mode_def || AIManager.getAiByName(enemy.AIName) is { StaysPut: true };

    /// <summary>They leave their posts. Whom an aim names, or whose place, stays: the player knows where he is.</summary>
    void SendTheLastOut()
    {
        foreach (var enemy in LastToBeat)
            if (HoldsPost(enemy) && enemy.getMoveDistance() > 0 && !IsNamed(enemy)) enemy.changeAiMode(ai_mode.ai_mode_atk);

        bool IsNamed(PiecesLogic enemy) => Tasks().Where(static task => !IsAboutArmy(task)).Any(task => task.m_objList.Contains(enemy)
            || enemy.mBoardTileLogic is { } tile && (task.m_tileList.Contains(tile) || tile.mPiecesLogic.Exists(place => task.m_objList.Contains(place))));
    }

    /// <summary>How a battle to the last enemy stands. Its goal may name an army by a part of it.</summary>
    string CountOfBeaten() => WhoIsLeft() is { Length: > 0 } left ? left
        : mBoardData.mCurKillNum > 0 ? Msg.getMsgByKey("key_count_soFar", mBoardData.mCurKillNum)
        : IsOnlyToTheLast ? Msg.getMsgByKey("key_count_everybody") : "";

    /// <summary>So that nobody looks for enemies who have not come yet. Empty while there are many.</summary>
    string WhoIsLeft() => LastEnemies is { Count: > 0 and var left } ? Msg.getMsgByKey("key_count_left", left)
        : EnemySoldiers.Count == 0 && GameEventManager.mInstance?.WillBring(toUser: false) == true ? Msg.getMsgByKey("key_count_coming") : "";
}
