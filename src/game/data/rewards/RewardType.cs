namespace vorn.Common;

/// <summary>The kinds of things that a reward can be.</summary>
public enum RewardType
{
    TYPE_NONE = -1,
    TYPE_MONEY = 0,
    TYPE_MEDAL = 1,
    TYPE_GENERAL = 2,
    TYPE_TROOP = 3,
    TYPE_Egg = 5,
    TYPE_ShopId = 6,
    TYPE_MIX = 7,
    TYPE_PROMEDAL = 8,
    TYPE_EXP = 9,
    TYPE_MAX = 10,
}
