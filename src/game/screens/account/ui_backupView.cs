/// <summary>Two armies side by side: the one on this computer, and the one in the backup. One sentence says how things stand, and one golden button does the right thing.</summary>
public sealed partial class ui_backupView : BaseUI
{
    const string Good = "#A8D08D", Warning = "#F0806A", Plain = "#F0E4C8";

    const float WholeHeight = 642, SignInHeight = 478;

    [Control("Canvas/Panel/bg")] SceneObject sheet = null!;
    [Control("Canvas/Panel/bg/line")] SceneObject line = null!;
    [Control("Canvas/Panel/bg/Text")] Text message = null!;
    [Control("Canvas/Panel/bg/here")] ArmyState here = null!;
    [Control("Canvas/Panel/bg/kept")] ArmyState kept = null!;
    [Control("Canvas/Panel/bg/way")] Image way = null!;
    [Control("Canvas/Panel/bg/btn_upload")] Button btnUpload = null!;
    [Control("Canvas/Panel/bg/btn_download")] Button btnDownload = null!;
    [Control("Canvas/Panel/bg/btn_undo")] Button btnUndo = null!;
    [Control("Canvas/Panel/bg/btn_undoUpload")] Button btnUndoUpload = null!;
    [Control("Canvas/Panel/bg/place")] Text place = null!;
    [Control("Canvas/Panel/bg/btn_again")] Button btnAgain = null!;
    [Control("Canvas/Panel/bg/uploadKeeps")] CustomText uploadKeeps = null!;
    [Control("Canvas/Panel/bg/downloadKeeps")] SceneObject downloadKeeps = null!;
    [Control("Canvas/Panel/bg/account")] SceneObject accountLine = null!;
    [Control("Canvas/Panel/bg/btn_del_ios_account")] Button btnForget = null!;
    [Control("Canvas/Panel/bg/btnClose")] Button btnClose = null!;

    BackupAccount? account;
    SavedArmy army = null!;

    /// <summary>Seconds played by the army in the backup.</summary>
    double YunTime;

    /// <summary>What the service told of the backup; none when there is none.</summary>
    BackupFacts? known;

    /// <summary>Which army is further: 1 the one here, -1 the one in the backup.</summary>
    int lead;

    /// <summary>Both were played on since they were the same.</summary>
    bool isParted;

    /// <summary>The army here has just come from the backup.</summary>
    bool isRestored;

    public static ui_backupView? showDialog(View_Id id = View_Id.ui_backupView) => UIManager.LoadDialg(id) as ui_backupView;

    /// <summary>For a picture of a state that this computer is not in.</summary>
    internal void SetSample(BackupAccount who, bool restored) => (account, isRestored) = (who, restored);

    protected override void initView(uiParam? param)
    {
        BackupAccount.LeaveOldNetwork();
        btnClose.Click.Add(closeDialog);
        btnUpload.Click.Add(AskToUpload);
        btnDownload.Click.Add(AskToDownload);
        btnUndo.Click.Add(AskToUndo);
        btnUndoUpload.Click.Add(AskToUndoUpload);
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
        kept.Object.Active = accountLine.Active = btnForget.Object.Active = line.Active = isIn;
        content.Active = !isIn;
        sheet.Box!.Height = isIn ? WholeHeight : SignInHeight;
        place.Content = BackupPlace.InWords();
        HideDeeds();
        if (account is not { } known)
        {
            Say("key_trs_baoucun");
            ShowAccounts();
            return;
        }
        accountLine.Get<Text>("txt_account").Content = Msg.getMsgByKey("key_accountLine", known.Name);
        accountLine.Get<Text>("btn_copyID/txt_id").Content = TypedCode.Show(known.Id);
        Look();
    }

    void HideDeeds()
    {
        btnUpload.Object.Active = btnDownload.Object.Active = btnAgain.Object.Active = btnUndo.Object.Active = btnUndoUpload.Object.Active = uploadKeeps.Object.Active = downloadKeeps.Active = false;
        Point(0);
    }

    void CopyCode()
    {
        if (account == null) return;
        Clicked(() => mobileMethd.copyTextToClipboar(TypedCode.Show(account.Id)));
        Toast(Msg.getMsgByKey("key_copySuccess"));
    }

    void Say(string key, string about = "", string colour = Plain)
    {
        message.Content = Msg.getMsgByKey(key, about);
        message.Colour = Colour.Parse(colour);
    }

    /// <summary>From which army to which the way leads: 1 into the backup, -1 out of it, 0 nowhere.</summary>
    void Point(int direction)
    {
        way.Sprite = direction == 0 ? "menu/check" : "command/speed";
        way.Object.Place.LocalScale = new(direction < 0 ? -1 : 1, 1, 1);
        way.Object.Active = direction != 0 || isRestored;
    }

    /// <summary>The one thing to do is golden.</summary>
    static void Gild(Button button, bool isGolden)
    {
        button.Object.Active = true;
        button.Gild(isGolden);
    }
}
