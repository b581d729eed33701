/// <summary>What the player has to spend between battles: silver, gold medals, awakening medals.</summary>
public static class Treasury
{
    public static int Owned(RewardType currency) => currency switch
    {
        RewardType.TYPE_MONEY => PlayerData.Money,
        RewardType.TYPE_MEDAL => PlayerData.Medal,
        RewardType.TYPE_PROMEDAL => PlayerData.ProMedal,
        _ => 0,
    };

    public static bool CanPay(RewardType currency, int price) => Owned(currency) >= price;

    /// <summary>Takes the price; whoever has too little keeps what he has.</summary>
    /// <returns>Whether it was paid. Then the caller gives what was bought and calls <see cref="Settle"/>.</returns>
    public static bool Take(RewardType currency, int price)
    {
        if (!CanPay(currency, price)) return false;
        switch (currency)
        {
            case RewardType.TYPE_MONEY: PlayerData.Money -= price; break;
            case RewardType.TYPE_MEDAL: PlayerData.Medal -= price; break;
            case RewardType.TYPE_PROMEDAL: PlayerData.ProMedal -= price; break;
        }
        return true;
    }

    /// <summary>What was paid and what was bought are saved together; then everybody shows the new balance.</summary>
    public static void Settle(RewardType currency)
    {
        PlayerData.saveToFile();
        BroadcastCenter.BoradCast(currency == RewardType.TYPE_PROMEDAL ? ConstantData.REFRESH_PROMEDAL : ConstantData.REFRESH_REFRESH_MONEY);
    }
}
