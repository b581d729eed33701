/// <summary>
/// A red mark tells the player that something free waits for him. If he can fetch something, the mark stays until he has fetched all of it.
/// If something is only new, the mark disappears as soon as he has looked at it.
/// </summary>
public sealed class RedMark
{
    /// <summary>True while the player can fetch something here.</summary>
    Func<bool> waits = static () => false;

    /// <summary>A number that stands for what is new here; 0 when nothing is new. It changes as soon as more has come.</summary>
    Func<int> news = static () => 0;

    /// <summary>The key under which the preferences store the number of what the player saw here last. Empty for a mark that stays until all is fetched.</summary>
    string key = "";

    RedMark() { }

    public static readonly RedMark
        Stars = UntilFetched(static () => StarGifts.Waiting > 0),
        Thanks = UntilFetched(static () => PlayerData.IsCangetFirstChargeGift && !PlayerData.IsGetFirstChargeReward),
        Visit = UntilFetched(static () => DailyVisit.IsOpen && !PlayerData.m_isGetDailySignRew),
        Wheel = UntilFetched(static () => FortuneWheel.CallsPlayer),
        Tasks = UntilFetched(static () => DailyTaskManager.Instance.Waiting > 0),
        Supplies = UntilFetched(static () => MapSign.Supplies.IsThere && ChapterPacks.IsFreeWaiting),
        Story = UntilSeen("lookedStory", static () => Today(1 + PlayerData.mAdsCount)),
        FirstTask = UntilSeen("NovicePlayerTaskRedDot", static () => MapSign.Tasks.IsNew ? 1 : 0);

    /// <summary>The mark for the tasks of the player's first days. That these tasks can be opened a second time counts only as something new.</summary>
    public static readonly RedMark Week = new()
    {
        waits = static () => SevenDayActivityManager.Waiting() > 0,
        news = static () => SevenDayActivityManager.IsCanReOpenButNotOpen() ? 1 : 0,
        key = "lookedSecondWeek",
    };

    /// <summary>The mark for the map of the Nine Gates. It is shown when the map has opened, and when it has more battles than before.</summary>
    public static readonly RedMark Gates = UntilSeen("ChallengeModeLevelCount", static () =>
        ChallengeModeManager.IsOpen ? GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter].Count : 0);

    /// <summary>The mark for the tasks on one of the player's first days, counted from 0.</summary>
    public static RedMark WeekDay(int day) => UntilFetched(() => SevenDayActivityManager.Waiting(day) > 0);

    /// <summary>The mark for awakening a general or a troop. It is shown only when that is free, as the first awakening of each is.</summary>
    public static RedMark Awakening(Offer offer) => UntilFetched(() => offer is { Price: 0, CanTake: true });

    /// <summary>The mark for a chapter that has just opened.</summary>
    public static RedMark Chapter(int chapter) => UntilSeen($"HasClickChapter_{chapter}", () =>
        PlayerData.isUnlockChapter(chapter) && PlayerData.getOpenLevel((game_ChapterState)chapter) == 0 ? 1 : 0);

    public static RedMark Event(ActiveChapterData row) => UntilSeen($"ActiveChapterRed_{row.mId}", () => PlayerData.getOpenLevel((game_ChapterState)row.mUnlockChapter) >= row.mUnlockLevel ? 1 : 0);

    static RedMark UntilFetched(Func<bool> waits) => new() { waits = waits };

    static RedMark UntilSeen(string key, Func<int> news) => new() { key = key, news = news };

    /// <summary>A number that is different each day, for things that are free once a day.</summary>
    static int Today(int number)
    {
        const int most = 100;
        var today = Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now;
        return (today - DateTime.UnixEpoch).Days * most + Math.Min(number, most - 1);
    }

    /// <summary>True while the player can fetch something here, whether he has looked or not.</summary>
    public bool Waits => waits();

    public bool IsShown => Waits || news() is not 0 and var now && World.Current.Preferences.Get(key) != now;

    /// <summary>Remembers that the player has seen what is new here, so that the mark disappears. A mark that stays until all is fetched does not change.</summary>
    public void Look()
    {
        if (key.Length == 0) return;
        World.Current.Preferences.Set(key, news());
        World.Current.Preferences.Save();
    }
}
