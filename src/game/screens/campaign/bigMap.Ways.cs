/// <summary>The buttons that lead to all other screens between battles. A button is hidden if the game does not have its screen.</summary>
public sealed partial class bigMap
{
    const float FadeToScreen = 0.6f, BarWay = 150, BarGap = 8;

    /// <param name="Guide">The guide that explains the screen. Before the battle after which that guide begins, the button is locked.</param>
    /// <param name="Mark">What is reported to the statistics when a new player follows the guide to this screen.</param>
    sealed record Way(string Button, View_Id View, FirstGuide Guide, string Mark, string Label)
    {
        public int Least => Guide.Won;
    }

    static readonly Way[] ways =
    [
        new("btn1", View_Id.ui_general, FirstGuide.Generals, "gui_1_32", "大地图，将领按钮"),
        new("btn2", View_Id.ui_troop, FirstGuide.Troops, "gui_2_14", "大地图，部队按钮"),
        new("btn3", View_Id.UI_Legion, FirstGuide.Legions, "gui_2_16", ""),
        new("btn4", View_Id.UI_TechnologyPanel, FirstGuide.Science, "gui_3_9", "大地图，科技按钮"),
    ];

    [Control("EventSystem")] SceneObject mEventSystem = null!;
    [Control("Canvas/bg/bottomPanel")] SceneObject mBottomPanel = null!;
    [Control("Canvas/bg/bottomPanel/btn6")] Button mBtnDaily = null!;
    [Control("Canvas/bg/bottomPanel/btn7")] Button mBtnShop = null!;
    [Control("Canvas/bg/ui_topComp/headicon")] Button mHead = null!;

    [Control("Canvas/bg/ui_topComp/menu/btn_set")] Button mBtnSetting = null!;
    [Control("Canvas/bg/ui_topComp/menu/btn_service")] Button mBtnService = null!;

    static int Won => PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);

    void WireWays()
    {
        foreach (var way in ways)
        {
            var button = mBottomPanel.Get<Button>(way.Button);
            LeadTo(button, way.View, () =>
            {
                Go(way);
                if (way.Label.Length > 0) TAEvents.ButtonClick("buttton_click", way.Label);
            });
            if (Won >= way.Least) continue;
            button.Object.Find("lock")!.Active = true;
            button.Get<HoverHint>()!.m_words = WhatOpens(way);
        }
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterTwo) > 0) mBottomPanel.Find("btn2/lock")!.Active = false;
        LeadTo(mBtnDaily, View_Id.ui_daily, keyDaily);
        LeadTo(mBtnShop, View_Id.ui_shop, () =>
        {
            Global.isShowCoin = true;
            TAEvents.ButtonClick("buttton_click", "大地图，商店按钮");
            keyShop(0);
        });
        LeadTo(mHead, View_Id.UI_PlayerInfoPanel, () =>
        {
            TAEvents.ButtonClick("buttton_click", "大地图，头像按钮");
            AudioManager.playAudio("click_button");
            UIManager.LoadDialg(View_Id.UI_PlayerInfoPanel);
        });
        LeadTo(mBtnSetting, View_Id.ui_changLanguage, keySetting);
        LeadTo(mBtnService, View_Id.ui_Service, keyService);
        Run(GiftCodes.Await(mBtnService));
        mBtnService.Object.Get<HoverHint>()!.m_msgTextKey = ui_Service.NameKey;
        LeadTo(mQuestionnaireBtn, View_Id.ui_Questionnaire, Questions.Open);
        Questions.Begin();
        initBottomBtnLocalPos();
        refrashHeadIcon();
    }

    /// <summary>True when the player may already open this screen.</summary>
    internal static bool IsOpen(View_Id view)
    {
        if (Array.Find(ways, way => way.View == view) is not { } known || Won >= known.Least) return true;
        return view == View_Id.ui_troop && PlayerData.getOpenLevel(game_ChapterState.game_ChapterTwo) > 0;
    }

    static string WhatOpens(Way way) => Msg.getMsgByKey("key_unlockWithOpenLevel", way.Least);

    void Go(Way way, uiParam? param = null)
    {
        AudioManager.playAudio("click_button");
        if (Won < way.Least)
        {
            Toast(WhatOpens(way));
            return;
        }
        way.Guide.Tell(way.Mark, isPassed: false);
        LeaveFor(way.View, FadeToScreen, param);
    }

    /// <summary>Fades to another screen. The way back from there leads to the map.</summary>
    void LeaveFor(View_Id view, float seconds, uiParam? param = null)
    {
        if (!UIManager.hasView(view)) return;
        MapMemory.GoToPage();
        // Hide the shop's button only when the picture is dark. Otherwise the row of buttons would show a gap.
        mBtnShop.Tween(seconds).Then(() => mBtnShop.Object.Active = false);
        UIManager.loadViewWithFade(view, View_Id.bigMap, this, seconds, param);
    }

    public void keyGeneral() => Go(ways[0]);
    public void keyTroop() => Go(ways[1]);
    [Outside] public void keyLegion() => Go(ways[2]);
    public void keyTech() => Go(ways[3]);

    public void keyShop(int page)
    {
        AudioManager.playAudio("click_button");
        Global.OnEventTDU("tap_shop", "param,1");
        LeaveFor(View_Id.ui_shop, FadeSeconds);
    }

    public void keyDaily()
    {
        AudioManager.playAudio("click_button");
        TAEvents.ButtonClick("buttton_click", "大地图，活动按钮");
        UIManager.LoadDialg(View_Id.ui_daily);
    }

    public void keySetting()
    {
        AudioManager.playAudio("click_button");
        ui_changLanguage.showDialog();
    }

    public void keyHelp()
    {
        AudioManager.playAudio("click_button");
        Global.OnEventTDU("click_help", "param,1");
        UIManager.LoadDialg(View_Id.ui_help, new uiParam());
    }

    public void keyService()
    {
        AudioManager.playAudio("click_button");
        UIManager.LoadDialg(View_Id.ui_Service);
    }

    /// <summary>Places the visible buttons side by side in the middle, below the edge of the screen. From there they slide in.</summary>
    void initBottomBtnLocalPos()
    {
        var shown = mBottomPanel.Children.Where(static button => button.Active).ToArray();
        for (var i = 0; i < shown.Length; i++)
            shown[i].Place.LocalPosition = new((i - (shown.Length - 1) / 2f) * (shown[i].Box!.Width + BarGap), mBottomPanel.Box!.Height / 2 - BarWay, 0);
    }

    /// <summary>Slides the buttons in or out, one after the other.</summary>
    void bottomButtonAnime(bool isEnter)
    {
        var buttons = mBottomPanel.Children.ToArray();
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].FinishTweens();
            buttons[i].Tween(Slide, Ease.SineOut).Delay(i * EntryDelay).LocalYBy(isEnter ? BarWay : -BarWay);
        }
    }

    static string HeadIcon => ConstantData.mPrePlayerHeadIconPath + PlayerData.mPlayerHeadIconId;

    void refrashHeadIcon(string? key = null, DataBundle? db = null)
    {
        mHead.Object.Get<Image>("head").Sprite = HeadIcon;
        mHead.Object.Get<Text>("level/Text").Content = NumberText.Of(PlayerData.getPlayerLevel());
    }
}
