using static BranchTask;

/// <summary>The side objectives: each is looked at in its time, and once reached stays so.</summary>
public sealed partial class BoardData
{
    /// <summary>Positions of those that the last look found reached.</summary>
    readonly List<int> newcmptTasks = [];

    public int getGameTaskNum() => m_GameTask.Length;
    public int getBranchTaskNum() => mBranchTask.Length;

    public GameTaskData getGameTaskData(int index) => index >= 0 && index < m_GameTask.Length
        ? m_GameTask[index]
        : throw new ArgumentException(m_GameTask.Length == 0 ? "getGameTaskData error cause m_GameTask == null" : "getGameTaskData error cause index < 0 || index >= m_GameTask.Length", nameof(getGameTaskData));

    public BranchTaskData getBranchTaskData(int index) => index >= 0 && index < mBranchTask.Length ? mBranchTask[index] : throw new ArgumentException($"there is no side objective {index}", nameof(index));

    public void setBranchTaskComplete(int index) => getBranchTaskData(index).iscomplete = true;

    public bool checkCompleteAllBranchTask() => Array.TrueForAll(mBranchTask, static task => task.iscomplete);

    /// <param name="numbers">Counted from 1.</param>
    public bool checkCompleteTargetBranchTask(IReadOnlyList<int> numbers)
    {
        for (var i = 0; i < mBranchTask.Length; i++)
            if (!mBranchTask[i].iscomplete && numbers.Contains(i + 1)) return false;
        return true;
    }

    /// <param name="isWon">The battle has just been won.</param>
    /// <returns>Positions of those that are reached now and were not before.</returns>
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

    bool IsReached(BranchTaskData task, bool isWon)
    {
        var (limit, round, camp) = (task.m_TurnNum, RoundCount, getUserCampId());
        var inTime = limit >= round;
        var isLate = limit > 0 && limit < round;
        // Those that forbid something are looked at when their time is over, or at the victory.
        var hasLasted = limit < round || isWon;
        var hasJustLasted = round == limit + 1 || isWon && inTime;
        return task.m_taskType switch
        {
            BranchTask_StandOn => !isLate && HasTiles() && task.m_tileList[0]?.getTopPieces() is { } top && top.PieceCampId == camp,
            BranchTask_Occupy => !isLate && HasUnits() && IsFound() && Present().All(IsOurs),
            BranchTask_KillTargetInTurn => inTime && HasUnits() && IsFound() && !Present().Any(IsAlive),
            BranchTask_KillNumInTurn => inTime && mCurKillNum >= task.mTargetNum,
            BranchTask_SaveOneInTurn => hasLasted && HasUnits() && Present().Any(IsAlive),
            BranchTask_SaveAllInTurn => hasJustLasted && HasUnits() && task.m_objList.All(static unit => unit.Alive() && IsAlive(unit)),
            BranchTask_SaveAllBuildInTurn => hasJustLasted && HasUnits() && Present().All(IsOurs),
            BranchTask_SaveOneBuildInTurn => hasLasted && HasUnits() && Present().Any(IsOurs),
            BranchTask_lostLimitInTurn => hasLasted && mAllLost < task.mTargetNum,
            BranchTask_ProductLimitIntTurn => inTime && mCurProductCount >= task.mTargetNum,
            _ => false,
        };

        IEnumerable<PiecesLogic> Present() => task.m_objList.Where(static unit => unit.Alive())!;
        bool IsOurs(PiecesLogic unit) => unit.PieceCampId == camp;
        // Before the first round nobody has been looked for yet.
        bool IsFound() => round > 0 || Present().Any();
        bool HasUnits() => task.m_objList.Length > 0 || Warn("对象");
        bool HasTiles() => task.m_tileList.Length > 0 || Warn("位置");

        bool Warn(string missing)
        {
            Log.WarnOnce($"{task.m_taskType}-数据出错了，没有指定{missing}信息");
            return false;
        }
    }

    static bool IsAlive(PiecesLogic unit) => unit.State != pieces_state.die;
}
