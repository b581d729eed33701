/// <summary>Those two recruits who beat most enemies can stay with the player for good, while his country has a place for one more troop.</summary>
public sealed partial class GameUI
{
    void OfferConscription(PriceButton button, PiecesLogic unit)
    {
        var slot = Array.IndexOf(mBoardLogic.BestRecruits(), unit);
        button.Object.Active = slot >= 0 && HasTroopSlot;
        if (!button.Object.Active) return;
        var offer = OfferOf(unit);
        button.Offer(Msg.getMsgByKey("key_Conscript"), offer, () =>
            Selling.Ask(this, offer, "key_Recruit", Msg.getMsgByKey("key_conscriptAsk", unit.ConfigData.mName, offer.Price), () =>
            {
                Welcome(unit);
                OfferConscription(button, unit);
            }));
    }

    /// <summary>It brings along what it has learned in the battle.</summary>
    static Offer OfferOf(PiecesLogic unit) => TroopOffers.Keep(unit.ConfigData, unit.Exp, isFree: false, "GameUI:征召单位");

    static void Welcome(PiecesLogic unit)
    {
        AudioManager.playAudio("Click_buy");
        UI_RewardMsg.showDialog(new uiParam().setValue("type", RewardType.TYPE_TROOP).setValue("pieceId", unit.PiecesIdx));
    }

    static bool HasTroopSlot => SpecialTroopManager.Instance.getTroopCountByCountry(Global.m_curSelectCountry) < SpecialTroopManager.Instance.getTroopSlot(Global.m_curSelectCountry);

    /// <param name="slotIdx">0 for the best one, 1 for the next.</param>
    public void keyConscript(int slotIdx)
    {
        if (mBoardLogic.BestRecruits().ElementAtOrDefault(slotIdx) is not { } unit) return;
        if (!HasTroopSlot)
        {
            TellOfSlots();
            return;
        }
        if (Selling.Take(this, OfferOf(unit))) Welcome(unit);
    }

    static void TellOfSlots()
    {
        AudioManager.playAudio("click_off");
        if (MsgDialog.showDialog() is not { } question) return;
        (question.m_showMessage, question.m_dialogType) = (Msg.getMsgByKey("key_trs_youhasgetmaxtroop"), DialogType.Choose);
        question.m_ClickYes = static () =>
        {
            if (MsgDialog.showDialog() is { } answer) (answer.m_showMessage, answer.m_dialogType) = (Msg.getMsgByKey("key_buysort_tip"), DialogType.Check);
        };
    }
}
