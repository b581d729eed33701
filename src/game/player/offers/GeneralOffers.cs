/// <summary>How the player gets generals, and what he can buy for them.</summary>
public static class GeneralOffers
{
    /// <summary>The id of a general who is the reward of the ninth challenge.</summary>
    public const int Spartacus = 217;

    /// <summary>True when the player can buy the general with gold medals. Others come with a pack of the shop, for daily visits or from a challenge.</summary>
    public static bool IsForGold(GeneralData row) => row is { m_Shopid: Global.invalid, mIsGetBySign: not 1, m_idx: not Spartacus };

    /// <param name="where">The screen that sells the general, for the event log.</param>
    public static Offer Join(GeneralData row, string where = "ui_general") => new(() =>
    {
        GeneralManager.Instance.Welcome(row.m_idx);
        TAEvents.ShopBuy("shop_buy", "", $"{row.m_name}:{row.m_Shopid}", row.Price, 1, "1", row.Price);
        Global.OnEventTDU("gen_buy_gold", "genId," + row.m_idx);
        if (Global.mIsFromActivityToGeneral) Global.OnEventTDU("event_general_buy", "generalId," + row.m_idx);
        Global.mIsFromActivityToGeneral = false;
    }, RewardType.TYPE_MEDAL, row.Price)
    {
        Reason = $"{where}:购买将领{row.m_name}",
        WhyNot = () => GeneralManager.Instance.hasGeneral(row.m_idx) ? "key_soldout"
            : FirstArmy.WillBring(RewardType.TYPE_GENERAL, row.m_idx) ? "key_joinsSoon" : IsForGold(row) ? null : "key_holidayLimit",
    };

    /// <summary>Sells a general his next level. He cannot rise above the player's level, and at one level he must be awakened first.</summary>
    public static Offer Level(General general) => new(general.RaiseLevel, RewardType.TYPE_MEDAL, general.NextExp == -1 ? 0 : general.nextLevelPrice())
    {
        Reason = $"ui_general:{general.m_idx}将领升级",
        WhyNot = () => general.NextExp == -1 ? "key_levelMax" : general.Level == PlayerData.mPromoteLevel ? "key_promote" : general.Level >= PlayerData.getPlayerLevel() ? "key_level_limit" : null,
    };

    /// <summary>Awakens a general. At a certain level he needs that to learn more, and then has room for a skill of another general. The player's first awakening is free.</summary>
    public static Offer Awakening(General general) => new(() =>
    {
        PlayerData.isFirstPromoteGeneral = false;
        // An awakening also raises the general by one level.
        general.RaiseLevel();
    }, RewardType.TYPE_PROMEDAL, PlayerData.isFirstPromoteGeneral ? 0 : AwakeningPrice)
    { WhyNot = () => general.Level == PlayerData.mPromoteLevel ? null : "key_levelMax" };

    public static int AwakeningPrice => Global.GetScatterParamWhole(ScatterParamType.general_promotion_cost);

    /// <summary>Sells the next level of one of a general's own skills.</summary>
    public static Offer Skill(General general, int skill)
    {
        var (row, level) = (GameConfigData.mSkillConfig[skill], general.getSkillLevelBySkillId(skill));
        return new(() =>
        {
            general.setSkillLevel(skill, level + 1);
            NovicePlayerTaskManager.OnGeneralSkillUpgrade();
            Global.OnEventTDU("gen_skill_levelup", "param,1");
            TASDK.Instance.Track("general_skill_level_up", new Dictionary<string, object?>
            {
                ["general_id"] = NumberText.Of(general.m_idx), ["general_level"] = general.Level, ["skillId_level"] = level + 1, ["skill_detail"] = skill,
            });
        }, RewardType.TYPE_MONEY, PriceOf(row, level)) { WhyNot = () => WhyNoStep(row, level, general.getSkillLevelBySkillId(skill)) };
    }

    /// <summary>Sells the next level of the skill that an awakened general has learnt from another one.</summary>
    public static Offer LearntSkill(General general, int skill, int level) => new(() =>
    {
        GeneralManager.Instance.upgradePromoteSkill(general.m_idx);
        NovicePlayerTaskManager.OnGeneralSkillUpgrade();
    }, RewardType.TYPE_MONEY, PriceOf(GameConfigData.mSkillConfig[skill], level)) { WhyNot = () => WhyNoStep(GameConfigData.mSkillConfig[skill], level, level) };

    /// <summary>Unlocks a skill for the general whose skills the player chooses himself.</summary>
    public static Offer OwnSkill(SkillConfig skill, RewardType currency, int price) => new(() => PlayerData.addCustomSkill(skill.m_id), currency, price)
    {
        Reason = "ui_selectSkill:自定义将领技能选择界面技能解锁消耗",
        WhyNot = () => PlayerData.hasCustomSkill(skill.m_id) ? "key_hasunlock" : null,
    };

    internal static int PriceOf(SkillConfig skill, int level) => level < skill.m_maxLv - 1 ? (int)skill.getUpgradePrice(level) : 0;

    /// <summary>Tells why the next level of a skill cannot be sold; null if it can. An open offer does not count when the skill has been raised meanwhile.</summary>
    internal static string? WhyNoStep(SkillConfig skill, int offered, int now) => now >= skill.m_maxLv - 1 || now != offered ? "key_levelMax" : null;
}
