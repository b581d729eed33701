/// <summary>The upper edge of all screens between battles: the way back, the title, and the player's silver and gold.</summary>
public sealed class ui_topComp : Component
{
    const int GoldPage = 3, SilverPage = 4;
    const float FadeSeconds = 0.3f, CounterStep = 158;

    [Control("btn_close")] public Button mBtnQuit = null!;
    [Control("btn_help")] Button help = null!;
    [Control("txt_title")] Text mTextTitle = null!;
    [Control("bg_moneyRes")] SceneObject mBgMoneyRes = null!;
    [Control("bg_medalRes")] SceneObject mBgMedalRes = null!;

    /// <summary>What the screen does, in addition, when the player clicks the plus beside his silver or gold. May be null.</summary>
    public Action? keyMoney, keyMedal;

    protected override void StartStep()
    {
        var screen = Object.GetUpwards<BaseUI>();
        help.Object.Active = screen != null && ScreenHelp.IsThere(screen);
        help.Click.Add(() => ScreenHelp.Open(screen!));
        flushMoneyAndMedal();
        WireAdd(mBgMoneyRes, "大地图，增加银币按钮", () => keyMoney?.Invoke(), SilverPage);
        WireAdd(mBgMedalRes, "大地图，增加金币按钮", () => keyMedal?.Invoke(), GoldPage);
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, flushMoneyAndMedal);
    }

    protected override void DestroyStep() => BroadcastCenter.removeAllListenersByActions(flushMoneyAndMedal);

    float? helpAt;

    /// <summary>Makes room for a third counter beside silver and gold. The help button moves to the left of it.</summary>
    public void MakeRoomForThird(bool isThere)
    {
        var box = help.Object.Box!;
        helpAt ??= box.Position.X;
        box.Position = box.Position with { X = helpAt.Value - (isThere ? CounterStep : 0) };
    }

    public void setTextTitle(string title) => mTextTitle.Content = title;

    [Outside] public void showMoneyAndMedal(bool show) => mBgMoneyRes.Active = mBgMedalRes.Active = show;

    public void flushMoneyAndMedal(string? name = null, DataBundle? data = null)
    {
        mBgMoneyRes.Get<Text>("bg_num/num").Content = NumberText.Grouped(PlayerData.Money);
        mBgMedalRes.Get<Text>("bg_num/num").Content = NumberText.Grouped(PlayerData.Medal);
    }

    void WireAdd(SceneObject counter, string button, Action also, int page)
    {
        var add = counter.Get<Button>("btn_add");
        add.Object.Active = UIManager.hasView(View_Id.ui_shop);
        add.Click.Clear();
        add.Click.Add(() =>
        {
            TAEvents.ButtonClick("buttton_click", button);
            also();
            keyShop(page);
        });
    }

    /// <summary>Opens the shop on a page, unless the shop is open already.</summary>
    public void keyShop(int page)
    {
        AudioManager.playAudio("click_button");
        if (Global.isShowCoin) return;
        Global.isShowCoin = true;
        UIManager.LoadDialg(View_Id.ui_shop, new uiParam().setValue("pageIdx", page))?.fadeIn(FadeSeconds);
    }
}
