/// <summary>
/// Enter and the space bar lead on: they close the report, skip the others' moves, end the turn. Tab goes to the next unit that can act.
/// S lists what the chosen unit can do by command, a number picks from the list.
/// Escape and the right mouse button put away what is open or selected; from the bare board Escape leads into the pause.
/// Ctrl+Z takes the last move back, or says why it stands.
/// </summary>
public sealed partial class GameUI
{
    internal bool IsPlayersTurn => mBoardLogic.isTouchEnable && !mBoardLogic.IsComputersTurn;

    /// <summary>The upper ones first.</summary>
    DropPanel[] Panels => field ??= [mTrunPanel, mGeneralSKillDetail, mBuildView.Panel, mInfoPanel, mBuildingInfoPanel];

    DropPanel? UppermostPanel => Array.Find(Panels, static panel => panel.IsOpen);

    internal bool IsPanelOpen => UppermostPanel != null;

    /// <summary>The player reads or sets something. A report whose turn is over counts no more.</summary>
    internal bool IsPlayerBusy => UppermostPanel is { } panel && (panel != mTrunPanel || !mBoardLogic.IsComputersTurn)
        || roundLine.IsShown || fallen.IsWaitedFor || UIManager.getCurActiveDialog() is { m_letsThrough: false };

    internal override object InFront
    {
        get
        {
            if (fallen.IsWaitedFor) return fallen;
            if (UppermostPanel is { } panel) return panel;
            return SkillList.IsReadyToUse ? SkillList : (mBoardLogic.RoundCount, mBoardLogic.CurRoundPlayerId);
        }
    }

    protected override void FrameStep()
    {
        FollowSelection();
        ChallengeEffects.GiveWay(mBoardLogic.LookedAt);
        mBtnUndo.Object.Active = IsPlayersTurn && !IsLessonRunning && mBoardLogic.LastMove.CanBeTakenBack;
        noUndo.m_words = mBoardLogic.LastMove.WhyItStands;
        if (!IsFocusView || Bars.IsOpen || UIManager.getCurActiveDialog() != null) return;
        var input = World.Current.Input;
        if (IsLessonRunning && IsPlayersTurn && UppermostPanel == null)
        {
            if (HasBanner) LeadOnToLesson(input);
            // The lesson says what comes next.
            else if (input.KeyDown(Key.Enter)) keyExitContral();
            return;
        }
        if (input.KeyDown(Key.RightButton))
        {
            StepBack();
            return;
        }
        var leadsOn = input.KeyDown(Key.Enter) || input.KeyDown(Key.Space);
        // Whoever puts the line away has not ended his turn yet.
        if (fallen.IsWaitedFor)
        {
            if (leadsOn) fallen.Next();
        }
        else if (leadsOn && roundLine.IsShown) roundLine.PutAway();
        else if (UppermostPanel is { } panel)
        {
            if (leadsOn && panel == mTrunPanel && panel.IsSeen) panel.Close();
        }
        else if (mSkipBtn.Object.Active)
        {
            if (leadsOn) SkipToNextTurn();
        }
        else if (IsPlayersTurn)
        {
            wantsNext &= mBoardLogic.getPlayerUnControlNum() > 0;
            if (input.KeyDown(Key.Z) && input.WithControl) keyUndo();
            else if (SkillList.TakesKey(input)) { }
            else if (wantsToEnd) keyExitContral();
            else if ((wantsNext || input.KeyDown(Key.Tab)) && mBoardLogic.getPlayerUnControlNum() > 0) keySelectedUnControl();
            else if (input.KeyDown(Key.Enter)) keyExitContral();
            else LoneTurnEnd.Step();
        }
        else if (input.KeyDown(Key.Tab))
        {
            keySelectedUnControl();
        }
    }

    /// <summary>True while a line or a banner tells something for some seconds. Lessons begin after it.</summary>
    internal bool HasBanner => fallen.IsShown || roundLine.Object.Active;

    /// <summary>Any key or click puts the banner away: the board takes none until the lesson is there. The banner for the fallen hears clicks itself.</summary>
    void LeadOnToLesson(Input input)
    {
        var isClicked = input.PointerDown && !fallen.IsShown;
        if (isClicked || input.KeyDown(Key.RightButton) || input.KeyDown(Key.Enter) || input.KeyDown(Key.Space)) PutBannerAway();
    }

    void PutBannerAway()
    {
        if (fallen.IsShown) fallen.Next();
        else roundLine.PutAway();
    }

    internal void GoBack()
    {
        if (IsLessonRunning && UppermostPanel == null && endTour == null)
        {
            if (HasBanner) PutBannerAway();
            else TeachManager.AskToEnd();
        }
        // A story that has begun would be told over the pause.
        else if (!Bars.IsOpen && !StepBack() && !mSkipBtn.Object.Active && !mBoardLogic.IsDecided && !GameEventManager.isEventActive()) keyShowPausePanel();
    }

    /// <returns>Whether there was something to go back from.</returns>
    bool StepBack()
    {
        if (endTour != null) endTour(true);
        else if (fallen.IsWaitedFor) fallen.Next();
        else if (roundLine.IsShown) roundLine.PutAway();
        else if (UppermostPanel is { } panel) panel.Close();
        else if (lookout.IsOpen) lookout.Return();
        else if (HarmCards.AreShown) PutHarmsAway();
        else if (ChallengeEffects.Close()) { }
        else if (SkillList.IsOpen) SkillList.Close();
        else if (m_missionPanelOpen && !hasObjectivesBeside) closeMissionPanel();
        else if (mBtnBack.Object.Active) keyBack();
        else return false;
        return true;
    }

    void keyBack()
    {
        // Something is still under way.
        if (!IsPlayersTurn || IsLessonRunning) return;
        AudioManager.playAudio("click_off");
        mBoardLogic.cmdBack();
    }

    void keyUndo()
    {
        if (!mBtnUndo.Object.Active)
        {
            if (noUndo.m_words.Length > 0) showMessage(noUndo.m_words);
            return;
        }
        AudioManager.playAudio("click_off");
        mBoardLogic.LastMove.TakeBack();
    }
}
