/// <summary>Gifts for stars, in three rows. The first is free for everybody; the others open with a pass from the shop.</summary>
public static class StarGifts
{
    public static bool IsOpen(WarPassType row) => row switch
    {
        WarPassType.pay_layer1 => PlayerData.hasBoughtShopItem(ShopEntries.StarGift),
        WarPassType.pay_layer2 => PlayerData.hasBoughtShopItem(ShopEntries.LastStarGift),
        _ => true,
    };

    public static bool IsTaken(StarGiftConfig gift) => Global.haveBit(gift.mId, PlayerData.mStarWarPass);

    public static bool CanTake(StarGiftConfig gift) => !IsTaken(gift) && IsOpen(gift.mWarPassType) && PlayerData.getStarNum() >= gift.mNeedStarNum;

    public static int Waiting => GameConfigData.mStarGiftConfig.Values.Count(CanTake);

    /// <summary>Gives the player a gift and saves that in one step. Null when he cannot take it.</summary>
    public static RewardItemData? Take(StarGiftConfig gift)
    {
        if (!CanTake(gift)) return null;
        var isMoney = gift.mRewardType is RewardType.TYPE_MONEY or RewardType.TYPE_MEDAL or RewardType.TYPE_PROMEDAL;
        var reward = isMoney ? new RewardItemData(gift.mRewardType, Global.invalid, gift.mRewardNum) : new RewardItemData(gift.mRewardType, gift.mRewardId, 1);
        Global.setBit(gift.mId, PlayerData.mStarWarPass);
        var given = ShopEntries.Give([reward])[0];
        if (gift.mRewardType == RewardType.TYPE_GENERAL)
        {
            NovicePlayerTaskManager.OnOwnSpecifiedGeneral();
            BroadcastCenter.BoradCast(ConstantData.GAIN_WAR_PASS_GENERAL, DataBundle.getDefaultBundle().setValue("generalId", reward.m_rewardId));
        }
        PlayerData.saveToFile();
        return given;
    }
}
