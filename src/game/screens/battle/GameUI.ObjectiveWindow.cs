/// <summary>The window with the objectives. Their eyes show the places on the map that they are about.</summary>
public sealed partial class GameUI
{
    const float OpenHeight = 340, LeastGoal = 48, OpenSeconds = 0.3f;

    /// <summary>How much of the window is left while the player looks at places behind it.</summary>
    const float Glass = 0.15f;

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
            // A double click would open the window and close it again.
            if (TeachManager.Locks(ObjectivesName) || World.Current.Input.IsAgain) return;
            AudioManager.playAudio("click_button");
            OpenObjectives(!m_missionPanelOpen);
        });
    }

    /// <summary>Shows the place on the map where the battle will be decided.</summary>
    void LookAtGoals()
    {
        AudioManager.playAudio("click_button");
        if (TeachManager.getCurrentStep() == teach_step.teach_showGameTarget) Tour(done => ShowMainTasks(mBoardLogic.MainTasksToShow(), done));
        else
        {
            lookout.Press(null, mBoardLogic.PlacesOfMainTasks());
            TeachManager.OnDone(teach_step.teach_showGameTarget);
        }
    }

    /// <summary>Shows the places of several objectives, one after the other.</summary>
    void ShowMainTasks(List<int> tasks, Action done)
    {
        if (tasks.Count == 0) done();
        else mBoardLogic.CameraMoveMainTaskPoint(tasks[0], 0, () => ShowMainTasks(tasks[1..], done));
    }

    /// <summary>Closes the window with the objectives, because the player turns to the board.</summary>
    public void closeMissionPanel()
    {
        endTour?.Invoke();
        lookout.Forget();
        OpenObjectives(false);
        ChallengeEffects.Close();
    }

    internal void OpenObjectives(bool open)
    {
        if (m_missionPanelOpen == open) return;
        m_missionPanelOpen = open;
        updateTaskPanel();
        objectiveWindow.StopTweens();
        objectiveWindow.Tween(OpenSeconds, open ? Ease.SineOut : Ease.SineIn).Height(open ? OpenHeight : 0);
    }

    /// <summary>True when this battle has stars. Conquests have only one objective and no stars.</summary>
    internal static bool HasStars => Global.mCurGameMode != GameMode.GAME_MODE_CONQUER;

    /// <summary>Shows the objectives with their present progress.</summary>
    public void updateTaskPanel()
    {
        ShowObjectives();
        if (!m_missionPanelOpen) return;
        mMainTaskCheckBtn.Object.Active = mBoardLogic.PlacesOfMainTasks().Length > 0;
        var goal = mission.Get<Text>("UI_MissionGoal/txt_MissionGoalDetail");
        goal.Content = StarTasks.WithCount(mBoardLogic.Goal, mBoardLogic.CountOfGoal());
        mission.Find("UI_MissionGoal")!.Box!.Height = Math.Max(LeastGoal, goal.PreferredHeight);
        ObjectiveList.Show(mission.Find("list")!, [.. LosingLines, .. StarLines(inFull: true)]);
    }

    /// <summary>Shows the place of a side objective on the map. Null if the objective is settled or has no place that the player can see.</summary>
    Action? WayTo(BranchTaskData task) => task.iscomplete || SideObjective.Of(task.m_taskType) is not { HasTour: true } || mBoardLogic.PlacesOf(task).Length == 0 ? null : () =>
    {
        AudioManager.playAudio("click_button");
        lookout.Press(task, mBoardLogic.PlacesOf(task));
    };

    /// <summary>Shows the places of objectives when the player clicks the eyes beside them.</summary>
    Lookout lookout => field ??= new(mBoardLogic, isAside => mission.Tween(OpenSeconds).Alpha(isAside ? Glass : 1));

    /// <summary>Brings the picture back from what an eye has shown, because the player turns to his troops again.</summary>
    internal void LookBack() => lookout.Return();

    /// <summary>Ends the tour of the objectives that is running; null if none is.</summary>
    Action? endTour;

    /// <summary>
    /// Shows places on the map during a lesson. However the tour ends, the camera comes back, because the lesson goes on where it was. The player cannot move
    /// the map meanwhile.
    /// </summary>
    void Tour(Action<Action> begin)
    {
        if (MianCamera.Main is not { } camera || !FingerContral.mEnable) return;
        OpenObjectives(false);
        camera.Keep();
        FingerContral.mEnable = mMainTaskCheckBtn.Interactable = false;
        endTour = () =>
        {
            endTour = null;
            mBoardLogic.StopTour();
            camera.GiveBack();
            FingerContral.mEnable = mMainTaskCheckBtn.Interactable = true;
            TeachManager.OnDone(teach_step.teach_showGameTarget);
        };
        begin(() => endTour?.Invoke());
    }
}
