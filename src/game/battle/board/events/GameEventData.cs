using System.Text;

/// <summary>One action of a scripted event.</summary>
public sealed class GameEventData
{
    public GameEvent.GameEventType m_eventType = GameEvent.GameEventType.GameEventType_Null;

    /// <summary>How many seconds the script waits after this action.</summary>
    public float m_waitTime;

    EventParams Params { get; init; } = new();

    /// <summary>Adds a value, or changes the value that already has this name.</summary>
    public void addValue(string key, object? value)
    {
        if (!Params.Change(key, value)) Params.Add(key, value);
    }

    [Outside] public void addValue(string key, object? value, paramType kind) => addValue(key, CustomParam.Wrap(value, kind));
    [Outside] public void removeValue(string key) => Params.Remove(key);
    [Outside] public void changeValue(string key, object? value) => Params.Change(key, value);
    public T getValue<T>(string key, T otherwise) => Params.Get(key, otherwise);

    /// <summary>A copy of the action with its own lists of values. The values themselves are shared.</summary>
    [Outside] public GameEventData Clone() => new() { m_eventType = m_eventType, m_waitTime = m_waitTime, Params = Params.Clone() };

    public void LoadData(BinaryReader file)
    {
        using var reader = file.ReadBlock();
        m_eventType = (GameEvent.GameEventType)(sbyte)reader.ReadByte();
        m_waitTime = reader.ReadSingle();
        Params.Read(reader);
    }

    public void writeToStream(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        writer.Write(unchecked((byte)m_eventType));
        writer.Write(m_waitTime);
        Params.Write(writer);
        FileUtils.WriteDataToWriter(file, content);
    }
}
