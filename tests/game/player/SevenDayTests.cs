namespace Game.Tests.PlayerState;

/// <summary>The event of the first seven days, with the game's own tasks.</summary>
[Collection(Worlds.Name)]
public sealed class SevenDayTests : IDisposable
{
    readonly Headless game = new();

    public SevenDayTests()
    {
        GameLoader.initData();
        Day(new(2026, 3, 1, 23, 0, 0));
        SevenDayActivityManager.initData();
        PlayerData.m_lastGetDailySignTime = Global.m_serverTime;
    }

    public void Dispose() => game.Dispose();

    static void Day(DateTime now) => Global.m_serverTime = now;

    static void NextDay(DateTime now)
    {
        Day(now);
        SevenDayActivityManager.flushTime();
        PlayerData.m_lastGetDailySignTime = now;
    }

    static SevenDayTaskConfig RowOf(SevenDayTaskType type, Predicate<SevenDayTaskConfig>? where = null) =>
        GameConfigData.mSevenDayConfig.Values.First(row => row.mType == type && where?.Invoke(row) != false);

    [Fact]
    public void Days_are_dates_and_a_clock_set_back_takes_none()
    {
        NextDay(new(2026, 3, 2, 8, 0, 0));
        Assert.Equal(1, SevenDayActivityManager.OpenDay);
        NextDay(new(2026, 3, 4, 9, 0, 0));
        Assert.Equal(3, SevenDayActivityManager.OpenDay);
        NextDay(new(2026, 3, 3, 9, 0, 0));
        Assert.Equal(3, SevenDayActivityManager.OpenDay);
    }

    /// <summary>When the event opens again weeks later, it has three days.</summary>
    [Fact]
    public void A_second_time_counts_from_its_own_beginning()
    {
        NextDay(new(2026, 4, 20));
        Assert.False(SevenDayActivityManager.enable());
        SevenDayActivityManager.Reopen();
        NextDay(new(2026, 4, 22));
        Assert.Equal((2, true), (SevenDayActivityManager.ExtraDay, SevenDayActivityManager.ExtraEnable()));
        NextDay(new(2026, 4, 23));
        Assert.False(SevenDayActivityManager.ExtraEnable());
    }

    [Fact]
    public void Levels_rise_and_stars_add_up()
    {
        var (levels, stars) = (RowOf(SevenDayTaskType.SevenDayTaskType_troopLevel), RowOf(SevenDayTaskType.SevenDayTaskType_getStarNum));
        NextDay(new(2026, 3, 7));
        SevenDayActivityManager.onTroopUpGrade(4);
        SevenDayActivityManager.onTroopUpGrade(2);
        SevenDayActivityManager.onGetLevelStar(3);
        SevenDayActivityManager.onGetLevelStar(2);
        Assert.Equal((4, 5), (SevenDayActivityManager.getTaskValue(levels.mId), SevenDayActivityManager.getTaskValue(stars.mId)));
        // A general who joins at a high level counts, too.
        const int cincinnatus = 102;
        GeneralManager.Instance.Welcome(cincinnatus);
        Assert.Equal(10, SevenDayActivityManager.getTaskValue(RowOf(SevenDayTaskType.SevenDayTaskType_generalLevl).mId));
    }

    /// <summary>
    /// What the player had reached before the event counts for its tasks. But a battle that is only open is not won yet, no troop has level 0, and the kinds of
    /// units that everybody can recruit were not studied.
    /// </summary>
    [Fact]
    public void What_was_reached_before_is_credited_as_it_is()
    {
        var (battle, level) = (RowOf(SevenDayTaskType.SevenDayTaskType_passTargetLevel), RowOf(SevenDayTaskType.SevenDayTaskType_troopLevel));
        var kind = RowOf(SevenDayTaskType.SevenDayTaskType_techUnLockEliteUnit);
        NextDay(new(2026, 3, 7));
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 1);
        SpecialTroopManager.Instance.addSpecialTroop(1001);
        SpecialTroopManager.Instance.getTroopData(0)!.setLevel(2);
        SevenDayActivityManager.caclHadCompletedTask();
        Assert.Equal((0, 3, 0), (SevenDayActivityManager.getTaskValue(battle.mId), SevenDayActivityManager.getTaskValue(level.mId), SevenDayActivityManager.getTaskValue(kind.mId)));
        PlayerData.updateStarNum(game_ChapterState.game_ChapterOne, 1, 0);
        SevenDayActivityManager.caclHadCompletedTask();
        Assert.Equal(1, SevenDayActivityManager.getTaskValue(battle.mId));
    }

    /// <summary>Rewards that were earned and not taken are paid once when the days of the event are over. They count for its steps, too.</summary>
    [Fact]
    public void Nothing_that_was_earned_is_lost()
    {
        var task = RowOf(SevenDayTaskType.SevenDayTaskType_getStarNum, static row => row.mDay == 1 || row.mTrace);
        SevenDayActivityManager.onGetLevelStar(task.TargetValue);
        var step = RowOf(SevenDayTaskType.SevenDayTaskType_cmptTargetNum);
        NextDay(new(2026, 3, 20));
        SevenDayActivityManager.taskEndAndRewardAll();
        Assert.True(SevenDayActivityManager.isReceivedReward(task.mId));
        Assert.True(SevenDayActivityManager.getTaskValue(step.mId) > 0);
        var (silver, gold) = (PlayerData.Money, PlayerData.Medal);
        PlayerData.hadSDTRewardAll = 0;
        SevenDayActivityManager.taskEndAndRewardAll();
        Assert.Equal((silver, gold), (PlayerData.Money, PlayerData.Medal));
    }
}
