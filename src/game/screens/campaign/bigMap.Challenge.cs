/// <summary>The weekly challenge, which has a map of its own instead of the chapter's.</summary>
public sealed partial class bigMap
{
    const int LevelNine = 8, PrizeOfLevelNine = 217;
    const game_ChapterState Challenge = game_ChapterState.game_ChallengeChapter;

    [Control("Canvas/bg/ChallengeMode")] Button mChallengeModeTrans = null!;

    /// <summary>True when the button of the challenge has slid in.</summary>
    bool m_isChallengeModeShow;
    bool challengeModeHasOpen;

    /// <summary>True while the map of the challenge is shown.</summary>
    bool IsChallengeMap => shownChapter == (int)Challenge;

    static List<LevelData> ChallengeLevels => GameConfigData.mChallengeLevelDatas[Challenge];

    public void RefreshChallengeChapterUI()
    {
        challengeModeHasOpen = ChallengeModeManager.IsOpen;
        ShowChallengeRoll(isChosen: IsChallengeMap);
        mChallengeModeTrans.Object.Find("RedPoint")!.Active = RedMark.Gates.IsShown;
        mChallengeModeTrans.Click.Clear();
        mChallengeModeTrans.Click.Add(ChallengeTapped);
    }

    /// <summary>Shows the roll of the challenge, and marks it if its map is shown.</summary>
    void ShowChallengeRoll(bool isChosen)
    {
        var (chapter, roll) = (ChallengeModeManager.GetCurOpenChallengeChapter(), mChallengeModeTrans.Object);
        // While the map of the challenge is shown, its roll stays open and names it.
        roll.Get<FoldingRoll>()!.IsNeeded = isChosen;
        roll.Get<Image>()!.Sprite = !challengeModeHasOpen ? "roll.locked" : isChosen ? "roll.selected" : "roll";
        roll.Get<Image>("Icon").Sprite = chapter.mIcon + (!challengeModeHasOpen ? "01" : isChosen ? "02" : "");
        roll.Get<HoverHint>()!.m_msgTextKey = challengeModeHasOpen ? "key_challengeIntro" : "key_challengeunlockafter";
        roll.Get<Text>("Text").Content = challengeModeHasOpen ? chapter.mName : Msg.getMsgByKey("key_challengeentrytitle");
    }

    void ChallengeTapped()
    {
        TAEvents.ButtonClick("buttton_click", "大地图，挑战模式按钮");
        AudioManager.playAudio("click_button");
        if (!challengeModeHasOpen) Toast(Msg.getMsgByKey("key_challengeunlockafter"));
        else if (!IsChallengeMap) OnOpenChallengeMode();
    }

    public void OnOpenChallengeMode()
    {
        if (isMapComing) return;
        mChallengeModeTrans.Object.Find("RedPoint")!.Active = false;
        RedMark.Gates.Look();
        Fetch(ChallengeModeManager.GetCurOpenChallengeChapter().mMap, () =>
        {
            mLevelDataInChapter.Clear();
            foreach (var level in ChallengeLevels)
                if (level.mPreLevel == Global.invalid) mLevelDataInChapter[level.missionId] = level;
            FlushChallengeMissionPanel(PlayMidChallengeMissionAnim);
            ShowChapters();
        });
    }

    /// <summary>Shows the map of the weekly challenge with its battles.</summary>
    public void FlushChallengeMissionPanel(Action? callback)
    {
        var map = LayOut((int)Challenge, ChallengeModeManager.GetCurOpenChallengeChapter().mMap);
        callback?.Invoke();
        for (var i = 0; i < mLevelDataInChapter.Count; i++)
        {
            var (index, isSaved) = (i, HasChallengeMissionFile(i));
            var stars = PlayerData.MostChallengeStars(ChallengeLevels[i].mId);
            var mark = SetMark(map, i, new(i + 1, ChallengeLevels[i].mName, stars == 0 ? -1 : stars, isSaved, isSaved, IsOpenToAll: true), mark => LevelTapped(mark, index, Global.invalid));
            if (i == LevelNine) mark.Find("img_general")!.Active = !GeneralManager.Instance.hasGeneral(PrizeOfLevelNine);
        }
        if (Global.isNeedToJumpChallengeModeLevelNine) Run(ShowBattle(Challenge, LevelNine));
    }

    /// <summary>Moves the map to the gate where a battle waits to be continued, or else to its middle.</summary>
    void PlayMidChallengeMissionAnim()
    {
        var place = Enumerable.Range(0, mLevelDataInChapter.Count).Where(HasChallengeMissionFile).Select(PlaceOf).FirstOrDefault();
        mMissionSelectPanel.GoTo(mMissionSelectPanel.Beside(place), CentringSeconds);
    }

    public static bool HasChallengeMissionFile(int level) => Global.HasMissionFile(level, Challenge);

    public void ChallengeModeTransShowAnim(bool isEnter)
    {
        if (m_isChallengeModeShow == isEnter) return;
        m_isChallengeModeShow = isEnter;
        foreach (var button in (ReadOnlySpan<SceneObject>)[mChallengeModeTrans.Object, mEndless.Object]) SlideAtEdge(button, FromEdge, isEnter);
    }

    /// <summary>Called when the page of an event is closed. Sets chapter and mode back to those of the map below it.</summary>
    void UpdateGameMode(string key, DataBundle? bundle) =>
        (Global.m_curSelectChapter, Global.mCurGameMode) = (mCurChapterState, IsChallengeMap ? GameMode.GAME_MODE_CHALLENGE : GameMode.GAME_MODE_MISSION);
}
