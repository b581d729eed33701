/// <summary>Turning from one chapter to another.</summary>
public sealed partial class bigMap
{
    const float CentringSeconds = 0.5f, StarsSeconds = 1.5f;

    game_ChapterState mCurChapterState;

    /// <summary>The battles of the chapter's main line by their number, from 1.</summary>
    readonly Dictionary<int, LevelData> mLevelDataInChapter = [];

    /// <summary>The map is turning to another chapter.</summary>
    bool mIsInEvent;

    void onChapterChanged()
    {
        RedMark.Chapter((int)mCurChapterState).Look();
        mLevelDataInChapter.Clear();
        foreach (var level in GameConfigData.mLevelDatas[mCurChapterState])
            if (level.mPreLevel == Global.invalid) mLevelDataInChapter[level.missionId] = level;
    }

    public void changeChapter(game_ChapterState chapterState)
    {
        // Below a battle that is being prepared the map stays.
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0 || mIsInEvent || zoomedFrom != null) return;
        if (!PlayerData.isUnlockChapter((int)chapterState))
        {
            Toast(WhatOpens((int)chapterState));
            return;
        }
        mIsInEvent = true;
        if (chapterState != mCurChapterState) AudioManager.playAudio("chapter_change");
        if (chapterState == game_ChapterState.game_ChapterTwo && Global.mIsWillTeachToNextChapter)
        {
            Global.mIsWillTeachToNextChapter = false;
            Entry(2).Find("teachArrow")!.Active = false;
        }
        if (mIsChapterSelected) FoldChapters();
        Fetch(GameConfigData.mChapterData[(int)chapterState].mMap, () =>
        {
            // Until now the battles of the old map could be chosen, and one was.
            if (zoomedFrom != null)
            {
                mIsInEvent = false;
                return;
            }
            Global.m_curSelectChapter = MapMemory.Chapter = mCurChapterState = chapterState;
            Global.mCurGameMode = GameMode.GAME_MODE_MISSION;
            onChapterChanged();
            ShowChapters();
            PlayChapterMusic();
            flushMissionPanel(playMidMissionAnim);
        });
    }

    void PlayChapterMusic() => AudioManager.playMusic(AudioManager.m_defaultPlayer, MusicChoice.Map);

    /// <summary>The page keys turn chapters as they turn pages elsewhere; from the challenge they lead back.</summary>
    protected override void FrameStep()
    {
        Story.Step();
        if (!IsFocusView || isLeaving || zoomedFrom != null) return;
        var input = World.Current.Input;
        var way = (input.KeyDown(Key.PageDown) ? 1 : 0) - (input.KeyDown(Key.PageUp) ? 1 : 0);
        if (way != 0 && (int)mCurChapterState + (IsChallengeMap ? 0 : way) is >= 1 and <= Chapters and var chapter) changeChapter((game_ChapterState)chapter);
    }

    /// <summary>A map is fetched from the disk before it is unrolled, so that no frame waits for it.</summary>
    void Fetch(string map, Action then) => World.Current.PreparePictures([map], () =>
    {
        if (this.Alive()) then();
    });

    /// <summary>The place of a battle on the chapter's map; of the last one for numbers beyond it.</summary>
    Vector2 PlaceOf(int index) => mLevelDataInChapter[Math.Clamp(index, 0, mLevelDataInChapter.Count - 1) + 1].mLevelMapPos;

    int OpenLevel => PlayerData.getOpenLevel(mCurChapterState);

    /// <summary>Moves to the battle that comes next.</summary>
    void playMidMissionAnim()
    {
        mMissionSelectPanel.GoTo(mMissionSelectPanel.Beside(PlaceOf(OpenLevel)), CentringSeconds);
        // Also when the player takes hold of the map before it has arrived.
        excuteDelayTime(CentringSeconds, () =>
        {
            mIsInEvent = false;
            Greet();
        });
    }

    /// <summary>A battle has become open, and the player will see it in so many seconds.</summary>
    float newIn;

    /// <summary>After a chapter's last battle the map goes on to the next one by itself.</summary>
    bool turnsOn;

    /// <summary>The map lies as it was left, after a battle on that one. When a battle or a chapter has become open since, it goes on to that one as soon as the player has seen his new stars.</summary>
    void OpenWhereLeft()
    {
        var won = MapMemory.TakeFought(mCurChapterState);
        var fought = won is { } level ? PlaceOnMap(mCurChapterState, level) : OpenLevel;
        var (middle, zoom) = fought == OpenLevel && MapMemory.PlaceIn(mCurChapterState) is { } left ? left : (mMissionSelectPanel.Beside(PlaceOf(fought)), MapView.Farthest);
        mMissionSelectPanel.LookAt(middle, zoom);
        if (won != null && HasNextBegun)
        {
            turnsOn = true;
            AfterStars(() =>
            {
                if (IsFocusView && !isLeaving) changeChapter(mCurChapterState + 1);
            });
            return;
        }
        if (!MapMemory.IsNew(mCurChapterState, OpenLevel)) return;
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

    /// <summary>The next chapter waits to be told. To the second one a guide leads the player.</summary>
    bool HasNextBegun => ChapterOpening.TellsTales && !Global.mIsWillTeachToNextChapter && (int)mCurChapterState < Chapters
        && PlayerData.isUnlockChapter((int)mCurChapterState + 1) && ChapterTales.IsDue((int)mCurChapterState + 1);

    /// <summary>When the player has seen what he won, unless he has taken hold of the map himself.</summary>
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
        if (shownChapter == 0 || IsChallengeMap) return;
        var (middle, zoom) = zoomedFrom ?? mMissionSelectPanel.Pose;
        MapMemory.Remember(mCurChapterState, middle, zoom);
    }
}
