/// <summary>The tasks of a new player, one after the other. A click leads to the screen where the task is done.</summary>
public sealed partial class bigMap
{
    /// <summary>How far the panels below the task move down to make room for it.</summary>
    const float TaskRoom = 76;

    /// <summary>The distance of the panels from the left edge.</summary>
    const float FromEdge = 16;

    [Control("Canvas/bg/novicePlayerTask")] SceneObject mNovicePlayerTask = null!;

    /// <summary>True when the panel has slid in and takes clicks.</summary>
    bool isAllowClick;
    bool isTaskShown;

    void RefreshNPT(string key, DataBundle? db) => RefreshNovicePlayerTask();

    public void RefreshNovicePlayerTask()
    {
        var task = !MapSign.Tasks.IsThere ? null : NovicePlayerTaskManager.FindCurrentTask(CanBeDone);
        MakeRoom(task != null);
        mNovicePlayerTask.Active = task != null;
        if (task == null) return;
        mNovicePlayerTask.Find("reddot")!.Active = RedMark.FirstTask.IsShown;
        var isDone = NovicePlayerTaskManager.IsTaskFinish(task.mId);
        mNovicePlayerTask.Get<Text>("txt_task").Content = task.mDescrib;
        mNovicePlayerTask.Find("img_tip")!.Active = isDone;
        // From the second chapter on, the spear would lie over battles.
        mNovicePlayerTask.Find("teachEff")!.Active = isDone && !NovicePlayerTaskManager.IsHadReceivedReward() && PlayerData.getOpenLevel(game_ChapterState.game_ChapterTwo) == 0;
        mNovicePlayerTask.Get<Image>()!.Sprite = isDone ? "button-laurel" : "button-plain";
        ShowFirstReward(task, !isDone);
        var click = mNovicePlayerTask.Get<Button>()!.Click;
        click.Clear();
        click.Add(() =>
        {
            if (!isDone && !isAllowClick) return;
            RedMark.FirstTask.Look();
            mNovicePlayerTask.Find("reddot")!.Active = false;
            if (isDone)
            {
                TAEvents.ButtonClick("buttton_click", "大地图，新手任务按钮");
                KeyGetTaskReward(task);
            }
            else NovicePlayerTaskClickJump(task);
        });
    }

    /// <summary>True when the player can carry out this task. Some tasks need a screen that this game may not have.</summary>
    static bool CanBeDone(NovicePlayerTask task) => NovicePlayerTaskManager.IsTaskFinish(task.mId) || UIManager.hasView(task.mType switch
    {
        NovicePlayerTaskType.finishSevenOrDailyTask => View_Id.ui_daily,
        NovicePlayerTaskType.ownSpecifiedGeneral => View_Id.ui_starGift,
        NovicePlayerTaskType.pay => View_Id.ui_shop,
        _ => View_Id.bigMap,
    });

    void ShowFirstReward(NovicePlayerTask task, bool show)
    {
        var reward = mNovicePlayerTask.Find("reward")!;
        reward.Active = show;
        if (task.mRewardTypes.Count == 0) return;
        if (task.mRewardTypes[0] is RewardType.TYPE_MONEY or RewardType.TYPE_MEDAL) reward.Get<Image>()!.Sprite = Global.getItemIconPath(task.mRewardTypes[0], Global.invalid);
        reward.Get<Text>("num").Content = NumberText.Grouped(task.mRewardNums[0]);
    }

    void MakeRoom(bool forTask)
    {
        if (isTaskShown == forTask) return;
        isTaskShown = forTask;
        foreach (var below in (ReadOnlySpan<SceneObject>)[mChapterPanel, mActiveChapterPanel, mChallengeModeTrans.Object, mEndless.Object])
            below.Place.LocalPosition += new Vector3(0, forTask ? -TaskRoom : TaskRoom, 0);
    }

    void NPTShowAnim(bool isEnter)
    {
        isAllowClick = false;
        SlideAtEdge(mNovicePlayerTask, FromEdge, isEnter).Then(() => isAllowClick = true);
    }

    /// <summary>Gives the rewards of all finished tasks with one click.</summary>
    void KeyGetTaskReward(NovicePlayerTask task)
    {
        AudioManager.playAudio("click_button");
        var (rewards, tasks) = (NovicePlayerTaskManager.Claim(task).ToList(), 1);
        for (; NovicePlayerTaskManager.FindCurrentTask(CanBeDone) is { } next && NovicePlayerTaskManager.IsTaskFinish(next.mId); tasks++) rewards.AddRange(NovicePlayerTaskManager.Claim(next));
        ui_itemGet.Claimed(rewards, ("key_tasksClaimed", tasks));
        RefreshNovicePlayerTask();
    }

    static SpecialTroop? MostWounded => SpecialTroopManager.Instance.getAllTroopList()
        .Where(static troop => troop.RecoverCost > 0 && !SpecialTroopManager.Instance.isTroopUsed(troop.m_idx)).MinBy(static troop => troop.getHpPercent());

    /// <summary>Opens the screen on which the task can be done. If the task was finished meanwhile, the reward is given instead.</summary>
    void NovicePlayerTaskClickJump(NovicePlayerTask task)
    {
        Action? jump = task.mType switch
        {
            NovicePlayerTaskType.upGradeTroop or NovicePlayerTaskType.ownTroopCount or NovicePlayerTaskType.ownTroopToTheLevel or
                NovicePlayerTaskType.upTroopSkillLev or NovicePlayerTaskType.ownAdvancedTroop => keyTroop,
            NovicePlayerTaskType.cureSpecialTroop => () => Go(ways[1], MostWounded is { } troop ? uiParam.Of(troop) : null),
            NovicePlayerTaskType.upGradeGeneral or NovicePlayerTaskType.ownGeneralCount or NovicePlayerTaskType.ownGeneralToTheLevel or
                NovicePlayerTaskType.upGradeGeneralScience => keyGeneral,
            NovicePlayerTaskType.upGradeScience or NovicePlayerTaskType.unlockLevelUpScience => keyTech,
            NovicePlayerTaskType.passChapter => () => findRecomandLevel(task),
            NovicePlayerTaskType.ownSpecifiedGeneral => static () => UIManager.LoadDialg(View_Id.ui_starGift),
            NovicePlayerTaskType.pay => () => keyShop(0),
            _ => null,
        };
        if (jump != null)
        {
            if (NovicePlayerTaskManager.ReCheckTaskIsFinish(task)) KeyGetTaskReward(task);
            else jump();
        }
        else if (task.mType == NovicePlayerTaskType.finishSevenOrDailyTask)
        {
            AudioManager.playAudio("click_button");
            UIManager.LoadDialg(View_Id.ui_daily, uiParam.Of(new PaymasterVisit(ActivityType.dailyTaskType)));
        }
        else if (task.mType == NovicePlayerTaskType.useGeneralSkill) Toast(Msg.getMsgByKey("key_useGeneralInLevelTip"));
    }

    /// <summary>Leads to the next battle in the chapter that the task names.</summary>
    void findRecomandLevel(NovicePlayerTask task)
    {
        var chapter = (game_ChapterState)(task.mParam?.GetValueOrDefault("chapter", 1) ?? 1);
        JumpTo(chapter, Math.Min(PlayerData.getOpenLevel(chapter), Global.getMissionCountInChapter(chapter) - 1));
    }
}
