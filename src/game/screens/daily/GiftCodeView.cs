/// <summary>Invites the player to a chat about the game, and gives him gold once for joining it. It is hidden if the chat has no address.</summary>
public sealed class GiftCodeView : BaseUI
{
    [Control("Canvas/Panel/bg/reward")] SceneObject reward = null!;

    public static bool IsOfUse => ServiceAddresses.Chat.Length > 0;

    [Outside] public static GiftCodeView? showDialog(View_Id id = View_Id.GiftCodeView) => UIManager.LoadDialg(id) as GiftCodeView;
    [Outside] public static GiftCodeView? showView(View_Id id = View_Id.GiftCodeView) => UIManager.loadView(id) as GiftCodeView;

    protected override void initView(uiParam? param)
    {
        reward.Active = !PlayerData.m_hasOpenQQ;
        reward.Get<Text>("num").Content = "+" + NumberText.Of(Global.FB_MEDAL_NUM);
    }

    public void keyJoin()
    {
        AudioManager.playAudio("click_button");
        mobileMethd.openWeb(ServiceAddresses.Chat);
        QQOnClick();
        reward.Active = false;
    }

    /// <summary>Gives the reward for joining the chat. The page with the contacts gives the same one, so the player gets it only once.</summary>
    public void QQOnClick()
    {
        if (PlayerData.m_hasOpenQQ) return;
        PlayerData.m_hasOpenQQ = true;
        Treasury.Give(RewardType.TYPE_MEDAL, Global.FB_MEDAL_NUM);
        PlayerData.saveToFile();
        if (MsgDialog.showDialog() is { } box) (box.m_dialogType, box.m_showMessage) = (DialogType.Check, Msg.getMsgByKey("key_getMedal", Global.FB_MEDAL_NUM));
    }
}
