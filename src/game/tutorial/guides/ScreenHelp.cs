/// <summary>Opens what the question mark of a screen offers: the screen's guide, or the rule book if it has none.</summary>
static class ScreenHelp
{
    static readonly Dictionary<View_Id, int> guides = new()
    {
        [View_Id.ui_general] = 1001, [View_Id.ui_troop] = 1101, [View_Id.UI_TechnologyPanel] = 1201, [View_Id.UI_Legion] = 1301,
    };

    public static bool IsThere(BaseUI screen) => guides.ContainsKey(screen.m_uiId) || screen is bigMap && UIManager.hasView(View_Id.ui_help);

    /// <summary>
    /// What the F1 key does: shows the tips of the screen, or else the rule book. It does nothing during a lesson, or while a guide locks the screen, because
    /// the player is being helped already.
    /// </summary>
    public static void Explain(BaseUI screen)
    {
        if (GuideManager.LocksScreen || TeachManager.isActive() || ui_tipsView.IsOpen || UIManager.hasDialog(View_Id.ui_help)) return;
        AudioManager.playAudio("click_button");
        if (TipsManager.showDialog(screen) == null) ui_help.showDialog(new uiParam().setValue("page", UIManager.GetCurrView() is GameUI ? 1 : 0));
    }

    public static void Open(BaseUI screen)
    {
        if (screen is bigMap map)
        {
            map.keyHelp();
            return;
        }
        AudioManager.playAudio("click_button");
        GuideManager.Instance?.showGuid(guides[screen.m_uiId], interruptible: true);
    }
}
