using static GameMianTask;

/// <summary>A condition that loses the battle, in one line. It is shown before the battle, from the level file, and during it with its progress.</summary>
/// <param name="IsTime">True for the time limit of the objective, false for the units or buildings that must not be lost.</param>
public sealed record LosingCondition(string Words, GameTaskData Task, bool IsTime)
{
    /// <summary>The key under which a level names everything that must be kept, taken together.</summary>
    const string AllOfThem = "kept";

    /// <param name="board">The level's name, such as "Level_101".</param>
    public static IReadOnlyList<LosingCondition> Of(BoardData battle, string board)
    {
        var lines = new List<LosingCondition>();
        // In a battle of holding out, the goal itself tells what to keep and until when.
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

    /// <summary>True when the goal text already tells this condition: it protects what the goal wants held.</summary>
    internal static bool IsToldByGoal(GameTaskData task, BoardData battle) =>
        HoldOut.ObjectiveOf(battle) is { } aim && (task == aim || task.m_taskType == aim.m_taskType && task.Guids.ToHashSet().SetEquals(aim.Guids));

    /// <returns>What must be kept for this objective, in words; null if it loses the battle in no such way.</returns>
    internal static string? KeptWords(BoardData battle, string board, GameTaskData task) => Kept.By(task, battle)?.Words(battle, board);

    /// <summary>The units or buildings that must not be lost for an objective.</summary>
    /// <param name="Least">How many of them have to survive.</param>
    sealed record Kept(PiecesData[] Units, int Least)
    {
        public static Kept? By(GameTaskData task, BoardData battle)
        {
            if (!task.IsVital || !ObjectiveSigns.IsKept(task)) return null;
            var units = WhoMatters.NamedBy(task, battle);
            return units.Length == 0 ? null : new(units, Math.Min(task.Survivors, units.Length));
        }

        bool IsEverybody => Least == Units.Length;

        /// <summary>True when this condition makes another one needless: if one unit must survive anyway, "keep one of these" need not be told.</summary>
        public bool Implies(Kept other) => IsEverybody && !other.IsEverybody && other.Least <= Units.Length && Units.All(unit => other.Units.Contains(unit));

        public string Words(BoardData battle, string board)
        {
            var who = (Units.Length > 1 ? WhoMatters.NameOn(board, AllOfThem) : null) ?? WordList.Names(Units.Select(unit => WhoMatters.NameOf(battle, board, unit)));
            return Msg.getMsgByKey(IsEverybody ? "key_aim_keep" : Least == 1 ? "key_aim_keepSome" : "key_aim_keepMost", who, Least);
        }
    }

    /// <summary>The present state of the condition, in words: the round, or how much is still held.</summary>
    internal string Count(BoardLogic board)
    {
        if (board.RoundCount == 0) return "";
        if (IsTime) return new Tally(board.RoundCount, Task.m_TurnNum).Words("key_count_round");
        if (Task.m_taskType is not (GameMianTask_protectedTargets or GameMianTask_protectedTargetsAll)) return "";
        var targets = new TargetCounts(board);
        var tally = targets.Add(Task, MainObjective.Of(Task.m_taskType)!);
        return WordList.Parts(tally.IsWorthTelling ? tally.Words("key_count_held") : "", targets.NamesLeft());
    }
}
