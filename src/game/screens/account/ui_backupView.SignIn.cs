/// <summary>Signing in to the backup: as a new player, as a player whose backup lies in the folder, or with a code.</summary>
public sealed partial class ui_backupView
{
    [Control("Canvas/Panel/bg/content")] SceneObject content = null!;
    [Control("Canvas/Panel/bg/content/title")] CustomText contentTitle = null!;
    [Control("Canvas/Panel/bg/content/accounts")] SceneObject accounts = null!;
    [Control("Canvas/Panel/bg/content/accounts/Content")] SceneObject accountList = null!;
    [Control("Canvas/Panel/bg/content/btn_loginGamecenter")] Button btnNew = null!;
    [Control("Canvas/Panel/bg/content/btn_code")] Button btnCode = null!;
    [Control("Canvas/Panel/bg/content/hint")] Text hint = null!;
    [Control("Canvas/Panel/bg/content/input")] TextInput input = null!;
    [Control("Canvas/Panel/bg/content/btn_back")] Button btnBack = null!;
    [Control("Canvas/Panel/bg/content/btn_enter")] Button btnEnter = null!;

    const string Ink = "#2A1F17", RedInk = "#8A2F20";

    bool entersCode;
    ResumableTask? listing;

    /// <summary>The newest backups of all players in the folder, as far as they are listed.</summary>
    KeptBackup[] players = [];

    void InitSignIn()
    {
        btnNew.Click.Add(() => Clicked(() => Enter(code: false)));
        btnCode.Click.Add(() => Clicked(() => Enter(code: true)));
        btnBack.Click.Add(() => Clicked(isListing ? TurnKept : ShowAccounts));
        btnEnter.Click.Add(() => Clicked(Entered));
        input.Finished = isMeant =>
        {
            if (isMeant) Entered();
            else ShowAccounts();
        };
    }

    void ShowChoice(bool isTyping)
    {
        accounts.Active = btnNew.Object.Active = btnCode.Object.Active = !isTyping;
        input.Object.Active = btnBack.Object.Active = btnEnter.Object.Active = isTyping;
        hint.Object.Box!.Height = isTyping ? 90 : 190;
    }

    /// <summary>Lists all players who have a backup in the chosen folder. So a new computer needs only that folder.</summary>
    void ShowAccounts()
    {
        ShowChoice(isTyping: false);
        contentTitle.flushTextKey("key_signInWho");
        listing?.Stop();
        accountList.DestroyChildren();
        hint.Colour = Colour.Parse(Ink);
        hint.Content = Msg.getMsgByKey(BackupPlace.IsServer ? "key_bringByCode" : "key_trs_checking");
        if (BackupPlace.IsServer) return;
        BackupPlace.FindAccounts(found =>
        {
            players = found ?? [];
            if (!this.Alive() || account != null || isListing || listing is { Running: true }) return;
            // Whoever types meanwhile reads what to type.
            if (accounts.Active) hint.Content = found == null ? BackupPlace.WhyBusy() : found.Length == 0 ? Msg.getMsgByKey("key_noneInFolder") : "";
            if (found == null) return;
            accountList.DestroyChildren();
            listing = Run(AddAccounts(found));
        });
    }

    /// <summary>Adds one account in each frame, because finding its portrait takes time.</summary>
    IEnumerator<Wait> AddAccounts(KeptBackup[] found)
    {
        foreach (var backup in found)
        {
            if (account != null) yield break;
            AddAccount(backup);
            yield return Wait.Frame;
        }
    }

    void AddAccount(KeptBackup backup)
    {
        var row = World.Current.Create("Prefabs/Item/item_account", accountList)!;
        row.Get<Text>("name").Content = backup.Facts.Name;
        row.Get<Text>("lastTime").Content = BackedUp(backup.Facts);
        row.Get<Image>("face/Head").Sprite = FaceIn(backup);
        row.Get<Button>()!.Click.Add(() => Clicked(() => SignIn(AccountOf(backup))));
    }

