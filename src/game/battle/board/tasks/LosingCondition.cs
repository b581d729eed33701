using static GameMianTask;

/// <summary>Something that loses the battle, in a line of its own. The preparation tells it from the level's file, the battle with its count.</summary>
/// <param name="IsTime">The rounds of the objective are meant, otherwise those whom it must not lose.</param>
public sealed record LosingCondition(string Words, GameTaskData Task, bool IsTime)
{
    const string Separator = ", ";

    /// <summary>In place of a tag: the name for all whom the level wants kept.</summary>
    const string AllOfThem = "kept";

    /// <summary>Names for more than these would fill the line.</summary>
    const int MostNames = 3;

    /// <param name="board">The level's name, such as "Level_101".</param>
    public static IReadOnlyList<LosingCondition> Of(BoardData battle, string board)
    {
        var lines = new List<LosingCondition>();
        foreach (var task in battle.m_GameTask)
            if (KeptWords(battle, board, task) is { } words) Add(new(words, task, IsTime: false));
        foreach (var task in battle.m_GameTask)
            if (task.m_TurnNum > 0) Add(new(TimeWords(task), task, IsTime: true));
        return lines;

        void Add(LosingCondition line)
        {
            if (!lines.Exists(other => other.Words == line.Words)) lines.Add(line);
        }
    }

    internal static string TimeWords(GameTaskData task) => Msg.getMsgByKey(MainObjective.Of(task.m_taskType) is { Lasts: true } ? "key_aim_hold" : "key_aim_by", task.m_TurnNum);

    /// <returns>None where it loses nobody.</returns>
    internal static string? KeptWords(BoardData battle, string board, GameTaskData task)
    {
        var loses = task.m_isFailCondition || task.m_operateType != vorn.Common.OperateType.type_or;
        if (!loses || task.m_TurnNum == GameTaskData.MetInTime || task.m_taskType is not (GameMianTask_protectedTargets or GameMianTask_protectedTargetsAll or GameMianTask_movetToDestination or GameMianTask_ReachToTargetPoint or GameMianTask_KillReachToNum)) return null;
        // In a battle also those who have fallen; a record knows only who stands somewhere.
        PiecesData[] kept = [.. task.m_objList.OfType<PiecesLogic>().Select(static unit => unit.mPiecesData)];
        if (kept.Length == 0) kept = [.. battle.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(unit => task.Guids.Contains(unit.m_guid))];
        if (kept.Length == 0) return null;
        var who = (kept.Length > 1 ? WhoMatters.NameOn(board, AllOfThem) : null) ?? Names(kept.Select(unit => WhoMatters.NameOf(battle, board, unit)));
        var isEnoughIfOneStays = kept.Length > 1 && (task.m_taskType is GameMianTask_protectedTargets or GameMianTask_KillReachToNum || task.m_taskType == GameMianTask_ReachToTargetPoint && task.Arrivals < task.PiecesNum);
        return Msg.getMsgByKey(isEnoughIfOneStays ? "key_aim_keepSome" : "key_aim_keep", who);
    }

    /// <summary>Each once, and the first ones for all.</summary>
    internal static string Names(IEnumerable<string> all)
    {
        string[] names = [.. all.Where(static name => name.Length > 0).Distinct()];
        return names.Length > MostNames ? string.Join(Separator, names[..MostNames]) + " …" : string.Join(Separator, names);
    }

    /// <summary>How it stands now.</summary>
    internal string Count(BoardLogic board) => board.RoundCount == 0 ? ""
        : IsTime ? new Tally(Math.Min(board.RoundCount, Task.m_TurnNum), Task.m_TurnNum).Words("key_count_round")
        : Task.m_taskType is GameMianTask_protectedTargets or GameMianTask_protectedTargetsAll && MainObjective.Of(Task.m_taskType)!.Count(board, Task) is { Goal: > 1 } tally ? tally.Words("key_count_held") : "";
}
