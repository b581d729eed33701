/// <summary>What the question mark of a screen opens: its guide, else the rule book.</summary>
static class ScreenHelp
{
    static readonly Dictionary<View_Id, int> guides = new()
    {
        [View_Id.ui_general] = 1001, [View_Id.ui_troop] = 1101, [View_Id.UI_TechnologyPanel] = 1201, [View_Id.UI_Legion] = 1301,
    };

    public static bool IsThere(BaseUI screen) => guides.ContainsKey(screen.m_uiId) || screen is bigMap && UIManager.hasView(View_Id.ui_help);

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
