/// <summary>The kinds of effects that a skill can have: it changes a value, gives a function, or carries out an action.</summary>
public enum EffectType
{
    EffectType_attribute = 0,
    EffectType_function = 1,
    EffectType_triggerAction = 2,
}

/// <summary>Functions that exist only in skills. Their numbers overlap with other functions, which no skill can give.</summary>
enum Effect_Function
{
    E_Function_absolutelyCrite = 2,
    E_Function_UnCrite = 3,
}

/// <summary>The side on which an effect looks for its targets.</summary>
enum SelectCamp
{
    SelectCamp_self = 0,
    SelectCamp_friend = 1,
    SelectCamp_enemy = 2,

    /// <summary>The unit on the other side of the present event, such as the attacked enemy.</summary>
    SelectCamp_BattleEnemy = 4,
    SelectCamp_SelfLegion = 5,
}

/// <summary>How an effect chooses its targets among the units of a side.</summary>
enum TargetCondition
{
    TargetCondition_none = -1,
    TargetCondition_playerChoose = 0,

    /// <summary>All units within a range around the unit with the skill.</summary>
    TargetCondition_range = 1,

    /// <summary>All units within a range around the other unit of the event.</summary>
    TargetCondition_targetRange = 2,
}
