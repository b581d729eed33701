/// <summary>The buttons that end the player's turn, skip the turns of others and find units that can still act.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/turn/btn_next")] Button mExitTurnBtn = null!;
    [Control("Canvas/Panel/turn/btn_selectUncontrol")] Button mFindLeftUnitBtn = null!;
    [Control("Canvas/Panel/turn/btn_back")] Button mBtnBack = null!;
    [Control("Canvas/Panel/turn/btn_undo")] Button mBtnUndo = null!;

    /// <summary>The grey arrow that replaces "Undo". Its hint says why the last move cannot be taken back.</summary>
    [Control("Canvas/Panel/turn/tray/undo")] HoverHint noUndo = null!;

    [Control("Canvas/Panel/turn/btn_skipOthers")] Button mSkipOthersBtn = null!;
    [Control("Canvas/btnskip")] Button mSkipBtn = null!;
    [Control("Canvas/Panel/tiphand")] SceneObject mTipSelectHand = null!;

    /// <summary>Locks "End turn" and its neighbours in the first half second of a turn: a late click on "Skip" was not meant for them.</summary>
    FadeGroup TurnLock => field ??= turnButtons.Add<FadeGroup>();

    void InitTurns()
    {
        mExitTurnBtn.Click.Add(keyExitContral);
        mFindLeftUnitBtn.Click.Add(keySelectedUnControl);
        mBtnBack.Click.Add(keyBack);
        mBtnUndo.Click.Add(keyUndo);
        noUndo.Object.Get<Button>()!.Click.Add(keyUndo);
        mSkipBtn.Click.Add(SkipToNextTurn);
        mSkipOthersBtn.Click.Add(SwitchSkipping);
        mExitTurnBtn.Interactable = mSkipOthersBtn.Object.Active = false;
        InitLosses();
    }

    /// <summary>Switches between watching and skipping the turns of others, at the speed that was chosen last. It is the same choice as in the settings, only nearer.</summary>
    void SwitchSkipping()
    {
        if (World.Current.Input.IsAgain) return;
        AudioManager.playAudio("click_button");
        PlayerData.mIsAutoSkip = !PlayerData.mIsAutoSkip;
        PlayerData.saveToFile();
        ShowSkipping();
    }

    void ShowSkipping() => mSkipOthersBtn.Object.Get<Image>("Icon").Colour = PlayerData.mIsAutoSkip ? own : same;

    public void setBackBtnVisiable(bool visible) => mBtnBack.Object.Active = visible;

    /// <summary>Says on the dull button "End turn" whose turn it is: that of an ally or of an enemy.</summary>
    public void NameOthersTurn(bool isAlly)
    {
        LabelTurnButton(isOwn: false);
        mExitTurnBtn.Object.Get<CustomText>("whose").flushTextKey(isAlly ? "key_allyTurn" : "key_enemyarm");
    }

    void LabelTurnButton(bool isOwn)
    {
        mExitTurnBtn.Object.Find("Icon")!.Active = mExitTurnBtn.Object.Find("Text")!.Active = isOwn;
        mExitTurnBtn.Object.Find("whose")!.Active = !isOwn;
    }

    /// <summary>Shows that the player's turn has begun, or that it is over. The button "End turn" is dull then, but stays in its place.</summary>
    public void setTurnBtnVisiable(bool visible)
    {
        mExitTurnBtn.Interactable = mExitTurnBtn.Get<HoverHint>()!.Enabled = mSkipOthersBtn.Object.Active = visible;
        LegionSkills.ShowButton(visible);
        mEndTurnTeach.Active &= visible;
        if (!visible) return;
        mSkipBtn.Object.Active = false;
        LabelTurnButton(isOwn: true);
        ShowSkipping();
        // What was pressed before this turn must not end it.
        wish = Wish.None;
        TurnLock.Interactable = false;
        After(0.5f, () => TurnLock.Interactable = true);
    }

    public void setFindLeftUnitBtnVisiable(bool visible) => mFindLeftUnitBtn.Object.Active = visible && mBoardLogic.Idle.HasNext;

    public void flushUnControlNum()
    {
        var left = mBoardLogic.Idle.Count;
        mFindLeftUnitBtn.Object.Get<Text>("txt_left_unit").Content = left > 0 ? NumberText.Of(left) : "";
        setFindLeftUnitBtnVisiable(mExitTurnBtn.Interactable);
        mEndTurnTeach.Active = left == 0 && mExitTurnBtn.Interactable && mExitTurnBtn.IsGolden() && IsBeginner;
    }

    void keySelectedUnControl()
    {
        if (HasToWait(Wish.NextUnit) || IsLessonRunning || !mFindLeftUnitBtn.Object.Active) return;
        AudioManager.playAudio("click_button");
        lookout.Forget();
        mBoardLogic.SelectNextIdle();
    }

    /// <summary>Ends the player's turn. If he may have forgotten units that can still act, it asks first.</summary>
    void keyExitContral()
    {
        var isTaught = TeachManager.getCurrentStep() == teach_step.teach_changeTurn;
        if (HasToWait(Wish.EndTurn) || IsLessonRunning && !isTaught) return;
        AudioManager.playAudio("click_button");
        cancelSelectTips();
        if (isTaught || mBoardLogic.Idle.Forgotten == 0 || GameEventManager.EndOfTurnWins || MsgDialog.showDialog() is not { } question)
        {
            EndTurn();
            return;
        }
        question.m_showMessage = Msg.getMsgByKey("key_exitTurnTips").Replace("{0}", NumberText.Of(mBoardLogic.Idle.Count));
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_yesDoesHarm = true;
        question.m_ClickYes = EndTurn;
        // The units that can still act are what the question is about, so Tab says No and goes to the next one.
        question.Object.GetBelow<ArrowAnswers>()?.Tab = () =>
        {
            BackKey.PressIn(question);
            wish = Wish.NextUnit;
        };
    }

    void EndTurn()
    {
        wish = Wish.None;
        // The button "Skip" lies one row above "End turn", over commands that nobody needs now. If the settings skip the turns of others anyway, it is left out.
        mSkipBtn.Object.Active = !PlayerData.mIsAutoSkip;
        unselectMainSkill();
        endTour?.Invoke();
        lookout.Forget();
        TeachManager.OnTurnEnded();
        mBoardLogic.setNextPlayerTurn();
    }

    /// <summary>Skips the turns of others. The unit that acts now finishes its action, all later ones act without animation.</summary>
    public void SkipToNextTurn()
    {
        AudioManager.playAudio("click_button");
        AILogic.Instance?.ChooseSkip(true);
        mSkipBtn.Object.Active = false;
        if (MianCamera.Main is { IsFlyingHome: true } camera && mBoardLogic.IsOpening) camera.Arrive();
    }

    /// <summary>Points a beginner who has done nothing for a while at what he could do next.</summary>
    public void showSelectTips()
    {
        const float gap = 14;
        var goal = mFindLeftUnitBtn.Object.Active ? mFindLeftUnitBtn : mExitTurnBtn;
        var box = goal.Object.Box!;
        mTipSelectHand.Active = true;
        mTipSelectHand.Place.Position = goal.Place.ToWorld(new(box.Corner.X - gap - mTipSelectHand.Box!.Width / 2, box.Corner.Y + box.Size.Y / 2, 0));
    }

    public void cancelSelectTips() => mTipSelectHand.Active = false;
}
