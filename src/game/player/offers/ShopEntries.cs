/// <summary>The entries of the shop: the ids of special ones, what each gives, and whether it is still sold.</summary>
public static class ShopEntries
{
    public const int WeeklyVip = 0, Recruit = 1, MonthlyCard = 2, StarGift = 3, LastStarGift = 4, OptionalTroop = 9, Veteran = 13,
        EventGenerals = 20, MonthsMedals = 22, MonthsMedalsAgain = 23, ChapterPacks = 33;

    /// <summary>The patron's gift after he has first paid for something.</summary>
    public static int AfterFirstPurchase => Global.GetScatterParamWhole(ScatterParamType.first_charge_gift_id);

    /// <summary>The gold that the weekly VIP pass gives at once, besides its daily rewards.</summary>
    public static int WeeksFirstPay => Global.GetScatterParamWhole(ScatterParamType.vipreward);

    /// <summary>The entry to show in place of this one. After the first pass for star gifts is bought, the second appears.</summary>
    public static ShopData NextOf(ShopData entry) => entry.m_id == StarGift && PlayerData.hasBoughtShopItem(StarGift) ? GameConfigData.mShopData[LastStarGift] : entry;

    /// <summary>The description of an entry, below its name.</summary>
    public static string WordsOf(ShopData entry) => entry.m_id == WeeklyVip
        ? entry.m_des.Replace("{0}", NumberText.Of(WeeksFirstPay)).Replace("{1}", NumberText.Of(entry.m_rewardNums[0])) : entry.m_des;

    /// <summary>The rewards of an entry; empty if it only leads to other entries.</summary>
    public static IReadOnlyList<RewardItemData> RewardsOf(ShopData entry) => RewardItemData.ListOf(entry.m_rewardTypes, entry.m_rewardIds, entry.m_rewardNums);

    /// <summary>Gives the player several rewards. The caller saves.</summary>
    /// <returns>The rewards as they are shown to the player.</returns>
    public static IReadOnlyList<RewardItemData> Give(IEnumerable<RewardItemData> rewards)
    {
        var given = new List<RewardItemData>();
        foreach (var reward in rewards.Select(AsPaid))
        {
            Global.addItemByData(reward.m_rewardType, NumberText.Of(reward.m_rewardId), reward.m_rewardNum);
            given.Add(reward);
        }
        return given;
    }

    /// <summary>The reward as the player gets it: the price in gold in place of a general whom he already has.</summary>
    public static RewardItemData AsPaid(RewardItemData reward) => reward.m_rewardType == RewardType.TYPE_GENERAL && GeneralManager.Instance.hasGeneral(reward.m_rewardId)
        ? new(RewardType.TYPE_MEDAL, Global.invalid, GameConfigData.mGeneralDatas[reward.m_rewardId].Price) : reward;

    /// <summary>Gives the player a gift from the patron, once, after the patron has first paid for something.</summary>
    /// <returns>The rewards; empty when the patron has not paid for anything yet, or when the gift was taken before.</returns>
    public static IReadOnlyList<RewardItemData> TakeThanks()
    {
        if (!PlayerData.IsCangetFirstChargeGift || PlayerData.IsGetFirstChargeReward) return [];
        PlayerData.IsGetFirstChargeReward = true;
        var rewards = Give(RewardsOf(GameConfigData.mShopData[AfterFirstPurchase]));
        PlayerData.saveToFile();
        return rewards;
    }

    /// <summary>The kind of money for entries that the player pays himself: silver or gold.</summary>
    public static RewardType CurrencyOf(ShopData entry) => entry.m_payType == PayType.TYPE_MONEY ? RewardType.TYPE_MONEY : RewardType.TYPE_MEDAL;

    /// <summary>The offer of an entry that costs silver, gold or nothing. Those for which the patron pays go through <see cref="PurchaseHelper"/>.</summary>
    /// <param name="where">The screen that sells the entry, for the event log.</param>
    public static Offer OfferOf(ShopData entry, string where) => new(() =>
    {
        Give(RewardsOf(entry));
        if (entry.m_limitBuy) PlayerData.addBoughtShopItem(entry.m_id);
        if (entry.m_payType is PayType.TYPE_MEDAL or PayType.TYPE_MIX && ++PlayerData.mClickBuySilverTimes == 3) Global.onFireBaseEvent("f_buy_coins_3");
        var pages = string.Concat(entry.m_pageIdxs.Select(static page => $",{page}"));
        TAEvents.ShopBuy("shop_buy", $"{entry.m_name}:{pages}", NumberText.Of(entry.m_id), entry.mRealPrice, 1, $"{(int)entry.m_payType}", entry.mRealPrice);
    }, CurrencyOf(entry), entry.m_payType == PayType.TYPE_NONE ? 0 : entry.Price)
    {
        Reason = $"{where}（商店）：购买{entry.m_name}::{entry.m_id}",
        WhyNot = () => entry.m_payType == PayType.TYPE_DOLLAR || !CanBuy(entry) ? "key_soldout" : null,
    };

