/// <summary>A side objective, which is not needed for the victory. Once reached it stays reached.</summary>
public sealed class BranchTaskData : TaskTargets
{
    /// <summary>As a time limit: the objective lasts to the end of the battle. No battle takes so many rounds.</summary>
    public const int WholeBattle = 30;

    public int mIdx;

    /// <summary>The ids of the side objectives that come before this one. Only authors of levels use them.</summary>
    public int[] mPreviousIds = [];

    public BranchTask m_taskType = BranchTask.BranchTask_none;
    public int m_TurnNum, mTargetNum;
    public bool iscomplete;

    /// <summary>True when an enemy whom the objective wants beaten has left the field alive. Later nothing tells him from a fallen one.</summary>
    public bool HasEscaped;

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
