/// <summary>
/// Lets the player leave the game, by the window, the title or the pause of a battle. First everything is saved that the disk has refused so far;
/// if that fails again, the player decides.
/// </summary>
public sealed class WayOut
{
    MsgDialog? question;

    /// <summary>True while the game tries to save, before it ends or asks. Another program can keep it waiting for some seconds.</summary>
    bool isSaving;

    /// <summary>True when the player wants to leave the game, which still saves or asks him what to do about a refused save.</summary>
    internal static bool IsTaken => World.Current.The<WayOut>() is var way && (way.isSaving || way.question.Alive());

    internal static void Open() => World.Current.Leaving = World.Current.The<WayOut>().Take;

    void Take()
    {
        if (isSaving) return;
        // Closing the window again, while the question is still open, means that the player wants to leave anyway.
        if (question is { } open && open.Alive())
        {
            if (open.IsRead) World.Current.Quit();
            return;
        }
        isSaving = true;
        UIManager.GetCurrView()?.Run(Tell());
        PlayerData.StoreAgain(fault =>
        {
            isSaving = false;
            mobileMethd.DisProgress();
            if (fault == null || Ask(fault) is not { } asked) World.Current.Quit();
            else question = asked;
        });
    }

    IEnumerator<Wait> Tell()
    {
        yield return Wait.RealSeconds(Errand.Moment);
        if (isSaving) mobileMethd.showProgress(Msg.getMsgByKey("key_closeSaving"));
    }

    /// <summary>Opens the question whether to leave although not everything is saved. Null when no screen is open.</summary>
    MsgDialog? Ask(SaveFault fault)
    {
        if (MsgDialog.showDialog() is not { } box) return null;
        box.m_showMessage = Msg.getMsgByKey(fault.IsHeld ? "key_closeHeld" : "key_closeUnsaved");
        box.m_dialogType = DialogType.ChooseUseLongBtn;
        (box.m_lefttext2.m_msgTextKey, box.m_righttext2.m_msgTextKey) = ("key_closeAllTheSame", "key_tryAgain");
        (box.m_ClickOk, box.m_ClickYes, box.m_ClickClose) = (TryAgain, World.Current.Quit, static () => { });
        return box;
    }

    void TryAgain()
    {
        question = null;
        Take();
    }
}
