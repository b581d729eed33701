/// <summary>
/// The player's way out of the game, through the window, the title and the pause of a battle. First everything is stored that the disk has refused so far;
/// where that fails again the player decides.
/// </summary>
public static class WayOut
{
    static MsgDialog? question;

    static void Reset() => question = null;

    internal static void Open() => World.Current.Leaving = Take;

    static void Take()
    {
        // Closing the window again answers the question: the player means it.
        if (question.Alive()) World.Current.Quit();
        else PlayerData.StoreAgain(static isSafe =>
        {
            if (isSafe || Ask() is not { } asked) World.Current.Quit();
            else question = asked;
        });
    }

    /// <summary>Opens the question over the present screen. Null when no screen is open.</summary>
    static MsgDialog? Ask()
    {
        if (MsgDialog.showDialog() is not { } box) return null;
        box.m_showMessage = Msg.getMsgByKey("key_closeUnsaved");
        box.m_dialogType = DialogType.ChooseUseLongBtn;
        (box.m_lefttext2.m_msgTextKey, box.m_righttext2.m_msgTextKey) = ("key_closeAllTheSame", "key_tryAgain");
        (box.m_ClickOk, box.m_ClickYes, box.m_ClickClose) = (TryAgain, World.Current.Quit, static () => { });
        return box;
    }

    static void TryAgain()
    {
        question = null;
        Take();
    }
}
