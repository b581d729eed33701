/// <summary>A line-up of legions. The player has ten and changes between them.</summary>
public sealed class SchemeData
{
    public int id;
    public string schemeName = "";

    /// <summary>By their places, from 0 without gaps.</summary>
    public readonly OrderedDictionary<int, LegionData> legionDic = [];

    public LegionData? GetLegionData(int id) => legionDic.GetValueOrDefault(id);
}
