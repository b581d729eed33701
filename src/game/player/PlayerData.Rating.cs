/// <summary>What the player was asked and shown outside the game itself: rating it, and its pages in networks.</summary>
public static partial class PlayerData
{
    /// <summary>Rewards for visits after which there are no more.</summary>
    const int VisitRewards = 15;

    /// <summary>The one-time rewards for the group and the page were taken; the page was opened today.</summary>
    public static bool m_hasOpenQQ, m_hasOpenFB, m_hasOpenFBToday;

    /// <summary>Today's visit to each page is done.</summary>
    public static bool m_isTheDayClickFaceBook, m_isTheDayClickInstagram, m_isTheDayClickTiktok;

    /// <summary>Rewards for visits that were taken.</summary>
    public static int rewardFacebookOrInsOrTikCount;

    /// <summary>Asked today; put off today; victories of today. They live in the preferences, and callers outside count them: the game itself asks by its popup rules.</summary>
    [Outside] public static bool m_hasRateToday, m_rateLater;
    [Outside] public static int m_winNum;

    /// <summary>The player went to rate the game, did so from the shop, or wants to hear of it no more. They live in the preferences.</summary>
    public static bool m_hasClickCommentNow, m_hasShopEvaluate, m_hasClickNeverCom;

    /// <summary>Ads watched today on the map, and when the last one was, which lives in the preferences.</summary>
    public static int mAdsCount;
    public static DateTime m_preWatchAdTime;

    public static bool mHasFinishedQuestionnaire;

    /// <summary>For the analysis: ads after battles, looks at a price, purchases of silver, victories.</summary>
    public static int mWatchVideoTimes, mClickPurchaseBtnTimes, mClickBuySilverTimes, mWinTimes;

    static void ResetRating()
    {
        m_hasOpenQQ = m_hasOpenFB = m_hasOpenFBToday = false;
        m_isTheDayClickFaceBook = m_isTheDayClickInstagram = m_isTheDayClickTiktok = false;
        rewardFacebookOrInsOrTikCount = 0;
        m_hasRateToday = m_rateLater = m_hasClickCommentNow = m_hasShopEvaluate = m_hasClickNeverCom = false;
        m_winNum = mAdsCount = 0;
        m_preWatchAdTime = DateTime.MinValue;
        mHasFinishedQuestionnaire = false;
        mWatchVideoTimes = mClickPurchaseBtnTimes = mClickBuySilverTimes = mWinTimes = 0;
    }

    /// <summary>Visits count anew each day, until there are no rewards for them.</summary>
    internal static void ForgetVisits()
    {
        m_isTheDayClickFaceBook = m_isTheDayClickInstagram = m_isTheDayClickTiktok = rewardFacebookOrInsOrTikCount >= VisitRewards;
        m_hasOpenFBToday = false;
    }
}
