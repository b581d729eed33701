/// <summary>What an effect of a skill does: changes a value, gives a function, or acts.</summary>
public enum EffectType
{
    EffectType_attribute = 0,
    EffectType_function = 1,
    EffectType_triggerAction = 2,
}

/// <summary>Functions that only skills know. Their numbers are those of functions that no skill gives.</summary>
enum Effect_Function
{
    E_Function_absolutelyCrite = 2,
    E_Function_UnCrite = 3,
}

/// <summary>On whose side an effect finds its targets.</summary>
enum SelectCamp
{
    SelectCamp_self = 0,
    SelectCamp_friend = 1,
    SelectCamp_enemy = 2,

    /// <summary>The one with whom the unit has to do now.</summary>
    SelectCamp_BattleEnemy = 4,
    SelectCamp_SelfLegion = 5,
}

/// <summary>How targets are chosen there.</summary>
enum TargetCondition
{
    TargetCondition_none = -1,
    TargetCondition_playerChoose = 0,

    /// <summary>Around the unit.</summary>
    TargetCondition_range = 1,

    /// <summary>Around the other one.</summary>
    TargetCondition_targetRange = 2,
}
