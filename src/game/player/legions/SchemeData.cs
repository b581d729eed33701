/// <summary>A line-up of legions. The player has ten and changes between them.</summary>
public sealed class SchemeData
{
    public int id;
    /// <summary>The name that the player gave the line-up. Without one, it is called by its number, in the player's language.</summary>
    public string schemeName
    {
        get => OwnName.Length > 0 ? OwnName : $"{Msg.getMsgByKey(NameKey)} {id + 1}";
        set => OwnName = value.EndsWith($" {id + 1}", StringComparison.Ordinal) && Msg.IsTextOf(NameKey, value[..value.LastIndexOf(' ')]) ? "" : value;
    }

    internal string OwnName { get; private set; } = "";

    const string NameKey = "key_scheme";

    /// <summary>The legions of the line-up by their places, from 0 without gaps.</summary>
    public readonly OrderedDictionary<int, LegionData> legionDic = [];

    [Outside] public LegionData? GetLegionData(int id) => legionDic.GetValueOrDefault(id);
}
