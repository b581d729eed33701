/// <summary>Requests to the backup service: is there a backup, store one, and restore one.</summary>
public sealed partial class ui_backupView
{
    /// <summary>How long a server lets a player wait between two backups.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMinutes(1);

    /// <summary>Asks the service whether there is a backup. The army on this computer is shown meanwhile.</summary>
    void Look()
    {
        HideDeeds();
        Say("key_trs_checking");
        kept.ShowNobody("");
        Run(BackupRequests.LookUp(account!, Show));
    }

    /// <summary>Shows what is in the backup, and which of the two buttons can be used.</summary>
    void Show(BackupReply reply, byte[]? save)
    {
        HideDeeds();
        replacesAnother = false;
        hasBackup = reply.Finding == BackupFinding.Found;
        switch (reply.Finding)
        {
            case BackupFinding.None:
                if (isUnsure) BackupTraces.TakeBack(known);
                ShowNone();
                Conclude(isStored: false);
                break;
            case BackupFinding.Found:
                ShowFound(reply.Facts!, save);
                break;
            default:
                Say("key_backupUnreached");
                kept.ShowNobody(reply.Finding == BackupFinding.Busy ? BackupPlace.WhyBusy() : Msg.getMsgByKey(reply.Finding == BackupFinding.Refused ? "key_trs_backupfailed" : "key_trs_huoqushibai"));
                btnAgain.Object.Active = true;
                break;
        }
    }

    /// <summary>Says that there is no backup: either there has never been one, or it has been moved away.</summary>
    void ShowNone()
    {
        var isMissing = BackupTraces.WasBackedUp;
        Say(isMissing ? "key_backupUnreached" : "key_backupOnlyHere");
        // Its backup may well be here, under the account that it was kept under first.
        var whereElse = BackupTraces.IsOfAnother(account!) ? Msg.getMsgByKey("key_backupNoneOf", account!.Name) : Msg.getMsgByKey("key_backupMissing");
        kept.ShowNobody(isMissing ? whereElse : Msg.getMsgByKey("key_firstUpload"));
        btnAgain.Object.Active = isMissing;
        Offer(btnUpload, !isMissing, uploadKeeps, "key_backupKeeps");
        Point(isMissing ? 0 : 1);
    }

    void ShowFound(BackupFacts facts, byte[]? save)
    {
        if (save != null && Restore.WhyNot(save) == null) Compare(SavedArmy.In(save, facts.Saved.LocalDateTime));
        else
        {
            Say(save == null ? "key_trs_downloadfailed" : Restore.WhyNot(save)!);
            kept.ShowNobody($"{Msg.getMsgByKey("key_played")} {NumberText.Hours(facts.PlayTime)}\n{BackedUp(facts)}");
            replacesAnother = true;
            // If the backup could not be downloaded, it could not be kept either. So the player must not replace it.
            if (save != null) Offer(btnUpload, isGolden: false, uploadKeeps, "key_otherIsKept");
            btnAgain.Object.Active = save == null;
            if (save != null) Conclude(isStored: false);
        }
    }

    /// <summary>Tells when a backup was made. When its army was last played is known only from the army itself.</summary>
    static string BackedUp(BackupFacts facts) => Msg.getMsgByKey("key_backedUp", NumberText.Ago(facts.Saved.LocalDateTime));

    void Compare(SavedArmy other)
    {
        kept.Show(other);
        var kinship = army.Past.To(other.Past);
        BackupNews.Latest.Note(kinship);
        if (isUnsure && kinship != Kinship.Same) BackupTraces.TakeBack(known);
        BackupTraces.NoteFound(other.Past);
        var (isNewer, isOlder) = (kinship == Kinship.Newer, kinship == Kinship.Older);
        Say(kinship switch
        {
            // Pay that the map has handed out is no play, but the player sees that the sums differ.
            Kinship.Same => army.Purse == other.Purse ? "key_backupSame" : "key_backupSamePay",
            Kinship.Newer => "key_backupAhead",
            Kinship.Older => army.Past.Marks.Count > 0 && BackupTraces.IsFromElsewhere(other.Past) ? "key_backupBehind" : "key_backupNewer",
            Kinship.Parted => "key_backupParted",
            _ => "key_backupStrangers",
        }, kinship == Kinship.Same ? Good : Plain);
        here.MarkNewer(isNewer);
        kept.MarkNewer(isOlder);
        Point(isNewer ? 1 : isOlder ? -1 : 0);
        way.Object.Active = isNewer || isOlder || kinship == Kinship.Same;
        replacesAnother = !other.Past.HasGoneInto(army.Past);
        Offer(btnUpload, isNewer, uploadKeeps, replacesAnother ? "key_otherIsKept" : "key_backupKeeps");
        Offer(btnDownload, isOlder, downloadKeeps, FateOfPresent(other.Past));
        Conclude(isStored: kinship == Kinship.Same);
    }

