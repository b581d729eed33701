/// <summary>The awakening of a troop: at a certain level it learns nothing more until it has a trait of its own.</summary>
static class TroopPromotion
{
    /// <summary>The first one in a player's life is free.</summary>
    public static int Price => PlayerData.isFirstPromoteTroop ? 0 : Global.GetScatterParamWhole(ScatterParamType.troop_promotion_cost);

    /// <param name="done">Called when it is awake.</param>
    public static void Ask(BaseUI screen, SpecialTroop troop, Action done) => AwakeningQuestion.Ask(screen, "troop", troop.Row.mName, Price, price =>
    {
        if (Promote(screen, troop, price)) done();
    });

    static bool Promote(BaseUI screen, SpecialTroop troop, int price)
    {
        if (!Selling.Take(screen, RewardType.TYPE_PROMEDAL, price)) return false;
        PlayerData.isFirstPromoteTroop = false;
        if (!PlayerData.mTroopPromoteSkillID.ContainsKey(troop.m_idx)) TroopTrait.Draw().GiveTo(troop);
        // The awakening brings its level with it.
        troop.RaiseLevel();
        AudioManager.playAudio("general_levelup");
        Treasury.Settle(RewardType.TYPE_PROMEDAL);
        return true;
    }
}
