/// <summary>The player's money between battles: silver, gold medals and awakening medals. Only this class adds to these sums or takes from them.</summary>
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

    /// <summary>Adds to what the player owns, and shows the new balance. The caller saves, together with the reason for the gift.</summary>
    public static void Give(RewardType currency, int amount) => Change(currency, amount);

    /// <summary>Takes a price and shows the new balance. The caller saves, together with what was bought.</summary>
    /// <returns>False when the player owns too little. He keeps what he has.</returns>
    public static bool Take(RewardType currency, int price)
    {
        if (!CanPay(currency, price)) return false;
        Change(currency, -price);
        return true;
    }

    static void Change(RewardType currency, int by)
    {
        switch (currency)
        {
            case RewardType.TYPE_MONEY: PlayerData.Money += by; break;
            case RewardType.TYPE_MEDAL: PlayerData.Medal += by; break;
            case RewardType.TYPE_PROMEDAL: PlayerData.ProMedal += by; break;
        }
        BroadcastCenter.BoradCast(currency == RewardType.TYPE_PROMEDAL ? ConstantData.REFRESH_PROMEDAL : ConstantData.REFRESH_REFRESH_MONEY);
    }
}