    /// <summary>The key of the words that say what becomes of the army here when another one is brought.</summary>
    /// <param name="next">The past of the other army; null if its file is damaged.</param>
    static string FateOfPresent(ArmyPast? next) => next == null || Restore.KeepsPresent(next) ? "key_armyIsKept" : "key_armyIsInOther";

    /// <summary>Shows a button, and below it what will happen to the army that is replaced.</summary>
    static void Offer(Button button, bool isGolden, CustomText keeps, string words)
    {
        button.Object.Active = keeps.Object.Active = true;
        button.Gild(isGolden);
        keeps.flushTextKey(words);
    }

    static void Ask(string question, Action yes, Action? no = null)
    {
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } box) return;
        (box.m_showMessage, box.m_dialogType, box.m_ClickOk, box.m_ClickYes) = (question, DialogType.Choose, yes, no);
    }

    /// <summary>Adds to a question what happens to a saved battle. Backups do not contain it.</summary>
    static string WithBattle(string question, string about) => PendingBattle.Exists ? $"{Msg.getMsgByKey(about, PendingBattle.Name)}\n{question}" : question;

    void AskToUpload()
    {
        // The player's own folder has no such limit.
        var left = BackupPlace.IsServer ? pause - (World.Current.Clock.Now - Global.lastUploadTime).Duration() : TimeSpan.Zero;
        if (left > TimeSpan.Zero)
        {
            Toast(Msg.getMsgByKey("key_tryAgainLater", (int)Math.Ceiling(left.TotalSeconds)));
            return;
        }
        // The page may have been open for long, and another computer may have saved meanwhile. So it looks again before it asks.
        Errand.Run(this, Msg.getMsgByKey("key_trs_checking"), done => BackupRequests.LookUp(account!, (reply, save) =>
        {
            done();
            ShowHere();
            Show(reply, save);
            if (btnUpload.Object.Active) Ask(WithBattle(Msg.getMsgByKey(replacesAnother ? "key_upLoadWaring" : "key_trs_shifoucundang"), "key_battleStaysHere"), Upload);
        }));
    }

    void Upload()
    {
        known = BackupTraces.Known;
        Errand.Run(this, Msg.getMsgByKey("key_loading"), done => BackupRequests.Replace(account!, isStored =>
        {
            done();
            TASDK.Instance.Track("file_upload", new Dictionary<string, object?> { ["upload"] = "上传存档" });
            isUnsure = true;
            if (isStored) Conclude(isStored: true);
            Begin();
        }), Begin);
    }

    /// <summary>Tells the player whether his last backup was stored. If the answer of the service was lost, only another look at the backup can tell.</summary>
    void Conclude(bool isStored)
    {
        if (!isUnsure) return;
        isUnsure = false;
        Toast(isStored ? Msg.getMsgByKey("key_trs_backupsuccess") : BackupPlace.WhyNotStored());
        if (!isStored) return;
        Global.lastUploadTime = World.Current.Clock.Now;
        BackupReminder.Note();
    }

    void AskToDownload() => AskToBring(() =>
    {
        Errand.Run(this, Msg.getMsgByKey("key_loading"), done => BackupRequests.Download(account!, save =>
        {
            done();
            if (save != null && Restore.WhyNot(save) == null)
            {
                Exchange(end => Restore.Bring(save, end));
                return;
            }
            Toast(Msg.getMsgByKey(save == null ? "key_trs_downloadfailed" : Restore.WhyNot(save)!));
            Look();
        }));
        TASDK.Instance.Track("file_download", new Dictionary<string, object?> { ["download"] = "下载存档" });
    });

    static void AskToBring(Action yes) => Ask(WithBattle(Msg.getMsgByKey("key_trs_shifouxiazai"), "key_battleGoesAway"), yes);

    /// <summary>Replaces the army on this computer. This goes on even if the player closes the screen.</summary>
    void Exchange(Action<Action<string?>> deed)
    {
        var isOver = false;
        var done = static () => { };
        Errand.Run(this, WhyHeld(), end =>
        {
            done = end;
            return ((IEnumerable<Wait>)[Wait.Until(() => isOver)]).GetEnumerator();
        }, mayGiveUp: false);
        deed(whyNot =>
        {
            isOver = true;
            done();
            mobileMethd.showMobileToast(whyNot ?? Msg.getMsgByKey("key_trs_xiazaichenggong"));
            if (whyNot != null) return;
            isListing = false;
            // The next backup is of another army, so it need not wait.
            Global.lastUploadTime = DateTime.MinValue;
            BackupReminder.Note();
            TASDK.Instance.Track("login_account", new Dictionary<string, object?> { ["login"] = "登录" });
            TASDK.Instance.FirstTrack("create_account", new() { ["login"] = "首次登录" });
            if (this.Alive()) Begin();
            // The map still shows the old army, so it must be opened anew.
            BroadcastCenter.BoradCast(ConstantData.MESSAGE_REFRESHBIGMAP);
        });
    }
}
