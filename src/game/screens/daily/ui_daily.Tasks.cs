/// <summary>The tasks of the day, and the chests that are opened by finishing enough tasks in a week.</summary>
public sealed partial class ui_daily
{
    const int mMaxShowWRTT = 5;
    const string TaskList = "ScrollView/Viewport/Content";

    /// <summary>The picture of a button that gives a reward now.</summary>
    const string ClaimButton = "button-laurel";

    /// <summary>The distance between two chests, and that of the first one from the left.</summary>
    const float ChestGap = 165, FirstChest = 104;

    [Control("Canvas/Panel/bg/rightcontent/DailyTask")] SceneObject mDailyTask = null!;
    [Control("Canvas/Panel/bg/rightcontent/DailyTask/weekSchedule")] SceneObject mWeekSchedule = null!;

    readonly List<int> mWeekRewardTypeTask = [], mNotWeekRewardTypeTask = [];

    static DailyTaskManager Tasks => DailyTaskManager.Instance;

    static DailyTaskConfig TaskOf(int id) => GameConfigData.mDailyTaskConfig[id];

    public void initDailyTask()
    {
        Tasks.getAllWeekRewardTypeTask(mWeekRewardTypeTask, mNotWeekRewardTypeTask);
        mWeekRewardTypeTask.Sort(static (a, b) => TaskOf(a).mTargetNum.CompareTo(TaskOf(b).mTargetNum));
        if (mWeekRewardTypeTask.Count > mMaxShowWRTT) mWeekRewardTypeTask.RemoveRange(mMaxShowWRTT, mWeekRewardTypeTask.Count - mMaxShowWRTT);
        var daysLeft = Math.Clamp(Tasks.WeekStartDay - Tasks.SustainDay + 8, 1, 7);
        mDailyTask.Get<Text>("desTitle").Content = Msg.getMsgByKey(daysLeft == 1 ? "key_chestsTomorrow" : "key_DailyTaskDes", daysLeft);
        showWeekRewardTypeTask();
        refreshNotWRTDailyTask();
    }

    public void showWeekRewardTypeTask()
    {
        var points = Tasks.getNotWeekTaskAmountNum();
        mWeekSchedule.Get<Text>("weekProgressText").Content = Msg.getMsgByKey("key_weekTasks", points);
        Fill(mWeekSchedule.Find("barBg/process")!, setWRTTargetProcess(points));
        var chests = mWeekSchedule.Find("chests")!;
        for (var i = 0; i < mWeekRewardTypeTask.Count; i++)
        {
            var (id, chest) = (mWeekRewardTypeTask[i], Row(chests, i, "Prefabs/daily/chest"));
            var (row, isTaken, isReached) = (TaskOf(id), Tasks.isTaskHadRecieved(id), Tasks.isTaskReached(id));
            chest.Name = "weekReward" + i;
            chest.Place.LocalPosition = new(FirstChest + i * ChestGap - chests.Box!.Width / 2, 0, 0);
            chest.Get<Text>("mark/targetNum").Content = NumberText.Of(row.mTargetNum);
            ShowAmount(chest.Find("gift")!, row.mRewardType, row.mRewardNum, "rewardNum", isTaken);
            ShowChest(chest.Find("wrbox")!, isTaken, isReached, ClaimTasks);
        }
    }

    static void ShowAmount(SceneObject gift, RewardType type, int amount, string number, bool isTaken)
    {
        gift.Get<Image>("rewardIcon").Sprite = Global.getItemIconPath(type, Global.invalid);
        gift.Get<Text>(number).Content = NumberText.Grouped(amount);
        gift.Get<Image>("rewardIcon").Alpha = gift.Get<Text>(number).Alpha = isTaken ? 0.45f : 1;
    }

    /// <summary>Shows a chest: closed, red when it can be opened, and open when it is empty.</summary>
    static void ShowChest(SceneObject box, bool isTaken, bool isReached, Action open)
    {
        box.Get<Image>()!.Sprite = isTaken ? "pay-chest.open" : isReached ? "pay-chest.ready" : "pay-chest";
        var button = box.Get<Button>()!;
        button.Enabled = isReached && !isTaken;
        button.Click.Clear();
        button.Click.Add(open);
    }

    /// <summary>How far the bar of the week is filled, from 0 to 1. It reaches each chest when the number of tasks for it is reached.</summary>
    float setWRTTargetProcess(int points)
    {
        var (way, before) = (mWeekSchedule.Find("barBg")!.Box!.Width, 0);
        var at = 0f;
        for (var i = 0; i < mWeekRewardTypeTask.Count; i++)
        {
            // The bar begins a little to the right of the row of chests.
            var (target, place) = (TaskOf(mWeekRewardTypeTask[i]).mTargetNum, FirstChest + i * ChestGap - 20);
            if (points < target) return (at + (place - at) * (points - before) / (target - before)) / way;
            (at, before) = (place, target);
        }
        return 1;
    }

