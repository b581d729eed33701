/// <summary>The list of the twelve chapters, which opens below the roll of the present one.</summary>
public sealed partial class bigMap
{
    const int Chapters = 12;
    const float SlideSeconds = 0.3f, EntryDelay = 0.015f, ListWay = 350, ToggleRest = 0.7f;

    [Control("Canvas/bg/mask")] SceneObject mMask = null!;
    [Control("Canvas/bg/chapterPanel")] SceneObject mChapterPanel = null!;
    [Control("Canvas/bg/chapterPanel/img_curMode")] Button mCurChapter = null!;

    /// <summary>True while the list of chapters is open.</summary>
    bool mIsChapterSelected;

    /// <summary>True when the button of the present chapter has slid in. Before that, battles take no clicks.</summary>
    bool m_isAnimaEnd;

    /// <summary>Seconds in which lists slide in. 0 if the player is led to a certain battle, so that he does not wait.</summary>
    static float Slide => Global.isNeedToJumpLevel || Global.isNeedToJumpChallengeModeLevelNine ? 0 : SlideSeconds;

    SceneObject Entry(int chapter) => mChapterPanel.Find($"ScrollView/Viewport/Content/img_mode{chapter}")!;

    void WireChapterList()
    {
        mCurChapter.Click.Add(clickToOpenChapterPanel);
        ArrangeList();
        // A new player has no other chapter to choose yet, so the hint is left out.
        if (Won == 0) mCurChapter.Get<HoverHint>()!.m_msgTextKey = "";
    }

    /// <summary>Shows the names, pictures and red dots of all chapters anew.</summary>
    public void flushChapterPanel(bool playAnime)
    {
        ShowChapters();
        if (playAnime) chapterSelectAnim(isEnter: true);
    }

    /// <summary>Until the player has gone to chapter 2 for the first time, an arrow leads him there from chapter 1: to the list, and in the open list to the chapter.</summary>
    void ShowArrow()
    {
        var isLed = mCurChapterState == game_ChapterState.game_ChapterOne && Global.mIsWillTeachToNextChapter;
        mCurChapter.Object.Find("teachArrow")!.Active = isLed && !mIsChapterSelected;
        Entry(2).Find("teachArrow")!.Active = isLed && mIsChapterSelected;
    }

