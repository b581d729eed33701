namespace vorn.Common;

/// <summary>Tells whether an entry of the shop is on sale.</summary>
public enum ShopSaleState
{
    NoSale = -1,
    Sale = 1,
}
