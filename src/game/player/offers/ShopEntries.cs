/// <summary>The entries of the shop: those with a part of their own by name, what each gives, and whether it is still sold.</summary>
public static class ShopEntries
{
    public const int WeeklyVip = 0, Recruit = 1, MonthlyCard = 2, StarGift = 3, LastStarGift = 4, OptionalTroop = 9, Veteran = 13, AfterFirstPurchase = 19,
        EventGenerals = 20, MonthsMedals = 22, MonthsMedalsAgain = 23, ChapterPacks = 33;

    /// <summary>Gold that the weekly pass brings at once, besides its mornings.</summary>
    public static int WeeksFirstPay => Global.GetScatterParamWhole(ScatterParamType.vipreward);

    /// <summary>Behind the first pass for the star gifts lies the second.</summary>
    public static ShopData NextOf(ShopData entry) => entry.m_id == StarGift && PlayerData.hasBoughtShopItem(StarGift) ? GameConfigData.mShopData[LastStarGift] : entry;

    /// <summary>What is said of it below its name.</summary>
    public static string WordsOf(ShopData entry) => entry.m_id == WeeklyVip
        ? entry.m_des.Replace("{0}", NumberText.Of(WeeksFirstPay)).Replace("{1}", NumberText.Of(entry.m_rewardNums[0])) : entry.m_des;

    /// <summary>What it gives; nothing where an entry only leads to others.</summary>
    public static IReadOnlyList<RewardItemData> RewardsOf(ShopData entry) => RewardItemData.ListOf(entry.m_rewardTypes, entry.m_rewardIds, entry.m_rewardNums);

    /// <summary>Whoever calls saves.</summary>
    /// <returns>What the player has got, as it is shown to him.</returns>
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

    /// <summary>Who has a general already is paid his price, and told so.</summary>
    public static RewardItemData AsPaid(RewardItemData reward) => reward.m_rewardType == RewardType.TYPE_GENERAL && GeneralManager.Instance.hasGeneral(reward.m_rewardId)
        ? new(RewardType.TYPE_MEDAL, Global.invalid, GameConfigData.mGeneralDatas[reward.m_rewardId].Price) : reward;

    /// <summary>What the patron adds to the first thing that he has paid for, once.</summary>
    /// <returns>What was given; nothing when he has paid for nothing yet, or when it was taken.</returns>
    public static IReadOnlyList<RewardItemData> TakeThanks()
    {
        if (!PlayerData.IsCangetFirstChargeGift || PlayerData.IsGetFirstChargeReward) return [];
        PlayerData.IsGetFirstChargeReward = true;
        var rewards = Give(RewardsOf(GameConfigData.mShopData[AfterFirstPurchase]));
        PlayerData.saveToFile();
        return rewards;
    }

    /// <summary>Silver or gold, for whatever the patron does not pay.</summary>
    public static RewardType CurrencyOf(ShopData entry) => entry.m_payType == PayType.TYPE_MONEY ? RewardType.TYPE_MONEY : RewardType.TYPE_MEDAL;

    /// <summary>An entry that costs silver, gold or nothing. What the patron pays for goes through <see cref="PurchaseHelper"/>.</summary>
    /// <param name="where">The screen that sells it, for the analysis.</param>
    public static Offer OfferOf(ShopData entry, string where) => new(() =>
    {
        Give(RewardsOf(entry));
        if (entry.m_limitBuy) PlayerData.addBoughtShopItem(entry.m_id);
        if (entry.m_payType is PayType.TYPE_MEDAL or PayType.TYPE_MIX && ++PlayerData.mClickBuySilverTimes == 3) Global.onFireBaseEvent("f_buy_coins_3");
        var pages = string.Concat(entry.m_pageIdxs.Select(static page => $",{page}"));
        TAEvents.ShopBuy("shop_buy", $"{entry.m_name}:{pages}", NumberText.Of(entry.m_id), entry.mRealPrice, 1, $"{entry.m_payType}", entry.mRealPrice);
    }, CurrencyOf(entry), entry.m_payType == PayType.TYPE_NONE ? 0 : entry.Price)
    {
        Reason = $"{where}（商店）：购买{entry.m_name}::{entry.m_id}",
        WhyNot = () => entry.m_payType == PayType.TYPE_DOLLAR || !CanBuy(entry) ? "key_soldout" : null,
    };

