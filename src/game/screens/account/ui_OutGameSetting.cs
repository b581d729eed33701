/// <summary>The pause of a battle: the same settings as everywhere, with the way out of the battle.</summary>
public static class ui_OutGameSetting
{
    /// <param name="leave">What the button "Leave" does.</param>
    public static ui_changLanguage? showDialog(Action leave)
    {
        var pause = ui_changLanguage.showDialog(View_Id.ui_OutGameSetting);
        if (pause != null) pause.m_leave = leave;
        return pause;
    }

    public static bool IsOpen => UIManager.hasDialog(View_Id.ui_OutGameSetting);

    public static void Close() => UIManager.DestoryAllByType(View_Id.ui_OutGameSetting);
}
