/// <summary>
/// Something that the player can have for a price: a level, a troop, a science, an entry of the shop. It knows whether it can be had, what it brings and who hears of it,
/// so that whoever shows it, or takes it without a screen, has nothing else to do.
/// </summary>
/// <param name="give">Hands over what was paid, tells the tasks and the analysis.</param>
/// <param name="prices">All of them are paid, or none.</param>
public sealed class Offer(Action give, params (RewardType Currency, int Amount)[] prices)
{
    public Offer(Action give, RewardType currency, int price) : this(give, (currency, price)) { }

    /// <summary>The text that tells why it cannot be had now, whatever the player owns; null when it can.</summary>
    public Func<string?> WhyNot { get; init; } = static () => null;

    /// <summary>How the analysis knows what gold was spent on.</summary>
    public string Reason { get; init; } = "";

    /// <summary>The price that is shown: the first that there is.</summary>
    public RewardType Currency => Shown.Currency;
    public int Price => Shown.Amount;

    (RewardType Currency, int Amount) Shown => Array.Find(prices, static price => price.Amount > 0) is { Amount: > 0 } first ? first : prices[0];

    /// <summary>The first currency of which the player has too little.</summary>
    public RewardType? Lack => Array.FindIndex(prices, static price => !Treasury.CanPay(price.Currency, price.Amount)) is >= 0 and var lack ? prices[lack].Currency : null;

    public bool CanTake => WhyNot() == null && Lack == null;

    /// <summary>Pays and gives in one saved step. Whoever cannot pay, and whoever comes too late, keeps what he has.</summary>
    public bool Take()
    {
        if (!CanTake) return false;
        // The purse is told of each price, and screens that hear of it already show what was bought. A gift is a price of 0.
        give();
        foreach (var (currency, amount) in prices.Where(price => price.Amount > 0 || price == Shown))
        {
            Treasury.Take(currency, amount);
            if (currency == RewardType.TYPE_MEDAL && Reason.Length > 0) TAEvents.CurrcencyChange("gold_change", Reason, amount, PlayerData.Medal);
        }
        PlayerData.saveToFile();
        return true;
    }
}
