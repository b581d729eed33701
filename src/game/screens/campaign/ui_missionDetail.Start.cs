/// <summary>The saved battle of the level, and the ways into the battle.</summary>
public sealed partial class ui_missionDetail
{
    const float FadeSeconds = 0.3f;

    [Control("Canvas/Panel/rightPanel/ways/btn_start")] Button mStart = null!;
    [Control("Canvas/Panel/rightPanel/ways/btn_continue")] Button mContinue = null!;
    [Control("Canvas/Panel/rightPanel/ways/btn_restart")] Button mRestart = null!;

    game_ChapterState SavedChapter => IsChallenge ? game_ChapterState.game_ChallengeChapter : m_curChapter;

    /// <summary>A battle of this level waits to be taken up again.</summary>
    bool IsSaved => m_curSelecedLevel != givenUp && Global.HasMissionFile(m_curSelecedLevel, SavedChapter);

    /// <summary>Its battle was given up here. The file lies there a moment longer, until the player's own is stored.</summary>
    int givenUp = Global.invalid;

    void WireStart()
    {
        mStart.Click.Add(StartTapped);
        mContinue.Click.Add(keyContinueGame);
        mRestart.Click.Add(keyRestartGame);
    }

    /// <summary>A battle that was begun is taken up again or begun anew; any other begins, and its legions are chosen.</summary>
    public void gameAssetExists()
    {
        var isPlayable = Battles.Exists(Level.mPrefab);
        ShowWays(IsSaved, isPlayable);
        ShowSilver();
        if (!isPlayable) mStory.Content = Msg.getMsgByKey("key_levelDamaged");
        if (IsSaved && mLeftPanel.Active) troopPanelAnime(isEnter: false, () => ChallengeInfoPanelAnimation(isEnter: true));
        else if (IsSaved || IsChallenge) ChallengeInfoPanelAnimation(isEnter: true);
        else if (mMaxLegionNum > 0 && !mLeftPanel.Active) troopPanelAnime(isEnter: true);
    }

    void ShowWays(bool isSaved, bool isPlayable)
    {
        mStart.Object.Active = !isSaved && isPlayable;
        mContinue.Object.Active = mRestart.Object.Active = isSaved && isPlayable;
    }

    public void keyContinueGame()
    {
        AudioManager.playAudio("click_button");
        keyStartGame(isContinue: true);
    }

    public void keyRestartGame()
    {
        AudioManager.playAudio("click_button");
        Ask(Msg.getMsgByKey("key_restartGameTip"), () =>
        {
            var fought = Fighting();
            deleteSavedFile(SavedChapter, m_curSelecedLevel);
            givenUp = m_curSelecedLevel;
            Choose(fought);
            ShowWays(isSaved: false, isPlayable: true);
            updateUnitSlot();
            updateLeftPanel();
            ShowSilver();
            ShowGround();
            ShowOutlook();
            if (!IsChallenge && mMaxLegionNum > 0 && !mLeftPanel.Active) troopPanelAnime(isEnter: true);
        });
    }

    /// <summary>Gives up the saved battle of a level; whoever fought in it is free again.</summary>
    public static void deleteSavedFile(game_ChapterState chapter, int level) => PendingBattle.GiveUp(chapter, level);

    /// <summary>The legion that was tapped stands in a saved battle. The player may give that one up and call the legion here.</summary>
    public void showIncombatDialog()
    {
        if (LegionManager.Instance.GetAllUseLegion(m_curSelectTroopId) is not { } away) return;
        ui_cancelFight.showDialog(new AwayIn(away.State, away.m_levelId, () =>
        {
            if (away.State == game_ChapterState.game_ChapterNone) PendingBattle.GiveUp();
            else deleteSavedFile(away.State, away.m_levelId);
            updateLeftPanel();
            LegionTapped(away.m_idx);
        }));
    }

    void StartTapped()
    {
        if (isLeaving) return;
        TellLesson();
        ReportEntry();
        AudioManager.playAudio("click_button");
        checkGameStart();
    }

