/// <summary>What the service is asked: whether there is a backup, to take one, and to bring one here.</summary>
public sealed partial class ui_backupView
{
    const string ServiceFailed = "key_trs_lianjieshibai", Unreached = "key_trs_huoqushibai";

    static readonly TimeSpan pause = TimeSpan.FromMinutes(5);

    /// <summary>Asks whether there is a backup. The army here can be looked at meanwhile.</summary>
    void Look()
    {
        (lead, isParted) = (0, false);
        HideDeeds();
        Say("key_trs_checking");
        kept.ShowNobody("");
        Run(BackupRequests.Query(account!, TakeAnswer));
    }

    void TakeAnswer(BackupReply reply)
    {
        known = reply.Facts;
        switch (reply.Finding)
        {
            case BackupFinding.None:
                YunTime = 0;
                Say("key_backupOnlyHere");
                kept.ShowNobody(Msg.getMsgByKey("key_firstUpload"));
                Gild(btnUpload, isGolden: true);
                OfferUpload(isAhead: true);
                Point(1);
                break;
            case BackupFinding.Found:
                // What it holds is seen only inside.
                Run(BackupRequests.Download(account!, save => ShowFound(reply.Facts!, save)));
                break;
            default:
                Say("key_backupUnreached");
                kept.ShowNobody(Msg.getMsgByKey(reply.Finding switch { BackupFinding.Refused => "key_trs_backupfailed", BackupFinding.Busy => ServiceFailed, _ => Unreached }));
                btnAgain.Object.Active = true;
                btnUndo.Object.Active = Restore.CanUndo;
                break;
        }
    }

    void ShowFound(BackupFacts facts, byte[]? save)
    {
        YunTime = facts.PlayTime;
        if (save != null && Restore.WhyNot(save) == null) Compare(SavedArmy.In(save, facts.Saved.LocalDateTime));
        else
        {
            Say(save == null ? "key_trs_downloadfailed" : Restore.WhyNot(save)!);
            kept.ShowNobody($"{Msg.getMsgByKey("key_played")} {NumberText.Hours(facts.PlayTime)}\n{Msg.getMsgByKey("key_saved")} {NumberText.Ago(facts.Saved.LocalDateTime)}");
            Gild(btnUpload, isGolden: false);
            OfferUpload(isAhead: army.PlayTime >= YunTime);
            btnAgain.Object.Active = save == null;
        }
    }

    void Compare(SavedArmy other)
    {
        kept.Show(other);
        var (time, stars) = (army.PlayTime - other.PlayTime, army.Stars - other.Stars);
        // Whoever has played longer is ahead; after the same time, whoever has won more. What was bought or given in the last minute counts, too.
        var (lead, words) = Math.Abs(time) < Parting.SameSeconds && stars != 0 ? (Math.Sign(stars), NumberText.Stars(Math.Abs(stars)))
            : Math.Abs(time) < Parting.SameSeconds && army.Content.AsSpan().SequenceEqual(other.Content) ? (0, "")
            : (time < 0 ? -1 : 1, NumberText.Hours(Math.Max(Math.Abs(time), Parting.SameSeconds)));
        if (isRestored) lead = 0;
        var parted = Parting.Of(account!) ?? double.MaxValue;
        isParted = lead != 0 && army.PlayTime - parted >= Parting.SameSeconds && other.PlayTime - parted >= Parting.SameSeconds;
        this.lead = lead;
        if (isParted)
        {
            Say("key_backupParted", colour: Warning);
            here.MarkAhead(NumberText.Hours(army.PlayTime - parted));
            kept.MarkAhead(NumberText.Hours(other.PlayTime - parted));
            Point(0);
            way.Object.Active = false;
            ShowDeeds(0);
            return;
        }
        if (lead > 0) here.MarkAhead(words);
        if (lead < 0) kept.MarkAhead(words);
        if (lead == 0) Say(isRestored ? "key_restored" : "key_backupSame", colour: Good);
        else Say(lead > 0 ? "key_backupAhead" : "key_backupBehind", words);
        Point(lead);
        ShowDeeds(lead);
    }

    void ShowDeeds(int lead)
    {
        Gild(btnUpload, lead > 0);
        Gild(btnDownload, lead < 0);
        downloadKeeps.Active = true;
        OfferUpload(lead >= 0 && !isParted);
        // What another computer has stored since is not what this one did.
        btnUndoUpload.Object.Active = lead >= 0 && !isParted && ReplacedBackup.Read(account!) != null;
    }

    /// <summary>What an upload does to the other army, or how to take back what a restore did to this one.</summary>
    void OfferUpload(bool isAhead)
    {
        btnUndo.Object.Active = isRestored || Restore.CanUndo;
        uploadKeeps.Object.Active = !btnUndo.Object.Active || !isAhead;
        uploadKeeps.flushTextKey(isAhead ? "key_backupKeeps" : isParted ? "key_restoreKeeps" : "key_backupReplaces");
        uploadKeeps.Get<Text>()!.Colour = isAhead || isParted ? downloadKeeps.Get<Text>()!.Colour : Colour.Parse(Warning);
        // Below a warning there is less room.
        var box = btnUndo.Object.Box!;
        (box.Position, box.Height) = uploadKeeps.Object.Active ? (box.Position with { Y = -526 }, 25) : (box.Position with { Y = -508 }, 36);
    }

