namespace vorn.ai;

/// <summary>A plan by which the computer plays a unit: steps that lead from the first to an action.</summary>
public sealed class AI
{
    public string mName = "";
    public readonly Dictionary<int, AiData> mAiDatas = [];
    public AiData? mFirstData;

    /// <summary>Where these look, the unit need not go; the others choose among those found.</summary>
    static readonly ai_filter[] withinReach =
    [
        ai_filter.ai_filter_curAttackAbleEnemy, ai_filter.ai_filter_attackAbleEnemyAround, ai_filter.ai_filter_supportAtkEnemyInKillList,
        ai_filter.ai_filter_AliveOnFightbackInKillList, ai_filter.ai_filter_killedEnemyInKillList, ai_filter.ai_filter_supressedInKillList,
        ai_filter.ai_filter_targetTypeInKillList, ai_filter.ai_filter_targetTypeHasGeneral, ai_filter.ai_filter_unFightBackInKillList,
    ];

    bool? staysPut;

    /// <summary>The plan of somebody who holds his place: it strikes who comes within reach, and sends its unit nowhere.</summary>
    public bool StaysPut => staysPut ??= mAiDatas.Values.All(static step => step is AiFilterData look
        ? look.m_curFilter.All(static filter => withinReach.Contains(filter.mFilter))
        : step.Curaction is ai_action.ai_action_none or ai_action.ai_action_attack or ai_action.ai_action_attack_daiji);

    public AiData? FirstData => mFirstData;
    public AiData? getAiDataById(int id) => mAiDatas.GetValueOrDefault(id);
}