    /// <summary>Lists the tasks of the day: first those whose reward can be collected, last those that are done.</summary>
    public void refreshNotWRTDailyTask()
    {
        var list = mDailyTask.Find(TaskList)!;
        // Tasks to visit a web page are left out if the game has no address for it.
        var tasks = mNotWeekRewardTypeTask.Where(static id => !IsVisit(id) || OutsidePages.Leads(View_Id.ui_Service)).OrderBy(RankOf).ToArray();
        for (var i = 0; i < tasks.Length; i++)
        {
            var (id, row) = (tasks[i], TaskOf(tasks[i]));
            var line = new TaskLine(row.mDes, row.mRewardType, row.mRewardNum, Tasks.getTaskValue(id), row.mTargetNum, Tasks.isTaskHadRecieved(id));
            // The button of a task to visit a web page leads to the page with the addresses.
            ShowTask(Row(list, i, "Prefabs/Item/dailyTaskItem"), line, ClaimTasks, IsVisit(id) ? GoToService : null);
        }
        for (var i = 0; i < list.ChildCount; i++) list.Child(i).Active = i < tasks.Length;
        GildClaim(list);

        static bool IsVisit(int id) => TaskOf(id).mTaskType == DailyTaskType.skipToTargetUrl;

        static int RankOf(int id) => Tasks.isTaskHadRecieved(id) ? 2 : Tasks.isTaskReached(id) ? 0 : 1;
    }

    sealed record TaskLine(string Words, RewardType Type, int Amount, int Value, int Target, bool IsTaken);

    /// <summary>Shows a task of the day or of the first week. When it is finished, its background is lighter.</summary>
    /// <param name="go">Leads to the screen where the task can be done; null if no button does.</param>
    static void ShowTask(SceneObject item, TaskLine task, Action claim, Action? go = null)
    {
        var isReached = task.Value >= task.Target;
        item.Find("open")!.Active = !isReached;
        item.Find("done")!.Active = isReached;
        item.Get<Image>("iconImg").Sprite = Global.getItemIconPath(task.Type, Global.invalid);
        item.Get<Image>("iconImg").Alpha = task.IsTaken ? 0.6f : 1;
        item.Get<Text>("rewardNum").Content = NumberText.Grouped(task.Amount);
        item.Get<Text>("name").Content = task.Words;
        item.Get<Text>("rewardNum").Colour = item.Get<Text>("name").Colour = task.IsTaken ? fadedInk : isReached ? ink : light;
        item.Find("barBg")!.Active = !task.IsTaken;
        Fill(item.Find("barBg/barValueImg")!, (float)task.Value / task.Target);
        item.Find("seal")!.Active = task.IsTaken;
        var button = item.Get<Button>("rewardBtn");
        var press = task.IsTaken ? null : isReached ? claim : go;
        button.Object.Active = press != null;
        button.Object.Get<Image>()!.Sprite = isReached ? ClaimButton : "button-plain";
        button.Object.Get<Text>("Text").Content = Msg.getMsgByKey(isReached ? "key_seven_day_get" : "key_check");
        button.Click.Clear();
        if (press != null) button.Click.Add(press);
        item.Get<Text>("progressText").Content = isReached || press != null ? "" : $"{task.Value} / {task.Target}";
    }

    /// <summary>The arrow keys and Tab lead from one "Claim" to the next.</summary>
    protected override void FrameStep()
    {
        if (HearsKeys && GoldenButton.WayOfKeys(World.Current.Input) is not 0 and var way && mBg.Parent!.Find($"{PageOf(shown).Root}/{TaskList}") is { } list) GildClaim(list, way);
    }

    /// <summary>Makes one "Claim" of a list golden, so that Enter presses it.</summary>
    /// <param name="way">As for <see cref="GoldenButton.GildOne"/>.</param>
    static void GildClaim(SceneObject list, int way = 0)
    {
        Button[] claims =
        [
            .. list.Children.Where(static row => row.Active).Select(static row => row.Get<Button>("rewardBtn"))
                .Where(static button => button.Object.Active && (button.IsGolden() || button.Get<Image>()!.Sprite == ClaimButton)),
        ];
        claims.GildOne(way, ClaimButton);
    }

    static void Fill(SceneObject bar, float share)
    {
        bar.Active = share > 0;
        bar.Box!.AnchorMax = new(Math.Clamp(share, 0.03f, 1), 1);
    }

    void GoToService()
    {
        closeCallBack = static () => UIManager.LoadDialg(View_Id.ui_Service);
        keyClose();
    }

    /// <summary>Collects all rewards of this page with one click. The task that counts the finished tasks comes after them, and then the chests.</summary>
    void ClaimTasks()
    {
        AudioManager.playAudio("click_button");
        var given = new List<RewardItemData>();
        var tasks = Claim(mNotWeekRewardTypeTask.OrderBy(static id => TaskOf(id).mTaskType == DailyTaskType.dailyReward), Tasks.Claim, given);
        var chests = Claim(mWeekRewardTypeTask, Tasks.Claim, given);
        showWeekRewardTypeTask();
        refreshNotWRTDailyTask();
        Show(given, ("key_tasksClaimed", tasks), ("key_chestsClaimed", chests));
    }
}
