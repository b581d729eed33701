/// <summary>
/// The paymaster's page with everything that the player gets daily: pay day, the tasks of the first seven days, the wheel and the daily tasks. Each has a file
/// here; the rules for its rewards are in the folder "player".
/// </summary>
public sealed partial class ui_daily : BaseUI
{
    static readonly Colour selectColor = Colour.White, unSelectColor = new(0.8f, 0.8f, 1, 1);

    /// <summary>The colours of texts on parchment (the first two) and on wood.</summary>
    static readonly Colour ink = Colour.Parse("#2A1F17"), fadedInk = Colour.Parse("#7A6A50"), light = Colour.Parse("#F0E4C8"), bronze = Colour.Parse("#E2BE74");

    [Control("Canvas/Panel/bg/title/Text")] Text mTitle = null!;
    [Control("Canvas/Panel/bg/leftcontent/btnLayout")] SceneObject mDrawers = null!;
    [Control("Canvas/Panel/bg/leftcontent/btnLayout/btn_card")] SceneObject mCard = null!;
    [Control("Canvas/Panel/bg/rightcontent/bg")] SceneObject mBg = null!;
    [Control("Canvas/Panel/bg/rightcontent/bg1")] SceneObject mBgOfWheel = null!;
    [Control("Canvas/Panel/bg/Mask")] SceneObject mMask = null!;

    /// <summary>Called when the page is closed.</summary>
    Action? closeCallBack;

    ActivityType shown = ActivityType.none_type;

    /// <summary>One of the pages, with the drawer that opens it and its title.</summary>
    sealed record Page(ActivityType Type, string Drawer, string Root, string TitleKey, RedMark Mark);

    static readonly Page[] pages =
    [
        new(ActivityType.dailyType, "btn_dailyreward", "dailyreward", "key_payday", RedMark.Visit),
        new(ActivityType.sevenDayType, "btn_7day", "sevenDayTask", "key_SevenDays", RedMark.Week),
        new(ActivityType.rouletteType, "btn_roulette", "roulette", "key_wheel", RedMark.Wheel),
        new(ActivityType.dailyTaskType, "btn_dailyTask", "DailyTask", "key_DailyTask", RedMark.Tasks),
    ];

    [Outside] public static ui_daily? ShowDialog(View_Id id = View_Id.ui_daily, uiParam? param = null) => UIManager.LoadDialg(id, param) as ui_daily;
    [Outside] public static ui_daily? ShowView(View_Id id = View_Id.ui_daily) => UIManager.loadView(id) as ui_daily;

