/// <summary>What a screen shows when a developer opens it alone, if it cannot do without words from its opener.</summary>
static class ScreenSamples
{
    public static void Fill(BaseUI screen)
    {
        switch (screen)
        {
            case MsgDialog box:
                box.title = "key_Tip";
                box.m_showMessage = Msg.getMsgByKey("key_window_exitgame");
                box.m_dialogType = DialogType.ChooseCanClose;
                break;
        }
    }
}
