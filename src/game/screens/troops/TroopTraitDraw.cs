/// <summary>Draws another trait by chance for an awakened troop, for silver. The player then chooses between the old and the new trait.</summary>
public sealed class TroopTraitDraw : BaseUI
{
    [Control("Canvas/Panel/Box/old/Text")] Text old = null!;
    [Control("Canvas/Panel/Box/new/Text")] Text drawn = null!;
    [Control("Canvas/Panel/Box/btn_draw")] PriceButton draw = null!;
    [Control("Canvas/Panel/Box/btn_replace")] Button replace = null!;

    SpecialTroop? troop;
    /// <summary>
    /// The trait that was paid for but not yet taken; null until the first draw. It is held only by
    /// this dialog, so closing loses it, and a further draw overwrites it.
    /// </summary>
    TroopTrait? trait;

    public static void showDialog(SpecialTroop troop)
    {
        AudioManager.playAudio("click_button");
        if (UIManager.LoadDialg(View_Id.TroopTraitDraw) is TroopTraitDraw dialog) dialog.troop = troop;
    }

    protected override void initView(uiParam? param)
    {
        // Without a troop from the caller, the first awakened one is shown. If there is none, the
        // field stays null and Show leaves the dialog as it is.
        troop ??= SpecialTroopManager.Instance.getAllTroopList().FirstOrDefault(static troop => PlayerData.mTroopPromoteSkillID.ContainsKey(troop.m_idx));
        replace.Click.Add(keyReplace);
        SetExitFunc(keyClose);
        Show();
    }

    void Show()
    {
        if (troop == null) return;
        old.Content = troop.GetDesByPromoteSkill();
        drawn.Content = trait?.Description ?? "?";
        replace.Interactable = trait != null;
        draw.Offer(Msg.getMsgByKey("key_extract"), Draw, keyDraw);
    }

    /// <summary>
    /// Each read builds a new offer, whose callback puts the drawn trait into the field. That is
    /// why keyDraw only needs to call Show after a successful sale to present the result.
    /// </summary>
    Offer Draw => TroopOffers.Trait(drawn => trait = drawn);

    void keyDraw()
    {
        if (!Selling.Take(this, Draw)) return;
        AudioManager.playAudio("click_button");
        Show();
    }

    /// <summary>Closes the dialog. If the player has paid for a new trait and not taken it, he is asked first.</summary>
    public void keyClose()
    {
        if (trait is not { } untaken)
        {
            closeDialog();
            return;
        }
        // If no question can be shown, the dialog stays open and the drawn trait is kept.
        if (MsgDialog.showDialog() is not { } question) return;
        question.m_showMessage = Msg.getMsgByKey("key_leaveTrait", untaken.Description);
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_yesDoesHarm = true;
        question.m_ClickYes = closeDialog;
    }

    /// <summary>
    /// The trait is given before the save and the broadcast, so that the file and the troop page,
    /// which redraws on this message, both get the new one. The view is destroyed directly, not
    /// through keyClose, which would ask about leaving the trait just taken.
    /// </summary>
    void keyReplace()
    {
        if (troop == null || trait is not { } chosen) return;
        AudioManager.playAudio("skill_get");
        chosen.GiveTo(troop);
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(ConstantData.UPDATE_GENERALORTROOPDETAIL);
        UIManager.DestoryView(this);
    }
}
