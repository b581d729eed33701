/// <summary>The list of kept armies. A click on one brings it back.</summary>
public sealed partial class ui_backupView
{
    /// <summary>Where the button for the list stands: beside the button that forgets the account, or in its place.</summary>
    const float BesideForget = -264, AtEdge = -32;

    const string HeldKey = "key_backupFolderHeld";

    [Control("Canvas/Panel/bg/btn_kept")] Button btnKept = null!;
    [Control("Canvas/Panel/bg/btn_kept/Text")] Text keptCount = null!;

    /// <summary>True while the list of kept armies is shown instead of the backup.</summary>
    bool isListing;

    /// <summary>The kept armies; null until they are read.</summary>
    IReadOnlyList<ListedArmy>? armies;

    /// <summary>Invented armies for a picture of this list; null to show the player's own.</summary>
    IReadOnlyList<ListedArmy>? sample;

    ResumableTask? reading;

    /// <summary>Reads the kept armies anew, and shows the button for their list if there are any.</summary>
    void FindKept()
    {
        reading?.Stop();
        OfferKept();
        if (sample != null) TakeKept(sample);
        else reading = Run(KeptList.Read(account, TakeKept));
    }

    void TakeKept(IReadOnlyList<ListedArmy> found)
    {
        armies = found;
        OfferKept();
        if (!isListing) return;
        if (found.Count == 0) TurnKept();
        else List(found);
    }

    void OfferKept()
    {
        btnKept.Object.Active = armies?.Count > 0;
        btnKept.Object.Box!.Position = btnKept.Object.Box.Position with { X = account == null ? AtEdge : BesideForget };
        keptCount.Content = Msg.getMsgByKey("key_keptArmies", armies?.Count ?? 0);
        if (account == null && !isListing) sheet.Box!.Height = btnKept.Object.Active ? SignInAndKeptHeight : SignInHeight;
    }

    /// <summary>Shows the list of kept armies instead of the backup, or the backup again.</summary>
    void TurnKept()
    {
        isListing = !isListing;
        Begin();
    }

    void ShowKept()
    {
        Say("key_keptText");
        ShowChoice(isTyping: false);
        btnNew.Object.Active = btnCode.Object.Active = false;
        btnBack.Object.Active = true;
        btnBack.Object.Get<CustomText>("Text").flushTextKey("key_back");
        contentTitle.flushTextKey("key_keptTitle");
        hint.Content = "";
        listing?.Stop();
        accountList.DestroyChildren();
    }

    void List(IReadOnlyList<ListedArmy> found)
    {
        listing?.Stop();
        accountList.DestroyChildren();
        foreach (var army in found) AddKept(army);
    }

    void AddKept(ListedArmy listed)
    {
        const float lineHeight = 22;
        var (army, state) = (listed.Kept, listed.State);
        var row = World.Current.Create("Prefabs/Item/item_kept", accountList)!;
        var fault = state != null ? null : army.IsHeld ? HeldKey : Restore.WhyNot(army);
        var name = state?.ChapterName ?? fault switch { "key_backupLater" => Msg.getMsgByKey("key_keptLater"), HeldKey => Msg.getMsgByKey("key_keptHeld"), _ => "" };
        var why = Msg.getMsgByKey(army.Why switch { KeptWhy.Here => "key_keptHere", KeptWhy.Backup => "key_keptBackup", _ => "key_keptSince" }, NumberText.Ago(army.Since.LocalDateTime));
        var lines = row.Find("lines")!;
        lines.Get<Text>("name").Content = name;
        lines.Get<Text>("lastTime").Content = why;
        row.Get<Image>("face/Head").Sprite = state?.Head ?? SavedArmy.NoFace;
        row.Find("Icon")!.Active = lines.Find("sums")!.Active = state != null;
        if (state != null)
        {
            lines.Get<Text>("sums/silver").Content = NumberText.Grouped(state.Purse.Silver);
            lines.Get<Text>("sums/gold").Content = NumberText.Grouped(state.Purse.Gold);
            lines.Get<Text>("sums/played").Content = NumberText.Hours(state.PlayTime);
        }
        var battle = BattleOf(army);
        lines.Get<Text>("battle").Content = battle ?? "";
        lines.Find("battle")!.Active = battle != null;
        row.Box!.Height -= lineHeight * ((state == null ? 1 : 0) + (battle == null ? 1 : 0));
        row.Get<Button>()!.Click.Add(() =>
        {
            if (fault != null) Clicked(() => Toast(army.IsHeld ? WhyHeld() : Msg.getMsgByKey(fault)));
            else AskToBring(army, $"{name}\n{why}");
        });
        row.Get<Button>("btn_disband").Click.Add(() => AskToDisband(listed));
    }

    /// <param name="about">Says which army it is, since the list has several.</param>
    void AskToBring(KeptArmy army, string about)
    {
        var question = Msg.getMsgByKey("key_trs_shifouxiazai");
        // With a saved battle, the words about it also say that the army here is kept.
        if (!PendingBattle.Exists) question += $"\n{Msg.getMsgByKey(FateOfPresent(Restore.PastOf(army.Save)))}";
        if (Restore.IsDamaged(army)) question = $"{Msg.getMsgByKey("key_keptDamaged")}\n{question}";
        Ask($"{about}\n\n{WithBattle(question, "key_battleGoesAway")}", () => Exchange(end => Restore.Bring(army, end)));
    }

    /// <summary>The battle that waits for an army, as the map names it; null without one.</summary>
    static string? BattleOf(KeptArmy army) => army.Battles().Select(static file => BattleStart.SavedIn(Global.mWritePath + file)?.Name).FirstOrDefault(static name => name != null);

    void AskToDisband(ListedArmy army)
    {
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } box) return;
        (box.m_showMessage, box.m_dialogType, box.m_yesDoesHarm) = (Msg.getMsgByKey("key_keptDisband"), DialogType.Choose, true);
        box.m_lefttext.m_msgTextKey = "key_disband";
        box.m_ClickOk = () => KeptList.Disband(army, isGone =>
        {
            if (!this.Alive()) return;
            if (!isGone) Toast(WhyHeld());
            Begin();
        });
    }

    /// <summary>Why a kept army can neither come nor go now.</summary>
    static string WhyHeld() => Msg.WithPath(HeldKey, Folders.InWords(Global.mWritePath));
}
