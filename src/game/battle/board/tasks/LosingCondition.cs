using static GameMianTask;

/// <summary>Something that loses the battle, in a line of its own. The preparation tells it from the level's file, the battle with its count.</summary>
/// <param name="IsTime">The rounds of the objective are meant, otherwise those whom it must not lose.</param>
public sealed record LosingCondition(string Words, GameTaskData Task, bool IsTime)
{
    /// <summary>In place of a tag: the name for all whom the level wants kept.</summary>
    const string AllOfThem = "kept";

    /// <param name="board">The level's name, such as "Level_101".</param>
    public static IReadOnlyList<LosingCondition> Of(BoardData battle, string board)
    {
        var lines = new List<LosingCondition>();
        // Who has to hold out reads in the goal itself whom, and until when.
        var tasks = Array.FindAll(battle.m_GameTask, task => !IsToldByGoal(task, battle));
        var kept = tasks.Select(task => (Task: task, Whom: Kept.By(task, battle))).Where(static one => one.Whom != null).ToArray();
        foreach (var (task, whom) in kept)
            if (!Array.Exists(kept, other => other.Whom!.Implies(whom!))) Add(new(whom!.Words(battle, board), task, IsTime: false));
        foreach (var task in tasks)
            if (task.m_TurnNum > 0) Add(new(Msg.getMsgByKey("key_aim_by", task.m_TurnNum), task, IsTime: true));
        return lines;

        void Add(LosingCondition line)
        {
            if (!lines.Exists(other => other.Words == line.Words)) lines.Add(line);
        }
    }

    /// <summary>It loses the battle with those whom the goal wants held.</summary>
    internal static bool IsToldByGoal(GameTaskData task, BoardData battle) =>
        HoldOut.ObjectiveOf(battle) is { } aim && (task == aim || task.m_taskType == aim.m_taskType && task.Guids.ToHashSet().SetEquals(aim.Guids));

    /// <returns>None where it loses nobody.</returns>
    internal static string? KeptWords(BoardData battle, string board, GameTaskData task) => Kept.By(task, battle)?.Words(battle, board);

    /// <summary>Those whom an objective must not lose.</summary>
    /// <param name="Least">So many of them have to stay.</param>
    sealed record Kept(PiecesData[] Units, int Least)
    {
        public static Kept? By(GameTaskData task, BoardData battle)
        {
            var loses = task.m_isFailCondition || task.m_operateType != vorn.Common.OperateType.type_or;
            if (!loses || task.m_TurnNum == GameTaskData.MetInTime || !ObjectiveSigns.IsKept(task)) return null;
            var units = WhoMatters.NamedBy(task, battle);
            if (units.Length == 0) return null;
            return new(units, task.m_taskType switch
            {
                GameMianTask_protectedTargets or GameMianTask_KillReachToNum => 1,
                GameMianTask_ReachToTargetPoint => Math.Min(task.Arrivals, units.Length),
                _ => units.Length,
            });
        }

        bool IsEverybody => Least == Units.Length;

        /// <summary>Where one has to stay anyway, nobody needs to hear that he must not be lost together with others.</summary>
        public bool Implies(Kept other) => IsEverybody && !other.IsEverybody && other.Least <= Units.Length && Units.All(unit => other.Units.Contains(unit));

        public string Words(BoardData battle, string board)
        {
            var who = (Units.Length > 1 ? WhoMatters.NameOn(board, AllOfThem) : null) ?? WordList.Names(Units.Select(unit => WhoMatters.NameOf(battle, board, unit)));
            return Msg.getMsgByKey(IsEverybody ? "key_aim_keep" : Least == 1 ? "key_aim_keepSome" : "key_aim_keepMost", who, Least);
        }
    }

    /// <summary>How it stands now.</summary>
    internal string Count(BoardLogic board)
    {
        if (board.RoundCount == 0) return "";
        if (IsTime) return new Tally(Math.Min(board.RoundCount, Task.m_TurnNum), Task.m_TurnNum).Words("key_count_round");
        if (Task.m_taskType is not (GameMianTask_protectedTargets or GameMianTask_protectedTargetsAll)) return "";
        var targets = new TargetCounts(board);
        var tally = targets.Add(Task, MainObjective.Of(Task.m_taskType)!);
        return WordList.Parts(tally.IsWorthTelling ? tally.Words("key_count_held") : "", targets.NamesLeft);
    }
}
