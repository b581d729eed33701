/// <summary>A letter with news of the game. The text stands in the template. News about screens that the game does not have, and about what the player has already, are left out.</summary>
public sealed class ui_notice : BaseUI
{
    const int Rider = 2001;
    const float Still = 0.5f;

    [Control("Canvas/Panel/bg/scene/rider")] LargeTroop m_rider = null!;
    [Control("Canvas/Panel/bg/mMiddleView/mPanelNotice/Scroll View")] ScrollView m_scroll = null!;
    [Control("Canvas/Panel/bg/mMiddleView/mPanelNotice/Scroll View/Content/Text")] SceneObject m_letter = null!;
    [Control("Canvas/Panel/bg/mMiddleView/mPanelNotice/Scroll View/Content/Text/mContactustxt")] Button m_contact = null!;

    /// <param name="uiParam">Its value "closeAction" is called when the letter is closed.</param>
    [Outside] public static ui_notice? showDialog(uiParam? uiParam = null, View_Id id = View_Id.ui_notice) => UIManager.LoadDialg(id, uiParam) as ui_notice;

    protected override void initView(uiParam? param)
    {
        m_rider.Show(GameConfigData.mPiecesConfig[Rider]);
        m_letter.Find("news0")!.Active = !EndlessWar.IsOpen;
        m_letter.Find("news1")!.Active = UIManager.hasView(View_Id.ui_backupView);
        m_letter.Find("news2")!.Active = UIManager.hasView(View_Id.ui_share);
        m_contact.Object.Active = OutsidePages.Leads(View_Id.ui_contactus) && !Global.isUseChinesePicture();
        m_contact.Click.Add(static () =>
        {
            AudioManager.playAudio("click_button");
            ui_contactus.showDialog();
        });
        if (param?.haskey("closeAction") == true) addExitListener(_ => param.getValue<Action?>("closeAction", null)?.Invoke());
        // The letter cannot be scrolled at first: the player may still be turning the wheel for the map and would miss its beginning.
        m_scroll.Enabled = false;
        excuteDelayTime(Still, () => m_scroll.Enabled = true);
    }
}
