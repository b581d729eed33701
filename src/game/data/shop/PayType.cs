namespace vorn.Common;

/// <summary>What a price is paid in.</summary>
public enum PayType
{
    TYPE_NONE = -1,
    TYPE_MONEY = 0, // silver coins
    TYPE_MEDAL = 1, // gold medals
    TYPE_DOLLAR = 2, // real money
    TYPE_MIX = 3, // silver coins and gold medals together
    TYPE_MAX = 4,
}
