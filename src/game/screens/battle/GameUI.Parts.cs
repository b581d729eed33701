/// <summary>The parts of the battle screen that have classes of their own, and the calls that are passed on to them.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/topBanner")] SceneObject m_topBanner = null!;
    [Control("Canvas/bottomBanner")] SceneObject m_bottomBanner = null!;
    [Control("Canvas/Panel/dock/aims/harms")] SceneObject harms = null!;
    [Control("Canvas/Panel/starNews")] StarNews starNews = null!;
    [Control("Canvas/Panel/challengePanel")] SceneObject challengePanel = null!;
    [Control("Canvas/Panel/buffInfoPanel")] SceneObject buffInfoPanel = null!;
    [Control("Canvas/Panel/turn/btn_LegionSkill")] Button mLegionSkillBtn = null!;
    [Control("Canvas/Panel/GenerlalSKillPanel")] DropPanel mGeneralSKillDetail = null!;
    [Control("Canvas/Panel/turn/btn_skills")] Button mSkillsBtn = null!;
    [Control("Canvas/Panel/turn/skillPanel")] SceneObject mSkillPanel = null!;
    [Control("Canvas/Panel/release_bg")] SceneObject releaseBox = null!;

    BlackBars Bars => field ??= new(m_topBanner, m_bottomBanner, mViewRoot, mSkipBtn.Object.Add<FadeGroup>());
    HarmCards HarmCards => field ??= new(mBoardLogic, harms, lookout);
    ChallengeEffects ChallengeEffects => field ??= new(challengePanel, buffInfoPanel);
    LegionSkills LegionSkills => field ??= new(this, mBoardLogic, mLegionSkillBtn, mGeneralSKillDetail);
    SkillList SkillList => field ??= new(this, mBoardLogic, mSkillsBtn, mSkillPanel, releaseBox);
    TopBar TopBar => field ??= new(mBoardLogic, top);
    LoneTurnEnd LoneTurnEnd => field ??= new(mBoardLogic, EndTurn);

    /// <inheritdoc cref="BlackBars.Open"/>
    public void openBlackEdge(Action? then) => Bars.Open(then);

    /// <inheritdoc cref="BlackBars.Close"/>
    public void closeBlackEdge(Action? then) => Bars.Close(then);

    /// <inheritdoc cref="TopBar.Show"/>
    public void flushMaterial(int[] amounts)
    {
        TopBar.Show(amounts);
        // A town may have become too dear to recruit in.
        flushUnControlNum();
    }

    /// <summary>Shows what follows from the units on the board: the room that they take, and whether a commander is left to use his legion's skill.</summary>
    public void updatePopulationUI()
    {
        TopBar.ShowRoom();
        LegionSkills.ShowButton(mExitTurnBtn.Interactable);
    }

    /// <inheritdoc cref="StarNews.Look"/>
    internal void TellOfStars() => starNews.Look(mBoardLogic);

    /// <inheritdoc cref="TopBar.ShowGains"/>
    public void showAddResAnima(int[] gains)
    {
        TopBar.ShowGains(gains);
        TopBar.ShowGoal();
    }

    void RefreshKDUI(string name = "", DataBundle? values = null)
    {
        TopBar.ShowLosses();
        updateTaskPanel();
    }
}
