/// <summary>Gold medals for whoever does something for the game outside it.</summary>
static class CommunityReward
{
    /// <param name="reason">For the analysis.</param>
    /// <param name="inWords">Told in a sentence in place of a picture.</param>
    /// <param name="whenStored">Runs on the main thread when the gold is safe on the disk.</param>
    public static void Give(int gold, string reason, bool inWords = false, Action? whenStored = null)
    {
        Treasury.Give(RewardType.TYPE_MEDAL, gold);
        TAEvents.CurrcencyChange("gold_change", reason, gold, PlayerData.Medal);
        if (!inWords) ui_itemGet.showDialog([new RewardItemData(RewardType.TYPE_MEDAL, Global.invalid, gold)]);
        else if (MsgDialog.showDialog() is { } box) (box.m_showMessage, box.m_dialogType) = (Msg.getMsgByKey("key_getMedal", gold), DialogType.Check);
        var world = World.Current;
        PlayerData.saveToFile(whenStored == null ? null : () => world.OnMainThread(whenStored));
    }
}
