/// <summary>Sells new troops, and improvements for those that the player has.</summary>
public static class TroopOffers
{
    /// <summary>Sells a new troop. The player needs the science for its kind.</summary>
    public static Offer Recruit(PiecesConfig row, Action<SpecialTroop>? joined = null) => new(() =>
    {
        var troop = SpecialTroopManager.Instance.Welcome(row.mIdx);
        TAEvents.ShopBuy("shop_buy", "", $"{row.mName}:{row.mIdx}", row.ConscriptionPrice, 1, "1", row.ConscriptionPrice);
        Global.OnEventTDU("tro_buy", "id," + row.mIdx);
        joined?.Invoke(troop);
    }, RewardType.TYPE_MEDAL, row.ConscriptionPrice)
    {
        Reason = "ui_troopPage:部队界面购买部队" + row.mName,
        WhyNot = () => FirstArmy.WillBring(RewardType.TYPE_TROOP, row.mIdx) ? "key_joinsSoon" : ScienceManager.IsUnlocked(row.mIdx) ? null : "key_techmology_limit",
    };

    /// <summary>Lets the player keep a unit from a battle as a troop.</summary>
    public static Offer Keep(PiecesConfig row, bool isFree, string reason) =>
        new(() => SpecialTroopManager.Instance.Welcome(row.mIdx, BattleEnd.LearntBefore), RewardType.TYPE_MEDAL, isFree ? 0 : row.ConscriptionPrice) { Reason = reason };

    public static Offer Level(SpecialTroop troop) => new(troop.RaiseLevel, RewardType.TYPE_MONEY, GameConfigData.isTroopLevelMax(troop.getLevel()) ? 0 : troop.nextLevelPrice())
    {
        WhyNot = () => GameConfigData.isTroopLevelMax(troop.getLevel()) ? "key_levelMax"
            : troop.getLevel() + 1 == PlayerData.mPromoteLevel ? "key_promote"
            : troop.getLevel() + 1 >= PlayerData.getPlayerLevel() ? "key_level_limit" : null,
    };

    /// <summary>Awakens a troop. At a certain level it needs that to learn more, and gets a trait. The player's first awakening is free.</summary>
    public static Offer Awakening(SpecialTroop troop) => new(() =>
    {
        PlayerData.isFirstPromoteTroop = false;
        if (!PlayerData.mTroopPromoteSkillID.ContainsKey(troop.m_idx)) TroopTrait.Draw().GiveTo(troop);
        // An awakening also raises the troop by one level.
        troop.RaiseLevel();
    }, RewardType.TYPE_PROMEDAL, PlayerData.isFirstPromoteTroop ? 0 : Global.GetScatterParamWhole(ScatterParamType.troop_promotion_cost))
    { WhyNot = () => troop.getLevel() + 1 == PlayerData.mPromoteLevel ? null : "key_levelMax" };

    /// <summary>Turns a troop into the next better kind. The player needs the science for that kind.</summary>
    public static Offer Advance(SpecialTroop troop)
    {
        var kind = troop.PiecesId;
        return new(troop.MoveForward, RewardType.TYPE_MEDAL, troop.Row.mMoveForwardCost)
        {
            Reason = "ui_troopPage:部队界面界面士兵进阶消耗",
            WhyNot = () => troop.PiecesId == kind && ScienceManager.IsUnlocked(troop.Row.mRankupPieceId) ? null : "key_TechNotUnlock",
        };
    }

    /// <summary>Sells the next level of one of a troop's skills.</summary>
    public static Offer Skill(SpecialTroop troop, int skill)
    {
        var (row, level) = (GameConfigData.mSkillConfig[skill], troop.GetSkillLvBySkillId(skill));
        return new(() =>
        {
            troop.SetSkillLvUp(skill);
            NovicePlayerTaskManager.OnTroopSkillUpgrade();
            Global.OnEventTDU("tro_skill_levelup", "param,1");
            TASDK.Instance.Track("troop_skill_level_up", new Dictionary<string, object?>
            {
                ["troop_id"] = NumberText.Of(troop.PiecesId), ["troop_level"] = troop.getLevel(), ["skill_detail"] = NumberText.Of(skill), ["skill_level"] = level + 1,
            });
        }, RewardType.TYPE_MONEY, GeneralOffers.PriceOf(row, level)) { WhyNot = () => GeneralOffers.WhyNoStep(row, level, troop.GetSkillLvBySkillId(skill)) };
    }

    /// <summary>Draws another trait for an awakened troop. The player pays before he sees it, and may then keep the old one.</summary>
    public static Offer Trait(Action<TroopTrait> drawn) => new(() => drawn(TroopTrait.Draw()), RewardType.TYPE_MONEY, Global.GetScatterParamWhole(ScatterParamType.change_troop_attribute_cost));

    /// <summary>Heals one troop completely. Some healings are free with the weekly VIP pass and the monthly card.</summary>
    public static Offer Healing(SpecialTroop troop) => new(() =>
    {
        if (troop.getHpPercent() >= 1) return;
        FreeHealing.Use();
        troop.Heal();
    }, RewardType.TYPE_MONEY, FreeHealing.IsThere ? 0 : troop.RecoverCost);

    /// <summary>Heals several troops at once, such as a whole legion.</summary>
    public static Offer Healing(IReadOnlyList<SpecialTroop> troops) => new(() =>
    {
        foreach (var troop in troops) troop.Heal();
    }, RewardType.TYPE_MONEY, troops.Sum(static troop => troop.RecoverCost));
}
