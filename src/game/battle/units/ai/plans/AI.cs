namespace vorn.ai;

/// <summary>A plan by which the computer plays a unit: steps that lead from the first to an action.</summary>
public sealed class AI
{
    public string mName = "";
    public readonly Dictionary<int, AiData> mAiDatas = [];
    public AiData? mFirstData;

    public AiData? FirstData => mFirstData;
    public AiData? getAiDataById(int id) => mAiDatas.GetValueOrDefault(id);
}
