/*
 * Checks how the tasks of the day, the week and new players count, pay and start again, using the
 * loaded configuration tables. Each test gets its own game, loads the tables and begins on day 1;
 * the test of days and weeks then moves the clock with Day. Present asks the manager for the ids
 * that are open now and filters them by their table entry, and Value reads the progress of the
 * first open task of a type. Progress lives in shared managers, so the order of calls within a
 * test decides the numbers it expects.
 */
namespace Game.Tests.PlayerState;

/// <summary>Tasks of days and weeks, and those of new players, with the tables of the game.</summary>
[Collection(Worlds.Name)]
public sealed class TaskTests : IDisposable
{
    readonly Headless game = new();

    public TaskTests()
    {
        GameLoader.initData();
        Day(1);
    }

    public void Dispose() => game.Dispose();

    static DailyTaskManager Daily => DailyTaskManager.Instance;

    void Day(int day)
    {
        // The new source must be in place before the next call makes the game take up its date.
        game.World.Clock.Source = () => new DateTimeOffset(2026, 3, day, 9, 0, 0, TimeSpan.Zero);
        Global.UseDateOfMachine();
    }

    static int[] Present(Predicate<DailyTaskConfig> which)
    {
        // Weekly ids come first in the result, so a caller that takes the first match gets a
        // weekly task if there is one.
        List<int> week = [], others = [];
        Daily.getAllWeekRewardTypeTask(week, others);
        return [.. week.Concat(others).Where(id => which(GameConfigData.mDailyTaskConfig[id]))];
    }

    /// <summary>
    /// Gives 0 both for a task without progress and when no task of this type is open.
    /// </summary>
    static int Value(DailyTaskType type) => Present(task => task.mTaskType == type).Select(Daily.getTaskValue).FirstOrDefault();

    [Fact]
    public void Rewards_that_are_taken_count_for_the_tasks_about_tasks()
    {
        // Relies on the order of the enum's values.
        var one = Present(static task => task.mTaskType >= DailyTaskType.purchase)[0];
        Daily.setTaskRecieved(one);
        // The same id a second time must add nothing, so both counts stay at 1.
        Daily.setTaskRecieved(one);
        Assert.Equal((1, 1), (Value(DailyTaskType.dailyReward), Value(DailyTaskType.weekReward)));
        // A reward for taking daily rewards counts for the week, 1 to 2, but not for its own kind,
        // which stays at 1.
        Daily.setTaskRecieved(Present(static task => task.mTaskType == DailyTaskType.dailyReward)[0]);
        Assert.Equal((1, 2), (Value(DailyTaskType.dailyReward), Value(DailyTaskType.weekReward)));
        Daily.setTaskRecieved(Present(static task => task.mTaskType == DailyTaskType.weekReward)[0]);
        Assert.Equal(2, Value(DailyTaskType.weekReward));
    }

    /// <summary>A new day clears the tasks of the day, and after seven days those of the week are cleared.</summary>
    [Fact]
    public void Days_and_weeks_begin_anew()
    {
        var drawn = Present(static task => task.mIsRandom);
        // Distinct keeps an id that was drawn twice from passing as two tasks.
        Assert.Equal(Global.GetScatterParamWhole(ScatterParamType.normal_daily_task_count), drawn.Distinct().Count());
        // This one claim on day 1 is the 1 that the weekly count carries along below.
        Daily.setTaskRecieved(Present(static task => task.mTaskType >= DailyTaskType.purchase)[0]);
        var weeks = new List<int>();
        for (var day = 2; day <= 10; day++)
        {
            Day(day);
            Assert.Equal(drawn.Length, Present(static task => task.mIsRandom).Length);
            // Runs before new progress is added, so from day 3 on it proves that yesterday's was
            // cleared. The weekly count is left out because it outlives the day.
            Assert.All(Present(static task => task.mTaskType != DailyTaskType.weekReward), static id => Assert.Equal(0, Daily.getTaskValue(id)));
            foreach (var more in (Action[])[Daily.addPassLevelTypeValue, Daily.addPurchaseTypeValue, () => Daily.addKillTypeValue(pieces_type.pieces_type_archer, 99)]) more();
            weeks.Add(Value(DailyTaskType.weekReward));
        }
        // The entries stand for days 2 to 10: the claim of day 1 still counts on day 7, the sixth
        // entry, and is gone on day 8.
        Assert.Equal([1, 1, 1, 1, 1, 1, 0, 0, 0], weeks);
    }

    [Fact]
    public void A_battle_counts_when_it_is_saved_and_not_when_it_is_left()
    {
        // Tasks that are not open are set to 0 too, so the checks below can expect exactly 0 or 1.
        foreach (var id in GameConfigData.mDailyTaskConfig.Keys) Daily.updateTaskValue(id, 0);
        Daily.collectWillSaveKilledEnemy(pieces_type.pieces_type_archer);
        // Drops the collected kill, so the update that follows has nothing to add.
        Daily.clearWillSaveInBoardTaskData();
        Daily.updateInBoardTaskValue();
        Assert.All(Present(static task => task.mTaskType == DailyTaskType.killEnemy), static id => Assert.Equal(0, Daily.getTaskValue(id)));
        Daily.collectWillSaveKilledEnemy(pieces_type.pieces_type_archer);
        Daily.updateInBoardTaskValue();
        Assert.All(Present(static task => task.mTaskType == DailyTaskType.killEnemy), static id =>
            Assert.Equal(DailyTaskManager.checkTargetType(GameConfigData.mDailyTaskConfig[id].mTypeParam["targetType"], pieces_type.pieces_type_archer) ? 1 : 0, Daily.getTaskValue(id)));
    }

    /// <summary>
    /// One fitting entry is enough: 100 stands in both lists, so it is the 3 that lets an archer
    /// count.
    /// </summary>
    [Theory]
    [InlineData("-1", true)]
    [InlineData("100,3", true)]
    [InlineData("100,150", false)]
    public void Kinds_count_with_those_below_them(string targets, bool counts) =>
        Assert.Equal(counts, DailyTaskManager.checkTargetType(targets, pieces_type.pieces_type_archer));

    [Fact]
    public void New_players_go_from_task_to_task()
    {
        var first = NovicePlayerTaskManager.FindCurrentTask()!;
        NovicePlayerTaskManager.OnTaskRewardReceived(first.mId);
        Assert.NotEqual(first.mId, NovicePlayerTaskManager.FindCurrentTask()!.mId);
        // The lower value 3 must not replace 5, and what is shown stops at the target: a target of
        // 3 shows 3, one of 10 shows 5.
        NovicePlayerTaskManager.UpdateTaskValue(first.mId, 5);
        NovicePlayerTaskManager.UpdateTaskValue(first.mId, 3);
        Assert.Equal(Math.Min(5, first.TargetValue), NovicePlayerTaskManager.GetTaskShowValue(first.mId));
        foreach (var task in GameConfigData.mNovicePlayerTask.Values) NovicePlayerTaskManager.OnTaskRewardReceived(task.mId);
        Assert.Null(NovicePlayerTaskManager.FindCurrentTask());
    }
}
