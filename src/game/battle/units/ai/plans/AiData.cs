namespace vorn.ai;

/// <summary>The kinds of steps in a plan. Files store these numbers.</summary>
public enum dataType { dataType_none = -1, dataType_end = 0, dataType_state = 1, dataType_filter = 2, dataType_max = 3 }

/// <summary>A step of a unit's plan: either a question with a next step for each answer, or an action at the end.</summary>
public class AiData
{
    public int mId;
    public ai_action m_curaction = ai_action.ai_action_none;

    /// <summary>The id of the next step if the answer is yes; -1 for none.</summary>
    public int mNextDataId = -1;

    /// <summary>The id of the next step if the answer is no; -1 for none.</summary>
    public int mOtherDataId = -1;

    public bool isFirst;

    [Outside] public int Id => mId;
    public ai_action Curaction => m_curaction;
    public int NextDataId => mNextDataId;
    public int OtherDataId => mOtherDataId;
    [Outside] public bool IsFirst => isFirst;

    protected virtual dataType Kind => dataType.dataType_end;

    public static AiData loadData(BinaryReader reader)
    {
        var (id, isFirst, action, kind) = (reader.ReadInt32(), reader.ReadBoolean(), (ai_action)reader.ReadInt16(), (dataType)reader.ReadByte());
        AiData step = kind switch
        {
            dataType.dataType_end => new(),
            dataType.dataType_state => new AiStateData(),
            dataType.dataType_filter => new AiFilterData(),
            _ => throw new InvalidDataException($"step {id} is of an unknown kind {kind}"),
        };
        (step.mId, step.isFirst, step.m_curaction) = (id, isFirst, action);
        step.load(reader);
        return step;
    }

    public virtual void load(BinaryReader reader)
    {
        mNextDataId = reader.ReadBoolean() ? reader.ReadInt32() : -1;
        mOtherDataId = reader.ReadBoolean() ? reader.ReadInt32() : -1;
    }

    public virtual void save(BinaryWriter writer)
    {
        writer.Write(mId);
        writer.Write(isFirst);
        writer.Write((short)m_curaction);
        writer.Write((byte)Kind);
        SaveLink(writer, mNextDataId);
        SaveLink(writer, mOtherDataId);
    }

    static void SaveLink(BinaryWriter writer, int id)
    {
        writer.Write(id != -1);
        if (id != -1) writer.Write(id);
    }
}
