namespace vorn;

/// <summary>Gives rewards to the player, and tells how much of each kind he has.</summary>
public static partial class Global
{
    const int WeeklyVipEntry = 0, MonthlyCardEntry = 2, OptionalTroopEntry = 9, LastEntryWithMemory = 64;

    /// <summary>How much the player has of a kind of reward. For things that he can only have once it is 1 or 0.</summary>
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

    /// <summary>Gives the player one reward. The caller has to save afterwards.</summary>
    /// <param name="rewardId">The id of the general or the unit. In a list such as "1501|3-4|7" only the first number counts. Money needs no id.</param>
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

    /// <summary>Gives the player a general. If the player has this general already, he gets the price in gold.</summary>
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

    /// <summary>The path of the picture for a reward; empty if it has none.</summary>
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

    /// <summary>The name of a reward that is counted, such as gold medals; empty for other rewards.</summary>
    /// <param name="count">The number that the player reads beside the name; 0 if there is none.</param>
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

    /// <summary>True when the player has bought another pack that replaces this one.</summary>
    public static bool isBuyRelativeGift(int giftId) => GameConfigData.mShopData[giftId].m_relativeGift.Any(PlayerData.hasBoughtShopItem);

    [Outside] public static bool isGiftNotOnSale(int giftId) => GameConfigData.mShopData[giftId].onSaleState == ShopSaleState.NoSale;

    /// <summary>True when the player has every troop that the optional gift offers.</summary>
    public static bool isGainAllTroopInOptionalGiftCard() =>
        GameConfigData.mShopData[OptionalTroopEntry].m_rewardIds.All(static reward => SpecialTroopManager.Instance.hasTroopPieces(First(reward)));

    /// <summary>The days that are left on the monthly card, as text for the event log.</summary>
    public static string GetResidueVipday() => NumberText.Of(PlayerData.MonthlyCardDays - PlayerData.CurMonthlyCardSignDay);

    /// <summary>Which of the two cards the player has, monthly card and weekly VIP, as text for the event log.</summary>
    public static string GetVipType() => $"月卡：{PlayerData.isBuyMonthlyCard()}::::周卡:{PlayerData.m_isVip}";
}
