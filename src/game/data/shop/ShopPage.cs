namespace vorn.Common;

/// <summary>The pages of the shop. Each number is also that of the button that opens the page.</summary>
public enum ShopPage
{
    page_none = -1,
    page_sale = 0, // offers and gift packs
    page_general = 1,
    page_troop = 2,
    page_medal = 3,
    page_coin = 4,
    page_restore = 5,
}
