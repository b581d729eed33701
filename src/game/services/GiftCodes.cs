/// <summary>Gift codes that players can type. Their input box is shown only when somebody can know a code.</summary>
public static class GiftCodes
{
    /// <summary>
    /// Redeems a code that was typed on a screen, and closes the screen if the code was right. Otherwise it calls the last argument with the reason. Null when there is no
    /// service that knows codes.
    /// </summary>
    public static Action<BaseUI, string, Action<string>>? Redeem;

    static GiftCodeStore? own;

    static void Reset() => (Redeem, own) = (null, null);

    /// <summary>Sets the folder in which gift codes may be. On a server there can always be some; in the player's own folder only if somebody has made them.</summary>
    internal static void Open(GiftCodeStore folder)
    {
        own = folder;
        Look();
    }

    /// <summary>Checks whether gift codes can be redeemed now. The first one may be made while the game is running.</summary>
    public static void Look()
    {
        if (Redeem != null) return;
        if (BackupPlace.IsServer) Redeem = Ask;
        else if (own is { } folder) World.Current.Beside(() => folder.Exists, static exists =>
        {
            if (exists) Redeem = Ask;
        });
    }

    /// <summary>Shows the button that leads to the page for codes, as soon as there are any. The first one may be made while the screen is open.</summary>
    public static IEnumerator<Wait> Await(Button way)
    {
        while (!OutsidePages.Leads(View_Id.ui_Service))
        {
            Look();
            yield return Wait.Seconds(1);
        }
        way.Object.Active = UIManager.hasView(View_Id.ui_Service);
    }

    /// <summary>Asks the service about a code. The screen takes no input until the answer has come.</summary>
    static void Ask(BaseUI screen, string code, Action<string> refuse)
    {
        var isContact = screen is ui_contactus;
        var wrong = Msg.getMsgByKey(isContact ? "key_trs_inputcode" : "key_correctkey");
        if (code.Trim().Length == 0) refuse(wrong);
        else if (!GiftCodeRequest.Mark(code)) screen.Toast(Msg.getMsgByKey("key_campaignNotStored"));
        else Errand.Run(screen, Msg.getMsgByKey("key_loading"), done => GiftCodeRequest.Send(code, medals =>
        {
            done();
            if (medals is > 0 and var gold)
            {
                CommunityReward.Give(gold, isContact ? "ui_contactus：联系我们弹窗获取" : "ui_Service： 服务界面获取", inWords: isContact, () => GiftCodeRequest.Forget(code));
                UIManager.DestoryView(screen);
            }
            else if (medals == null) screen.Toast(BackupPlace.WhyBusy());
            else refuse(medals == GiftCodeRequest.Used ? Msg.getMsgByKey("key_codeUsed") : wrong);
        }));
    }

    /// <summary>Connects the input box for codes with its button. Both are hidden when no codes can be redeemed. A wrong code stays in the box, with the reason below it.</summary>
    public static void Wire(BaseUI screen, TextInput code, Button confirm, params SceneObject[] around)
    {
        var reason = code.Object.Get<Text>("Reason");
        foreach (var part in (SceneObject[])[code.Object, confirm.Object, .. around]) part.Active = Redeem != null;
        confirm.Click.Clear();
        confirm.Click.Add(Send);
        code.Change.Add(_ => reason.Content = "");
        code.Finished = isMeant =>
        {
            if (isMeant) Send();
            else screen.closeDialog();
        };
        if (Redeem != null) code.Focus();

        void Send()
        {
            AudioManager.playAudio("click_button");
            Redeem?.Invoke(screen, code.Value, why =>
            {
                reason.Content = why;
                code.Focus();
            });
        }
    }
}
