/// <summary>The awakening of a general: at a certain level he learns nothing more until he has room for a skill of somebody else.</summary>
static class GeneralPromotion
{
    /// <summary>The first one in a player's life is free.</summary>
    public static int Price => PlayerData.isFirstPromoteGeneral ? 0 : Global.GetScatterParamWhole(ScatterParamType.general_promotion_cost);

    public static void Ask(BaseUI screen, General general, Action awakened) => AwakeningQuestion.Ask(screen, "general", general.getGeneralName(), Price, price =>
    {
        if (!Payment.Take(screen, RewardType.TYPE_PROMEDAL, price)) return;
        PlayerData.isFirstPromoteGeneral = false;
        // The awakening brings its level with it.
        general.RaiseLevel();
        AudioManager.playAudio("general_levelup");
        Payment.Settle(RewardType.TYPE_PROMEDAL);
        awakened();
    });
}
