/// <summary>Sells awakening medals for gold, at most three in a week.</summary>
public sealed class ui_buyProMedal : BaseUI
{
    const string Medal = "currency/awakening-medal";

    [Control("Canvas/Panel/root")] SceneObject m_root = null!;
    [Control("Canvas/Panel/root/btnok")] PriceButton m_buyBtn = null!;

    [Outside] public static BaseUI? showDialog(View_Id id = View_Id.ui_buyProMedal) => UIManager.LoadDialg(id);
    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_buyProMedal) => UIManager.loadView(id);

    protected override void initView(uiParam? param)
    {
        // Must come before UpdatePanel, which reads purchaseCount to choose the grey medals.
        PlayerData.ResetPurchaseCount();
        UpdatePanel();
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, BalanceChanged);
        BroadcastCenter.addListener(ConstantData.NEW_DAY, BalanceChanged);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(BalanceChanged);
        base.DestroyStep();
    }

    void BalanceChanged(string name, DataBundle? data) => UpdatePanel();

    /// <summary>
    /// Repaints the whole page from PlayerData and MedalOffers. It creates no objects, so the
    /// broadcasts of money and of a new day can call it as often as they like.
    /// </summary>
    void UpdatePanel()
    {
        var offer = MedalOffers.Next();
        for (var i = 0; i < PlayerData.purchaseProMedalCount; i++)
        {
            var medal = m_root.Get<Image>($"img_loadingBG/medal{i}/Icon");
            // Slots below purchaseCount keep their colour. With one medal bought, medal0 is
            // bright, while medal1 and medal2 are grey at 0.45.
            medal.Grey = i >= PlayerData.purchaseCount;
            medal.Alpha = medal.Grey ? 0.45f : 1;
            m_root.Get<Text>($"img_loadingBG/medal{i}/Text").Content = NumberText.Of(MedalOffers.PriceOf(i));
        }
        m_root.Get<Text>("txt_day").Content = Msg.getMsgByKey("key_promotionBuyTips", MedalOffers.DaysLeft);
        m_root.Get<Text>("txt_own").Content = Msg.getMsgByKey("key_promoteMedal", PlayerData.ProMedal);
        m_buyBtn.Offer(Msg.getMsgByKey(offer.WhyNot() == null ? "key_buy" : "key_soldout"), offer, Purchase);
    }

    public void Purchase()
    {
        // The slot that this purchase fills, found before the sale because the count may have
        // risen when the callback runs. The limit keeps the name valid once the week is used up:
        // with 3 of 3 bought, Min(3, 2) gives medal2, as there is no medal3.
        var place = m_root.Find($"img_loadingBG/medal{Math.Min(PlayerData.purchaseCount, PlayerData.purchaseProMedalCount - 1)}/Icon")!;
        Selling.AskForGold(this, MedalOffers.Next(), Msg.getMsgByKey("key_oneAwakening"), () =>
        {
            AudioManager.playAudio("get_item");
            place.Tween(0.14f, Ease.SineOut).Scale(1.25f).ThereAndBack(2);
        });
    }
}