    /// <param name="doesHarm">Yes would put the army away that is further.</param>
    static void Ask(string question, bool doesHarm, Action yes)
    {
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } box) return;
        (box.m_showMessage, box.m_dialogType, box.m_yesDoesHarm, box.m_ClickOk) = (question, DialogType.Choose, doesHarm, yes);
    }

    /// <summary>A battle that is under way lies beside the army's file, and in no backup.</summary>
    static string WithBattle(string question, string about) => PendingBattle.Exists ? $"{Msg.getMsgByKey(about, PendingBattle.Name)}\n{question}" : question;

    void AskToUpload()
    {
        // The player's own folder needs no rest.
        var left = BackupPlace.IsServer ? pause - (World.Current.Clock.Now - Global.lastUploadTime).Duration() : TimeSpan.Zero;
        if (left > TimeSpan.Zero)
        {
            Toast(Msg.getMsgByKey("key_tryAgainLater", Math.Max(left.Minutes, 1)));
            return;
        }
        var isBehind = PlayerData.m_playTime < YunTime;
        var question = Msg.getMsgByKey(isParted ? "key_partedUpload" : isBehind ? "key_upLoadWaring" : known == null ? "key_backupFirst" : "key_trs_shifoucundang");
        if (isRestored || Restore.CanUndo) question = $"{Msg.getMsgByKey("key_backupEndsUndo")}\n{question}";
        Ask(WithBattle(question, "key_battleStaysHere"), isParted || isBehind || lead < 0, Upload);
    }

    void Upload()
    {
        if (World.Current.Preferences.Get("hadSDTRewardAll", 0) == 1) PlayerData.hadSDTRewardAll = 1;
        PlayerData.saveToFile();
        // Not what lies on the disk: if that is full, it is an older army.
        var save = PlayerData.ToImage();
        Errand.Run(this, Msg.getMsgByKey("key_loading"), done => BackupRequests.Replace(account!, known, save, isStored =>
        {
            done();
            TakeUploaded(isStored);
        }), Look);
    }

    void TakeUploaded(bool isStored)
    {
        TASDK.Instance.Track("file_upload", new Dictionary<string, object?> { ["upload"] = "上传存档" });
        Toast(Msg.getMsgByKey(isStored ? "key_trs_backupsuccess" : BackupPlace.IsServer ? "key_trs_backupfailed" : "key_campaignNotStored"));
        if (!isStored) return;
        Global.lastUploadTime = World.Current.Clock.Now;
        BackupReminder.Note();
        Restore.Forget();
        Parting.Note(account!);
        isRestored = false;
        army = SavedArmy.Here;
        here.Show(army);
        Look();
    }

    /// <summary>The backup that was replaced takes its place again. It has waited long enough.</summary>
    void AskToUndoUpload() => Ask(Msg.getMsgByKey("key_undoUploadAsk"), doesHarm: false, () =>
    {
        if (ReplacedBackup.Read(account!) is not var (facts, save)) return;
        Errand.Run(this, Msg.getMsgByKey("key_loading"), done => BackupRequests.Upload(account!, save, facts.PlayTime, isStored =>
        {
            done();
            Toast(Msg.getMsgByKey(isStored ? "key_undoneUpload" : BackupPlace.IsServer ? "key_trs_backupfailed" : "key_campaignNotStored"));
            if (!isStored) return;
            ReplacedBackup.Forget();
            Parting.Forget();
            Look();
        }), Look);
    });

    void AskToDownload() => Ask(WithBattle(Msg.getMsgByKey("key_trs_shifouxiazai"), "key_battleGoesAway"), isParted || lead > 0 || PendingBattle.Exists, () =>
    {
        Errand.Run(this, Msg.getMsgByKey("key_loading"), done => BackupRequests.Download(account!, save =>
        {
            done();
            if (save == null) Toast(Msg.getMsgByKey("key_trs_downloadfailed"));
            else if (Restore.WhyNot(save) is { } fault) Toast(Msg.getMsgByKey(fault));
            else Exchange(end => Restore.Bring(save, end), "key_trs_xiazaichenggong", isBack: false);
        }));
        TASDK.Instance.Track("file_download", new Dictionary<string, object?> { ["download"] = "下载存档" });
    });

    void AskToUndo() => Ask(Msg.getMsgByKey("key_undoAsk"), doesHarm: true, () => Exchange(Restore.Undo, "key_undone", isBack: true));

    /// <summary>Another army comes here. That goes on even if this screen is closed.</summary>
    void Exchange(Action<Action<bool>> deed, string success, bool isBack)
    {
        var hold = WholeScreen;
        hold.Interactable = false;
        deed(isDone =>
        {
            if (this.Alive()) hold.Interactable = true;
            mobileMethd.showMobileToast(Msg.getMsgByKey(isDone ? success : "key_restoreFailed"));
            if (!isDone) return;
            isRestored = !isBack;
            if (account != null && !isBack) Parting.Note(account);
            else Parting.Forget();
            if (!isBack)
            {
                BackupReminder.Note();
                TASDK.Instance.Track("login_account", new Dictionary<string, object?> { ["login"] = "登录" });
                TASDK.Instance.FirstTrack("create_account", new() { ["login"] = "首次登录" });
            }
            if (this.Alive()) Begin();
            // The map would go on with the army from before.
            BroadcastCenter.BoradCast(ConstantData.MESSAGE_REFRESHBIGMAP);
        });
    }
}
