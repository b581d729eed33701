/// <summary>Offers the player to keep his two best recruits after the battle, for a price. Each can be kept once.</summary>
public sealed partial class GameUI
{
    void OfferConscription(PriceButton button, PiecesLogic unit)
    {
        button.Object.Active = mBoardLogic.BestRecruits().Contains(unit);
        if (!button.Object.Active) return;
        var offer = OfferOf(unit);
        button.Offer(Msg.getMsgByKey("key_Conscript"), offer, () => Selling.AskToKeep(this, offer, unit.ConfigData, () =>
        {
            Welcome(unit);
            OfferConscription(button, unit);
        }), about: Msg.getMsgByKey("key_staysAtLevel", BattleEnd.LevelOfJoining));
    }

    static Offer OfferOf(PiecesLogic unit) => TroopOffers.Keep(unit.ConfigData, isFree: false, "GameUI:征召单位");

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
