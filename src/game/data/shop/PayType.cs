namespace vorn.Common;

/// <summary>The kinds of money in which a price can be paid.</summary>
public enum PayType
{
    TYPE_NONE = -1,
    TYPE_MONEY = 0, // silver coins
    TYPE_MEDAL = 1, // gold medals
    TYPE_DOLLAR = 2, // real money
    TYPE_MIX = 3, // gold medals; the price has a second number, which nobody pays
    TYPE_MAX = 4,
}
