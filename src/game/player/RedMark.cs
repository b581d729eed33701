/// <summary>
/// A red mark says: here is something for you that costs nothing. Where something can be fetched, the mark stays until all of it is fetched.
/// Where something is only new, it goes as soon as the player has looked.
/// </summary>
public sealed class RedMark
{
    /// <summary>True while the player can fetch something here.</summary>
    Func<bool> waits = static () => false;

    /// <summary>A number for what is new here; 0 when there is nothing. As soon as more has come it is another one.</summary>
    Func<int> news = static () => 0;

    /// <summary>The preference that keeps the number of what the player saw here last.</summary>
    string key = "";

    RedMark() { }

    public static readonly RedMark
        Stars = UntilFetched(static () => StarGifts.Waiting > 0),
        Thanks = UntilFetched(static () => PlayerData.IsCangetFirstChargeGift && !PlayerData.IsGetFirstChargeReward),
        Visit = UntilFetched(static () => DailyVisit.IsOpen && !PlayerData.m_isGetDailySignRew),
        Wheel = UntilFetched(static () => FortuneWheel.CallsPlayer),
        Tasks = UntilFetched(static () => DailyTaskManager.Instance.Waiting > 0),
        Story = UntilSeen("lookedStory", static () => Today(1 + PlayerData.mAdsCount)),
        FirstTask = UntilSeen("NovicePlayerTaskRedDot", static () => MapSign.Tasks.IsNew ? 1 : 0);

    /// <summary>The tasks of the first days. That they can be opened once more is only news.</summary>
    public static readonly RedMark Week = new()
    {
        waits = static () => SevenDayActivityManager.Waiting() > 0,
        news = static () => SevenDayActivityManager.IsCanReOpenButNotOpen() ? 1 : 0,
        key = "lookedSecondWeek",
    };

    /// <summary>The map of the Nine Gates, when it has opened and when it has more battles than before.</summary>
    public static readonly RedMark Gates = UntilSeen("ChallengeModeLevelCount", static () =>
        ChallengeModeManager.IsOpen ? GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter].Count : 0);

    /// <summary>A day of the first week, from 0.</summary>
    public static RedMark WeekDay(int day) => UntilFetched(() => SevenDayActivityManager.Waiting(day) > 0);

    /// <summary>Awakening a general or a troop calls only where it is free, which is the first one of each.</summary>
    public static RedMark Awakening(Offer offer) => UntilFetched(() => offer is { Price: 0, CanTake: true });

    /// <summary>A chapter that has just opened.</summary>
    public static RedMark Chapter(int chapter) => UntilSeen($"HasClickChapter_{chapter}", () =>
        PlayerData.isUnlockChapter(chapter) && PlayerData.getOpenLevel((game_ChapterState)chapter) == 0 ? 1 : 0);

    public static RedMark Event(ActiveChapterData row) => UntilSeen($"ActiveChapterRed_{row.mId}", () => PlayerData.getOpenLevel((game_ChapterState)row.mUnlockChapter) >= row.mUnlockLevel ? 1 : 0);

    static RedMark UntilFetched(Func<bool> waits) => new() { waits = waits };

    static RedMark UntilSeen(string key, Func<int> news) => new() { key = key, news = news };

    /// <summary>What is free each day is new each day.</summary>
    static int Today(int number)
    {
        const int most = 100;
        var today = Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now;
        return (today - DateTime.UnixEpoch).Days * most + Math.Min(number, most - 1);
    }

    /// <summary>True while the player can fetch something here, whether he has looked or not.</summary>
    public bool Waits => waits();

    public bool IsShown => Waits || news() is not 0 and var now && World.Current.Preferences.Get(key) != now;

    /// <summary>The player has seen what is new here.</summary>
    public void Look()
    {
        World.Current.Preferences.Set(key, news());
        World.Current.Preferences.Save();
    }
}
