/// <summary>Offers to heal a troop at once, for gold or for listening to a story. The screen that opened this dialog takes the price and heals the troop.</summary>
public sealed class ui_troopRecoveryCost : BaseUI
{
    [Control("Canvas/Panel/Box/buttons/btn_buy")] PriceButton buy = null!;
    [Control("Canvas/Panel/Box/buttons/btn_ads")] Button story = null!;

    Action? mAdsCallback, mBuyCallback;

    /// <param name="param">Its value "buyCallback" is called when the player pays, and "adsCallback" when he has heard a story. "price" is shown on the button, 0 for none.</param>
    [Outside] public static BaseUI? showView(uiParam param, View_Id id = View_Id.ui_troopRecoveryCost) => UIManager.loadView(id, param);
    [Outside] public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_troopRecoveryCost) => UIManager.LoadDialg(id, param);

    protected override void initView(uiParam? param)
    {
        mAdsCallback = param?.getValue<Action?>("adsCallback", null);
        mBuyCallback = param?.getValue<Action?>("buyCallback", null);
        var price = param?.getValue("price", 0) ?? 0;
        buy.Offer(Msg.getMsgByKey(FreeHealing.IsThere ? "key_free" : "key_PayMedal"), RewardType.TYPE_MEDAL, FreeHealing.IsThere ? 0 : price, () =>
        {
            AudioManager.playAudio("add_hp");
            mBuyCallback?.Invoke();
        });
        var ads = World.Current.Host.Ads;
        story.Object.Active = ads.Ready;
        story.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            if (!AdsScript.canplayVideo()) return;
            AdsScript.mVideoCallback += adsReward;
            AdsScript.RequestVideo("部队恢复界面");
        });
    }

    void adsReward(bool success, string teller)
    {
        AdsScript.mVideoCallback = null;
        if (!this.Alive()) return;
        if (success) mAdsCallback?.Invoke();
        else Toast(Msg.getMsgByKey("key_adsFailed"));
    }
}
