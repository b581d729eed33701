/// <summary>After a victory in the campaign the player can listen to a story for a further reward. With the monthly card he has got it already.</summary>
public sealed partial class ui_settlement
{
    void WireStory()
    {
        var (room, button, extra) = (mWon.Find("story")!, mWon.Get<Button>("story/btn_double"), BattleEnd.ExtraOf(result));
        room.Active = extra.Count > 0 && result.Extra.Count == 0 && !PlayerData.isBuyMonthlyCard() && World.Current.Host.Ads.Ready;
        if (!room.Active) return;
        button.Object.Get<Text>("Text").Content = "+" + NumberText.Grouped(extra[0].m_rewardNum);
        button.Object.Get<Image>("icon").Sprite = Selling.IconOf(extra[0].m_rewardType);
        button.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            if (!AdsScript.canplayVideo()) return;
            AdsScript.mVideoCallback += AdsCallBack;
            AdsScript.RequestVideo("通关结算界面", extra[0].m_rewardNum);
        });
    }

    void AdsCallBack(bool issuccess, string paltom)
    {
        AdsScript.mVideoCallback = null;
        var button = this.Alive() ? mWon.Find("story/btn_double") : null;
        if (!issuccess)
        {
            if (button != null) Toast(Msg.getMsgByKey("key_adsFailed"));
            return;
        }
        // Only one story for each battle.
        if (button is not { Active: true }) return;
        button.Active = false;
        var extra = BattleEnd.GrantExtra(BattleEnd.ExtraOf(result));
        PlayerData.saveToFile();
        ui_itemGet.Claimed(extra);
    }
}
