/// <summary>Reminds the player to make a backup: it lists what he could lose and offers the button for it.</summary>
public sealed class ui_backUpPopupTips : BaseUI
{
    const int Soldiers = 5;

    [Control("Canvas/Panel/bg")] SceneObject m_root = null!;
    [Control("Canvas/Panel/bg/btn_contactus")] Button m_contact = null!;
    [Control("Canvas/Panel/bg/btn_popUpbackup")] Button m_backup = null!;
    [Control("Canvas/Panel/bg/btn_later")] Button m_later = null!;
    [Control("Canvas/Panel/bg/btn_close")] Button m_close = null!;

    [Outside] public static ui_backUpPopupTips? showDialog(View_Id id = View_Id.ui_backUpPopupTips) => UIManager.LoadDialg(id) as ui_backUpPopupTips;

    /// <summary>The address where players reach the developers. For players who read simplified Chinese it is a chat, for all others a web page.</summary>
    static string Contact => Language.getLanguageCode() == "zh_CN" ? ServiceAddresses.Chat : ServiceAddresses.Page;

    protected override void initView(uiParam? param)
    {
        BackupReminder.Note();
        ArmyScene.Fill(m_root.Find("scene/people")!, Soldiers);
        m_root.Get<Image>("window/Portrait").Sprite = GameConfigData.mGeneralDatas[PlayerData.mPlayerHeadIconId].m_icon;
        foreach (var (place, number) in new[]
        {
            ("played", NumberText.Hours(PlayerData.m_playTime)), ("stars", NumberText.Of(PlayerData.getStarNum())), ("generals", NumberText.Of(GeneralManager.Instance.getGeneralCount())),
        }) m_root.Get<Text>($"facts/{place}/value").Content = number;
        m_contact.Object.Active = Contact.Length > 0;
        m_contact.Click.Add(ContentUs);
        m_backup.Click.Add(PopUp);
        m_later.Click.Add(closeDialog);
        m_close.Click.Add(closeDialog);
    }

    public void ContentUs() => mobileMethd.openWeb(Contact);

    /// <summary>Closes the reminder and then opens the backup screen.</summary>
    public void PopUp()
    {
        addExitListener(static _ => ui_backupView.showDialog());
        UIManager.DestoryView(this);
    }
}
