/// <summary>The list of former armies that were replaced by others. A click on one brings it back.</summary>
public sealed partial class ui_backupView
{
    /// <summary>Where the button for the list stands: beside the button that forgets the account, or in its place.</summary>
    const float BesideForget = -264, AtEdge = -32;

    const string HeldKey = "key_backupFolderHeld";

    [Control("Canvas/Panel/bg/btn_kept")] Button btnKept = null!;
    [Control("Canvas/Panel/bg/btn_kept/Text")] Text keptCount = null!;

    /// <summary>True while the list of former armies is shown instead of the backup.</summary>
    bool isListing;

    /// <summary>Invented armies for a picture of this list; null to show the player's own.</summary>
    IReadOnlyList<KeptArmy>? sample;

    void OfferKept()
    {
        var count = sample?.Count ?? KeptArmies.Count;
        btnKept.Object.Active = count > 0;
        btnKept.Object.Box!.Position = btnKept.Object.Box.Position with { X = account == null ? AtEdge : BesideForget };
        keptCount.Content = Msg.getMsgByKey("key_keptArmies", count);
    }

    /// <summary>Shows the list of former armies instead of the backup, or the backup again.</summary>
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
        var data = Global.mWritePath;
        if (sample != null) List(sample);
        else World.Current.Beside(() => KeptArmy.AllIn(data), armies =>
        {
            if (this.Alive() && isListing) List(armies);
        });
    }

    void List(IReadOnlyList<KeptArmy> armies)
    {
        if (armies.Count == 0)
        {
            TurnKept();
            return;
        }
        listing?.Stop();
        accountList.DestroyChildren();
        listing = Run(AddKept(armies));
    }

    /// <summary>Adds one army in each frame, because finding its portrait takes time.</summary>
    IEnumerator<Wait> AddKept(IReadOnlyList<KeptArmy> armies)
    {
        foreach (var kept in armies)
        {
            AddKept(kept);
            yield return Wait.Frame;
        }
    }

    void AddKept(KeptArmy kept)
    {
        var row = World.Current.Create("Prefabs/Item/item_kept", accountList)!;
        var since = $"{Msg.getMsgByKey("key_keptSince")}  {NumberText.Ago(kept.Since.LocalDateTime)}";
        if (BattleOf(kept) is { } battle) since += " · " + battle;
        var fault = kept.IsHeld ? HeldKey : Restore.WhyNot(kept);
        var (face, name) = fault == null ? PlayerData.LookInto(kept.Save, static () => (SavedArmy.Face, $"{NumberText.Stars(PlayerData.getStarNum())}, {NumberText.Hours(PlayerData.m_playTime)}"))
            : (SavedArmy.NoFace, fault switch { "key_backupLater" => Msg.getMsgByKey("key_keptLater"), HeldKey => Msg.getMsgByKey("key_keptHeld"), _ => "" });
        row.Get<Text>("name").Content = name;
        row.Get<Text>("lastTime").Content = since;
        row.Get<Image>("face/Head").Sprite = face;
        row.Find("Icon")!.Active = fault == null;
        row.Get<Button>()!.Click.Add(() =>
        {
            if (fault != null) Clicked(() => Toast(kept.IsHeld ? WhyHeld() : Msg.getMsgByKey(fault)));
            else AskToBring(() => Exchange(end => Restore.Bring(kept, end)), Restore.IsDamaged(kept));
        });
        row.Get<Button>("btn_disband").Click.Add(() => AskToDisband(kept));
    }

    /// <summary>The battle that waits for an army, as the map names it; null without one.</summary>
    static string? BattleOf(KeptArmy army)
    {
        var folder = Global.mWritePath + army.Name;
        return Directory.Exists(folder) ? KeptArmy.BattlesIn(folder).Select(static file => BattleStart.SavedIn(Global.mWritePath + file)?.Name).FirstOrDefault(static name => name != null) : null;
    }

    void AskToDisband(KeptArmy army)
    {
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } box) return;
        (box.m_showMessage, box.m_dialogType, box.m_yesDoesHarm) = (Msg.getMsgByKey("key_keptDisband"), DialogType.Choose, true);
        box.m_lefttext.m_msgTextKey = "key_disband";
        box.m_ClickOk = () => KeptArmies.Disband(army, isGone =>
        {
            if (!this.Alive()) return;
            if (!isGone) Toast(WhyHeld());
            Begin();
        });
    }

    /// <summary>Why a kept army can neither come nor go now.</summary>
    static string WhyHeld() => Msg.WithPath(HeldKey, Folders.InWords(Global.mWritePath));
}
