/// <summary>The two events, each of which has a page with its own battles.</summary>
public sealed partial class bigMap
{
    [Control("Canvas/bg/ActiveChapterPanel")] SceneObject mActiveChapterPanel = null!;
    [Control("Canvas/bg/ActiveChapterPanel/img_curMode")] Button mCurActive = null!;

    bool mIsActiveChapterSelected;
    Active_ChapterState mCurActiveChapterState = Active_ChapterState.E_ACTIVE_1;

    SceneObject? ActiveEntry(int id) => mActiveChapterPanel.Find($"ScrollView/Viewport/Content/img_mode{id}");

    /// <summary>Opens the page that the map was asked for. After a battle of an event that is its page; after a defeat also the preparation of that battle.</summary>
    protected override void initView(uiParam? param)
    {
        var visit = MapVisit.Of(param);
        if (visit.IsEndless) OpenEndless();
        if (visit.Event != View_Id.None) UIManager.LoadDialg(visit.Event, visit.Level == Global.invalid ? null : new uiParam().setValue("levelIdx", visit.Level));
    }

    void flushActiveChapterPanel(bool playAnime)
    {
        FillEventsRoll();
        foreach (var (id, row) in GameConfigData.mActiveChapterData)
        {
            if (ActiveEntry(id) is not { } entry) continue;
            FillEvent(entry, row);
            var click = entry.Get<Button>()!.Click;
            click.Clear();
            click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                ChangeActiveChapter((Active_ChapterState)id);
            });
        }
        if (playAnime) ActiveChapterSelectAnim(isEnter: true);
    }

    /// <summary>Shows the roll above the list of events. It only says "Events", because each event has its own entry in the list.</summary>
    void FillEventsRoll()
    {
        var (events, roll) = (GameConfigData.mActiveChapterData.Values, mCurActive.Object);
        var isOpen = events.Any(CheckActiveChapterUnlock);
        roll.Get<Image>()!.Sprite = isOpen ? "roll" : "roll.locked";
        roll.Get<Text>("Text").Content = Msg.getMsgByKey("key_events");
        roll.Get<Image>("Icon").Sprite = isOpen ? "UI/bigmap/events" : "UI/bigmap/events01";
        roll.Get<HoverHint>()!.m_words = isOpen ? Msg.getMsgByKey("key_teach_event_1") : events[0].mLockTip;
    }

    static void FillEvent(SceneObject roll, ActiveChapterData row)
    {
        var isOpen = CheckActiveChapterUnlock(row);
        roll.Get<Image>()!.Sprite = isOpen ? "roll" : "roll.locked";
        roll.Get<Text>("Text").Content = row.mName;
        roll.Get<Image>("Icon").Sprite = row.mIcon + (isOpen ? "" : "01");
        roll.Get<HoverHint>()!.m_words = isOpen ? row.mDescribe : row.mLockTip;
    }

    void ActiveChapterSelectAnim(bool isEnter)
    {
        if (isActiveShown == isEnter) return;
        isActiveShown = isEnter;
        m_isAnimaEnd = false;
        SlideAtEdge(mCurActive.Object, 0, isEnter).Then(() => m_isAnimaEnd = true);
    }

    /// <summary>True when the roll of the events has slid in. Two lists move it in and out, so it must know where it is.</summary>
    bool isActiveShown;

    public void ClickActiveChapterPanel()
    {
        TAEvents.ButtonClick("buttton_click", "大地图，屋大维按钮");
        // The list of chapters is opening, and this roll is just sliding out.
        if (mIsChapterSelected) return;
        AudioManager.playAudio("click_button");
        mIsActiveChapterSelected = !mIsActiveChapterSelected;
        openOrCloseActiveChaterPanel(mIsActiveChapterSelected);
        mMask.Active = mIsActiveChapterSelected;
        Rest(mCurActive);
    }

    /// <summary>Opens or closes the list of events.</summary>
    public void openOrCloseActiveChaterPanel(bool isEnter, Action? endCallback = null)
    {
        mCurActive.Get<FoldingRoll>()!.IsNeeded = isEnter;
        var count = mActiveChapterPanel.Find("ScrollView/Viewport/Content")!.ChildCount;
        for (var i = 1; i <= count; i++)
        {
            var entry = ActiveEntry(i)!;
            entry.StopTweens();
            var slide = entry.Tween(SlideSeconds, Ease.SineOut).Delay((i - 1) * EntryDelay).LocalX(isEnter ? 0 : -ListWay);
            if (i < count) continue;
            slide.Then(() =>
            {
                if (!isEnter) ChallengeModeTransShowAnim(isEnter: true);
                endCallback?.Invoke();
            });
        }
        if (isEnter) ChallengeModeTransShowAnim(isEnter: false);
    }

    void FoldEvents(Action? then = null)
    {
        mIsActiveChapterSelected = mMask.Active = false;
        openOrCloseActiveChaterPanel(isEnter: false, then);
    }

    public void ChangeActiveChapter(Active_ChapterState chapterState)
    {
        if (chapterState != mCurActiveChapterState) AudioManager.playAudio("chapter_change");
        mCurActiveChapterState = chapterState;
        flushActiveChapterPanel(playAnime: false);
        if (mIsActiveChapterSelected) FoldEvents();
        OpenActiveChaterPanel(chapterState);
    }

    public void OpenActiveChaterPanel(Active_ChapterState chapterState)
    {
        var row = GameConfigData.mActiveChapterData[(int)chapterState];
        if (row.mUnlockChapter is < 1 or > Chapters) return;
        if (!CheckActiveChapterUnlock(row)) Toast(row.mLockTip);
        else if ((View_Id)row.mViewId is View_Id.ui_Anniversary or View_Id.ui_ChristmasActivities2022) UIManager.LoadDialg((View_Id)row.mViewId);
    }

    public static bool CheckActiveChapterUnlock(ActiveChapterData row) => PlayerData.getOpenLevel((game_ChapterState)row.mUnlockChapter) >= row.mUnlockLevel;

    /// <summary>Shows a red dot on each open event at which the player has never looked.</summary>
    public void RefreshActiveChapterUI()
    {
        var news = false;
        foreach (var (id, row) in GameConfigData.mActiveChapterData)
        {
            var isNew = RedMark.Event(row).IsShown;
            if (ActiveEntry(id)?.Find("RedPoint") is { } dot) dot.Active = isNew;
            news |= isNew;
        }
        mCurActive.Object.Find("RedPoint")!.Active = news;
    }
}
