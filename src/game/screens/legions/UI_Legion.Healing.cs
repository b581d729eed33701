/// <summary>Heals all troops of a legion together.</summary>
public sealed partial class UI_Legion
{
    void ShowHealing()
    {
        var (button, offer) = (head.Get<PriceButton>("btn_heal"), TroopOffers.Healing(Legion.Troops));
        button.Object.Active = offer.Price > 0;
        button.Offer(Msg.getMsgByKey("key_RECOVER"), offer, Heal);
    }

    void Heal()
    {
        // The offer is worked out anew at the click, since the troops may have changed after the
        // button was drawn.
        if (!RefuseWhileAway(Legion.mId)) Selling.AskToHeal(this, TroopOffers.Healing(Legion.Troops), ShowAll);
    }
}
