/// <summary>What a screen shows when a developer opens it alone, if it cannot do without words from its opener. Some have several forms: "MsgDialog.Check".</summary>
static class ScreenSamples
{
    public static IReadOnlyList<string> FormsOf(View_Id id) => id switch
    {
        View_Id.MsgDialog => Enum.GetNames<DialogType>(),
        View_Id.CinemaView => ["General", "Chronicler"],
        View_Id.ui_settlement => ["Won", "Lost"],
        View_Id.UI_RewardMsg => ["General", "Troop"],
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
            case BuyDialog:
                (BuyDialog.m_showMessage, BuyDialog.m_rewardType, BuyDialog.m_costNum) = (Msg.getMsgByKey("key_recriutTip"), (int)RewardType.TYPE_MONEY, 240);
                break;
            case ui_cancelFight abandon:
                abandon.ParamSession = new uiParam().setValue("state", game_ChapterState.game_ChapterTwo).setValue("level", 2);
                break;
            case ui_itemGet rewards:
                rewards.ParamSession = new uiParam().setValue("rewardItems", new List<RewardItemData> { new(RewardType.TYPE_MONEY, -1, 500), new(RewardType.TYPE_MEDAL, -1, 20), new(RewardType.TYPE_PROMEDAL, -1, 3) });
                break;
            case UI_RewardMsg joined:
                joined.ParamSession = form == "Troop"
                    ? new uiParam().setValue("type", RewardType.TYPE_TROOP).setValue("pieceId", 1501)
                    : new uiParam().setValue("type", RewardType.TYPE_GENERAL).setValue("generalId", 301);
                break;
        }
    }
}