    void ShowChapters()
    {
        ShowArrow();
        var isChallenge = Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE;
        Fill(mCurChapter.Object, (int)mCurChapterState, isCurrent: !isChallenge);
        // While the challenge is shown, the list leads back to every chapter. So the roll above it says "Campaign" instead of one chapter's name.
        if (isChallenge) mCurChapter.Object.Get<Text>("Text").Content = Msg.getMsgByKey("key_campaign");
        // The roll stays open while it names the present map, or while its list is open.
        mCurChapter.Get<FoldingRoll>()!.IsNeeded = !isChallenge || mIsChapterSelected;
        ShowChallengeRoll(isChallenge);
        var news = false;
        for (var chapter = 1; chapter <= Chapters; chapter++)
        {
            var (entry, number) = (Entry(chapter), chapter);
            Fill(entry, chapter, isCurrent: false);
            // The chosen chapter already stands above the list while the list still closes, so it is not shown twice.
            entry.Active &= !StandsAbove(chapter);
            news |= entry.Find("RedPoint")!.Active = RedMark.Chapter(chapter).IsShown;
            if (entry.Get<Button>()!.Click is var click) click.Clear();
            click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                changeChapter((game_ChapterState)number);
            });
        }
        mCurChapter.Object.Find("RedPoint")!.Active = news;
    }

    /// <summary>True for the chapter that is named on the roll above the list.</summary>
    bool StandsAbove(int chapter) => Global.mCurGameMode != GameMode.GAME_MODE_CHALLENGE && chapter == (int)mCurChapterState;

    /// <summary>Arranges the list so that each chapter stands there once: the one above the list is left out, and those below it move up.</summary>
    void ArrangeList()
    {
        var entries = Enumerable.Range(1, Chapters).Select(Entry).ToArray();
        var rows = entries.Select(static entry => entry.Box!.Position.Y).OrderDescending().ToArray();
        var row = 0;
        for (var i = 0; i < Chapters; i++)
        {
            entries[i].Active = !StandsAbove(i + 1);
            var y = entries[i].Active ? rows[row++] : rows[^1];
            entries[i].Box!.Position = new(entries[i].Box!.Position.X, y);
        }
    }

    static void Fill(SceneObject roll, int chapter, bool isCurrent)
    {
        roll.Get<Image>()!.Sprite = isCurrent ? "roll.selected" : PlayerData.isUnlockChapter(chapter) ? "roll" : "roll.locked";
        roll.Get<Image>("Icon").Sprite = PlayerData.getChapterImagePath(chapter, isCurrent);
        roll.Get<Text>("Text").Content = GameConfigData.mChapterData[chapter].mName;
        roll.Get<HoverHint>()!.m_words = PlayerData.isUnlockChapter(chapter) ? isCurrent ? "" : StarsLeft(chapter) : WhatOpens(chapter);
    }

    /// <summary>Says how many stars the player can still win in a chapter; empty if he has all.</summary>
    static string StarsLeft(int chapter) => ChapterTales.StarsLeft((game_ChapterState)chapter) is > 0 and var stars ? Msg.getMsgByKey("key_remainsStars", stars) : "";

    /// <summary>Names the battle that opens a chapter: the last one of the chapter before it.</summary>
    static string WhatOpens(int chapter) => Msg.getMsgByKey("key_chapter_lock", $"{chapter - 1}-{Global.getMissionCountInChapter((game_ChapterState)(chapter - 1))}");

    public void clickToOpenChapterPanel()
    {
        TAEvents.ButtonClick("buttton_click", "大地图，布匿战争按钮");
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0) return;
        AudioManager.playAudio("click_button");
        mIsChapterSelected = !mIsChapterSelected;
        openOrCloseChaterPanel(mIsChapterSelected);
        mMask.Active = mIsChapterSelected;
        Rest(mCurChapter);
    }

    /// <summary>Blocks the button of a list while the list moves. The button looks the same meanwhile.</summary>
    void Rest(Button button)
    {
        var hold = button.Get<FadeGroup>() ?? button.Object.Add<FadeGroup>();
        hold.Interactable = false;
        excuteDelayTime(ToggleRest, () => hold.Interactable = true);
    }

    void FoldChapters()
    {
        mIsChapterSelected = mMask.Active = false;
        openOrCloseChaterPanel(isEnter: false);
    }

    /// <summary>Opens or closes the list of chapters. The rolls of events and challenge slide out for it, and come back when it is closed.</summary>
    public void openOrCloseChaterPanel(bool isEnter)
    {
        ShowArrow();
        if (isEnter && mIsActiveChapterSelected)
        {
            FoldEvents(() =>
            {
                if (mIsChapterSelected) openOrCloseChaterPanel(isEnter: true);
            });
            mMask.Active = true;
            return;
        }
        if (isEnter) ArrangeList();
        mCurChapter.Get<FoldingRoll>()!.IsNeeded = isEnter || !IsChallengeMap;
        for (var chapter = 1; chapter <= Chapters; chapter++)
        {
            var entry = Entry(chapter);
            // A quick player may choose a chapter while the list still opens, so its movement is stopped first.
            entry.StopTweens();
            var slide = entry.Tween(SlideSeconds, Ease.SineOut).Delay(chapter * EntryDelay).LocalX(isEnter ? 0 : -ListWay);
            if (isEnter || chapter > 1) continue;
            slide.Then(() =>
            {
                ActiveChapterSelectAnim(isEnter: true);
                ChallengeModeTransShowAnim(isEnter: true);
            });
        }
        if (!isEnter) return;
        ActiveChapterSelectAnim(isEnter: false);
        ChallengeModeTransShowAnim(isEnter: false);
    }

    void chapterSelectAnim(bool isEnter)
    {
        m_isAnimaEnd = false;
        SlideAtEdge(mCurChapter.Object, 0, isEnter).Then(() => m_isAnimaEnd = true);
    }

    /// <summary>Slides a panel in or out at the left edge, starting where it is now. The player may change his mind in the middle of it.</summary>
    /// <param name="rest">The panel's position when it is in.</param>
    static Tween SlideAtEdge(SceneObject panel, float rest, bool isEnter)
    {
        const float beyond = 40;
        panel.StopTweens();
        var width = Math.Max(panel.Box!.Width, panel.Get<FoldingRoll>()?.Widest ?? 0);
        return panel.Tween(Slide, Ease.SineOut).AnchoredX(isEnter ? rest : rest - width - beyond);
    }

    /// <summary>Closes an open list when the player clicks beside it.</summary>
    void IClicked.Clicked(PointerAt pointer)
    {
        if (mIsChapterSelected) FoldChapters();
        else if (mIsActiveChapterSelected) FoldEvents();
    }
}
