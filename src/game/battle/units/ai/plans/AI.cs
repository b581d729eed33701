namespace vorn.ai;

/// <summary>A plan by which the computer plays a unit: questions that lead step by step to an action.</summary>
public sealed class AI
{
    public string mName = "";
    public readonly Dictionary<int, AiData> mAiDatas = [];
    public AiData? mFirstData;

    /// <summary>Filters for which the unit need not leave its tile: they find enemies within reach, or choose among enemies already found.</summary>
    static readonly ai_filter[] withinReach =
    [
        ai_filter.ai_filter_curAttackAbleEnemy, ai_filter.ai_filter_attackAbleEnemyAround, ai_filter.ai_filter_supportAtkEnemyInKillList,
        ai_filter.ai_filter_AliveOnFightbackInKillList, ai_filter.ai_filter_killedEnemyInKillList, ai_filter.ai_filter_supressedInKillList,
        ai_filter.ai_filter_targetTypeInKillList, ai_filter.ai_filter_targetTypeHasGeneral, ai_filter.ai_filter_unFightBackInKillList,
    ];

    bool? staysPut;

    /// <summary>True when the plan only attacks enemies within reach and never moves the unit.</summary>
    public bool StaysPut => staysPut ??= mAiDatas.Values.All(static step => step is AiFilterData look
        ? look.m_curFilter.All(static filter => withinReach.Contains(filter.mFilter))
        : step.Curaction is ai_action.ai_action_none or ai_action.ai_action_attack or ai_action.ai_action_attack_daiji);

    public AiData? FirstData => mFirstData;
    public AiData? getAiDataById(int id) => mAiDatas.GetValueOrDefault(id);
}
