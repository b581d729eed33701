/// <summary>
/// A red mark says: here is something free for you, or something new, and you have not looked at it yet. What costs anything never has one.
/// Screens ask here whether they draw it, and tell here when the player has looked.
/// </summary>
/// <param name="key">Under which the preferences keep what he saw there last.</param>
/// <param name="news">A number for what is there now; 0 when there is nothing. As soon as more has come it is another one.</param>
public sealed class RedMark(string key, Func<int> news)
{
    public static readonly RedMark
        Stars = new("lookedStars", static () => StarGifts.Waiting),
        Story = new("lookedStory", static () => Today(1 + PlayerData.mAdsCount)),
        Thanks = new("lookedThanks", static () => PlayerData.IsCangetFirstChargeGift && !PlayerData.IsGetFirstChargeReward ? 1 : 0),
        FirstTask = new("NovicePlayerTaskRedDot", static () => MapSign.Tasks.IsNew ? 1 : 0),
        Visit = new("lookedVisit", static () => Today(DailyVisit.IsOpen && !PlayerData.m_isGetDailySignRew ? 1 : 0)),
        Week = new("lookedWeek", static () => SevenDayActivityManager.IsCanReOpenButNotOpen() ? int.MaxValue : SevenDayActivityManager.Waiting()),
        Wheel = new("lookedWheel", static () => Today(FortuneWheel.CallsPlayer ? 1 + PlayerData.SpinRouletteCount : 0)),
        Tasks = new("lookedTasks", static () => Today(DailyTaskManager.Instance.Waiting));

    /// <summary>The map of the Nine Gates, when it has opened and when it has more battles than before.</summary>
    public static readonly RedMark Gates = new("ChallengeModeLevelCount", static () => ChallengeModeManager.IsOpen ? GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter].Count : 0);

    /// <summary>A day of the first week, from 0.</summary>
    public static RedMark WeekDay(int day) => new($"lookedWeekDay{day}", () => SevenDayActivityManager.Waiting(day));

    /// <summary>A chapter that has just opened.</summary>
    public static RedMark Chapter(int chapter) => new($"HasClickChapter_{chapter}", () => PlayerData.isUnlockChapter(chapter) && PlayerData.getOpenLevel((game_ChapterState)chapter) == 0 ? 1 : 0);

    public static RedMark Event(ActiveChapterData row) => new($"ActiveChapterRed_{row.mId}", () => PlayerData.getOpenLevel((game_ChapterState)row.mUnlockChapter) >= row.mUnlockLevel ? 1 : 0);

    /// <summary>What is free each day calls each day.</summary>
    static int Today(int waiting)
    {
        const int most = 100;
        var today = Global.IsDateKnown ? Global.m_serverTime : World.Current.Clock.Now;
        return waiting == 0 ? 0 : (today - DateTime.UnixEpoch).Days * most + Math.Min(waiting, most - 1);
    }

    public bool IsShown => news() is not 0 and var now && World.Current.Preferences.Get(key) != now;

    /// <summary>The player sees what is there, or has seen it until now.</summary>
    public void Look()
    {
        World.Current.Preferences.Set(key, news());
        World.Current.Preferences.Save();
    }
}
