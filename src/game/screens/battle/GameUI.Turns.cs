/// <summary>The end of the player's turn, the others' turns, and who is left to act.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/turn/btn_next")] Button mExitTurnBtn = null!;
    [Control("Canvas/Panel/turn/btn_selectUncontrol")] Button mFindLeftUnitBtn = null!;
    [Control("Canvas/Panel/turn/btn_back")] Button mBtnBack = null!;
    [Control("Canvas/Panel/turn/btn_undo")] Button mBtnUndo = null!;

    /// <summary>The grey arrow in its place says why the last move stands.</summary>
    [Control("Canvas/Panel/turn/tray/undo")] HoverHint noUndo = null!;

    [Control("Canvas/Panel/turn/btn_skipOthers")] Button mSkipOthersBtn = null!;
    [Control("Canvas/btnskip")] Button mSkipBtn = null!;
    [Control("Canvas/Panel/tiphand")] SceneObject mTipSelectHand = null!;

    /// <summary>The player ended his turn while one of his units was still on its way or fighting.</summary>
    bool wantsToEnd;

    /// <summary>The same for the way to the next unit.</summary>
    bool wantsNext;

    void InitTurns()
    {
        mExitTurnBtn.Click.Add(keyExitContral);
        mFindLeftUnitBtn.Click.Add(keySelectedUnControl);
        mBtnBack.Click.Add(keyBack);
        mBtnUndo.Click.Add(keyUndo);
        noUndo.Object.Get<Button>()!.Click.Add(keyUndo);
        mSkipBtn.Click.Add(SkipToNextTurn);
        mSkipOthersBtn.Click.Add(SwitchSkipping);
        ShowSkipping();
        InitReport();
    }

    /// <summary>What the settings call the pace of the others' turns, at hand where it matters.</summary>
    void SwitchSkipping()
    {
        AudioManager.playAudio("click_button");
        PlayerData.m_othersTurns = PlayerData.m_othersTurns == OthersTurns.Skip ? OthersTurns.Watch : OthersTurns.Skip;
        PlayerData.saveToFile();
        ShowSkipping();
    }

    void ShowSkipping() => mSkipOthersBtn.Object.Get<Image>("Icon").Colour = PlayerData.m_othersTurns == OthersTurns.Skip ? own : same;

    public void setBackBtnVisiable(bool visible) => mBtnBack.Object.Active = visible;

    /// <summary>Whose turn it is stands on the button that skips it.</summary>
    public void NameOthersTurn(bool isAlly) => mSkipBtn.Object.Get<CustomText>("whose").flushTextKey(isAlly ? "key_allyTurn" : "key_enemyarm");

    public void setTurnBtnVisiable(bool visible)
    {
        mExitTurnBtn.Object.Active = mSkipOthersBtn.Object.Active = visible;
        if (visible) ShowSkipping();
        LegionSkills.ShowButton(visible);
    }

    public void setFindLeftUnitBtnVisiable(bool visible) => mFindLeftUnitBtn.Object.Active = visible && mBoardLogic.getPlayerUnControlNum() > 0;

    public void flushUnControlNum()
    {
        var left = mBoardLogic.getPlayerUnControlNum();
        mFindLeftUnitBtn.Object.Get<Text>("txt_left_unit").Content = NumberText.Of(left);
        setFindLeftUnitBtnVisiable(mExitTurnBtn.Object.Active);
        mEndTurnTeach.Active = left == 0 && !mBoardLogic.IsComputersTurn && IsBeginner;
    }

    void keySelectedUnControl()
    {
        wantsNext = !IsPlayersTurn && !mBoardLogic.IsComputersTurn;
        if (!IsPlayersTurn || IsLessonRunning) return;
        AudioManager.playAudio("click_button");
        lookout.Forget();
        mBoardLogic.SelectNextIdle();
    }

    /// <summary>Asks first while the player may have forgotten somebody.</summary>
    void keyExitContral()
    {
        wantsToEnd = !IsPlayersTurn;
        var isTaught = TeachManager.getCurrentStep() == teach_step.teach_changeTurn;
        if (wantsToEnd || IsLessonRunning && !isTaught) return;
        AudioManager.playAudio("click_button");
        cancelSelectTips();
        if (isTaught || mBoardLogic.ForgottenUnits is not (> 0 and var left) || MsgDialog.showDialog() is not { } question)
        {
            EndTurn();
            return;
        }
        question.m_showMessage = Msg.getMsgByKey("key_exitTurnTips").Replace("{0}", NumberText.Of(left));
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_takesTaps = true;
        question.m_ClickYes = EndTurn;
    }

    void EndTurn()
    {
        wantsNext = false;
        // Whoever always skips has no use for the button.
        mSkipBtn.Object.Active = !PlayerData.mIsAutoSkip;
        unselectMainSkill();
        endTour?.Invoke(false);
        lookout.Forget();
        TeachManager.OnTurnEnded();
        mBoardLogic.setNextPlayerTurn();
    }

    /// <summary>The unit that acts now finishes; all after it act at once.</summary>
    public void SkipToNextTurn()
    {
        AudioManager.playAudio("click_button");
        AILogic.Instance?.ChooseSkip(true);
        mSkipBtn.Object.Active = false;
    }

    /// <summary>Points at what an idle beginner could do next.</summary>
    public void showSelectTips()
    {
        if (IsPanelOpen) return;
        var goal = mFindLeftUnitBtn.Object.Active ? mFindLeftUnitBtn : mExitTurnBtn;
        mTipSelectHand.Active = true;
        mTipSelectHand.Place.Position = goal.Place.ToWorld(new(-goal.Object.Box!.Width / 2 - mTipSelectHand.Box!.Width / 2, 0, 0));
    }

    public void cancelSelectTips() => mTipSelectHand.Active = false;
}
