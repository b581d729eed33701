/// <summary>The side objectives of the battle. A side objective that was reached once stays reached.</summary>
public sealed partial class BoardData
{
    /// <summary>The indexes of the side objectives that the last check found newly reached.</summary>
    readonly List<int> newcmptTasks = [];

    [Outside] public int getGameTaskNum() => m_GameTask.Length;
    [Outside] public int getBranchTaskNum() => mBranchTask.Length;

    [Outside] public GameTaskData getGameTaskData(int index)
    {
        if (m_GameTask.Length == 0) throw new ArgumentException("getGameTaskData error cause m_GameTask == null", nameof(index));
        if (index < 0 || index >= m_GameTask.Length) throw new ArgumentException("getGameTaskData error cause index < 0 || index >= m_GameTask.Length", nameof(index));
        return m_GameTask[index];
    }

    [Outside] public BranchTaskData getBranchTaskData(int index) =>
        index >= 0 && index < mBranchTask.Length ? mBranchTask[index] : throw new ArgumentException($"there is no side objective {index}", nameof(index));

    [Outside] public void setBranchTaskComplete(int index) => getBranchTaskData(index).iscomplete = true;

    [Outside] public bool checkCompleteAllBranchTask() => Array.TrueForAll(mBranchTask, static task => task.iscomplete);

    /// <param name="numbers">The numbers of the side objectives, counted from 1.</param>
    [Outside] public bool checkCompleteTargetBranchTask(IReadOnlyList<int> numbers)
    {
        for (var i = 0; i < mBranchTask.Length; i++)
            if (!mBranchTask[i].iscomplete && numbers.Contains(i + 1)) return false;
        return true;
    }

    /// <param name="isWon">True when the battle has just been won.</param>
    /// <returns>The indexes of the side objectives that have been reached since the last check.</returns>
    public List<int> updateBranchTask(bool isWon)
    {
        newcmptTasks.Clear();
        for (var i = 0; i < mBranchTask.Length; i++)
        {
            if (mBranchTask[i].iscomplete || !IsReached(mBranchTask[i], isWon)) continue;
            mBranchTask[i].iscomplete = true;
            newcmptTasks.Add(i);
        }
        return newcmptTasks;
    }

    /// <summary>Notes that a unit leaves the field alive: a side objective that wants it beaten is missed.</summary>
    internal void NoteEscape(PiecesLogic unit)
    {
        foreach (var task in mBranchTask)
            if (SideObjective.Of(task.m_taskType) is { IsHunt: true }) task.HasEscaped |= task.m_objList.Contains(unit);
    }

    bool IsReached(BranchTaskData task, bool isWon)
    {
        if (task.HasEscaped || SideObjective.Of(task.m_taskType) is not { } kind || !HasTargets(task, kind)) return false;
        var (limit, round) = (task.m_TurnNum, RoundCount);
        var isLookedAt = kind.When switch
        {
            LookedAt.Always => limit <= 0 || limit >= round,
            LookedAt.InTime => limit >= round,
            LookedAt.Afterwards => limit < round || isWon,
            _ => round == limit + 1 || isWon && limit >= round,
        };
        return isLookedAt && kind.IsReached(this, task);
    }

    /// <summary>True when a side objective can no longer be reached.</summary>
    internal bool IsMissed(BranchTaskData task)
    {
        if (task.iscomplete || SideObjective.Of(task.m_taskType) is not { } kind) return false;
        var isOver = kind.When switch
        {
            LookedAt.Always => task.m_TurnNum > 0 && task.m_TurnNum < RoundCount,
            LookedAt.InTime => task.m_TurnNum < RoundCount,
            LookedAt.AtItsEnd => task.m_TurnNum + 1 < RoundCount,
            _ => false,
        };
        return task.HasEscaped || isOver || kind.IsForGood && !kind.IsReached(this, task);
    }

    /// <summary>True when the units or tiles of a side objective are known. Before the first round its units have not been looked up yet.</summary>
    bool HasTargets(BranchTaskData task, SideObjective kind)
    {
        if (kind.Phrase.Numbers > 0) return true;
        if (task.m_objList.Length + task.m_tileList.Length > 0) return RoundCount > 0 || task.m_tileList.Length > 0 || task.m_objList.Any(static unit => unit.Alive());
        Log.WarnOnce($"{task.m_taskType}-数据出错了，没有指定{(kind.Phrase.Text.Contains("{tile}") ? "位置" : "对象")}信息");
        return false;
    }
}
