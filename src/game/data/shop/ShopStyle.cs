namespace vorn.Common;

/// <summary>How large a card in the shop is.</summary>
public enum ShopStyle
{
    type_none = -1,
    type_normal = 0,
    type_small = 1,
    type_big = 2,
}
