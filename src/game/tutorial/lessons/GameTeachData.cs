namespace vorn.Common
{
    /// <summary>When a lesson in battle begins.</summary>
    public enum gameTeachTrigger_type
    {
        gameTeachTrigger_Null = -1,
        gameTeachTrigger_type_roundNum = 0,

        /// <summary>The lesson begins in a certain round, but only if the player has not finished the first lesson.</summary>
        gameTeachTrigger_type_roundNumForBeginners = 1,
    }
}

/// <summary>A lesson in battle: steps that follow each other. Levels keep their lessons on their board object.</summary>
public sealed class GameTeachData : Component
{
    public gameTeachTrigger_type m_TriggerType = gameTeachTrigger_type.gameTeachTrigger_Null;
    public int mIdx;

    /// <summary>The first round in which the lesson may begin.</summary>
    public int mTurn;

    public TeachData[] mTeachDatas = [];

    public void LoadData(BinaryReader reader)
    {
        m_TriggerType = (gameTeachTrigger_type)reader.ReadSByte();
        mIdx = reader.ReadInt32();
        mTurn = reader.ReadInt32();
        mTeachDatas = new TeachData[reader.ReadCount(sizeof(int))];
        for (var i = 0; i < mTeachDatas.Length; i++) (mTeachDatas[i] = new()).loadFromFile(reader);
    }

    public void writeToStream(BinaryWriter writer)
    {
        writer.Write(unchecked((sbyte)m_TriggerType));
        writer.Write(mIdx);
        writer.Write(mTurn);
        writer.Write(mTeachDatas.Length);
        foreach (var step in mTeachDatas) step.exportToFile(writer);
    }
}
