/// <summary>Some battles can be fought from both sides. Here the player chooses his.</summary>
public sealed partial class ui_missionDetail
{
    const float FaintFlag = 0.6f;

    static readonly Colour unSelectedFontColor = new(152 / 255f, 134 / 255f, 108 / 255f, 1), SelectedFontColor = new(233 / 255f, 207 / 255f, 169 / 255f, 1), grey = new(0.5f, 0.5f, 0.5f, 1);

    [Control("Canvas/Panel/rightPanel/sides")] SceneObject mSides = null!;
    [Control("Canvas/Panel/rightPanel/sides/btn_own")] SceneObject mOwnSide = null!;
    [Control("Canvas/Panel/rightPanel/sides/btn_enemy")] SceneObject mEnemySide = null!;

    /// <summary>True when the player has chosen the other side.</summary>
    bool isChange;

    /// <summary>The index of the level for the other side; -1 if there is none.</summary>
    int enemyLevelIdx = Global.invalid;

    int FirstLevel => asked.Level;

    /// <summary>Shows the buttons for both sides of the battle, if it can be fought from both.</summary>
    public void updateChangeCountry()
    {
        var first = Levels[FirstLevel];
        enemyLevelIdx = IsChallenge || first.mEnemyLevel == Global.invalid ? Global.invalid : PlayerData.getLevelIndexInChapter(m_curChapter, first.mEnemyLevel);
        mSides.Active = enemyLevelIdx != Global.invalid;
        if (!mSides.Active) return;
        Introduce(mOwnSide, first.m_country);
        Introduce(mEnemySide, Levels[enemyLevelIdx].m_country);
        ShowSide();
        mOwnSide.Get<Button>()!.Click.Add(() =>
        {
            if (!isLeftPanelDoTween && isChange) ChangeSide(FirstLevel);
        });
        mEnemySide.Get<Button>()!.Click.Add(() =>
        {
            if (isLeftPanelDoTween) return;
            if (!PlayerData.isOpenWithUnlockConditionLevelId(Levels[enemyLevelIdx].mUnlockCondition))
                Toast(Msg.getMsgByKey("key_ownSideFirst", GameConfigData.mCountryConfig[(int)first.m_country].mName));
            else if (!isChange) ChangeSide(enemyLevelIdx);
        });
    }

    static void Introduce(SceneObject side, CountryType country)
    {
        var row = GameConfigData.mCountryConfig[(int)country];
        side.Get<Text>("Text").Content = row.mName;
        side.Get<Image>("flag").Sprite = row.mFlagTexture;
    }

    /// <summary>Shows the battle from the chosen side. Each side has its own story, stars, places for legions and saved battle.</summary>
    void ChangeSide(int level)
    {
        AudioManager.playAudio("click_select");
        isChange = level != FirstLevel;
        m_curSelecedLevel = level;
        updateLevelInfo();
        ReadField();
        updateMission();
        ShowSide();
        updateUnitSlot();
        if (!IsSaved) updateLeftPanel();
        gameAssetExists();
    }

    void ShowSide()
    {
        Look(mOwnSide, !isChange);
        Look(mEnemySide, isChange);
    }

    static void Look(SceneObject side, bool isChosen)
    {
        side.Get<Image>()!.Colour = isChosen ? Colour.White : grey;
        side.Get<Text>("Text").Colour = isChosen ? SelectedFontColor : unSelectedFontColor;
        side.Get<Image>("flag").Alpha = isChosen ? 1 : FaintFlag;
    }
}