    /// <summary>
    /// True when the shop offers the entry at present. Some entries are sold once a year; those with an egg need five finished chapters;
    /// those with awakening medals need somebody to awaken; and two are only for a player's first week.
    /// </summary>
    public static bool IsOffered(ShopData entry)
    {
        if (entry.onSaleState == ShopSaleState.NoSale || entry.mIsDailyGift && entry.m_id != DailyGiftManager.Instance.GetTodayGiftId()) return false;
        if (NewPlayerPacks.Has(entry) && NewPlayerPacks.AreOver) return false;
        if (libao_EdictOfMilan.Of(entry.m_id) != null && !PlayerData.HasPassed(game_ChapterState.game_ChapterFive)) return false;
        if (entry.m_rewardTypes.Contains(RewardType.TYPE_PROMEDAL) && !MedalOffers.AreOfUse) return false;
        return DaysLeft(entry) >= 0;
    }

    /// <summary>The days until a seasonal entry is no longer sold: 0 on its last day, -1 out of its season. For all other entries it is 365.</summary>
    public static int DaysLeft(ShopData entry)
    {
        var (from, until) = entry.m_season;
        if (from == 0) return 365;
        var today = Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now.Date;
        return today.Month * 100 + today.Day >= from && (new DateTime(today.Year, until / 100, until % 100) - today).Days is >= 0 and var left ? left : -1;
    }

    /// <summary>True when the player has bought everything that this entry, and another one tied to it, can give him.</summary>
    public static bool IsSoldOut(ShopData entry) => entry.m_id switch
    {
        WeeklyVip => PlayerData.m_isVip && PlayerData.isBuyMonthlyCard(),
        StarGift => PlayerData.hasBoughtShopItem(StarGift) && PlayerData.hasBoughtShopItem(LastStarGift),
        MonthsMedals => PlayerData.hasBoughtShopItem(MonthsMedals) && PlayerData.hasBoughtShopItem(MonthsMedalsAgain),
        _ when entry.mSlaveID != Global.invalid => !CanBuy(entry) && !CanBuy(GameConfigData.mShopData[entry.mSlaveID]),
        _ => !CanBuy(entry),
    };

    /// <summary>True when this entry itself can still be bought. An entry that is tied to it is sold separately.</summary>
    public static bool CanBuy(ShopData entry)
    {
        switch (entry.m_id)
        {
            case WeeklyVip: return !PlayerData.m_isVip;
            case MonthlyCard: return !PlayerData.isBuyMonthlyCard();
            case OptionalTroop: return !Global.isGainAllTroopInOptionalGiftCard();
            case Veteran when IsBought(GameConfigData.mShopData[Recruit]): return false;
        }
        // A page that has stayed open since yesterday may still show an entry whose season is over.
        if (DaysLeft(entry) < 0) return false;
        if (entry.mIsDailyGift) return entry.m_id == DailyGiftManager.Instance.GetTodayGiftId() && DailyGiftManager.Instance.CanBuyGift();
        return !IsBought(entry) && !BringsNobodyNew(entry);
    }

    /// <summary>True when the player has bought this entry. It may also be sold out for another reason, such as generals whom he already has.</summary>
    public static bool WasBought(ShopData entry) => entry.mIsDailyGift ? !DailyGiftManager.Instance.CanBuyGift()
        : PlayerData.hasBoughtShopItem(entry.m_id) || entry.mSlaveID != Global.invalid && PlayerData.hasBoughtShopItem(entry.mSlaveID);

    static bool IsBought(ShopData entry) => entry.m_limitBuy && PlayerData.hasBoughtShopItem(entry.m_id) || entry.m_relativeGift.Any(PlayerData.hasBoughtShopItem);

    /// <summary>True for a pack of generals if the player already has all of them.</summary>
    static bool BringsNobodyNew(ShopData entry) =>
        entry.m_rewardTypes.Count > 0 && RewardsOf(entry).All(static reward => reward.m_rewardType == RewardType.TYPE_GENERAL && GeneralManager.Instance.hasGeneral(reward.m_rewardId));
}
