/// <summary>
/// The paymaster. His table has a drawer for each page: visits, the first seven days, the wheel, tasks. Each page has its own file here;
/// what can be claimed and what it brings is decided in the player's folder.
/// </summary>
public sealed partial class ui_daily : BaseUI
{
    static readonly Colour selectColor = Colour.White, unSelectColor = new(0.8f, 0.8f, 1, 1);

    /// <summary>Words on parchment and on wood.</summary>
    static readonly Colour ink = Colour.Parse("#2A1F17"), fadedInk = Colour.Parse("#7A6A50"), light = Colour.Parse("#F0E4C8"), bronze = Colour.Parse("#E2BE74");

    [Control("Canvas/Panel/bg/title/Text")] Text mTitle = null!;
    [Control("Canvas/Panel/bg/leftcontent/btnLayout")] SceneObject mDrawers = null!;
    [Control("Canvas/Panel/bg/leftcontent/btnLayout/btn_card")] SceneObject mCard = null!;
    [Control("Canvas/Panel/bg/rightcontent/bg")] SceneObject mBg = null!;
    [Control("Canvas/Panel/bg/rightcontent/bg1")] SceneObject mBgOfWheel = null!;
    [Control("Canvas/Panel/bg/Mask")] SceneObject mMask = null!;

    /// <summary>Done when the screen is gone.</summary>
    Action? closeCallBack;

    ActivityType shown = ActivityType.none_type;

    /// <summary>A page, its drawer and its title.</summary>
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

    /// <summary>The pages as they are today.</summary>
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

    /// <summary>Midnight passes over the open page.</summary>
    void DayBegun(string name, DataBundle? data)
    {
        LayOut();
        if (shown == ActivityType.none_type || !DrawerOf(shown).Active) shown = FirstPage;
        selectButton(shown);
    }

    static Page PageOf(ActivityType type) => Array.Find(pages, page => page.Type == type)!;

    SceneObject DrawerOf(ActivityType type) => mDrawers.Find(PageOf(type).Drawer)!;

    static bool IsWeekThere => SevenDayActivityManager.enable() || SevenDayActivityManager.ExtraEnable() || SevenDayActivityManager.IsCanReOpenButNotOpen();

    /// <summary>Where several pages call the player, the first of these opens.</summary>
    static readonly ActivityType[] callers = [ActivityType.rouletteType, ActivityType.sevenDayType, ActivityType.dailyTaskType, ActivityType.dailyType];

    /// <summary>A page where something can be fetched, else one with news, else the one with the most to see.</summary>
    static ActivityType FirstPage
    {
        get
        {
            var most = FortuneWheel.IsThere ? ActivityType.rouletteType : SevenDayActivityManager.enable() ? ActivityType.sevenDayType : ActivityType.dailyTaskType;
            return callers.Where(static type => PageOf(type).Mark.Waits).Concat(callers.Where(static type => PageOf(type).Mark.IsShown)).Append(most).First();
        }
    }

    /// <summary>Which drawers there are. The monthly card lies where one is empty.</summary>
    void initSelectActivity()
    {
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
            // The question lies over a page.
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

    /// <summary>Whether one of the pages calls the player.</summary>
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

    /// <summary>Claims what there is to claim among several.</summary>
    /// <returns>How many brought something.</returns>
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

    /// <summary>Shows what was given, if anything.</summary>
    /// <param name="reasons">What it is for; see <see cref="ui_itemGet"/>.</param>
    static void Show(IReadOnlyList<RewardItemData> given, params (string Key, int Count)[] reasons)
    {
        if (given.Count == 0) return;
        ui_itemGet.Claimed(given, reasons);
    }
}
