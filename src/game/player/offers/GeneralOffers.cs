/// <summary>What can be bought for generals, and how they are won over.</summary>
public static class GeneralOffers
{
    /// <summary>The prize of the ninth challenge.</summary>
    public const int Spartacus = 217;

    /// <summary>Whether gold medals alone win him over. Others come with a pack of the shop, for daily visits or from a challenge.</summary>
    public static bool IsForGold(GeneralData row) => row is { m_Shopid: Global.invalid, mIsGetBySign: not 1, m_idx: not Spartacus };

    /// <param name="where">The screen that sells him, for the analysis.</param>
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
        WhyNot = () => GeneralManager.Instance.hasGeneral(row.m_idx) ? "key_soldout" : IsForGold(row) ? null : "key_holidayLimit",
    };

    /// <summary>Nobody learns more than his commander, or without having been awakened.</summary>
    public static Offer Level(General general) => new(general.RaiseLevel, RewardType.TYPE_MEDAL, general.NextExp == -1 ? 0 : general.nextLevelPrice())
    {
        Reason = $"ui_general:{general.m_idx}将领升级",
        WhyNot = () => general.NextExp == -1 ? "key_levelMax" : general.Level == PlayerData.mPromoteLevel ? "key_promote" : general.Level >= PlayerData.getPlayerLevel() ? "key_level_limit" : null,
    };

    /// <summary>At a certain level he learns nothing more until he has room for a skill of somebody else. The first awakening in a player's life is free.</summary>
    public static Offer Awakening(General general) => new(() =>
    {
        PlayerData.isFirstPromoteGeneral = false;
        // The awakening brings its level with it.
        general.RaiseLevel();
    }, RewardType.TYPE_PROMEDAL, PlayerData.isFirstPromoteGeneral ? 0 : AwakeningPrice)
    { WhyNot = () => general.Level == PlayerData.mPromoteLevel ? null : "key_levelMax" };

    public static int AwakeningPrice => Global.GetScatterParamWhole(ScatterParamType.general_promotion_cost);

    /// <summary>The next step of a skill of his own.</summary>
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

    /// <summary>The next step of the skill that an awakened general learnt from another.</summary>
    public static Offer LearntSkill(General general, int skill, int level) => new(() =>
    {
        GeneralManager.Instance.upgradePromoteSkill(general.m_idx);
        NovicePlayerTaskManager.OnGeneralSkillUpgrade();
    }, RewardType.TYPE_MONEY, PriceOf(GameConfigData.mSkillConfig[skill], level)) { WhyNot = () => WhyNoStep(GameConfigData.mSkillConfig[skill], level, level) };

    /// <summary>Opens a skill for the general whom the player makes himself.</summary>
    public static Offer OwnSkill(SkillConfig skill, RewardType currency, int price) => new(() => PlayerData.addCustomSkill(skill.m_id), currency, price)
    {
        Reason = "ui_selectSkill:自定义将领技能选择界面技能解锁消耗",
        WhyNot = () => PlayerData.hasCustomSkill(skill.m_id) ? "key_hasunlock" : null,
    };

    internal static int PriceOf(SkillConfig skill, int level) => level < skill.m_maxLv - 1 ? (int)skill.getUpgradePrice(level) : 0;

    /// <summary>A step that was taken meanwhile is not sold again at its old price.</summary>
    internal static string? WhyNoStep(SkillConfig skill, int offered, int now) => now >= skill.m_maxLv - 1 || now != offered ? "key_levelMax" : null;
}
