/// <summary>
/// Two armies side by side: the one on this computer, and the one in the backup. One sentence says how they stand to each other;
/// where one has all of the other, the right button is golden.
/// </summary>
public sealed partial class ui_backupView : BaseUI
{
    const string Good = "#A8D08D", Plain = "#F0E4C8";

    const float WholeHeight = 642, SignInHeight = 478, SignInAndKeptHeight = 524;

    /// <summary>The panel with the accounts, with the kept armies, and what stands in it around either list.</summary>
    const float SignInPanel = 340, ListHeight = 448, AroundList = 148;

    [Control("Canvas/Panel/bg")] SceneObject sheet = null!;
    [Control("Canvas/Panel/bg/line")] SceneObject line = null!;
    [Control("Canvas/Panel/bg/Text")] Text message = null!;
    [Control("Canvas/Panel/bg/here")] ArmyState here = null!;
    [Control("Canvas/Panel/bg/kept")] ArmyState kept = null!;
    [Control("Canvas/Panel/bg/way")] Image way = null!;
    [Control("Canvas/Panel/bg/btn_upload")] Button btnUpload = null!;
    [Control("Canvas/Panel/bg/btn_download")] Button btnDownload = null!;
    [Control("Canvas/Panel/bg/place")] Text place = null!;
    [Control("Canvas/Panel/bg/btn_again")] Button btnAgain = null!;
    [Control("Canvas/Panel/bg/uploadKeeps")] CustomText uploadKeeps = null!;
    [Control("Canvas/Panel/bg/downloadKeeps")] CustomText downloadKeeps = null!;
    [Control("Canvas/Panel/bg/account")] SceneObject accountLine = null!;
    [Control("Canvas/Panel/bg/btn_del_ios_account")] Button btnForget = null!;
    [Control("Canvas/Panel/bg/btnClose")] Button btnClose = null!;

    BackupAccount? account;
    SavedArmy army = null!;

    /// <summary>True when the backup holds an army that has not gone into the one here.</summary>
    bool replacesAnother;

    /// <summary>True after an upload, until the page has told whether it was stored.</summary>
    bool isUnsure;

    public static ui_backupView? showDialog(View_Id id = View_Id.ui_backupView) => UIManager.LoadDialg(id) as ui_backupView;

    /// <summary>For a picture of a state that this computer is not in.</summary>
    /// <param name="armies">Opens the list of kept armies with these.</param>
    internal void SetSample(BackupAccount? who, IReadOnlyList<KeptArmy>? armies) => (account, sample, isListing) = (who, armies, armies != null);

    protected override void initView(uiParam? param)
    {
        BackupAccount.LeaveOldNetwork();
        btnClose.Click.Add(closeDialog);
        btnUpload.Click.Add(AskToUpload);
        btnDownload.Click.Add(AskToDownload);
        btnKept.Click.Add(() => Clicked(TurnKept));
        btnAgain.Click.Add(() => Clicked(Look));
        btnForget.Click.Add(() => Clicked(() =>
        {
            ui_ConfirmDeleteAccount.showDialog();
            UIManager.DestoryView(this);
        }));
        accountLine.Get<Button>("btn_copyID").Click.Add(CopyCode);
        InitSignIn();
        account ??= BackupAccount.Current;
        Begin();
    }

    static void Clicked(Action action)
    {
        AudioManager.playAudio("click_button");
        action();
    }

    /// <summary>Shows the army here, and whoever is signed in or may be.</summary>
    void Begin()
    {
        army = SavedArmy.Here;
        here.Show(army);
        var isIn = account != null;
        accountLine.Active = btnForget.Object.Active = line.Active = isIn;
        kept.Object.Active = isIn && !isListing;
        content.Active = !isIn || isListing;
        OfferKept();
        (content.Box!.Height, accounts.Box!.Height) = isListing ? (ListHeight, ListHeight - AroundList) : (SignInPanel, SignInPanel - AroundList);
        sheet.Box!.Height = isIn || isListing ? WholeHeight : btnKept.Object.Active ? SignInAndKeptHeight : SignInHeight;
        place.Content = BackupPlace.InWords();
        HideDeeds();
        if (account is { } known)
        {
            accountLine.Get<Text>("txt_account").Content = Msg.getMsgByKey("key_accountLine", known.Name);
            accountLine.Get<Text>("btn_copyID/txt_id").Content = TypedCode.Show(known.Id);
        }
        if (isListing) ShowKept();
        else if (isIn) Look();
        else
        {
            Say("key_trs_baoucun");
            ShowAccounts();
        }
    }

    void HideDeeds()
    {
        btnUpload.Object.Active = btnDownload.Object.Active = btnAgain.Object.Active = uploadKeeps.Object.Active = downloadKeeps.Object.Active = false;
        Point(0);
    }

    void CopyCode()
    {
        if (account == null) return;
        Clicked(() => mobileMethd.copyTextToClipboar(TypedCode.Show(account.Id)));
        Toast(Msg.getMsgByKey("key_copySuccess"));
    }

    void Say(string key, string colour = Plain)
    {
        message.Content = Msg.getMsgByKey(key);
        message.Colour = Colour.Parse(colour);
    }

    /// <summary>From which army to which the way leads: 1 into the backup, -1 out of it, 0 nowhere.</summary>
    void Point(int direction)
    {
        way.Sprite = direction == 0 ? "menu/check" : "command/speed";
        way.Object.Place.LocalScale = new(direction < 0 ? -1 : 1, 1, 1);
        way.Object.Active = direction != 0;
    }
}
