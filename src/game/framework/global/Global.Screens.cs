namespace vorn;

public static partial class Global
{
    /// <summary>True while a screen shows the bar with the player's money.</summary>
    public static bool isShowCoin;

    [Outside] public static bool IsBuyFromMiniShop, IsPayCashInRoulette;

    /// <summary>The troop that the player has chosen in the optional gift. He gets it when the purchase succeeds.</summary>
    public static int mOptionalGiftRewardIndex;

    /// <summary>True when the question for a rating, the daily reward or an event page should come up. An event page holds back all others.</summary>
    public static bool mWillPopRate, mWillPopDailySign, mWillPopActivityPage;

    /// <summary>True when a troop that is given as a reward also brings its own slot.</summary>
    public static bool addTroopSlotByGift;

    /// <summary>The medals that troops can wear, for callers outside that give some to the player.</summary>
    [Outside] public static List<int> m_medalIdList = [];

    /// <summary>The seconds that a troop needs to recover from the worst wounds. Its kind and its wounds shorten this time.</summary>
    public static int MaxReCoverTime;

    /// <summary>The gold medals that the player gets for his first visit to the social page.</summary>
    public static int FB_MEDAL_NUM;

    /// <summary>How many days the weekly VIP pass lasts.</summary>
    public static int m_TotalVipDay;

    [Outside] public static int GiftDiaLogCount { get; set; }
    [Outside] public static bool ChoseCamp { get; set; }

    static void ResetScreens()
    {
        isShowCoin = IsBuyFromMiniShop = IsPayCashInRoulette = false;
        mOptionalGiftRewardIndex = invalid;
        mWillPopRate = mWillPopDailySign = mWillPopActivityPage = HasFought = false;
        addTroopSlotByGift = true;
        m_medalIdList = [];
        MaxReCoverTime = 4 * 60 * 60;
        FB_MEDAL_NUM = 10;
        m_TotalVipDay = 7;
        GiftDiaLogCount = 0;
        ChoseCamp = false;
    }
}