    static BackupAccount AccountOf(KeptBackup backup) => new(BackupAccount.Local, backup.Code, backup.Facts.Name);

    static string FaceIn(KeptBackup backup)
    {
        var save = BackupPayload.Read(backup.Body).Save;
        return Restore.WhyNot(save) == null ? PlayerData.LookInto(save, static () => SavedArmy.Face) : SavedArmy.NoFace;
    }

    /// <summary>Lets the player type his name, if he is new, or the code that his other computer has shown him.</summary>
    void Enter(bool code)
    {
        entersCode = code;
        ShowChoice(isTyping: true);
        btnBack.Object.Get<CustomText>("Text").flushTextKey("key_cancel");
        contentTitle.flushTextKey(code ? "key_typeCode" : "key_typeName");
        hint.Content = Msg.getMsgByKey(code ? "key_typeCodeText" : "key_typeNameText");
        hint.Colour = Colour.Parse(Ink);
        input.Value = "";
        input.FocusWhole();
    }

    void Entered()
    {
        var typed = input.Value.Trim();
        if (typed.Length == 0)
        {
            input.Focus();
            return;
        }
        if (!entersCode && Array.Find(players, player => player.Facts.Name.Equals(typed, StringComparison.OrdinalIgnoreCase)) is { } known)
            Ask(Msg.getMsgByKey("key_sameName", known.Facts.Name), () => SignIn(AccountOf(known)), input.FocusWhole);
        else if (!entersCode) SignIn(BackupAccount.New(typed), isNew: true);
        else if (TypedCode.Read(typed) is { } code) LookFor(code);
        else Refuse(Msg.getMsgByKey("key_noSuchCode"));
    }

    void Refuse(string words)
    {
        hint.Content = words;
        hint.Colour = Colour.Parse(RedInk);
        // The code stays in the field, so that the player can mend it.
        input.Focus();
    }

    /// <summary>Signs in with a code if there is a backup for it. Otherwise the code was mistyped, or the folder with the backup is not on this computer.</summary>
    void LookFor(string code)
    {
        var found = new BackupAccount(BackupAccount.Local, code, "");
        Errand.Run(this, Msg.getMsgByKey("key_trs_checking"), done => BackupRequests.Query(found, reply =>
        {
            done();
            if (reply.Facts is { } facts) SignIn(found with { Name = facts.Name.Length > 0 ? facts.Name : TypedCode.Show(code)[..4] });
            else Refuse(reply.Finding switch
            {
                BackupFinding.None => Msg.getMsgByKey(BackupPlace.IsServer ? "key_noSuchCode" : "key_codeNotHere"),
                BackupFinding.Busy => BackupPlace.WhyBusy(),
                _ => Msg.getMsgByKey("key_trs_huoqushibai"),
            });
        }));
    }

    /// <summary>Signs in to an account. If the army here belongs to another account, the player is asked first whether it may change over.</summary>
    void SignIn(BackupAccount chosen, bool isNew = false)
    {
        if (!BackupTraces.IsOfAnother(chosen))
        {
            Take();
            return;
        }
        if (MsgDialog.showDialog() is not { } question) return;
        question.m_showMessage = Msg.getMsgByKey("key_otherAccount", chosen.Name);
        question.m_dialogType = DialogType.Choose;
        question.m_ClickOk = Take;

        void Take()
        {
            chosen.SignIn();
            account = chosen;
            Begin();
            if (isNew && BackupPlace.IsServer) AskToKeepCode(chosen);
        }
    }

    /// <summary>Asks the player to write his code down. It is stored nowhere else, and he needs it on another computer.</summary>
    static void AskToKeepCode(BackupAccount account)
    {
        if (MsgDialog.showDialog() is not { } notice) return;
        notice.m_showMessage = Msg.getMsgByKey("key_keepCode", TypedCode.Show(account.Id));
        notice.m_dialogType = DialogType.Check;
    }
}
