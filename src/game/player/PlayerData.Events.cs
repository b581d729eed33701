/// <summary>Events of the calendar: the spring event, and the two with levels of their own.</summary>
public static partial class PlayerData
{
    const int AnniversaryLevels = 3, LastWinterLevel = 4;

    /// <summary>Eggs of the spring event.</summary>
    public static int OwnEggCount;

    /// <summary>What was paid during the spring event, and what its steps gave: -1 until a step is reached.</summary>
    public static int m_EasterActivityPayCount;
    public static readonly int[] LeiChongRewardState = new int[5];
    public static bool IsPayMoneyEnoughtLevel1, IsPayMoneyEnoughtLevel2, IsPayMoneyEnoughtLevel3, IsPayMoneyEnoughtLevel4, IsPayMoneyEnoughtLevel5;

    public static readonly int[] ExchangeCount = new int[7];

    /// <summary>Eggs that came today from ads and from victories.</summary>
    public static int WatchAdsCanGetEggCount, WinCanGetEggCount;

    public static bool IsShowEasterActivityGift, IsShowEasterReddot;
    public static DateTime lastFirstFigthTime;

    /// <summary>The furthest open level of the anniversary and of the winter event, each from 0.</summary>
    public static int m_curAnnLevel, m_curChirLevel;

    /// <summary>The best result on each level of the anniversary, from before its stars were kept with all others.</summary>
    public static readonly int[] m_annLevelStars = new int[AnniversaryLevels];

    /// <summary>Those results still have to join the other stars.</summary>
    public static bool isFirstReset;

    /// <summary>Rewards for stars that were taken; those of the winter event have a bit each.</summary>
    public static readonly bool[] m_haveGetAnnAward = new bool[4];
    public static int m_haveGetChirAward;

    static void ResetEvents()
    {
        OwnEggCount = m_EasterActivityPayCount = WatchAdsCanGetEggCount = WinCanGetEggCount = 0;
        Array.Fill(LeiChongRewardState, Global.invalid);
        Array.Clear(ExchangeCount);
        IsPayMoneyEnoughtLevel1 = IsPayMoneyEnoughtLevel2 = IsPayMoneyEnoughtLevel3 = IsPayMoneyEnoughtLevel4 = IsPayMoneyEnoughtLevel5 = false;
        IsShowEasterActivityGift = IsShowEasterReddot = false;
        lastFirstFigthTime = never;
        m_curAnnLevel = m_curChirLevel = m_haveGetChirAward = 0;
        Array.Clear(m_annLevelStars);
        Array.Clear(m_haveGetAnnAward);
        isFirstReset = true;
    }

    /// <summary>Stars on the levels of the anniversary.</summary>
    public static int GetAllStars() =>
        Enumerable.Range(0, AnniversaryLevels).Sum(static level => getCurLevelStarNum(game_ChapterState.game_ActivityChapter, level));

    /// <summary>A level of an event was won: its next one opens.</summary>
    /// <param name="level">Its place in the chapter of events.</param>
    public static void UpdateAnnStarNum(int level, int stars)
    {
        if (level < AnniversaryLevels)
        {
            m_annLevelStars[level] = Math.Max(m_annLevelStars[level], stars);
            m_curAnnLevel = Math.Min(Math.Max(level + 1, m_curAnnLevel), AnniversaryLevels - 1);
        }
        else if (level <= LastWinterLevel)
        {
            m_curChirLevel = Math.Min(Math.Max(level + 1 - Global.mChristmasLevelIdx, m_curChirLevel), LastWinterLevel - Global.mChristmasLevelIdx);
        }
    }

    /// <summary>Once, the results of the anniversary become stars like all others.</summary>
    public static void ResetAnnStarNum()
    {
        if (isFirstReset)
            for (var level = 0; level < AnniversaryLevels; level++)
                for (var star = 0; star < Math.Min(m_annLevelStars[level], Global.mMaxStarNum); star++) updateStarNum(game_ChapterState.game_ActivityChapter, level, star);
        isFirstReset = false;
    }
}
