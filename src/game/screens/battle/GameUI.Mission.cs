/// <summary>The window with the objectives, and the ways to the places that they name.</summary>
public sealed partial class GameUI
{
    const string SideTask = "Prefabs/battle/side_task";
    const float OpenHeight = 340, OpenSeconds = 0.3f, ReturnSeconds = 0.5f;

    [Control("Canvas/Panel/UI_LiftTop/btn_mission")] Button m_missionBtn = null!;
    [Control("Canvas/Panel/UI_LiftTop/UI_leftPart")] SceneObject missionWindow = null!;
    [Control("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows")] SceneObject mission = null!;
    [Control("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows/UI_MissionGoal/btn_check")] Button mMainTaskCheckBtn = null!;

    bool m_missionPanelOpen;

    void InitMission()
    {
        mMainTaskCheckBtn.Click.Add(LookAtGoals);
        lookAtGoals.Click.Add(LookAtGoals);
        m_missionBtn.Click.Add(() =>
        {
            if (IsLessonRunning && TeachManager.getCurrentStep() != teach_step.teach_showGameTarget) return;
            AudioManager.playAudio("click_button");
            OpenMission(!m_missionPanelOpen);
        });
    }

    /// <summary>The camera goes where the battle will be decided.</summary>
    void LookAtGoals()
    {
        AudioManager.playAudio("click_button");
        if (IsLessonRunning) Tour(done => ShowMainTasks(mBoardLogic.MainTasksToShow(), done));
        else lookout.Press(Global.invalid, mBoardLogic.PlacesOfMainTasks());
    }

    /// <summary>One after the other.</summary>
    void ShowMainTasks(List<int> tasks, Action done)
    {
        if (tasks.Count == 0) done();
        else mBoardLogic.CameraMoveMainTaskPoint(tasks[0], 0, () => ShowMainTasks(tasks[1..], done));
    }

    /// <summary>The player turns to the board. Whatever is shown ends where it is.</summary>
    public void closeMissionPanel()
    {
        endTour?.Invoke(false);
        lookout.Stay();
        OpenMission(false);
        CloseBuffInfo();
    }

    void OpenMission(bool open)
    {
        if (m_missionPanelOpen == open) return;
        m_missionPanelOpen = open;
        updateTaskPanel();
        missionWindow.StopTweens();
        missionWindow.Tween(OpenSeconds, open ? Ease.SineOut : Ease.SineIn).Height(open ? OpenHeight : 0);
    }

    /// <summary>Conquests have one goal and no stars.</summary>
    static bool HasStars => Global.mCurGameMode != GameMode.GAME_MODE_CONQUER;

    /// <summary>The stars as they stand.</summary>
    void flushTask(SceneObject list, Predicate<int>? isElsewhere = null)
    {
        if (HasStars) StarTasks.Show(list, mBoardLogic.getStarState, isElsewhere, mBoardLogic);
    }

    /// <summary>The objectives as they stand, while somebody looks at them.</summary>
    public void updateTaskPanel()
    {
        ShowAims();
        if (!m_missionPanelOpen) return;
        mMainTaskCheckBtn.Object.Active = mBoardLogic.PlacesOfMainTasks().Length > 0;
        mission.Get<Text>("UI_MissionGoal/txt_MissionGoalDetail").Content = StarTasks.WithCount(StarTasks.HeadlineWords, mBoardLogic.CountOfGoals());
        var conditions = mission.Find("conditions")!;
        conditions.DestroyChildren();
        AimList.Add(conditions, LosingLines);
        flushTask(mission.Find("stars")!, id => id == StarTasks.HeadlineId || Enumerable.Range(0, mBoardLogic.mBoardData.getBranchTaskNum()).Any(side => getTaskIdBindWithBranchTask(side) == id));
        ShowSideTasks();
    }

    void ShowSideTasks()
    {
        var list = mission.Find("list_branchTask")!;
        list.DestroyChildren();
        for (var i = 0; i < mBoardLogic.mBoardData.getBranchTaskNum(); i++)
        {
            if (World.Current.Create(SideTask, list) is not { } row) return;
            var (index, task) = (i, mBoardLogic.mBoardData.getBranchTaskData(i));
            row.Get<Text>("txt_detail").Content = WordsOf(task, i);
            if (getTaskIdBindWithBranchTask(i) >= 0) row.Get<Image>("check").Sprite = StarTasks.Picture(task.iscomplete);
            else row.Get<Image>("check").State = task.iscomplete ? ControlState.Selected : ControlState.Normal;
            var check = row.Get<Button>("btn_check");
            check.Object.Active = CanLookAt(task);
            check.Click.Add(() => LookAtSideTask(index));
        }
    }

    bool CanLookAt(BranchTaskData task) =>
        !task.iscomplete && (task.m_objList.Length > 0 || task.m_tileList.Length > 0) && SideObjective.Of(task.m_taskType) is { HasTour: true } && mBoardLogic.PlacesOf(task).Length > 0;

    void LookAtSideTask(int index)
    {
        AudioManager.playAudio("click_button");
        lookout.Press(index, mBoardLogic.PlacesOf(mBoardLogic.mBoardData.getBranchTaskData(index)));
    }

    /// <summary>Those that win a star are told in its words.</summary>
    string WordsOf(BranchTaskData task, int index)
    {
        if (SideObjective.Of(task.m_taskType) is not { } kind) return "";
        var words = task.m_taskType != BranchTask.BranchTask_SaveOneInTurn && getTaskIdBindWithBranchTask(index) is >= 0 and var star ? GameConfigData.mLevelTasks[star].mDescrib
            : Msg.getMsgByKey(kind.Words, NumberText.Of(task.m_TurnNum), NumberText.Of(task.mTargetNum));
        return StarTasks.WithCount(words, mBoardLogic.CountOf(task));
    }

    /// <summary>The star that this side objective wins, or -1. Others have numbers of their own.</summary>
    static int getTaskIdBindWithBranchTask(int index)
    {
        foreach (var id in StarTasks.Ids)
            if (GameConfigData.mLevelTasks[id] is { mType: level_task.level_completeTargetBranchTask } star && star.mValue.Contains(index + 1)) return id;
        return Global.invalid;
    }

    /// <summary>Where the eyes beside the aims lead.</summary>
    Lookout lookout => field ??= new(mBoardLogic);

    /// <summary>Ends the tour that runs, if one does: the camera comes home or stays where it is.</summary>
    Action<bool>? endTour;

    /// <summary>In a lesson the camera goes there and comes back by itself, since the lesson goes on where it was. Meanwhile the map stays where the camera shows it.</summary>
    void Tour(Action<Action> begin)
    {
        if (MianCamera.Main is not { } camera || !FingerContral.mEnable) return;
        OpenMission(false);
        FingerContral.mEnable = mMainTaskCheckBtn.Interactable = false;
        var home = camera.Place.Position;
        endTour = comesHome =>
        {
            mBoardLogic.StopTour();
            camera.Object.StopTweens();
            if (comesHome) camera.Object.Tween(ReturnSeconds).Position(home);
            Release();
        };
        begin(() => camera.Object.Tween(ReturnSeconds).Delay(ReturnSeconds).Position(home).Then(Release));

        void Release()
        {
            endTour = null;
            FingerContral.mEnable = mMainTaskCheckBtn.Interactable = true;
            TeachManager.OnDone(teach_step.teach_showGameTarget);
        }
    }
}
