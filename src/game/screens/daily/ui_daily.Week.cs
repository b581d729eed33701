/// <summary>The tasks of the player's first seven days, with three chests and a troop as the last reward. If he was too slow, he can open them once more for three days.</summary>
public sealed partial class ui_daily
{
    const string DayTab = "Prefabs/daily/day_tab", StepChest = "Prefabs/daily/step", TaskRow = "Prefabs/Item/sevenDayTaskItem";
    const int Steps = 3;

    [Control("Canvas/Panel/bg/rightcontent/sevenDayTask")] SceneObject mSevenDayTaskTf = null!;

    /// <summary>The day whose tasks are shown, from 0.</summary>
    int mSelectDay;

    readonly List<SevenDayTaskConfig> mSDTSelectDayTaskLs = [];

    /// <summary>Shows the tasks of the player's first seven days, if they are still open.</summary>
    public void initRefreshSDT()
    {
        if (!SevenDayActivityManager.enable() && !SevenDayActivityManager.ExtraEnable()) return;
        showSDTDayBtn();
        refreshSDTOneDayTask(mSelectDay);
        refreshSDTStepReward();
        refreshSDTEndReward();
    }

    void showSDTDayBtn()
    {
        var tabs = mSevenDayTaskTf.Find("dayBtns")!;
        for (var d = 0; d < ConstantData.mSevenDayTaskDayCount; d++)
        {
            var (day, tab) = (d, Row(tabs, d, DayTab));
            var (isOpen, isShown) = (day <= SevenDayActivityManager.OpenDay, day == mSelectDay);
            tab.Name = $"Day{day + 1}";
            tab.Get<Text>("Text").Content = Msg.getMsgByKey("key_day", day + 1);
            tab.Get<Text>("Text").Alpha = isOpen ? 1 : 0.45f;
            tab.Find("select")!.Active = isShown;
            tab.Find("redDot")!.Active = isOpen && !isShown && RedMark.WeekDay(day).IsShown;
            var button = tab.Get<Button>()!;
            button.Enabled = isOpen;
            button.Click.Clear();
            button.Click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                mSelectDay = day;
                showSDTDayBtn();
                refreshSDTOneDayTask(day);
            });
        }
    }

    void refreshSDTOneDayTask(int day)
    {
        mSDTSelectDayTaskLs.Clear();
        SevenDayActivityManager.getOneDayTask(day, mSDTSelectDayTaskLs);
        var list = mSevenDayTaskTf.Find(TaskList)!;
        for (var i = 0; i < mSDTSelectDayTaskLs.Count; i++)
        {
            var row = mSDTSelectDayTaskLs[i];
            var (done, isTaken) = (SevenDayActivityManager.getTaskValue(row.mId), SevenDayActivityManager.isReceivedReward(row.mId));
            ShowTask(Row(list, i, TaskRow), new(row.mDescrib, row.mRewardType, row.RewardNum, done, row.TargetValue, isTaken), ClaimDays);
        }
        for (var i = 0; i < list.ChildCount; i++) list.Child(i).Active = i < mSDTSelectDayTaskLs.Count;
        GildClaim(list);
    }

    void refreshSDTStepReward()
    {
        var schedule = mSevenDayTaskTf.Find("schedule")!;
        var (bar, all) = (schedule.Find("barBg")!, SevenDayActivityManager.getTaskNumExcept(SevenDayTaskType.SevenDayTaskType_cmptTargetNum));
        var done = 0;
        for (var i = 0; i < Steps; i++)
        {
            if (SevenDayActivityManager.getStepTask(i) is not { } step) continue;
            var chest = Row(bar, 1 + i, StepChest);
            chest.Name = $"stepBtn{i + 1}";
            done = SevenDayActivityManager.getTaskValue(step.mId);
            chest.Place.LocalPosition = new(((float)step.TargetValue / all - 0.5f) * bar.Box!.Width, 8, 0);
            var isTaken = SevenDayActivityManager.isReceivedReward(step.mId);
            ShowAmount(chest.Find("gift")!, step.mRewardType, step.RewardNum, "rewardText", isTaken);
            ShowChest(chest, isTaken, done >= step.TargetValue, ClaimDays);
        }
        Fill(bar.Find("barValueImg")!, (float)done / Math.Max(all, 1));
        schedule.Get<Text>("count").Content = $"{done} / {all}";
    }

    void refreshSDTEndReward()
    {
        if (SevenDayActivityManager.getEndStepTask() is not { } end) return;
        var prize = mSevenDayTaskTf.Find("day7Reward")!;
        if (end.mRewardType == RewardType.TYPE_TROOP)
        {
            var troop = GameConfigData.mPiecesConfig[end.mRewardId];
            prize.Get<LargeTroop>("img_unit").Show(troop);
            prize.Get<Text>("txt_name").Content = troop.mName;
        }
        prize.Get<Text>("titleImg/Text").Content = Msg.getMsgByKey("key_weekPrize", end.TargetValue);
        prize.Find("haveRecieved")!.Active = SevenDayActivityManager.isReceivedReward(end.mId);
        prize.Get<Text>("time").Content = Msg.getMsgByKey("key_daysLeft", getSDTEndTime());
        // A player who has already finished enough tasks gets the last reward without a click.
        var given = SevenDayActivityManager.Claim(end);
        if (given.Count == 0) return;
        prize.Find("haveRecieved")!.Active = true;
        Show(given);
    }

    /// <summary>The number of days that are left, counting today.</summary>
    static int getSDTEndTime() => SevenDayActivityManager.enable()
        ? ConstantData.mSevenDayTaskDayCount - SevenDayActivityManager.OpenDay
        : ConstantData.mSevenDayTaskExtraDayCount - SevenDayActivityManager.ExtraDay;

    /// <summary>Collects the rewards of all finished tasks, the chests that they open, and the last reward of the week if it is reached.</summary>
    void ClaimDays()
    {
        AudioManager.playAudio("click_button");
        var done = new List<SevenDayTaskConfig>();
        for (var day = 0; day <= SevenDayActivityManager.OpenDay; day++) SevenDayActivityManager.getOneDayTask(day, done);
        var given = new List<RewardItemData>();
        var tasks = Claim(done, SevenDayActivityManager.Claim, given);
        var chests = Claim(Enumerable.Range(0, Steps).Select(SevenDayActivityManager.getStepTask).OfType<SevenDayTaskConfig>(), SevenDayActivityManager.Claim, given);
        if (SevenDayActivityManager.getEndStepTask() is { } prize) given.AddRange(SevenDayActivityManager.Claim(prize));
        Show(given, ("key_tasksClaimed", tasks), ("key_chestsClaimed", chests));
        initRefreshSDT();
    }

    /// <summary>Asks the player whether to open the tasks of the first seven days once more, because they have ended before he finished them.</summary>
    public void ShowOpenSevenDayTaskTwicePanel()
    {
        if (MsgDialog.showDialog() is not { } question) return;
        question.m_dialogType = DialogType.Choose;
        question.m_showMessage = Msg.getMsgByKey("key_7daytaskmoretime");
        question.m_ClickOk = () =>
        {
            SevenDayActivityManager.Reopen();
            PlayerData.saveToFile();
            LayOut();
            selectButton(ActivityType.sevenDayType);
        };
        question.m_ClickYes = () => selectButton(ActivityType.dailyTaskType);
    }
}
