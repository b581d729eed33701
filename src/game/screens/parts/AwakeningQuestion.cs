/// <summary>Asks the player before a general or a troop is awakened, and names the price.</summary>
static class AwakeningQuestion
{
    /// <param name="kind">"general" or "troop". The keys of the texts begin with it.</param>
    public static void Ask(BaseUI screen, string kind, string name, Offer awakening, Action awakened)
    {
        var words = awakening.Price == 0 ? Msg.getMsgByKey($"key_{kind}Promote_free", name)
            : $"{Msg.getMsgByKey($"key_{kind}Promote_paid", awakening.Price, name)}\n{Msg.getMsgByKey("key_promoteMedal", PlayerData.ProMedal)}";
        Selling.Ask(screen, awakening, $"key_{kind}Promote_title", words, () =>
        {
            AudioManager.playAudio("general_levelup");
            awakened();
        });
    }
}
