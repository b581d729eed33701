/// <summary>What the player has done in events of the calendar: the spring event, and two events with levels of their own.</summary>
public static partial class PlayerData
{
    const int AnniversaryLevels = 3, LastWinterLevel = 4;

    /// <summary>The eggs that the player has collected in the spring event.</summary>
    public static int OwnEggCount;

    /// <summary>What the player has paid during the spring event. <see cref="LeiChongRewardState"/> has the reward for each step; -1 until the step is reached.</summary>
    public static int m_EasterActivityPayCount;
    public static readonly int[] LeiChongRewardState = new int[5];
    public static bool IsPayMoneyEnoughtLevel1, IsPayMoneyEnoughtLevel2, IsPayMoneyEnoughtLevel3, IsPayMoneyEnoughtLevel4, IsPayMoneyEnoughtLevel5;

    public static readonly int[] ExchangeCount = new int[7];

    /// <summary>How many eggs the player got today for watching ads, and how many for victories.</summary>
    public static int WatchAdsCanGetEggCount, WinCanGetEggCount;

    public static bool IsShowEasterActivityGift, IsShowEasterReddot;
    public static DateTime lastFirstFigthTime;

    /// <summary>The furthest open level of the anniversary event, and that of the winter event. Both count from 0.</summary>
    public static int m_curAnnLevel, m_curChirLevel;

    /// <summary>The most stars that the player has won on each level of the anniversary event. Older versions did not keep them with all other stars.</summary>
    public static readonly int[] m_annLevelStars = new int[AnniversaryLevels];

    /// <summary>True until the stars of the anniversary battles have been added to all other stars.</summary>
    public static bool isFirstReset;

    /// <summary>Which rewards for stars the player has taken in the anniversary event. <see cref="m_haveGetChirAward"/> has those of the winter event, one bit for each.</summary>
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

    /// <summary>The number of stars that the player has on the levels of the anniversary event.</summary>
    public static int GetAllStars() =>
        Enumerable.Range(0, AnniversaryLevels).Sum(static level => getCurLevelStarNum(game_ChapterState.game_ActivityChapter, level));

    /// <summary>Stores the result of a victory in an event, and opens its next level.</summary>
    /// <param name="level">The level's index in the chapter of events.</param>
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

    /// <summary>Adds the stars of the anniversary event to all other stars. This happens only once.</summary>
    public static void ResetAnnStarNum()
    {
        if (isFirstReset)
            for (var level = 0; level < AnniversaryLevels; level++)
                for (var star = 0; star < Math.Min(m_annLevelStars[level], Global.mMaxStarNum); star++) updateStarNum(game_ChapterState.game_ActivityChapter, level, star);
        isFirstReset = false;
    }
}
