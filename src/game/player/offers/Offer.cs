/// <summary>
/// Something that the player can have for a price: a level, a troop, a science, an entry of the shop. It knows whether it can be had, what it gives, and which tasks
/// count it, so that a screen only has to show it and to call <see cref="Take"/>.
/// </summary>
/// <param name="give">Gives the player what he has paid for, and reports it to tasks and event log.</param>
/// <param name="prices">The prices. The player pays all of them or none.</param>
public sealed class Offer(Action give, params (RewardType Currency, int Amount)[] prices)
{
    public Offer(Action give, RewardType currency, int price) : this(give, (currency, price)) { }

    /// <summary>The key of the text that says why the offer cannot be taken now, no matter how much money the player has; null when it can.</summary>
    public Func<string?> WhyNot { get; init; } = static () => null;

    /// <summary>What the gold was spent on, for the event log.</summary>
    public string Reason { get; init; } = "";

    /// <summary>The kind of money that is shown as the price: the first in which something must be paid.</summary>
    public RewardType Currency => Shown.Currency;
    public int Price => Shown.Amount;

    (RewardType Currency, int Amount) Shown => Array.Find(prices, static price => price.Amount > 0) is { Amount: > 0 } first ? first : prices[0];

    /// <summary>The first kind of money of which the player has too little; null if he can pay.</summary>
    public RewardType? Lack => Array.FindIndex(prices, static price => !Treasury.CanPay(price.Currency, price.Amount)) is >= 0 and var lack ? prices[lack].Currency : null;

    public bool CanTake => WhyNot() == null && Lack == null;

    /// <summary>Takes the price, gives what was bought, and saves both together. False, and nothing changes, if the player cannot pay or the offer no longer counts.</summary>
    public bool Take()
    {
        if (!CanTake) return false;
        // First the player gets what he has bought: screens that are told of the new balance then already show it. A gift has the price 0.
        give();
        foreach (var (currency, amount) in prices.Where(price => price.Amount > 0 || price == Shown))
        {
            Treasury.Take(currency, amount);
            if (currency == RewardType.TYPE_MEDAL && amount > 0 && Reason.Length > 0) TAEvents.CurrcencyChange("gold_change", Reason, amount, PlayerData.Medal);
        }
        PlayerData.saveToFile();
        return true;
    }
}