    protected override void initView(uiParam? param)
    {
        SevenDayActivityManager.caclHadCompletedTask();
        var (asked, takesPay) = PaymasterVisit.Of(param);
        LayOut();
        if (asked == ActivityType.dailyType && takesPay) getReward(isAsked: false);
        if (asked == ActivityType.none_type) asked = FirstPage;
        selectButton(asked);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, Bought);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, DayBegun);
    }

    protected override void DestroyStep()
    {
        base.DestroyStep();
        BroadcastCenter.removeAllListenersByActions(Bought);
        BroadcastCenter.removeAllListenersByActions(DayBegun);
        Global.mWillPopDailySign = false;
        if (World.Current.Preferences.Get("account_type", "") == "facebook") ParamSession?.getValue<Action?>("closeAction", null)?.Invoke();
        closeCallBack?.Invoke();
    }

    /// <summary>Shows all pages as they are today.</summary>
    void LayOut()
    {
        initSelectActivity();
        RefreshDailyRewardContent();
        initDailyTask();
        mSelectDay = Math.Min(SevenDayActivityManager.OpenDay, ConstantData.mSevenDayTaskDayCount - 1);
        initRefreshSDT();
        RefreshWheel();
    }

    void Bought(string name, DataBundle? data) => refreshNotWRTDailyTask();

    /// <summary>Shows everything anew, because a new day has begun while the page is open. If the page has ended with the old day, the daily tasks open in its place.</summary>
    void DayBegun(string name, DataBundle? data)
    {
        LayOut();
        var isOver = !DrawerOf(shown).Active || shown == ActivityType.sevenDayType && SevenDayActivityManager.IsCanReOpenButNotOpen();
        selectButton(isOver ? ActivityType.dailyTaskType : shown);
    }

    static Page PageOf(ActivityType type) => Array.Find(pages, page => page.Type == type)!;

    SceneObject DrawerOf(ActivityType type) => mDrawers.Find(PageOf(type).Drawer)!;

    static bool IsWeekThere => SevenDayActivityManager.enable() || SevenDayActivityManager.ExtraEnable() || SevenDayActivityManager.IsCanReOpenButNotOpen();

    /// <summary>If several pages have something for the player, the first one in this list opens.</summary>
    static readonly ActivityType[] callers = [ActivityType.rouletteType, ActivityType.sevenDayType, ActivityType.dailyTaskType, ActivityType.dailyType];

    /// <summary>The page that opens first: one with a reward to collect, or else one with news, or else the most interesting one.</summary>
    static ActivityType FirstPage
    {
        get
        {
            var most = FortuneWheel.IsThere ? ActivityType.rouletteType : SevenDayActivityManager.enable() ? ActivityType.sevenDayType : ActivityType.dailyTaskType;
            return callers.Where(static type => PageOf(type).Mark.Waits).Concat(callers.Where(static type => PageOf(type).Mark.IsShown)).Append(most).First();
        }
    }

    /// <summary>Shows the drawers that lead to a page today. If one is free, the monthly card lies there.</summary>
    void initSelectActivity()
    {
        DrawerOf(ActivityType.dailyType).Find("lock")!.Active = !DailyVisit.IsOpen;
        DrawerOf(ActivityType.dailyType).Get<HoverHint>()!.m_msgTextKey = DailyVisit.IsOpen ? "" : "key_unlockdailyreward";
        DrawerOf(ActivityType.rouletteType).Active = FortuneWheel.IsThere;
        DrawerOf(ActivityType.sevenDayType).Active = IsWeekThere;
        DrawerOf(ActivityType.sevenDayType).Find("refresh")!.Active = SevenDayActivityManager.IsCanReOpenButNotOpen();
        mCard.Active = !FortuneWheel.IsThere || !IsWeekThere;
        mCard.Get<Text>("Text").Content = GameConfigData.mShopData[ShopEntries.MonthlyCard].m_name;
    }

    public void selectButton(ActivityType type)
    {
        if (type == ActivityType.sevenDayType && SevenDayActivityManager.IsCanReOpenButNotOpen())
        {
            RedMark.Week.Look();
            // The question lies above a page, so one must be open.
            if (shown == ActivityType.none_type) selectButton(ActivityType.dailyTaskType);
            ShowOpenSevenDayTaskTwicePanel();
            return;
        }
        shown = type;
        mBg.Active = type != ActivityType.rouletteType;
        mBgOfWheel.Active = type == ActivityType.rouletteType;
        foreach (var page in pages)
        {
            var (isShown, drawer) = (page.Type == type, DrawerOf(page.Type));
            drawer.Get<Image>("btn_img").Colour = isShown ? selectColor : unSelectColor;
            drawer.Find("select")!.Active = isShown;
            drawer.Find("red")!.Active = !isShown && page.Mark.IsShown;
            mBg.Parent!.Find(page.Root)!.Active = isShown;
            if (isShown) mTitle.Content = Msg.getMsgByKey(page.TitleKey);
        }
        if (type == ActivityType.rouletteType) RefreshWheel();
    }

    /// <summary>True when one of the pages has something new for the player.</summary>
    public static bool HasNews => Array.Exists(pages, static page => page.Mark.IsShown);

    void Open(ActivityType type)
    {
        AudioManager.playAudio("click_button");
        if (type == ActivityType.dailyType && !DailyVisit.IsOpen) Toast(Msg.getMsgByKey("key_unlockdailyreward"));
        else if (type != shown) selectButton(type);
    }

    public void keyVisits() => Open(ActivityType.dailyType);
    public void keyWeek() => Open(ActivityType.sevenDayType);
    public void keyWheel() => Open(ActivityType.rouletteType);
    public void keyTasks() => Open(ActivityType.dailyTaskType);

    public void keyCard()
    {
        AudioManager.playAudio("click_button");
        ui_MonthlyCard.showDialog();
    }

    public void keyClose()
    {
        AudioManager.playAudio("click_off");
        BroadcastCenter.BoradCast(ConstantData.REFRESH_ACTIVITY_REDDOT);
        BroadcastCenter.BoradCast(ConstantData.REFRESHNOVICEPLAYERTASK);
        UIManager.DestoryView(this);
    }

    /// <summary>Collects the rewards of several tasks or chests.</summary>
    /// <returns>The number of tasks or chests that brought a reward.</returns>
    static int Claim<T>(IEnumerable<T> all, Func<T, IReadOnlyList<RewardItemData>> claim, List<RewardItemData> given)
    {
        var claimed = 0;
        foreach (var one in all)
        {
            if (claim(one) is not { Count: > 0 } rewards) continue;
            claimed++;
            given.AddRange(rewards);
        }
        return claimed;
    }

    /// <summary>Shows the collected rewards, if there are any.</summary>
    /// <param name="reasons">How many tasks or chests were collected; see <see cref="ui_itemGet.Claimed"/>.</param>
    static void Show(IReadOnlyList<RewardItemData> given, params (string Key, int Count)[] reasons)
    {
        if (given.Count == 0) return;
        ui_itemGet.Claimed(given, reasons);
    }
}