    /// <summary>
    /// True when the entry lies in the shop these days. Some come once a year, those with an egg for players who have seen five chapters,
    /// those with awakening medals for whoever can use them, and two go after a player's first week.
    /// </summary>
    public static bool IsOffered(ShopData entry)
    {
        if (entry.onSaleState == ShopSaleState.NoSale || entry.mIsDailyGift && entry.m_id != DailyGiftManager.Instance.GetTodayGiftId()) return false;
        if (NewPlayerPacks.Has(entry) && NewPlayerPacks.AreOver) return false;
        if (libao_EdictOfMilan.Of(entry.m_id) != null && !PlayerData.HasPassed(game_ChapterState.game_ChapterFive)) return false;
        if (entry.m_rewardTypes.Contains(RewardType.TYPE_PROMEDAL) && !MedalOffers.AreOfUse) return false;
        return DaysLeft(entry) >= 0;
    }

    /// <summary>Days until a seasonal entry goes, 0 on its last; -1 out of its season. For all others 365.</summary>
    public static int DaysLeft(ShopData entry)
    {
        var (from, until) = entry.m_season;
        if (from == 0) return 365;
        var today = Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now.Date;
        return today.Month * 100 + today.Day >= from && (new DateTime(today.Year, until / 100, until % 100) - today).Days is >= 0 and var left ? left : -1;
    }

    /// <summary>Whether the player has had of it all that he can.</summary>
    public static bool IsSoldOut(ShopData entry) => entry.m_id switch
    {
        WeeklyVip => PlayerData.m_isVip && PlayerData.isBuyMonthlyCard(),
        StarGift => PlayerData.hasBoughtShopItem(StarGift) && PlayerData.hasBoughtShopItem(LastStarGift),
        MonthsMedals => PlayerData.hasBoughtShopItem(MonthsMedals) && PlayerData.hasBoughtShopItem(MonthsMedalsAgain),
        _ when entry.mSlaveID != Global.invalid => !CanBuy(entry) && !CanBuy(GameConfigData.mShopData[entry.mSlaveID]),
        _ => !CanBuy(entry),
    };

    /// <summary>Whether this entry itself can still be bought: of two that belong together each is sold alone.</summary>
    public static bool CanBuy(ShopData entry)
    {
        switch (entry.m_id)
        {
            case WeeklyVip: return !PlayerData.m_isVip;
            case MonthlyCard: return !PlayerData.isBuyMonthlyCard();
            case OptionalTroop: return !Global.isGainAllTroopInOptionalGiftCard();
            case Veteran when IsBought(GameConfigData.mShopData[Recruit]): return false;
        }
        // An open page may still show what was sold yesterday.
        if (DaysLeft(entry) < 0) return false;
        if (entry.mIsDailyGift) return entry.m_id == DailyGiftManager.Instance.GetTodayGiftId() && DailyGiftManager.Instance.CanBuyGift();
        return !IsBought(entry) && !BringsNobodyNew(entry);
    }

    /// <summary>The player has it from here. What he can have no more for another reason is not his purchase.</summary>
    public static bool WasBought(ShopData entry) => entry.mIsDailyGift ? !DailyGiftManager.Instance.CanBuyGift()
        : PlayerData.hasBoughtShopItem(entry.m_id) || entry.mSlaveID != Global.invalid && PlayerData.hasBoughtShopItem(entry.mSlaveID);

    static bool IsBought(ShopData entry) => entry.m_limitBuy && PlayerData.hasBoughtShopItem(entry.m_id) || entry.m_relativeGift.Any(PlayerData.hasBoughtShopItem);

    /// <summary>A pack of generals of whom the player has all.</summary>
    static bool BringsNobodyNew(ShopData entry) =>
        entry.m_rewardTypes.Count > 0 && RewardsOf(entry).All(static reward => reward.m_rewardType == RewardType.TYPE_GENERAL && GeneralManager.Instance.hasGeneral(reward.m_rewardId));
}
