/// <summary>The world map: a chapter's map with its battles, and the ways to the other chapters and to all screens between battles.</summary>
public sealed partial class bigMap : BaseUI, IClicked
{
    const float FadeSeconds = 0.3f;

    [Control("Canvas/bg")] Image mTable = null!;
    [Control("Canvas/bg/missionSelect")] MapView mMissionSelectPanel = null!;
    [Control("Canvas/bg/ui_topComp")] ui_topComp mTopCom = null!;

    /// <summary>The picture with which the map will open, and the templates that it needs. They are loaded before it opens.</summary>
    public static string FirstPicture => MapMemory.IsAtGates
        ? ChallengeModeManager.GetCurOpenChallengeChapter().mMap : GameConfigData.mChapterData[(int)MapMemory.Chapter].mMap;
    public static IEnumerable<string> Templates => ["Prefabs/uiPrefab/bigMap", ChapterMap, Mark];
    public override IEnumerable<string> PicturesAhead => ["level.done", "roll", HeadIcon];

    /// <summary>Opens the map and closes all other screens.</summary>
    [Outside] public static bigMap? showView(uiParam? param = null, View_Id viewid = View_Id.bigMap) => UIManager.loadView(viewid, param) as bigMap;

    /// <summary>Opens the map above the screens that are open.</summary>
    [Outside] public static bigMap? showDialog(View_Id viewid = View_Id.bigMap) => UIManager.LoadDialg(viewid) as bigMap;

    protected override void StartStep()
    {
        // Set what the map shall open before the base class reads it.
        if (Battles.IsTriedAgain) ParamSession ??= Battles.WayToPreparation() is { } battle ? uiParam.Of(battle) : null;
        Battles.IsTriedAgain = false;
        isVisit = !MapMemory.TakeWayBack() && !IsBack;
        var isLed = MapVisit.Of(ParamSession) != new MapVisit() || Global.isNeedToJumpChallengeModeLevelNine;
        base.StartStep();
        Global.m_curSelectChapter = MapMemory.Chapter = mCurChapterState = MapMemory.Chapter;
        onChapterChanged();
        PlayChapterMusic();
        mMissionSelectPanel.HearsKeys = () => HearsKeys;
        mMissionSelectPanel.Table = mTable;
        mMissionSelectPanel.Battles = () => ShownBattles;
        mMissionSelectPanel.Covers = Covers;
        mTopCom.mBtnQuit.Click.Clear();
        mTopCom.mBtnQuit.Click.Add(() =>
        {
            TAEvents.ButtonClick("buttton_click", "大地图，返回按钮");
            keyReturn();
        });
        SetExitFunc(Back);
        WireChapterList();
        WireWays();
        mCurActive.Click.Add(ClickActiveChapterPanel);
        WireGifts();
        Story.Begin();
        RefreshNovicePlayerTask();
        NPTShowAnim(isEnter: true);
        RefreshChallengeChapterUI();
        updateBigMapState(needMovemap: true);
        ChallengeModeTransShowAnim(isEnter: true);
        refreshActivityRedDot();
        WireEndless();
        foreach (var (name, listener) in Heard) BroadcastCenter.addListener(name, listener);
        MyEvent.AddListener(EventId.NotifyFlushCampSelectFromChangeLanguage, UIManager.openAgain);
        World.Current.PrepareTemplates(ui_missionDetail.Templates);
        ShowPageDetailWhenEnterBigMap();
        Welcome(isLed);
        excuteDelayTime(1, static () =>
        {
            if (TalkingDataUtils.m_Instance == null) IOSBrige.s_Instance?.Object.Add<TalkingDataUtils>();
        });
    }

    protected override void DestroyStep()
    {
        Remember();
        foreach (var (name, listener) in Heard) BroadcastCenter.removeListener(name, listener);
        MyEvent.RemoveListener(EventId.NotifyFlushCampSelectFromChangeLanguage, UIManager.openAgain);
        base.DestroyStep();
    }

    (string Name, BroadcastListener Listener)[] Heard =>
    [
        (ConstantData.CHANGE_PLAYERHEADICON, refrashHeadIcon),
        (ConstantData.REFRESH_ACTIVITY_REDDOT, refreshActivityRedDot),
        (ConstantData.REFRESH_ACTIVITY_REDDOT, refChapterGiftRedDot),
        (ConstantData.NEW_DAY, DayBegun),
        (ConstantData.BUY_SUCCESS, refreshBuySuccess),
        (ConstantData.MESSAGE_REFRESHBIGMAP, RefreshBigmapFromBackUp),
        (ConstantData.REFRESHNOVICEPLAYERTASK, RefreshNPT),
        (ConstantData.UPDATE_GAMEMODE, UpdateGameMode),
    ];

    /// <summary>True when another army has come, for which the part of the map that is shown here means nothing.</summary>
    bool isOfOldArmy;

    /// <summary>The player has restored a backup. The map would show the old army, so the way leads to the title.</summary>
    void RefreshBigmapFromBackUp(string key, DataBundle? db)
    {
        isOfOldArmy = true;
        keyReturn();
    }

    /// <summary>Shows the present chapter anew, when the map opens or the player comes back from the preparation of a battle.</summary>
    public void updateBigMapState(bool needMovemap)
    {
        flushChapterPanel(playAnime: true);
        if (IsChallengeMap) FlushChallengeMissionPanel(needMovemap ? PlayMidChallengeMissionAnim : null);
        else if (!needMovemap || !BeginsWithChallenge) flushMissionPanel(needMovemap ? OpenWhereLeft : null);
        bottomButtonAnime(isEnter: true);
        rightButtonAnime(isEnter: true);
        flushActiveChapterPanel(playAnime: true);
    }

    /// <summary>The Escape key closes an open list first, and only then leaves the map.</summary>
    void Back()
    {
        if (isTurningOn) return;
        if (mIsChapterSelected) FoldChapters();
        else if (mIsActiveChapterSelected) FoldEvents();
        else keyReturn();
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        UIManager.loadViewWithFade(View_Id.ui_campSelect, View_Id.None, this, FadeSeconds);
    }
}
