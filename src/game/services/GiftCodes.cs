/// <summary>Codes that bring gifts. The box for them is there as soon as somebody knows any.</summary>
public static class GiftCodes
{
    /// <summary>Redeems a code that was typed on a screen, and closes the screen when it was right. None where nobody answers.</summary>
    public static Action<BaseUI, string>? Redeem;

    static GiftCodeStore? own;

    static void Reset() => (Redeem, own) = (null, null);

    /// <summary>A server may know codes at any time; a folder of the player's own does when somebody has made some in it.</summary>
    internal static void Open(GiftCodeStore folder)
    {
        own = folder;
        Look();
    }

    /// <summary>The first code may be made while the game runs.</summary>
    public static void Look()
    {
        if (Redeem != null) return;
        if (BackupPlace.IsServer) Redeem = Ask;
        else if (own is { } folder) World.Current.Beside(() => folder.Exists, static exists =>
        {
            if (exists) Redeem = Ask;
        });
    }

    /// <summary>Somebody may make the first one while a screen lies open: the way to the page for codes comes up then.</summary>
    public static IEnumerator<Wait> Await(Button way)
    {
        while (!OutsidePages.Leads(View_Id.ui_Service))
        {
            Look();
            yield return Wait.Seconds(1);
        }
        way.Object.Active = UIManager.hasView(View_Id.ui_Service);
    }

    /// <summary>The screen holds still until the answer is there.</summary>
    static void Ask(BaseUI screen, string code)
    {
        var isContact = screen is ui_contactus;
        var wrong = Msg.getMsgByKey(isContact ? "key_trs_inputcode" : "key_correctkey");
        if (code.Trim().Length == 0) screen.Toast(wrong);
        else if (!GiftCodeRequest.Mark(code)) screen.Toast(Msg.getMsgByKey("key_campaignNotStored"));
        else Errand.Run(screen, Msg.getMsgByKey("key_loading"), done => GiftCodeRequest.Send(code, medals =>
        {
            done();
            if (medals is > 0 and var gold)
            {
                CommunityReward.Give(gold, isContact ? "ui_contactus：联系我们弹窗获取" : "ui_Service： 服务界面获取", inWords: isContact, () => GiftCodeRequest.Forget(code));
                UIManager.DestoryView(screen);
            }
            else screen.Toast(medals switch { null => BackupPlace.WhyBusy(), GiftCodeRequest.Used => Msg.getMsgByKey("key_codeUsed"), _ => wrong });
        }));
    }

    /// <summary>Shows the box and its button, where there is somebody to ask.</summary>
    public static void Wire(BaseUI screen, TextInput code, Button confirm, params SceneObject[] around)
    {
        foreach (var part in (SceneObject[])[code.Object, confirm.Object, .. around]) part.Active = Redeem != null;
        confirm.Click.Clear();
        confirm.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            Redeem?.Invoke(screen, code.Value);
        });
    }
}
