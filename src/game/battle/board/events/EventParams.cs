/// <summary>Named values of a scripted event, in the order in which they were added. If a name occurs twice, the first value counts.</summary>
public sealed class EventParams
{
    public readonly List<string> mParamKey = [];
    public readonly List<CustomParam> mParams = [];

    /// <summary>Adds a value under a name. A value that cannot be saved is left out.</summary>
    public void Add(string key, object? value)
    {
        if (CustomParam.KindOf(value) is var kind && kind == paramType.paramType_none) return;
        mParamKey.Add(key);
        mParams.Add(new() { mtype = kind, mRealValue = value });
    }

    public bool Change(string key, object? value)
    {
        if (mParamKey.IndexOf(key) is var at && at < 0) return false;
        mParams[at].setValue(value);
        return true;
    }

    [Outside] public void Remove(string key)
    {
        if (mParamKey.IndexOf(key) is var at && at < 0) return;
        mParamKey.RemoveAt(at);
        mParams.RemoveAt(at);
    }

    public T Get<T>(string key, T otherwise) => mParamKey.IndexOf(key) is >= 0 and var at ? (T)mParams[at].getVal()! : otherwise;

    [Outside] public EventParams Clone()
    {
        var copy = new EventParams();
        copy.mParamKey.AddRange(mParamKey);
        copy.mParams.AddRange(mParams);
        return copy;
    }

    public void Read(BinaryReader reader)
    {
        for (var left = reader.ReadCount(2); left > 0; left--)
        {
            mParamKey.Add(reader.ReadString());
            mParams.Add(CustomParam.readFromFile(reader));
        }
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write(mParamKey.Count);
        for (var i = 0; i < mParamKey.Count; i++)
        {
            writer.Write(mParamKey[i]);
            mParams[i].saveToFile(writer);
        }
    }
}
