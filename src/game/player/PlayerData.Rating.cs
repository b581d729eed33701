/// <summary>What the player has done for the game outside of it: rating it, and visiting its pages in social networks.</summary>
public static partial class PlayerData
{
    /// <summary>The number of rewards for visits to these pages. After that visits bring nothing more.</summary>
    const int VisitRewards = 15;

    /// <summary>True when the player has taken the one-time reward for joining the game's chat, or for following its page, and today's reward for keeping a picture to share.</summary>
    public static bool m_hasOpenQQ, m_hasOpenFB, m_hasOpenFBToday;

    /// <summary>True when the player has visited the game's page in this network today.</summary>
    public static bool m_isTheDayClickFaceBook, m_isTheDayClickInstagram, m_isTheDayClickTiktok;

    /// <summary>The number of rewards that the player has taken for visits to the game's pages.</summary>
    public static int rewardFacebookOrInsOrTikCount;

    /// <summary>Whether the player was asked today to rate the game, and whether he put it off. For callers outside: the game itself asks by its popup rules.</summary>
    [Outside] public static bool m_hasRateToday, m_rateLater;
    [Outside] public static int m_winNum;

    /// <summary>True when the player was rewarded for his opinion of the game, when he was asked whether he likes it, and when he never wants to be asked. Stored in the preferences.</summary>
    public static bool m_hasClickCommentNow, m_hasShopEvaluate, m_hasClickNeverCom;

    /// <summary>How many ads the player has watched on the map today. <see cref="m_preWatchAdTime"/> is when he watched the last one, and is stored in the preferences.</summary>
    public static int mAdsCount;
    public static DateTime m_preWatchAdTime;

    public static bool mHasFinishedQuestionnaire;

    /// <summary>Counts for the event log: ads after battles, looks at a price, purchases of silver, and victories.</summary>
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

    /// <summary>Lets the player visit the game's pages again on a new day, as long as there are rewards for it.</summary>
    internal static void ForgetVisits()
    {
        m_isTheDayClickFaceBook = m_isTheDayClickInstagram = m_isTheDayClickTiktok = rewardFacebookOrInsOrTikCount >= VisitRewards;
        m_hasOpenFBToday = false;
    }
}
