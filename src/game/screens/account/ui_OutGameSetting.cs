/// <summary>The pause of a battle. It is the usual settings panel, with a button that leaves the battle.</summary>
public static class ui_OutGameSetting
{
    /// <param name="leave">Called when the player presses "Leave".</param>
    public static ui_changLanguage? showDialog(Action leave)
    {
        var pause = ui_changLanguage.showDialog(View_Id.ui_OutGameSetting);
        if (pause != null) pause.m_leave = leave;
        return pause;
    }

    public static bool IsOpen => UIManager.hasDialog(View_Id.ui_OutGameSetting);

    public static void Close() => UIManager.DestoryAllByType(View_Id.ui_OutGameSetting);
}
