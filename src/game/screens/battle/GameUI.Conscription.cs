/// <summary>Offers the player to keep his two best recruits after the battle, for a price. Each can be kept once.</summary>
public sealed partial class GameUI
{
    void OfferConscription(PriceButton button, PiecesLogic unit)
    {
        button.Object.Active = mBoardLogic.BestRecruits().Contains(unit);
        if (!button.Object.Active) return;
        var offer = OfferOf(unit);
        button.Offer(Msg.getMsgByKey("key_Conscript"), offer, () =>
            Selling.Ask(this, offer, "key_Recruit", Msg.getMsgByKey("key_conscriptAsk", unit.ConfigData.mName, offer.Price), () =>
            {
                Welcome(unit);
                OfferConscription(button, unit);
            }));
    }

    /// <summary>The offer to keep a recruit. The unit keeps the experience that it has gained in the battle.</summary>
    static Offer OfferOf(PiecesLogic unit) => TroopOffers.Keep(unit.ConfigData, unit.Exp, isFree: false, "GameUI:征召单位");

    void Welcome(PiecesLogic unit)
    {
        mBoardLogic.Keep(unit);
        AudioManager.playAudio("Click_buy");
        UI_RewardMsg.showDialog(new Somebody(RewardType.TYPE_TROOP, unit.PiecesIdx));
    }

    /// <param name="slotIdx">0 for the best recruit, 1 for the second best.</param>
    [Outside] public void keyConscript(int slotIdx)
    {
        if (mBoardLogic.BestRecruits().ElementAtOrDefault(slotIdx) is not { } unit) return;
        if (Selling.Take(this, OfferOf(unit))) Welcome(unit);
    }
}
