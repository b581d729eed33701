/// <summary>Asks before a general or a troop is awakened, and tells what it costs.</summary>
static class AwakeningQuestion
{
    /// <param name="kind">"general" or "troop": so begin the keys of its texts.</param>
    /// <param name="price">In awakening medals; 0 for the first.</param>
    public static void Ask(BaseUI screen, string kind, string name, int price, Action<int> awaken)
    {
        if (!Payment.CanPay(RewardType.TYPE_PROMEDAL, price))
        {
            Payment.TellLack(screen, RewardType.TYPE_PROMEDAL);
            return;
        }
        AudioManager.playAudio("click_button");
        if (MsgDialog.showDialog() is not { } question) return;
        question.title = $"key_{kind}Promote_title";
        question.m_showMessage = price == 0 ? Msg.getMsgByKey($"key_{kind}Promote_free", name)
            : $"{Msg.getMsgByKey($"key_{kind}Promote_paid", price, name)}\n{Msg.getMsgByKey("key_promoteMedal", PlayerData.ProMedal)}";
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_ClickYes = () => awaken(price);
    }
}
