/// <summary>The window with the objectives, and the ways to the places that they name.</summary>
public sealed partial class GameUI
{
    const float OpenHeight = 340, LeastGoal = 48, OpenSeconds = 0.3f, ReturnSeconds = 0.5f;

    [Control("Canvas/Panel/UI_LiftTop/btn_mission")] Button m_missionBtn = null!;
    [Control("Canvas/Panel/UI_LiftTop/UI_leftPart")] SceneObject objectiveWindow = null!;
    [Control("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows")] SceneObject mission = null!;
    [Control("Canvas/Panel/UI_LiftTop/UI_leftPart/UI_missionWindows/UI_MissionGoal/btn_check")] Button mMainTaskCheckBtn = null!;

    bool m_missionPanelOpen;

    void InitObjectives()
    {
        mMainTaskCheckBtn.Click.Add(LookAtGoals);
        lookAtGoals.Click.Add(LookAtGoals);
        m_missionBtn.Click.Add(() =>
        {
            if (IsLessonRunning && TeachManager.getCurrentStep() != teach_step.teach_showGameTarget) return;
            AudioManager.playAudio("click_button");
            OpenObjectives(!m_missionPanelOpen);
        });
    }

    /// <summary>The camera goes where the battle will be decided.</summary>
    void LookAtGoals()
    {
        AudioManager.playAudio("click_button");
        if (IsLessonRunning) Tour(done => ShowMainTasks(mBoardLogic.MainTasksToShow(), done));
        else
        {
            lookout.Press(null, mBoardLogic.PlacesOfMainTasks());
            TeachManager.OnDone(teach_step.teach_showGameTarget);
        }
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
        OpenObjectives(false);
        ChallengeEffects.Close();
    }

    void OpenObjectives(bool open)
    {
        if (m_missionPanelOpen == open) return;
        m_missionPanelOpen = open;
        updateTaskPanel();
        objectiveWindow.StopTweens();
        objectiveWindow.Tween(OpenSeconds, open ? Ease.SineOut : Ease.SineIn).Height(open ? OpenHeight : 0);
    }

    /// <summary>Conquests have one goal and no stars.</summary>
    internal static bool HasStars => Global.mCurGameMode != GameMode.GAME_MODE_CONQUER;

    /// <summary>The objectives as they stand, while somebody looks at them.</summary>
    public void updateTaskPanel()
    {
        ShowObjectives();
        if (!m_missionPanelOpen) return;
        mMainTaskCheckBtn.Object.Active = mBoardLogic.PlacesOfMainTasks().Length > 0;
        var goal = mission.Get<Text>("UI_MissionGoal/txt_MissionGoalDetail");
        goal.Content = StarTasks.WithCount(mBoardLogic.Goal, mBoardLogic.CountOfGoal());
        mission.Find("UI_MissionGoal")!.Box!.Height = Math.Max(LeastGoal, goal.PreferredHeight);
        var list = mission.Find("list")!;
        list.DestroyChildren();
        ObjectiveList.Add(list, [.. LosingLines, .. StarLines(inFull: true)]);
    }

    /// <summary>Leads to the place of a side objective that is still open; none where it has no place in sight.</summary>
    Action? WayTo(BranchTaskData task) => task.iscomplete || SideObjective.Of(task.m_taskType) is not { HasTour: true } || mBoardLogic.PlacesOf(task).Length == 0 ? null : () =>
    {
        AudioManager.playAudio("click_button");
        lookout.Press(task, mBoardLogic.PlacesOf(task));
    };

    /// <summary>Where the eyes beside the aims lead.</summary>
    Lookout lookout => field ??= new(mBoardLogic, () => m_missionPanelOpen ? new(left.Box!.Position.X + left.Box.Width, OpenHeight) : default);

    /// <summary>Ends the tour that runs, if one does: the camera comes home or stays where it is.</summary>
    Action<bool>? endTour;

    /// <summary>In a lesson the camera goes there and comes back by itself, since the lesson goes on where it was. Meanwhile the map stays where the camera shows it.</summary>
    void Tour(Action<Action> begin)
    {
        if (MianCamera.Main is not { } camera || !FingerContral.mEnable) return;
        OpenObjectives(false);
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
