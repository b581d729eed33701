/// <summary>The awakening of a general: at a certain level he learns nothing more until he has room for a skill of somebody else.</summary>
static class GeneralPromotion
{
    /// <summary>The first one in a player's life is free.</summary>
    public static int Price => PlayerData.isFirstPromoteGeneral ? 0 : FullPrice;

    static int FullPrice => Global.GetScatterParamWhole(ScatterParamType.general_promotion_cost);

    /// <summary>What it is good for.</summary>
    public static string About => Msg.getMsgByKey("key_generalPromote_explain", FullPrice);

    public static void Ask(BaseUI screen, General general, Action awakened) => AwakeningQuestion.Ask(screen, "general", general.getGeneralName(), Price, price =>
    {
        if (!Selling.Take(screen, RewardType.TYPE_PROMEDAL, price)) return;
        PlayerData.isFirstPromoteGeneral = false;
        // The awakening brings its level with it.
        general.RaiseLevel();
        AudioManager.playAudio("general_levelup");
        Treasury.Settle(RewardType.TYPE_PROMEDAL);
        awakened();
    });
}