    /// <summary>A new player goes into one of his first three battles.</summary>
    void TellLesson()
    {
        var opened = PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);
        if (opened > 2 || m_curSelecedLevel != opened) return;
        Global.OnEventTDU(opened switch { 0 => "gui_1_1", 1 => "gui_2_1", _ => "gui_3_3" }, "param,1");
    }

    /// <summary>
    /// One question for all that he may not have thought of: there is one saved battle at most, somebody is hurt, or a better legion stays at home. Who says no
    /// has lost nothing.
    /// </summary>
    public void checkGameStart()
    {
        var (isLost, advice, down, dry) = (PendingBattle.Exists, Advice(), WithoutStrength(), WithoutWater());
        if (!isLost && !advice.IsNeeded && dry.Count == 0)
        {
            keyStartGame(isContinue: false);
            return;
        }
        List<string> words = [];
        if (advice.Forgotten.Count > 0) words.Add(Msg.getMsgByKey("key_legionsLeft", WordList.Names(advice.Forgotten.Select(static legion => legion.mName))));
        if (down.Count > 0) words.Add(Msg.getMsgByKey("key_withoutStrength", WordList.Names(down)));
        if (dry.Count > 0) words.Add(Msg.getMsgByKey("key_withoutWater", WordList.Names(dry)));
        if (advice.Hurt.Count > 0) words.Add(Msg.getMsgByKey("key_legionsHurt", WordList.Names(advice.Hurt.Select(static legion => legion.mName)), Healing(advice).Price));
        else if (dry.Count > 0 && !advice.IsNeeded) words.Add(Msg.getMsgByKey("key_marchAllTheSame"));
        if (isLost) words.Add(Msg.getMsgByKey("key_deltRecodeTip", PendingBattle.Name));
        else if (advice.Forgotten.Count > 0 && !Chosen.Any()) words.Add(Msg.getMsgByKey("key_addTroop_txt"));
        if (advice.IsNeeded) Ask(string.Join("\n", words), advice);
        else Ask(string.Join("\n", words), March);
    }

    void March()
    {
        if (PendingBattle.Exists) PendingBattle.GiveUp();
        keyStartGame(isContinue: false);
    }

    /// <summary>The golden answer follows the advice, the other one marches as it is, and the cross leads back. None is golden when a saved battle would be lost.</summary>
    void Ask(string question, MarchAdvice advice)
    {
        if (MsgDialog.showDialog() is not { } box) return;
        (box.m_showMessage, box.m_dialogType, box.m_yesDoesHarm) = (question, DialogType.ChooseUseLongBtn, PendingBattle.Exists);
        (box.m_lefttext2.m_msgTextKey, box.m_righttext2.m_msgTextKey) = ("key_marchAsIs", advice.Hurt.Count > 0 ? "key_healAndTake" : "key_takeAlong");
        (box.m_ClickYes, box.m_ClickClose) = (March, static () => { });
        box.m_ClickOk = () =>
        {
            if (advice.Hurt.Count > 0 && !Selling.Take(this, Healing(advice))) return;
            Array.Fill(selectLegionId, Global.invalid);
            foreach (var (place, legion) in advice.March.Index()) selectLegionId[place] = legion.mId;
            March();
        };
    }

    static Offer Healing(MarchAdvice advice) => TroopOffers.Healing([.. advice.Hurt.SelectMany(static legion => legion.Troops)]);

    /// <summary>Whoever stands in a battle that is given up is free.</summary>
    MarchAdvice Advice() => new([.. selectLegionId.Select(LegionManager.Instance.GetLegionById)], mLegion.Where(legion => getTroopPosIdInSlot(legion.mId) < 0),
        troop => outlook is not { ShipPlaces: 0 } || !Deployment.IsShip(troop));

    IEnumerable<SpecialTroop> Chosen => selectLegionId.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>().SelectMany(static legion => legion.Troops);

    /// <summary>Troops of the chosen legions that stay at home, since nobody of them can stand.</summary>
    List<string> WithoutStrength() => [.. Chosen.Where(static troop => troop.getHpPercent() <= 0).Select(static troop => troop.Row.mName)];

    /// <summary>Ships that would find no place: there is no water, or not enough.</summary>
    List<string> WithoutWater() => outlook == null ? [] :
        [.. Chosen.Where(static troop => troop.getHpPercent() > 0 && Deployment.IsShip(troop)).Skip(outlook.ShipPlaces).Select(static troop => troop.Row.mName)];

    static void Ask(string question, Action yes)
    {
        if (MsgDialog.showDialog() is not { } box) return;
        box.m_showMessage = question;
        box.m_dialogType = DialogType.ChooseChangePos;
        box.m_yesDoesHarm = PendingBattle.Exists;
        box.m_ClickYes = yes;
    }

    /// <summary>The screen fades, then the battle is introduced.</summary>
    public void keyStartGame(bool isContinue)
    {
        if (isLeaving) return;
        isLeaving = true;
        // Whoever fights is wanted again, should the battle be lost.
        if (mMaxLegionNum > 0) LastMarch.Remember(isContinue ? Fighting() : selectLegionId, mMaxLegionNum);
        AudioManager.playAudio("battle_start");
        var start = IsChallenge ? BattleStart.OfChallenge(m_curSelecedLevel, Global.CurGameDifficulty) : BattleStart.Of(m_curChapter, m_curSelecedLevel);
        start = isContinue ? start with { GoesOn = true } : start.With(Deploy());
        start = start with { Difficulty = Global.CurGameDifficulty };
        fadeOut(FadeSeconds, () => Battles.Enter(start));
    }

    /// <summary>The chosen legions march off, and are away until the battle ends.</summary>
    List<LegionData> Deploy()
    {
        var legions = selectLegionId.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>().ToList();
        foreach (var legion in legions) LegionManager.Instance.AddUseLegion(legion.mId, m_curChapter, m_curSelecedLevel);
        PlayerData.ClearChallengeUseGeneralId();
        PlayerData.ClearChallengeModeUseTroopId();
        return legions;
    }
}
