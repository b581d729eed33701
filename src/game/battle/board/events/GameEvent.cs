/// <summary>A scripted event of a level: what sets it off, and what happens then.</summary>
public sealed partial class GameEvent : Component
{
    public gameEventTrigger_type m_TriggerType = gameEventTrigger_type.gameEventTrigger_Null;
    public int mIdx;

    /// <summary>Events of one group belong together; negative is none.</summary>
    public int m_groupIdx = -1;

    /// <summary>It has happened.</summary>
    public bool m_isTrigger;

    readonly EventParams Params = new();
    public GameEventData[] m_eventData = [];

    public bool IsTrigger { get => m_isTrigger; set => m_isTrigger = value; }

    /// <summary>Adds a value, also under a name that is there already.</summary>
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
