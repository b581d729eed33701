/// <summary>The awakening of a general: at a certain level he learns nothing more until he has room for a skill of somebody else.</summary>
static class GeneralAwakening
{
    /// <summary>What it is good for.</summary>
    public static string About => Msg.getMsgByKey("key_generalPromote_explain", GeneralOffers.AwakeningPrice);

    public static void Ask(BaseUI screen, General general, Action awakened) => AwakeningQuestion.Ask(screen, "general", general.getGeneralName(), GeneralOffers.Awakening(general), awakened);
}
