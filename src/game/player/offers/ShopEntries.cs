/// <summary>The entries of the shop: those with a part of their own by name, what each gives, and whether it is still sold.</summary>
public static class ShopEntries
{
    public const int WeeklyVip = 0, Recruit = 1, MonthlyCard = 2, StarGift = 3, LastStarGift = 4, OptionalTroop = 9, Veteran = 13, AfterFirstPurchase = 19,
        EventGenerals = 20, MonthsMedals = 22, MonthsMedalsAgain = 23, ChapterPacks = 33;

    /// <summary>What it gives; nothing where an entry only leads to others.</summary>
    public static IReadOnlyList<RewardItemData> RewardsOf(ShopData entry) =>
        [.. from i in Enumerable.Range(0, entry.m_rewardTypes.Count)
            where entry.m_rewardTypes[i] != RewardType.TYPE_NONE
            select new RewardItemData(entry.m_rewardTypes[i], entry.m_rewardIds[i], entry.m_rewardNums[i])];

    /// <summary>Whoever calls saves.</summary>
    public static void Give(IEnumerable<RewardItemData> rewards)
    {
        foreach (var reward in rewards) Global.addItemByData(reward.m_rewardType, NumberText.Of(reward.m_rewardId), reward.m_rewardNum);
    }

    /// <summary>An entry that costs silver, gold or nothing. What the patron pays for goes through <see cref="PurchaseHelper"/>.</summary>
    /// <param name="where">The screen that sells it, for the analysis.</param>
    public static Offer OfferOf(ShopData entry, string where) => new(() =>
    {
        Give(RewardsOf(entry));
        if (entry.m_limitBuy && entry.m_id is >= 0 and < 64) PlayerData.m_boughtShopItem |= 1L << entry.m_id;
        if (entry.m_payType is PayType.TYPE_MEDAL or PayType.TYPE_MIX) PlayerData.mClickBuySilverTimes++;
        TAEvents.ShopBuy("shop_buy", $"{entry.m_name}:{string.Concat(entry.m_pageIdxs.Select(static page => $",{page}"))}", NumberText.Of(entry.m_id), entry.mRealPrice, 1, $"{entry.m_payType}", entry.mRealPrice);
    }, entry.m_payType == PayType.TYPE_MONEY ? RewardType.TYPE_MONEY : RewardType.TYPE_MEDAL, entry.m_payType == PayType.TYPE_NONE ? 0 : entry.Price)
    {
        Reason = $"{where}（商店）：购买{entry.m_name}::{entry.m_id}",
        WhyNot = () => entry.m_payType == PayType.TYPE_DOLLAR || !CanBuy(entry) ? "key_soldout" : null,
    };

    /// <summary>Whether the player has had of it all that he can.</summary>
    public static bool IsSoldOut(ShopData entry)
    {
        // The monthly card sells again when it has run out, and the weekly one when its days are over.
        if (entry.m_id == WeeklyVip) return PlayerData.m_isVip && PlayerData.isBuyMonthlyCard();
        if (entry.m_limitBuy && entry.mIsDailyGift) return !DailyGiftManager.Instance.CanBuyGift();
        if (entry.m_id == Veteran && IsBought(GameConfigData.mShopData.GetValueOrDefault(Recruit))) return true;
        var other = entry.m_id == MonthsMedals ? MonthsMedalsAgain : entry.mSlaveID;
        if (other != Global.invalid) return entry.m_limitBuy && PlayerData.hasBoughtShopItem(entry.m_id) && PlayerData.hasBoughtShopItem(other);
        return IsBought(entry);
    }

    /// <summary>Whether it can be paid now: of two that belong together each is sold alone.</summary>
    public static bool CanBuy(ShopData entry) => entry.m_id switch
    {
        WeeklyVip => !PlayerData.m_isVip,
        MonthlyCard => !PlayerData.isBuyMonthlyCard(),
        _ when entry.mIsDailyGift => !IsSoldOut(entry),
        _ => !IsBought(entry),
    };

    static bool IsBought(ShopData? entry) => entry != null && (entry.m_limitBuy && PlayerData.hasBoughtShopItem(entry.m_id) || entry.m_relativeGift.Any(PlayerData.hasBoughtShopItem));
}
