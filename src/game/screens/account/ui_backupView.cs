/// <summary>
/// The backup screen: the army on this computer beside the army in the backup. A sentence says which one is further, and the button that keeps all progress is
/// highlighted.
/// </summary>
public sealed partial class ui_backupView : BaseUI
{
    const string Good = "#A8D08D", Plain = "#F0E4C8";

    const float WholeHeight = 642, SignInHeight = 478, SignInAndKeptHeight = 524;

    /// <summary>The height of the panel with the accounts, of the list of former armies, and of everything around either list.</summary>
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

    /// <summary>True when the backup holds an army whose progress is not contained in the army here. An upload would replace it.</summary>
    bool replacesAnother;

    /// <summary>True after an upload until it is known whether it was stored.</summary>
    bool isUnsure;

    /// <summary>What this computer knew about the army's backups before that upload.</summary>
    (bool WasBackedUp, string Made) known;

    /// <summary>True when the page has found a backup of the account.</summary>
    bool hasBackup;

    public static ui_backupView? showDialog(View_Id id = View_Id.ui_backupView) => UIManager.LoadDialg(id) as ui_backupView;

    /// <summary>Shows invented accounts and armies, for pictures of states in which this computer is not.</summary>
    /// <param name="armies">Opens the list of kept armies with these; null for none.</param>
    internal void SetSample(BackupAccount? who, IReadOnlyList<ListedArmy>? armies) => (account, sample, isListing) = (who, armies, armies != null);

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
            if (ui_ConfirmDeleteAccount.showDialog() is { } forget) forget.HasBackup = hasBackup || WasBackedUpAs(account!);
            UIManager.DestoryView(this);
        }));
        accountLine.Get<Button>("btn_copyID").Click.Add(CopyCode);
        InitSignIn();
        account ??= BackupAccount.Current;
        Begin();
    }

    /// <summary>True when the present army was backed up under this account, even if that backup is not here now.</summary>
    static bool WasBackedUpAs(BackupAccount account) => BackupTraces.WasBackedUp && !BackupTraces.IsOfAnother(account);

    static void Clicked(Action action)
    {
        AudioManager.playAudio("click_button");
        action();
    }

    /// <summary>Shows the army on this computer, and the account that is signed in. If there is none, shows the ways to sign in.</summary>
    void Begin()
    {
        ShowHere();
        var isIn = account != null;
        accountLine.Active = btnForget.Object.Active = line.Active = isIn;
        kept.Object.Active = isIn && !isListing;
        content.Active = !isIn || isListing;
        (content.Box!.Height, accounts.Box!.Height) = isListing ? (ListHeight, ListHeight - AroundList) : (SignInPanel, SignInPanel - AroundList);
        sheet.Box!.Height = WholeHeight;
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
        FindKept();
    }

    void ShowHere()
    {
        army = SavedArmy.Here;
        here.Show(army);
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

    /// <summary>Sets the arrow between the two armies: 1 points into the backup, -1 out of it, 0 hides it.</summary>
    void Point(int direction)
    {
        way.Sprite = direction == 0 ? "menu/check" : "command/speed";
        way.Object.Place.LocalScale = new(direction < 0 ? -1 : 1, 1, 1);
        way.Object.Active = direction != 0;
    }
}
