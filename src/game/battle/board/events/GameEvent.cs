/// <summary>A scripted event of a level: its trigger, and the actions that follow.</summary>
public sealed partial class GameEvent : Component
{
    public gameEventTrigger_type m_TriggerType = gameEventTrigger_type.gameEventTrigger_Null;
    public int mIdx;

    /// <summary>The group of the event, or a negative number. Of each group only the first event that is triggered runs.</summary>
    public int m_groupIdx = -1;

    /// <summary>True when the event has happened, or can no longer happen because another one of its group has.</summary>
    public bool m_isTrigger;

    readonly EventParams Params = new();
    public GameEventData[] m_eventData = [];

    public bool IsTrigger { get => m_isTrigger; set => m_isTrigger = value; }

    /// <summary>Adds a value. If the name is there already, the old value stays and counts.</summary>
    public void addValue(string key, object? value) => Params.Add(key, value);
    [Outside] public void addValue(string key, object? value, paramType kind) => addValue(key, CustomParam.Wrap(value, kind));
    [Outside] public void removeValue(string key) => Params.Remove(key);

    public void changeValue(string key, object? value)
    {
        if (!Params.Change(key, value)) addValue(key, value);
    }

    public T getValue<T>(string key, T otherwise) => Params.Get(key, otherwise);

    public void LoadData(BinaryReader reader)
    {
        m_TriggerType = (gameEventTrigger_type)reader.ReadByte();
        mIdx = reader.ReadInt32();
        m_groupIdx = reader.ReadInt32();
        m_isTrigger = reader.ReadBoolean();
        Params.Read(reader);
        m_eventData = new GameEventData[reader.ReadCount(sizeof(int))];
        for (var i = 0; i < m_eventData.Length; i++) (m_eventData[i] = new()).LoadData(reader);
    }

    public void writeToStream(BinaryWriter writer)
    {
        writer.Write(unchecked((byte)m_TriggerType));
        writer.Write(mIdx);
        writer.Write(m_groupIdx);
        writer.Write(m_isTrigger);
        Params.Write(writer);
        writer.Write(m_eventData.Length);
        foreach (var action in m_eventData) action.writeToStream(writer);
    }
}
