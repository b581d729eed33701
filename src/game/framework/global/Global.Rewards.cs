namespace vorn;

/// <summary>What the player holds of the things that rewards and offers are made of.</summary>
public static partial class Global
{
    const int WeeklyVipEntry = 0, MonthlyCardEntry = 2, OptionalTroopEntry = 9, LastEntryWithMemory = 64;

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

    /// <summary>Grants one reward. Whoever calls saves.</summary>
    /// <param name="rewardId">The general or the unit; only the first of several fields, such as "1501|3-4|7", counts. Money needs none.</param>
    public static void addItemByData(RewardType type, string rewardId, int rewardNum)
    {
        switch (type)
        {
            case RewardType.TYPE_MONEY or RewardType.TYPE_PROMEDAL:
                Treasury.Give(type, rewardNum);
                break;
            case RewardType.TYPE_MEDAL:
                Treasury.Give(type, rewardNum);
                TAEvents.CurrcencyChange("gold_change", "礼包获取", rewardNum, PlayerData.Medal);
                break;
            case RewardType.TYPE_GENERAL:
                GrantGeneral(First(rewardId));
                break;
            case RewardType.TYPE_TROOP:
                GrantTroop(First(rewardId));
                break;
            case RewardType.TYPE_Egg:
                PlayerData.OwnEggCount += rewardNum;
                break;
        }
    }

    static int First(string fields) => ToInt(fields.Split('|')[0]);

    /// <summary>Who has the general already gets his price.</summary>
    static void GrantGeneral(int id)
    {
        if (GeneralManager.Instance.hasGeneral(id))
        {
            Treasury.Give(RewardType.TYPE_MEDAL, GameConfigData.mGeneralDatas[id].Price);
            return;
        }
        GeneralManager.Instance.Welcome(id);
    }

    static void GrantTroop(int unit)
    {
        SpecialTroopManager.Instance.addTroopSlot(m_curSelectCountry);
        SpecialTroopManager.Instance.Welcome(unit);
    }

    /// <summary>The picture of a reward; empty for those that have none.</summary>
    public static string getItemIconPath(RewardType type, int rewardId) => type switch
    {
        RewardType.TYPE_MONEY => "UI/common/battle_c/battle_coin",
        RewardType.TYPE_MEDAL => "UI/common/battle_c/battle_medal",
        RewardType.TYPE_GENERAL when rewardId >= 0 => GameConfigData.mGeneralDatas[rewardId].m_icon,
        RewardType.TYPE_TROOP when rewardId >= 0 => GameConfigData.mPiecesConfig[rewardId].mIcon,
        RewardType.TYPE_Egg => "UI/common/shop/easter/easter_egg",
        RewardType.TYPE_PROMEDAL => "UI/common/awakening_c/awakening_icon_03",
        _ => "",
    };

    /// <summary>What a reward that is counted is called; empty for others.</summary>
    /// <param name="count">How many the player reads beside it; 0 where there is no number.</param>
    public static string NameOf(RewardType type, int count = 0) => type switch
    {
        RewardType.TYPE_MEDAL when count == 1 => Msg.getMsgByKey("key_goldMedal"),
        RewardType.TYPE_PROMEDAL when count == 1 => Msg.getMsgByKey("key_awakeningMedal"),
        RewardType.TYPE_MONEY => Msg.getMsgByKey("key_shopCash"),
        RewardType.TYPE_MEDAL => Msg.getMsgByKey("key_shopMedal"),
        RewardType.TYPE_PROMEDAL => Msg.getMsgByKey("key_awakeningMedals"),
        RewardType.TYPE_EXP => Msg.getMsgByKey("key_CombatExperience"),
        _ => "",
    };

    /// <summary>Whether the player bought a pack that takes the place of this one.</summary>
    public static bool isBuyRelativeGift(int giftId) => GameConfigData.mShopData[giftId].m_relativeGift.Any(PlayerData.hasBoughtShopItem);

    [Outside] public static bool isGiftNotOnSale(int giftId) => GameConfigData.mShopData[giftId].onSaleState == ShopSaleState.NoSale;

    /// <summary>Whether the player has every troop from which the optional gift lets him choose.</summary>
    public static bool isGainAllTroopInOptionalGiftCard() =>
        GameConfigData.mShopData[OptionalTroopEntry].m_rewardIds.All(static reward => SpecialTroopManager.Instance.hasTroopPieces(First(reward)));

    /// <summary>The days that are left on the monthly card, for the analysis.</summary>
    public static string GetResidueVipday() => NumberText.Of(PlayerData.MonthlyCardDays - PlayerData.CurMonthlyCardSignDay);

    /// <summary>Monthly card and weekly VIP, for the analysis.</summary>
    public static string GetVipType() => $"月卡：{PlayerData.isBuyMonthlyCard()}::::周卡:{PlayerData.m_isVip}";
}
