/// <summary>An objective that the player may leave aside. Once reached it stays so.</summary>
public sealed class BranchTaskData : TaskTargets
{
    /// <summary>Nobody fights so many rounds: an objective that lasts so long lasts to the end of the battle.</summary>
    public const int WholeBattle = 30;

    public int mIdx;

    /// <summary>Those that come before it, for those who make levels.</summary>
    public int[] mPreviousIds = [];

    public BranchTask m_taskType = BranchTask.BranchTask_none;
    public int m_TurnNum, mTargetNum;
    public bool iscomplete;

    public void Walk(BattleFileWalk file)
    {
        file.Value(ref mIdx);
        file.Value(ref mPreviousIds);
        file.Kind(ref m_taskType);
        file.Value(ref m_TurnNum);
        file.Value(ref mTargetNum);
        WalkTargets(file);
        file.Value(ref iscomplete);
    }
}
