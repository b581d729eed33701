/// <summary>The controls that lessons point at, and the end of the first lesson.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/turn/btn_next/teachArrow")] SceneObject mEndTurnTeach = null!;

    /// <summary>True in the first two rounds of the player's first two battles. An arrow then points at "End turn" when all units have acted.</summary>
    bool IsBeginner => mBoardLogic is { RoundCount: <= 2, Start: { Mode: GameMode.GAME_MODE_MISSION, Chapter: game_ChapterState.game_ChapterOne, Level: 0 or 1 } };

    internal const string ObjectivesName = "objectives", LegionSkillName = "legion-skill";

    /// <summary>Controls that a lesson can name in its level file.</summary>
    [Exposed(ObjectivesName)] SceneObject Objectives => WayToObjectives.Whole ?? WayToObjectives.Thing;
    [Exposed(LegionSkillName)] SceneObject? LegionSkill => mLegionSkillBtn.Object.ActiveInScene ? mLegionSkillBtn.Object : null;
    [Exposed("ground")] internal SceneObject GroundOfChosen => m_terrain_buf;

    internal SceneObject getChangeTurnObj() => mExitTurnBtn.Object;
    internal SceneObject getLegionSkillBtnObj() => mLegionSkillBtn.Object;
    internal SceneObject? getCmdObj(string command) => mBottom.Children.FirstOrDefault(made => made.Tag == command);

    /// <summary>What the player must press to use a skill: its command, then the button below its explanation.</summary>
    internal SceneObject? SkillButton(int skill) => SkillList.IsReadyToUse ? releaseBox.Find("btn_release") : GameConfigData.mSkillConfig.TryGetValue(skill, out var row)
        ? mBottom.Children.FirstOrDefault(made => made.Tag.Length == 0 && made.Get<Text>("Text").Content == row.m_name)?.Find("Button") : null;

    /// <summary>The panel that lies above all others on the board; null if none is open.</summary>
    internal SceneObject? OpenPanel => UppermostPanel?.Object;

    internal bool IsOnTour => endTour != null;

    /// <summary>
    /// Where lessons point to show the player the objectives. If the bar lists them, that is their eye; otherwise the button that opens their window, and then
    /// the eye in it.
    /// </summary>
    internal (SceneObject Thing, SceneObject? Whole) WayToObjectives =>
        aims.ActiveInScene ? (lookAtGoals.Object, aims)
        : m_missionPanelOpen ? (mMainTaskCheckBtn.Object, mission)
        : (m_missionBtn.Object, null);

    /// <summary>
    /// What the player must press in the panel that a command has opened, and the part of the panel that he may use. Both are null if no panel is open. A
    /// question above the panel does not count as closing it.
    /// </summary>
    internal (SceneObject? Thing, SceneObject? Whole) OpenedByCommand =>
        UIManager.findViewAndDialogById(View_Id.ui_generalSelect) is [ui_generalSelect picker, ..] ? (picker.DeployButton, null)
        : mBuildView.Panel.IsOpen ? (mBuildView.Object.Find("bg/btn_recuit"), mBuildView.Object.Find("bg")) : (null, null);

    /// <summary>Reports to the statistics that a new player does what a lesson asks for. That of the second battle is meant, so the very first lesson does not count.</summary>
    void TellOfLesson(string mark)
    {
        if (IsLessonRunning && !mBoardLogic.Start.IsLesson) Global.OnEventTDU(mark, "param,1");
    }

    /// <summary>Shows a last text after the first lesson is won. A click leads back to the title, and so does Escape: there is nothing left to be let off.</summary>
    void EndTutorial(bool isWon)
    {
        if (!isWon || GuidView.Over(getCanvas()!.Object) is not { } words)
        {
            Battles.Leave();
            return;
        }
        words.Clicked = () => Battles.Leave();
        SetExitFunc(words.LeadOn);
        words.Object.Find("txtPanel/wayOut")!.Active = false;
        words.blockTouch();
        words.setTargetObject(null, null);
        words.setDescrib(Msg.getMsgByKey("tutorial.won"));
    }

    /// <summary>Ticks off what the player has just learnt, in the list of objectives.</summary>
    public void flushTeachTaskPanel() => updateTaskPanel();
}
