/// <summary>Turning from one chapter to another.</summary>
public sealed partial class bigMap
{
    const float CentringSeconds = 0.5f, StarsSeconds = 1.5f;

    game_ChapterState mCurChapterState;

    /// <summary>The battles of the chapter by their numbers, from 1. Levels for the other side of a battle are left out.</summary>
    readonly Dictionary<int, LevelData> mLevelDataInChapter = [];

    void onChapterChanged()
    {
        RedMark.Chapter((int)mCurChapterState).Look();
        mLevelDataInChapter.Clear();
        foreach (var level in GameConfigData.mLevelDatas[mCurChapterState])
            if (level.mPreLevel == Global.invalid) mLevelDataInChapter[level.missionId] = level;
    }

    public void changeChapter(game_ChapterState chapterState)
    {
        // The chapter cannot be changed while a battle of it is being prepared.
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0 || zoomedFrom != null || isMapComing) return;
        if (!PlayerData.isUnlockChapter((int)chapterState))
        {
            Toast(WhatOpens((int)chapterState));
            return;
        }
        if (chapterState != mCurChapterState) AudioManager.playAudio("chapter_change");
        if (chapterState == game_ChapterState.game_ChapterTwo) Global.mIsWillTeachToNextChapter = false;
        if (mIsChapterSelected) FoldChapters();
        Fetch(GameConfigData.mChapterData[(int)chapterState].mMap, () =>
        {
            Global.m_curSelectChapter = MapMemory.Chapter = mCurChapterState = chapterState;
            onChapterChanged();
            PlayChapterMusic();
            flushMissionPanel(playMidMissionAnim);
            ShowChapters();
            // The story of a new chapter opens together with its map.
            (mEventSystem.Active, isTurningOn) = (true, false);
            greetings.Enqueue(TellOfChapter);
            Greet();
        });
    }

    void PlayChapterMusic() => AudioManager.playMusic(AudioManager.m_defaultPlayer, MusicChoice.Map);

    /// <summary>The keys Page Up and Page Down turn to another chapter. From the challenge they lead back to the campaign.</summary>
    protected override void FrameStep()
    {
        Story.Step();
        if (!HearsKeys || IsFadingOut || isTurningOn || zoomedFrom != null) return;
        var input = World.Current.Input;
        var way = (input.KeyDown(Key.PageDown) ? 1 : 0) - (input.KeyDown(Key.PageUp) ? 1 : 0);
        if (way != 0 && (int)mCurChapterState + (IsChallengeMap ? 0 : way) is >= 1 and <= Chapters and var chapter) changeChapter((game_ChapterState)chapter);
    }

    /// <summary>True while the picture of the next map is being loaded. No other map can be chosen then, because the way to it would begin at the old one.</summary>
    bool isMapComing;

    /// <summary>
    /// Loads the picture of a map before it is shown, so that the game does not stop for it. If the player chooses a battle on the old map meanwhile, the new one
    /// is not shown.
    /// </summary>
    void Fetch(string map, Action then)
    {
        isMapComing = true;
        World.Current.PreparePictures([map], () =>
        {
            isMapComing = false;
            if (this.Alive() && zoomedFrom == null) then();
        });
    }

    /// <summary>The place of a battle on the chapter's map. For numbers beyond the last battle it is the place of the last one.</summary>
    Vector2 PlaceOf(int index) => mLevelDataInChapter[Math.Clamp(index, 0, mLevelDataInChapter.Count - 1) + 1].mLevelMapPos;

    int OpenLevel => PlayerData.getOpenLevel(mCurChapterState);

    /// <summary>Moves the map to the next battle.</summary>
    void playMidMissionAnim() => mMissionSelectPanel.GoTo(mMissionSelectPanel.Beside(PlaceOf(OpenLevel)), CentringSeconds);

    /// <summary>If a battle has just become open, the seconds until the player sees it appear; otherwise 0.</summary>
    float newIn;

    /// <summary>
    /// True until the map has gone on to the next chapter by itself, after the last battle of this one. It takes no clicks meanwhile, because they would hit what
    /// nobody has seen yet.
    /// </summary>
    bool isTurningOn;

    /// <summary>
    /// Shows the map where the player left it, or at the battle from which he comes. If a new battle or chapter has opened, the map moves there after he has
    /// seen his new stars.
    /// </summary>
    void OpenWhereLeft()
    {
        var won = MapMemory.TakeFought(mCurChapterState);
        var fought = won is { } level ? PlaceOnMap(mCurChapterState, level) : OpenLevel;
        var (middle, zoom) = fought == OpenLevel && MapMemory.PlaceIn(mCurChapterState) is { } left ? left : (mMissionSelectPanel.Beside(PlaceOf(fought)), MapView.Farthest);
        mMissionSelectPanel.LookAt(middle, zoom);
        if (won != null && HasNextBegun)
        {
            (isTurningOn, mEventSystem.Active) = (true, false);
            excuteDelayTime(StarsSeconds, () => changeChapter(mCurChapterState + 1));
            return;
        }
        if (OpenLevel >= mLevelDataInChapter.Count || !MapMemory.IsNew(mCurChapterState, OpenLevel)) return;
        newIn = 2 * CentringSeconds;
        var next = mMissionSelectPanel.Beside(PlaceOf(OpenLevel), PlaceOf(fought));
        if (fought == OpenLevel || mMissionSelectPanel.Shows(PlaceOf(OpenLevel)))
        {
            mMissionSelectPanel.GoTo(next, newIn);
            return;
        }
        newIn += StarsSeconds;
        AfterStars(() => mMissionSelectPanel.GoTo(next, 2 * CentringSeconds));
    }

    /// <summary>True when the next chapter is open and its first page was not shown yet. The second chapter is left out, because a guide leads the player there.</summary>
    bool HasNextBegun => ChapterOpening.TellsTales && !Global.mIsWillTeachToNextChapter && (int)mCurChapterState < Chapters
        && PlayerData.isUnlockChapter((int)mCurChapterState + 1) && ChapterTales.IsDue((int)mCurChapterState + 1);

    /// <summary>Calls the action when the player has had time to look at his new stars. If he moves the map meanwhile, nothing is called.</summary>
    void AfterStars(Action go)
    {
        var (map, begun) = (mMissionSelectPanel.Content, mMissionSelectPanel.Middle);
        excuteDelayTime(StarsSeconds, () =>
        {
            if (mMissionSelectPanel.Content == map && mMissionSelectPanel.Middle == begun) go();
        });
    }

    void Remember()
    {
        if (shownChapter == 0 || IsChallengeMap || isOfOldArmy) return;
        var (middle, zoom) = zoomedFrom ?? mMissionSelectPanel.Pose;
        MapMemory.Remember(mCurChapterState, middle, zoom);
    }
}
