/// <summary>The buttons that begin a battle, continue a saved one or begin it anew.</summary>
public sealed partial class ui_missionDetail
{
    const float FadeSeconds = 0.3f;

    [Control("Canvas/Panel/rightPanel/ways/btn_start")] Button mStart = null!;
    [Control("Canvas/Panel/rightPanel/ways/btn_continue")] Button mContinue = null!;
    [Control("Canvas/Panel/rightPanel/ways/btn_restart")] Button mRestart = null!;

    /// <summary>The path at which a battle of this level is saved.</summary>
    string SaveFile => Global.MissionFile(m_curSelecedLevel, m_curChapter);

    /// <summary>True when a battle of this level is saved and can be continued.</summary>
    bool IsSaved => Global.HasMissionFile(m_curSelecedLevel, m_curChapter);

    void WireStart()
    {
        mStart.Click.Add(StartTapped);
        mContinue.Click.Add(keyContinueGame);
        mRestart.Click.Add(keyRestartGame);
    }

    /// <summary>Offers to continue or restart a saved battle. If none is saved, the battle can begin, and the player chooses his legions.</summary>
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
        if (MustStay()) return;
        Ask(Msg.getMsgByKey("key_restartGameTip"), () =>
        {
            deleteSavedFile(m_curChapter, m_curSelecedLevel);
            ShowFreed();
        });
    }

    /// <summary>Shows the page anew after a saved battle has gone, because its legions can be chosen again.</summary>
    void ShowFreed()
    {
        asked.Freed?.Invoke();
        ShowWays(isSaved: false, isPlayable: true);
        updateLeftPanel();
        OpenMarch();
        ShowArmy();
        ShowGround();
        if (!IsChallenge && mMaxLegionNum > 0 && !mLeftPanel.Active) troopPanelAnime(isEnter: true);
    }

    /// <inheritdoc cref="PendingBattle.MustStay"/>
    bool MustStay() => PendingBattle.MustStay(this, Level.mPrefab, ShowFreed);

    /// <summary>Gives up the saved battle of a level. Its troops and generals are free again.</summary>
    public static void deleteSavedFile(game_ChapterState chapter, int level) => PendingBattle.GiveUp(chapter, level);

    /// <summary>Tells that the clicked legion belongs to a saved battle. The player may give that battle up and take the legion here.</summary>
    public void showIncombatDialog()
    {
        if (MustStay() || LegionManager.Instance.GetAllUseLegion(m_curSelectTroopId) is not { } away) return;
        ui_cancelFight.showDialog(new AwayIn(away.State, away.m_levelId, () =>
        {
            if (away.State == game_ChapterState.game_ChapterNone) PendingBattle.GiveUp();
            else deleteSavedFile(away.State, away.m_levelId);
            asked.Freed?.Invoke();
            updateLeftPanel();
            LegionTapped(away.m_idx);
        }));
    }

    void StartTapped()
    {
        TellLesson();
        ReportEntry();
        AudioManager.playAudio("click_button");
        checkGameStart();
    }

    /// <summary>Reports to the statistics that a new player goes into one of his first three battles.</summary>
    void TellLesson()
    {
        var opened = PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);
        if (opened > 2 || m_curSelecedLevel != opened) return;
        Global.OnEventTDU(opened switch { 0 => "gui_1_1", 1 => "gui_2_1", _ => "gui_3_3" }, "param,1");
    }

    /// <summary>
    /// Begins the battle. If the army is hurt, if no legion is chosen or if a saved battle would be lost, one question names all of that first. The answer "No"
    /// changes nothing.
    /// </summary>
    public void checkGameStart()
    {
        if (MustStay()) return;
        var (isLost, legions) = (PendingBattle.Exists, Marching);
        var army = MarchOf(legions);
        var isAlone = mMaxLegionNum > 0 && mLegion.Count > 0 && army.Now == 0 && !army.NeedsHealing;
        var freed = army.Legions.ExceptBy(wanted, static legion => legion.mId).ToList();
        List<string> words = [];
        if (freed.Count > 0) words.Add(Msg.getMsgByKey("key_marchFreed", WordList.Names(freed.Select(static legion => legion.mName))));
        if (army.NeedsHealing) words.Add(Msg.getMsgByKey("key_marchHeal", PartOf(army.Now), TroopOffers.Healing(army.Payable).Price, PartOf(army.Healed)));
        if ((army.NeedsHealing || isAlone) && army.Unfit.Any()) words.Add(Msg.getMsgByKey("key_marchStay", WordList.Names(army.Unfit.Select(static legion => legion.mName))));
        if (isAlone) words.Add(Msg.getMsgByKey(isLost ? "key_marchAlone" : "key_addTroop_txt"));
        if (isLost) words.Add(Msg.getMsgByKey("key_deltRecodeTip", PendingBattle.Name));
        if (words.Count == 0) MarchOff();
        else if (army.NeedsHealing) Ask(string.Join("\n", words), army, MarchOff);
        else Ask(string.Join("\n", words), MarchOff);

        int PartOf(float worth) => (int)MathF.Round(100 * worth / army.Whole);

        void MarchOff()
        {
            if (isLost) PendingBattle.GiveUp();
            wanted = legions;
            keyStartGame(isContinue: false);
        }
    }

    /// <summary>
    /// Asks whether to heal the army before the battle. The highlighted answer heals it, the other one goes into battle as it is, and the cross leads back. No
    /// answer is highlighted if a saved battle would be lost.
    /// </summary>
    void Ask(string question, March army, Action marchOff)
    {
        if (MsgDialog.showDialog() is not { } box) return;
        (box.m_showMessage, box.m_dialogType, box.m_yesDoesHarm) = (question, DialogType.ChooseUseLongBtn, PendingBattle.Exists);
        (box.m_lefttext2.m_msgTextKey, box.m_righttext2.m_msgTextKey) = ("key_marchAsIs", "key_healAndTake");
        (box.m_ClickYes, box.m_ClickClose) = (marchOff, static () => { });
        box.m_ClickOk = () =>
        {
            if (Selling.Take(this, TroopOffers.Healing(army.Payable))) marchOff();
        };
    }

    static void Ask(string question, Action yes)
    {
        if (MsgDialog.showDialog() is not { } box) return;
        box.m_showMessage = question;
        box.m_dialogType = DialogType.ChooseChangePos;
        box.m_yesDoesHarm = true;
        box.m_ClickYes = yes;
    }

    /// <summary>The battle that is being prepared, without the player's troops.</summary>
    BattleStart Battle => IsChallenge ? BattleStart.OfChallenge(m_curSelecedLevel, Global.CurGameDifficulty) : BattleStart.Of(m_curChapter, m_curSelecedLevel);

    /// <summary>Fades the screen out and enters the battle.</summary>
    public void keyStartGame(bool isContinue)
    {
        AudioManager.playAudio("battle_start");
        // The legions note to which battle they go, so it is chosen before they leave.
        Battles.Chosen = Battle with { GoesOn = isContinue, Difficulty = Global.CurGameDifficulty };
        var start = isContinue ? Battles.Chosen : Battles.Chosen.With(Deploy());
        fadeOut(FadeSeconds, () => Battles.Enter(start));
    }

    /// <summary>Sends the chosen legions into the battle. They cannot be used elsewhere until it ends.</summary>
    List<LegionData> Deploy()
    {
        var legions = selectLegionId.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>().ToList();
        foreach (var legion in legions) LegionManager.Instance.AddUseLegion(legion.mId, m_curChapter, m_curSelecedLevel);
        PlayerData.ClearChallengeUseGeneralId();
        PlayerData.ClearChallengeModeUseTroopId();
        return legions;
    }
}
