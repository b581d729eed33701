/// <summary>All troops of a legion are healed at once.</summary>
public sealed partial class UI_Legion
{
    void ShowHealing()
    {
        var (button, offer) = (head.Get<PriceButton>("btn_heal"), TroopOffers.Healing(Legion.Troops));
        button.Object.Active = offer.Price > 0;
        button.Offer(Msg.getMsgByKey("key_RECOVER"), offer, AskToHeal);
    }

    void AskToHeal()
    {
        var offer = TroopOffers.Healing(Legion.Troops);
        if (!RefuseWhileAway(Legion.mId)) Selling.Ask(this, offer, "key_RECOVER", Msg.getMsgByKey("key_recoverHp", offer.Price), () =>
        {
            AudioManager.playAudio("add_hp");
            list.Refresh();
            RefreshRighPart();
        });
    }
}
