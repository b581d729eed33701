/// <summary>What lessons point at, and what a level that teaches has taught so far.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/turn/btn_next/teachArrow")] SceneObject mEndTurnTeach = null!;

    /// <summary>In the first two rounds of his first two battles an arrow says that everybody has acted.</summary>
    bool IsBeginner => mBoardLogic is { RoundCount: <= 2, Start: { Mode: GameMode.GAME_MODE_MISSION, Chapter: game_ChapterState.game_ChapterOne, Level: 0 or 1 } };

    /// <summary>Lessons explain these by name.</summary>
    [Exposed("objectives")] SceneObject Objectives => WayToObjectives.Whole ?? WayToObjectives.Thing;
    [Exposed("legion-skill")] SceneObject? LegionSkill => mLegionSkillBtn.Object.ActiveInScene ? mLegionSkillBtn.Object : null;
    [Exposed("ground")] internal SceneObject GroundOfChosen => m_terrain_buf;

    internal SceneObject getChangeTurnObj() => mExitTurnBtn.Object;
    internal SceneObject getLegionSkillBtnObj() => mLegionSkillBtn.Object;
    internal SceneObject? getCmdObj(string command) => mBottom.Children.FirstOrDefault(made => made.Tag == command);

    internal SceneObject? SkillButton(int skill) => GameConfigData.mSkillConfig.TryGetValue(skill, out var row)
        ? mBottom.Children.FirstOrDefault(made => made.Tag.Length == 0 && made.Get<Text>("Text").Content == row.m_name)?.Find("Button") : null;

    /// <summary>The window that lies over the board.</summary>
    internal SceneObject? OpenPanel => UppermostPanel?.Object;

    internal bool IsOnTour => endTour != null;

    /// <summary>What shows the place in the bar; while somebody is chosen first the button that opens the objectives, then the eye there.</summary>
    internal (SceneObject Thing, SceneObject? Whole) WayToObjectives => aims.ActiveInScene ? (lookAtGoals.Object, aims) : m_missionPanelOpen ? (mMainTaskCheckBtn.Object, mission) : (m_missionBtn.Object, null);

    /// <summary>What the player presses in the window that a command has opened, and how much of it he may use. The window is open, too, while a question lies over it.</summary>
    internal (SceneObject? Thing, SceneObject? Whole) OpenedByCommand =>
        UIManager.findViewAndDialogById(View_Id.ui_generalSelect) is [ui_generalSelect picker, ..] ? (picker.DeployButton, null)
        : mBuildView.Panel.IsOpen ? (mBuildView.Object.Find("bg/btn_recuit"), mBuildView.Object.Find("bg")) : (null, null);

    static readonly Colour learnt = Colour.Parse("#96F18F");

    [Control("Canvas/Panel/teachTask")] SceneObject mTeachTaskPanel = null!;

    /// <summary>A last word, then the title.</summary>
    static void EndTutorial(bool isWon)
    {
        if (!isWon || GuidView.Over(UIManager.GetCurrView()!.getCanvas()!.Object) is not { } words)
        {
            Battles.Leave();
            return;
        }
        words.Clicked = () => Battles.Leave();
        words.setExitClickedCallback(words.Clicked);
        words.blockTouch();
        words.setTargetObject(null, null);
        words.setDescrib(Msg.getMsgByKey("tutorial.won"));
    }

    /// <summary>The value of each of its tasks begins with the number of the step that fulfils it. Stars keep their own state.</summary>
    public void flushTeachTaskPanel()
    {
        var tasks = mBoardLogic.Start.Row?.m_GameTeachTask ?? [];
        mTeachTaskPanel.Active = IsLessonRunning && tasks.Count > 0;
        if (!mTeachTaskPanel.Active) return;
        foreach (var id in tasks)
        {
            var task = GameConfigData.mLevelTasks[id];
            if ((mTeachTaskPanel.Find("task_" + id) ?? World.Current.Create("Prefabs/battle/lesson_task", mTeachTaskPanel)) is not { } row) return;
            var isDone = task.mValue.Count > 0 && TeachManager.getTeachIndex() >= task.mValue[0];
            row.Name = "task_" + id;
            row.Get<Text>("txt_detail").Content = task.mDescrib + (isDone ? Msg.getMsgByKey("key_teachtask_cmpt") : "");
            if (isDone) row.Get<Text>("txt_detail").Colour = learnt;
            row.Get<Image>("check").State = isDone ? ControlState.Selected : ControlState.Normal;
        }
    }
}
