/// <summary>After a victory a button makes a picture of it. After a defeat the button leads to the game's web pages with advice, if there are any.</summary>
public sealed partial class ui_settlement
{
    [Control("Canvas/Panel/root/btn_share")] Button mShareBtn = null!;

    void WireShare()
    {
        mShareBtn.Object.Active = result.IsWon ? UIManager.hasView(View_Id.ui_share) : Pages.Length > 0;
        mShareBtn.Object.Get<CustomText>("Text").flushTextKey(result.IsWon ? "key_share" : "key_help");
        mShareBtn.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            TASDK.Instance.Track("game_share", new Dictionary<string, object?> { ["share_id"] = "游戏结算界面" });
            TellOnce("");
            if (result.IsWon) ui_share.Show(result);
            else ChoosePage();
        });
    }

    static (string Words, string Address, string Mark)[] Pages =>
        [.. new[] { ("key_ourPage", ServiceAddresses.Page, "_fb"), ("key_ourChat", ServiceAddresses.Chat, "_discord") }.Where(static page => page.Item2.Length > 0)];

    void ChoosePage()
    {
        var pages = Pages;
        ChoiceMenu.showDialog(mShareBtn.Object, [.. pages.Select(static page => Msg.getMsgByKey(page.Words))], current: -1, chosen =>
        {
            TellOnce(pages[chosen].Mark);
            mobileMethd.openWeb(pages[chosen].Address);
        });
    }

    /// <summary>Reports to the statistics that the button was used, only the first time.</summary>
    void TellOnce(string where)
    {
        var name = (result.IsWon ? "c_victory_share" : "c_fail_help") + where;
        if (World.Current.Preferences.Get(name) != 0) return;
        World.Current.Preferences.Set(name, 1);
        Global.OnEventTDU(name, "param,1");
    }
}
