/// <summary>Gold medals for whoever does something for the game outside it.</summary>
static class CommunityReward
{
    /// <param name="reason">For the analysis.</param>
    public static void Give(int gold, string reason)
    {
        PlayerData.Medal += gold;
        TAEvents.CurrcencyChange("gold_change", reason, gold, PlayerData.Medal);
        ui_itemGet.showDialog([new RewardItemData(RewardType.TYPE_MEDAL, Global.invalid, gold)]);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        PlayerData.saveToFile();
    }
}
