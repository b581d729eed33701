/// <summary>
/// The keys of a battle, except Enter, which presses the golden button. The space bar closes the list of losses and skips the turns of others. Tab goes to the next
/// unit that can act. S lists the skills of the chosen unit, and a number picks one. Escape and the right mouse button close or
/// deselect what is open; if nothing is, Escape opens the pause. Ctrl+Z takes the last move back, or says why that is not possible.
/// </summary>
public sealed partial class GameUI
{
    /// <summary>True when the player can give an order now: nothing moves, and no script is due.</summary>
    internal bool IsPlayersTurn => mBoardLogic.isTouchEnable && !mBoardLogic.IsComputersTurn && !GameEventManager.isEventActive();

    /// <summary>All panels of the screen, those that lie above others first.</summary>
    DropPanel[] Panels => field ??= [mTrunPanel, mGeneralSKillDetail, mBuildView.Panel, mInfoPanel, mBuildingInfoPanel];

    DropPanel? UppermostPanel => Array.Find(Panels, static panel => panel.IsOpen);

    internal bool IsPanelOpen => UppermostPanel != null;

    /// <summary>True while the player reads or decides something, so that the battle must wait.</summary>
    internal bool IsPlayerBusy => IsPanelOpen || UIManager.getCurActiveDialog() is { m_letsThrough: false };

    internal override object InFront => UppermostPanel ?? SkillList.InFront ?? Moment;

    /// <summary>Whose turn it is, and whether a script runs. Clicks that hurry the one must not give orders in the other.</summary>
    object Moment => (mBoardLogic.RoundCount, mBoardLogic.CurRoundPlayerId, mBoardLogic.IsOpening, GameEventManager.isEventActive());

    protected override void FrameStep()
    {
        FollowSelection();
        ChallengeEffects.GiveWay(mBoardLogic.LookedAt);
        mBtnUndo.Object.Active = IsPlayersTurn && !IsLessonRunning && mBoardLogic.LastMove.CanBeTakenBack;
        noUndo.m_words = mBoardLogic.LastMove.WhyItStands;
        latestLosses.Object.Active = IsPlayersTurn && !IsLessonRunning && LatestLosses.Length > 0;
        TellNews();
        if (!IsFocusView || Bars.IsOpen || UIManager.getCurActiveDialog() != null) return;
        var input = World.Current.Input;
        if (IsLessonRunning && IsPlayersTurn && UppermostPanel == null)
        {
            if (HasBanner) LeadOnToLesson(input);
            return;
        }
        if (input.KeyDown(Key.RightButton))
        {
            StepBack();
            return;
        }
        var isUndo = input.KeyDown(Key.Z) && input.WithControl;
        if (UppermostPanel is { } panel)
        {
            if (input.KeyDown(Key.Space) && panel == mTrunPanel) panel.Close();
            else if (panel == mGeneralSKillDetail) LegionSkills.TakeKeys(input);
        }
        else if (mSkipBtn.Object.Active)
        {
            if (input.KeyDown(Key.Space)) SkipToNextTurn();
        }
        else if (IsPlayersTurn)
        {
            if (isUndo) keyUndo();
            else if (SkillList.TakesKey(input)) { }
            else if (HasWish) Grant();
            else if (input.KeyDown(Key.Tab)) keySelectedUnControl();
            else LoneTurnEnd.Step();
        }
        else if (isUndo) keyUndo();
        else if (input.KeyDown(Key.Tab)) keySelectedUnControl();
    }

    /// <summary>True while a line or a banner tells something for a few seconds. Lessons begin after it.</summary>
    internal bool HasBanner => fallen.IsShown || starNews.Object.Active || TopBar.IsTellingTurn;

    /// <summary>
    /// Closes the banner with any key or click, because the board takes no clicks until the lesson has begun. The banner for fallen generals handles clicks
    /// itself.
    /// </summary>
    void LeadOnToLesson(Input input)
    {
        var isClicked = input.PointerDown && !fallen.IsShown;
        if (isClicked || input.KeyDown(Key.RightButton) || input.KeyDown(Key.Enter) || input.KeyDown(Key.Space)) PutBannerAway();
    }

    void PutBannerAway()
    {
        TopBar.PutTurnAway();
        if (fallen.IsShown) fallen.Next();
        else starNews.PutAway();
    }

    internal void GoBack()
    {
        if (IsLessonRunning && UppermostPanel == null && endTour == null)
        {
            if (HasBanner) PutBannerAway();
            else TeachManager.AskToEnd();
        }
        // No pause during a script: its story would go on above the pause.
        else if (!Bars.IsOpen && !StepBack() && !mSkipBtn.Object.Active && !mBoardLogic.IsDecided && !GameEventManager.isEventActive()) keyShowPausePanel();
    }

    /// <returns>True when something was closed or cancelled.</returns>
    bool StepBack()
    {
        if (endTour != null) endTour();
        else if (UppermostPanel is { } panel) panel.Close();
        else if (lookout.IsOpen) lookout.Return();
        else if (ChallengeEffects.Close()) { }
        else if (SkillList.IsOpen) SkillList.Close();
        else if (m_missionPanelOpen) closeMissionPanel();
        else if (mBtnBack.Object.Active) keyBack();
        else return false;
        return true;
    }

    void keyBack()
    {
        // Other units still move, or a lesson decides what can be chosen.
        if (!IsPlayersTurn || IsLessonRunning) return;
        AudioManager.playAudio("click_off");
        mBoardLogic.cmdBack();
        leaveMarkedTiles?.Invoke();
        leaveMarkedTiles = null;
    }

    void keyUndo()
    {
        if (HasToWait(Wish.Undo)) return;
        if (!mBtnUndo.Object.Active)
        {
            showMessage(noUndo.m_words);
            return;
        }
        AudioManager.playAudio("click_off");
        mBoardLogic.LastMove.TakeBack();
    }
}
