namespace vorn;

/// <summary>What the player holds of the things that rewards and offers are made of.</summary>
public static partial class Global
{
    const int WeeklyVipEntry = 0, MonthlyCardEntry = 2, LastEntryWithMemory = 64;

    /// <summary>How much of a <see cref="RewardType"/> the player has. Of what can only be had or not, 1 or 0.</summary>
    public static int getItemNum(int type, int itemId)
    {
        switch ((RewardType)type)
        {
            case RewardType.TYPE_MONEY: return PlayerData.Money;
            case RewardType.TYPE_MEDAL: return PlayerData.Medal;
            case RewardType.TYPE_GENERAL: return One(GeneralManager.Instance.hasGeneral(itemId));
            case RewardType.TYPE_ShopId when itemId <= LastEntryWithMemory:
                return One(itemId switch
                {
                    WeeklyVipEntry => PlayerData.m_isVip,
                    MonthlyCardEntry => PlayerData.isBuyMonthlyCard(),
                    _ => PlayerData.hasBoughtShopItem(itemId) || isBuyRelativeGift(itemId),
                });
            default: return 0;
        }

        static int One(bool has) => has ? 1 : 0;
    }

    /// <summary>Whether the player bought a pack that takes the place of this one.</summary>
    public static bool isBuyRelativeGift(int giftId) => GameConfigData.mShopData[giftId].m_relativeGift.Any(PlayerData.hasBoughtShopItem);

    /// <summary>The days that are left on the monthly card, for the analysis.</summary>
    public static string GetResidueVipday() => NumberText.Of(PlayerData.MonthlyCardDays - PlayerData.CurMonthlyCardSignDay);

    /// <summary>Monthly card and weekly VIP, for the analysis.</summary>
    public static string GetVipType() => $"月卡：{PlayerData.isBuyMonthlyCard()}::::周卡:{PlayerData.m_isVip}";
}
