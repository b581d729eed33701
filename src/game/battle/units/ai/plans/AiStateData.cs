/*
 * Holds a plan's conditions on the unit with their and/or type, and reads and writes them as
 * binary. load and save must keep the same order and widths, base part first, or the rest of the
 * stream is misread.
 */
namespace vorn.ai;

/// <summary>A question of a plan about the unit itself, such as its strength.</summary>
public sealed class AiStateData : AiData
{
    public AiCondition[] m_curState = [];
    public ai_stateType mStateType = ai_stateType.ai_stateType_none;

    [Outside] public int StateCount => m_curState.Length;
    public ai_stateType StateType => mStateType;

    /// <summary>
    /// An index outside 0 to StateCount - 1 is logged and gives null, so callers must check the
    /// result.
    /// </summary>
    [Outside] public AiCondition? getAiCondition(int index)
    {
        if (index >= 0 && index < m_curState.Length) return m_curState[index];
        World.Current.Log.Error("getAiCondition failed index < 0 || index >= m_curState.Length");
        return null;
    }

    protected override dataType Kind => dataType.dataType_state;

    public override void load(BinaryReader reader)
    {
        base.load(reader);
        // Each condition takes 5 bytes: 1 for the state, 4 for its parameter.
        m_curState = new AiCondition[reader.ReadCount(5)];
        for (var i = 0; i < m_curState.Length; i++) m_curState[i] = new((ai_state)reader.ReadByte(), reader.ReadInt32());
        mStateType = (ai_stateType)reader.ReadByte();
    }

    public override void save(BinaryWriter writer)
    {
        base.save(writer);
        writer.Write(m_curState.Length);
        foreach (var condition in m_curState)
        {
            writer.Write((byte)condition.mCondition);
            writer.Write(condition.mParam);
        }
        // ai_stateType_none (-1) is written as 255; unchecked lets it wrap even where overflow
        // checks are on.
        writer.Write(unchecked((byte)mStateType));
    }
}

public sealed record AiCondition(ai_state mCondition, int mParam);
