/// <summary>The pack of the day. It can be bought once, and the next day there is another one.</summary>
public sealed class ui_DailyGift : BaseUI
{
    [Control("Canvas/Panel/bg")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/bg/btn_buy")] SceneObject mBuyBtn = null!;
    [Control("Canvas/Panel/bg/sheet/txt_count")] CustomText mCountTxt = null!;

    /// <summary>
    /// Stays null unless Init accepts an id, and KeyBuy does nothing while it is null.
    /// </summary>
    ShopData? sd;

    [Outside] public static ui_DailyGift? showDialog(uiParam param, View_Id id = View_Id.ui_DailyGift) => UIManager.LoadDialg(id, param) as ui_DailyGift;
    [Outside] public static ui_DailyGift? showView(View_Id id = View_Id.ui_DailyGift) => UIManager.loadView(id) as ui_DailyGift;

    protected override void initView(uiParam? param)
    {
        Init(PackPage.Of(param).Entry);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, Changed);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, Changed);
    }

    protected override void DestroyStep()
    {
        // Removes by handler instead of by event name, so this one call ends both subscriptions
        // made in initView.
        BroadcastCenter.removeAllListenersByActions(Changed);
        PackPage.Of(ParamSession).Closed?.Invoke();
        base.DestroyStep();
    }

    /// <summary>Shows the page anew, because the pack was bought or a new day has begun.</summary>
    void Changed(string name, DataBundle? data) => Init(DailyGiftManager.Instance.GetTodayGiftId());

    /// <summary>
    /// Accepts only the id of today's pack, and only if mShopData has an entry for it; otherwise it
    /// logs an error and destroys the view. A page opened with yesterday's id therefore closes
    /// before anything is drawn. Changed passes today's id itself, so a new day swaps the pack on
    /// the open page.
    /// </summary>
    void Init(int shopId)
    {
        sd = shopId == DailyGiftManager.Instance.GetTodayGiftId() ? GameConfigData.mShopData.GetValueOrDefault(shopId) : null;
        if (sd == null)
        {
            World.Current.Log.Error(shopId == Global.invalid ? "礼包ID不存在！" : "传入的礼包ID与当前刷新的礼包ID不一致！");
            UIManager.DestoryView(this);
            return;
        }
        mRoot.Get<Text>("title/Text").Content = sd.m_name;
        mRoot.Get<Text>("sheet/txt_describe").Content = sd.m_des;
        Wares.Draw(mRoot.Find("sheet/img_icon")!, sd);
        Counter.ShowRewards(mRoot.Find("sheet/rewards")!, sd);
        RefreshBuyBtn(sd);
        mCountTxt.Text.Content = Msg.getMsgByKey("key_gold2022BuyTime", DailyGiftManager.Instance.GetLeftCount());
    }

    /// <summary>
    /// Draws the patron's holdings together with the button, so both are renewed whenever Init runs
    /// after a purchase.
    /// </summary>
    void RefreshBuyBtn(ShopData entry)
    {
        if (DailyGiftManager.Instance.CanBuyGift()) Counter.ShowPrice(mBuyBtn, entry);
        else Counter.ShowWord(mBuyBtn, Msg.getMsgByKey("key_soldout"), "button-plain", isDull: true);
        mRoot.Get<Text>("patron/txt_holds").Content = NumberText.Grouped(PatronPurse.Holds);
    }

    public void KeyBuy()
    {
        // Asks CanBuyGift again at the press, because the state drawn earlier may be out of date.
        // No callback is passed here: the page is drawn anew when BUY_SUCCESS arrives.
        if (sd != null && DailyGiftManager.Instance.CanBuyGift()) Counter.AskPatron(sd);
    }

    public void KeyClose() => closeDialog();
}
