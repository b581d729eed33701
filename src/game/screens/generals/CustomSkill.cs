/// <summary>Skills for the one general whose skills the player chooses himself: what unlocks each of them.</summary>
static class CustomSkill
{
    static int Value(SkillConfig skill, int place) => skill.m_customSkillUnlockValue.ElementAtOrDefault(place);

    public static bool IsOpen(SkillConfig skill)
    {
        var (x, y, generals, troops) = (Value(skill, 0), Value(skill, 1), GeneralManager.Instance, SpecialTroopManager.Instance);
        return (CustomSkillUnlockType)skill.m_customSkillUnlockType switch
        {
            CustomSkillUnlockType.type_init => true,
            CustomSkillUnlockType.type_costMedal => PlayerData.hasCustomSkill(skill.m_id),
            CustomSkillUnlockType.type_customeLevel => generals.getGeneralById(General.PlayersOwn)?.Level >= x,
            CustomSkillUnlockType.type_getGeneral => generals.hasGeneral(x),
            CustomSkillUnlockType.type_generalLevel => generals.getGeneralById(x)?.Level >= y,
            CustomSkillUnlockType.type_passLevel => PlayerData.startNum.GetValueOrDefault(x) > 0,
            CustomSkillUnlockType.type_getSpecialTroop => troops.getAllTroopList().Any(troop => troop.PiecesId == x),
            CustomSkillUnlockType.type_generalNum => generals.getGeneralCount() >= x,
            CustomSkillUnlockType.type_campGeneralNum => generals.getCountryGeneralLsit((CountryType)x, Global.invalid).Count >= y,
            CustomSkillUnlockType.type_specialTroopNum => troops.GetTroopDataCount() >= x,
            CustomSkillUnlockType.type_campSpecialTroopNum => troops.getTroopCountByCountry((CountryType)x) >= y,
            _ => false,
        };
    }

    /// <summary>What the player must do to unlock the skill, in words. Empty if the skill is bought, or cannot be had at all.</summary>
    public static string ConditionOf(SkillConfig skill)
    {
        var (x, y) = (Value(skill, 0), Value(skill, 1));
        return (CustomSkillUnlockType)skill.m_customSkillUnlockType switch
        {
            CustomSkillUnlockType.type_customeLevel => Msg.getMsgByKey("key_unlockWithCustomeLevel", x),
            CustomSkillUnlockType.type_getGeneral => Msg.getMsgByKey("key_unlockWithGetGeneral", General(x)),
            CustomSkillUnlockType.type_generalLevel => Msg.getMsgByKey("key_unlockWithtGeneralLevel", General(x), y),
            CustomSkillUnlockType.type_passLevel => Msg.getMsgByKey("key_unlockWithPassLevel", NumberText.Of(x)),
            CustomSkillUnlockType.type_getSpecialTroop => Msg.getMsgByKey("key_unlockWithGetSpecialTroop", GameConfigData.mPiecesConfig.GetValueOrDefault(x)?.mName ?? ""),
            CustomSkillUnlockType.type_generalNum => Msg.getMsgByKey("key_unlockWithGeneralNum", x),
            CustomSkillUnlockType.type_campGeneralNum => Msg.getMsgByKey("key_unlockWithCampGeneralNum", Country(x), y),
            CustomSkillUnlockType.type_specialTroopNum => Msg.getMsgByKey("key_unlockWithSpecialTroopNum", x),
            CustomSkillUnlockType.type_campSpecialTroopNum => Msg.getMsgByKey("key_unlockWithCampSpecialTroop", Country(x), y),
            _ => "",
        };

        static string General(int id) => GameConfigData.mGeneralDatas.GetValueOrDefault(id)?.m_name ?? "";
        static string Country(int id) => GameConfigData.mCountryConfig.GetValueOrDefault(id)?.mName ?? "";
    }

    /// <summary>The price of a skill; null if it is not for sale. The first value in the table is a price in silver, and if there is none, the second is a price in gold.</summary>
    public static (RewardType Currency, int Price)? PriceOf(SkillConfig skill) =>
        skill.m_customSkillUnlockType != (int)CustomSkillUnlockType.type_costMedal ? null
        : Value(skill, 0) >= 1 ? (RewardType.TYPE_MONEY, Value(skill, 0)) : (RewardType.TYPE_MEDAL, Value(skill, 1));
}
