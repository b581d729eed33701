/// <summary>What the player has bought of the chapters' gift packs and of awakening medals, and what he got for invitations.</summary>
public static partial class PlayerData
{
    const int ItemsAWord = 64, ChapterGiftItems = 3 * ItemsAWord;

    /// <summary>The two entries of the shop that sell packs of awakening medals.</summary>
    const int FirstMedalPack = 22, SecondMedalPack = 23;

    const int DaysOfPurchaseWeek = 7;

    /// <summary>The items of the chapters' gift packs that the player has bought, one bit for each: items 0 to 63, 64 to 127, and 128 to 191.</summary>
    public static long chapterGiftState, chapterGiftState2, chapterGiftState3;

    /// <summary>Items of the chapters' gift packs that the player has looked at. The game only keeps this list in his file, for callers outside.</summary>
    public static readonly List<int> giftItemRedPoints = [];

    /// <summary>The date since which the packs of awakening medals can be bought again.</summary>
    public static DateTime mLastReSetProMedalGiftTime;

    /// <summary>How often the player has bought awakening medals this week, and how often he may. <see cref="lastRefreshBuyProMedalTime"/> is when the week began.</summary>
    public static int purchaseCount, purchaseProMedalCount;
    public static DateTime lastRefreshBuyProMedalTime;

    public static string mMyInviteCode = "";
    public static readonly List<int> mReceivedInviteReward = [];
    public static DateTime mRecivedInviteStartTime;
    public static bool mInviteAccepted;

    static void ResetGifts()
    {
        chapterGiftState = chapterGiftState2 = chapterGiftState3 = 0;
        giftItemRedPoints.Clear();
        mLastReSetProMedalGiftTime = lastRefreshBuyProMedalTime = longAgo;
        purchaseCount = 0;
        purchaseProMedalCount = 3;
        mMyInviteCode = "null";
        mReceivedInviteReward.Clear();
        mRecivedInviteStartTime = never;
        mInviteAccepted = false;
    }

    /// <summary>The first item of the chapters' gift packs that the player has not bought; -1 if there is none.</summary>
    public static int GetCurChapterGift()
    {
        foreach (var gift in GameConfigData.mChapterGiftDatas.Values)
            foreach (var item in gift.mGiftItemDic.Keys)
                if (item < ChapterGiftItems && !HasBoughtChapterGift(item)) return item;
        return Global.invalid;
    }

    public static void BuyChapterGiftItem(int item)
    {
        if (IsKnownGift(item)) GiftWord(item) |= 1L << item % ItemsAWord;
    }

    public static bool HasBoughtChapterGift(int item) => IsKnownGift(item) && (GiftWord(item) >> item % ItemsAWord & 1) != 0;

    static ref long GiftWord(int item)
    {
        if (item < ItemsAWord) return ref chapterGiftState;
        if (item < 2 * ItemsAWord) return ref chapterGiftState2;
        return ref chapterGiftState3;
    }

    static bool IsKnownGift(int item)
    {
        if (item is >= 0 and < ChapterGiftItems) return true;
        World.Current.Log.Error("礼包索引范围超出当前可购买的上限");
        return false;
    }

    /// <summary>Lets the player buy the packs of awakening medals again when a new month has begun.</summary>
    public static void ReSetProMedalGift()
    {
        var (today, last) = (Global.m_serverTime, mLastReSetProMedalGiftTime);
        if (!Global.IsDateKnown || today <= last || (today.Year, today.Month) == (last.Year, last.Month)) return;
        mLastReSetProMedalGiftTime = today;
        ResetProMedalGiftData();
        saveToFile();
    }

    public static void ResetProMedalGiftData() => m_boughtShopItem &= ~(1L << FirstMedalPack | 1L << SecondMedalPack);

    /// <summary>Lets the player buy packs of a season again in each year: purchases from an earlier season no longer count.</summary>
    /// <param name="lastDay">The last day on which the player has played.</param>
    internal static void ForgetPacksOfLastSeason(DateTime lastDay, DateTime today)
    {
        foreach (var entry in GameConfigData.mShopData.Values)
        {
            var (from, _) = entry.m_season;
            if (from == 0 || !hasBoughtShopItem(entry.m_id)) continue;
            var isSameSeason = ShopEntries.DaysLeft(entry) >= 0 && lastDay.Date >= new DateTime(today.Year, from / 100, from % 100);
            if (!isSameSeason) m_boughtShopItem &= ~(1L << entry.m_id);
        }
    }

    /// <summary>Counts the purchases of awakening medals from 0 again when a week has passed.</summary>
    public static void ResetPurchaseCount()
    {
        if (!Global.IsDateKnown || (Global.m_serverTime - lastRefreshBuyProMedalTime).Days < DaysOfPurchaseWeek) return;
        lastRefreshBuyProMedalTime = Global.m_serverTime;
        purchaseCount = 0;
        saveToFile();
    }
}
