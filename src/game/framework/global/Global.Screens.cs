namespace vorn;

public static partial class Global
{
    /// <summary>A screen shows the currency bar.</summary>
    public static bool isShowCoin;

    [Outside] public static bool IsBuyFromMiniShop, IsPayCashInRoulette;

    /// <summary>The troop chosen in the optional gift, granted when its purchase succeeds.</summary>
    public static int mOptionalGiftRewardIndex;

    /// <summary>A prompt is wanted; an event page holds all of them back.</summary>
    public static bool mWillPopRate, mWillPopDailySign, mWillPopActivityPage;

    /// <summary>A granted troop also brings its slot.</summary>
    public static bool addTroopSlotByGift;

    /// <summary>Medals that troops can wear, for callers outside who grant some.</summary>
    [Outside] public static List<int> m_medalIdList = [];

    /// <summary>Seconds that a troop recovers.</summary>
    public static int MaxReCoverTime;

    /// <summary>Gold medals for a first visit to the social page.</summary>
    public static int FB_MEDAL_NUM;

    /// <summary>Days of the weekly VIP.</summary>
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
