/// <summary>Asks before a general or a troop is awakened, and tells what it costs.</summary>
static class AwakeningQuestion
{
    /// <param name="kind">"general" or "troop": so begin the keys of its texts.</param>
    /// <param name="price">In awakening medals; 0 for the first.</param>
    public static void Ask(BaseUI screen, string kind, string name, int price, Action<int> awaken)
    {
        var words = price == 0 ? Msg.getMsgByKey($"key_{kind}Promote_free", name)
            : $"{Msg.getMsgByKey($"key_{kind}Promote_paid", price, name)}\n{Msg.getMsgByKey("key_promoteMedal", PlayerData.ProMedal)}";
        Selling.Ask(screen, RewardType.TYPE_PROMEDAL, price, $"key_{kind}Promote_title", words, () => awaken(price));
    }
}
