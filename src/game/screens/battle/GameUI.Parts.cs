/// <summary>The parts of the battle screen that have classes of their own, and the calls that are passed on to them.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/topBanner")] SceneObject m_topBanner = null!;
    [Control("Canvas/bottomBanner")] SceneObject m_bottomBanner = null!;
    [Control("Canvas/Panel/harms")] SceneObject harms = null!;

    /// <summary>The button that closes all cards about damage, for players who want to see the board below them.</summary>
    [Control("Canvas/Panel/harmsAway")] SceneObject harmsAway = null!;

    [Control("Canvas/Panel/challengePanel")] SceneObject challengePanel = null!;
    [Control("Canvas/Panel/buffInfoPanel")] SceneObject buffInfoPanel = null!;
    [Control("Canvas/Panel/turn/btn_LegionSkill")] Button mLegionSkillBtn = null!;
    [Control("Canvas/Panel/GenerlalSKillPanel")] DropPanel mGeneralSKillDetail = null!;
    [Control("Canvas/Panel/turn/btn_skills")] Button mSkillsBtn = null!;
    [Control("Canvas/Panel/turn/skillPanel")] SceneObject mSkillPanel = null!;
    [Control("Canvas/Panel/release_bg")] SceneObject releaseBox = null!;

    BlackBars Bars => field ??= new(m_topBanner, m_bottomBanner, mViewRoot);
    HarmCards HarmCards => field ??= new(mBoardLogic, harms, harmsAway, challengePanel);
    ChallengeEffects ChallengeEffects => field ??= new(challengePanel, buffInfoPanel);
    LegionSkills LegionSkills => field ??= new(this, mBoardLogic, mLegionSkillBtn, mGeneralSKillDetail);
    SkillList SkillList => field ??= new(this, mBoardLogic, mSkillsBtn, mSkillPanel, releaseBox);
    TopBar TopBar => field ??= new(mBoardLogic, top);
    StarNews StarNews => field ??= new(mBoardLogic, roundLine);
    LoneTurnEnd LoneTurnEnd => field ??= new(mBoardLogic, EndTurn);

    /// <inheritdoc cref="BlackBars.Open"/>
    public void openBlackEdge(Action? then) => Bars.Open(then);

    /// <inheritdoc cref="BlackBars.Close"/>
    public void closeBlackEdge(Action? then) => Bars.Close(then);

    /// <inheritdoc cref="TopBar.Show"/>
    public void flushMaterial(int[] amounts) => TopBar.Show(amounts);

    /// <inheritdoc cref="TopBar.ShowRoom"/>
    public void updatePopulationUI() => TopBar.ShowRoom();

    /// <inheritdoc cref="StarNews.Tell"/>
    internal void TellOfStars() => StarNews.Tell();

    /// <param name="gains">What the turn has brought in, indexed by <see cref="materials"/>.</param>
    public void showAddResAnima(int[] gains)
    {
        TopBar.Keep(gains);
        TopBar.ShowGains();
    }

    void RefreshKDUI(string name = "", DataBundle? values = null)
    {
        TopBar.ShowLosses();
        updateTaskPanel();
    }

    public void keyHarmsAway()
    {
        AudioManager.playAudio("click_off");
        HarmCards.PutAway();
    }
}
