/// <summary>The awakening of a general. At a certain level he stops learning until he is awakened; after that he can also learn a skill of another general.</summary>
static class GeneralAwakening
{
    /// <summary>The text that explains what an awakening is good for.</summary>
    public static string About => Msg.getMsgByKey("key_generalPromote_explain", GeneralOffers.AwakeningPrice);

    public static void Ask(BaseUI screen, General general, Action awakened) => AwakeningQuestion.Ask(screen, "general", general.getGeneralName(), GeneralOffers.Awakening(general), awakened);
}
