/// <summary>Parts of the screen that keep what they need for themselves, and what others ask of them.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/topBanner")] SceneObject m_topBanner = null!;
    [Control("Canvas/bottomBanner")] SceneObject m_bottomBanner = null!;
    [Control("Canvas/Panel/harms")] SceneObject harms = null!;

    /// <summary>Behind the last card, for who wants to see the field below them.</summary>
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

    /// <param name="gains">By <see cref="materials"/>.</param>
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

    /// <summary>So much of the upper edge lies below controls when the turn begins.</summary>
    internal float CoveredWhenTurnBegins => Math.Max(HeightAbove, HarmCards.Depth);

    public void keyHarmsAway()
    {
        AudioManager.playAudio("click_off");
        PutHarmsAway();
    }

    void PutHarmsAway()
    {
        HarmCards.PutAway();
        PlaceRoundLine();
    }

    /// <summary>Below the cards, as long as they are there.</summary>
    void PlaceRoundLine()
    {
        const float below = 64, room = 66;
        roundLine.Object.Box!.Position = new(0, -below - (HarmCards.AreShown ? room : 0));
    }
}
