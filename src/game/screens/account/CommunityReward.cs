/// <summary>Gives gold to players who do something for the game outside it, such as visiting its pages.</summary>
static class CommunityReward
{
    /// <param name="reason">The reason that is reported to the statistics.</param>
    /// <param name="inWords">True to tell the player of the gold in a sentence, false to show it as a picture.</param>
    /// <param name="whenStored">Called on the main thread when the gold has been saved to the disk.</param>
    public static void Give(int gold, string reason, bool inWords = false, Action? whenStored = null)
    {
        Treasury.Give(RewardType.TYPE_MEDAL, gold);
        TAEvents.CurrcencyChange("gold_change", reason, gold, PlayerData.Medal);
        if (!inWords) ui_itemGet.showDialog([new RewardItemData(RewardType.TYPE_MEDAL, Global.invalid, gold)]);
        else MsgDialog.Tell(Msg.getMsgByKey("key_getMedal", gold));
        var world = World.Current;
        PlayerData.saveToFile(whenStored == null ? null : () => world.OnMainThread(whenStored));
    }
}
