/// <summary>What a screen shows when a developer opens it alone, if it cannot do without words from its opener. Some have several forms: "MsgDialog.Check".</summary>
static class ScreenSamples
{
    public static IReadOnlyList<string> FormsOf(View_Id id) => id switch
    {
        View_Id.MsgDialog => Enum.GetNames<DialogType>(),
        View_Id.CinemaView => ["General", "Chronicler"],
        View_Id.ui_settlement => ["Won", "Lost"],
        _ => [],
    };

    /// <param name="form">One of <see cref="FormsOf"/>, or empty.</param>
    public static void Fill(BaseUI screen, string form)
    {
        switch (screen)
        {
            case MsgDialog box:
                box.title = "key_Tip";
                box.m_showMessage = Msg.getMsgByKey("key_window_exitgame");
                box.m_dialogType = form.Length > 0 ? Enum.Parse<DialogType>(form) : DialogType.ChooseCanClose;
                break;
            case CinemaView dialogue:
                dialogue.setCinemaId(form switch { "Chronicler" => 10401, _ => 108 });
                break;
            case ui_settlement results:
                results.ParamSession = new uiParam().setValue("isWin", form != "Lost");
                break;
        }
    }
}
