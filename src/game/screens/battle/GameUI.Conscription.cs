/// <summary>Those two recruits who beat most enemies can stay with the player for good, while his country has a place for one more troop.</summary>
public sealed partial class GameUI
{
    void OfferConscription(PriceButton button, PiecesLogic unit)
    {
        var slot = Array.IndexOf(mBoardLogic.BestRecruits(), unit);
        button.Object.Active = slot >= 0 && HasTroopSlot;
        if (!button.Object.Active) return;
        var (row, price) = (unit.ConfigData, unit.ConfigData.ConscriptionPrice);
        button.Offer(Msg.getMsgByKey("key_Conscript"), RewardType.TYPE_MEDAL, price, () =>
            Selling.Ask(this, RewardType.TYPE_MEDAL, price, "key_Recruit", Msg.getMsgByKey("key_conscriptAsk", row.mName, price), () =>
            {
                keyConscript(slot);
                OfferConscription(button, unit);
            }));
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
        var price = unit.ConfigData.ConscriptionPrice;
        if (!Selling.Take(this, RewardType.TYPE_MEDAL, price)) return;
        TAEvents.CurrcencyChange("gold_change", "GameUI:征召单位", price, PlayerData.Medal);
        var troop = SpecialTroopManager.Instance.addSpecialTroop(unit.PiecesIdx);
        // It brings along what it has learned in the battle.
        troop.setExp(unit.Exp);
        troop.setLevel(PiecesLogic.getJunJieLevelByExp(unit.Exp));
        SpecialTroopManager.TellOfNewTroop();
        AudioManager.playAudio("Click_buy");
        Treasury.Settle(RewardType.TYPE_MEDAL);
        UI_RewardMsg.showDialog(new uiParam().setValue("type", RewardType.TYPE_TROOP).setValue("pieceId", unit.PiecesIdx));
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
