namespace vorn.Common;

/// <summary>Whether an entry is on sale.</summary>
public enum ShopSaleState
{
    NoSale = -1,
    Sale = 1,
}
