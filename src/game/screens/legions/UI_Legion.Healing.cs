/// <summary>All troops of a legion are healed at once.</summary>
public sealed partial class UI_Legion
{
    void ShowHealing()
    {
        var (button, price) = (head.Get<PriceButton>("btn_heal"), Legion.RecoverCost);
        button.Object.Active = price > 0;
        button.Offer(Msg.getMsgByKey("key_RECOVER"), RewardType.TYPE_MONEY, price, AskToHeal);
    }

    void AskToHeal()
    {
        var legion = Legion;
        if (Legions.RecoverAllTroopInLegion(legion.mId) == -1)
        {
            Selling.TellLack(this, RewardType.TYPE_MONEY);
            return;
        }
        var price = legion.RecoverCost;
        if (!RefuseWhileAway(legion.mId)) Selling.Ask(this, RewardType.TYPE_MONEY, price, "key_RECOVER", Msg.getMsgByKey("key_recoverHp", price), () => Heal(legion, price));
    }

    void Heal(LegionData legion, int price)
    {
        if (!Selling.Take(this, RewardType.TYPE_MONEY, price)) return;
        foreach (var army in legion.Armies) SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId)?.Cure();
        AudioManager.playAudio("add_hp");
        Treasury.Settle(RewardType.TYPE_MONEY);
        list.Refresh();
        RefreshRighPart();
    }
}
