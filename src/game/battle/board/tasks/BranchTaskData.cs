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

    public static BranchTaskData Read(BinaryReader reader)
    {
        var task = new BranchTaskData
        {
            mIdx = reader.ReadInt32(),
            mPreviousIds = reader.ReadNumbers(),
            m_taskType = (BranchTask)reader.ReadInt32(),
            m_TurnNum = reader.ReadInt32(),
            mTargetNum = reader.ReadInt32(),
        };
        task.ReadTargets(reader);
        task.iscomplete = reader.ReadBoolean();
        return task;
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(mIdx);
        writer.WriteNumbers(mPreviousIds);
        writer.Write((int)m_taskType);
        writer.Write(m_TurnNum);
        writer.Write(mTargetNum);
        WriteTargets(writer);
        writer.Write(iscomplete);
    }
}
