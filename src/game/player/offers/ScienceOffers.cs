/// <summary>Sells sciences. Most are paid for once. Some have levels and can be bought again, as far as the player's own level allows.</summary>
public static class ScienceOffers
{
    /// <summary>The kinds of money, in the order of a science's prices.</summary>
    static readonly RewardType[] currencies = [RewardType.TYPE_MONEY, RewardType.TYPE_MEDAL, RewardType.TYPE_PROMEDAL];

    public static Offer Study(ScienceData science) => new(() => Learn(science), [.. currencies.Zip(science.m_cost)])
    {
        Reason = "UI_Technology:解锁或升级科技",
        WhyNot = () => WhyNot(science),
    };

    static string? WhyNot(ScienceData science)
    {
        if (ScienceManager.IsPlayerHasScience(science.m_id))
        {
            if (!ScienceManager.isPlayerHaveCanContinueUpgradeScience(science.m_id)) return "key_hasunlock";
            if (!ScienceManager.isScienceCanContinueUpgrade(science.m_id)) return "key_upgradeHightest";
            if (ScienceManager.getScienceLevelVal(science.m_piecesType) >= PlayerData.getPlayerLevel()) return "key_limtTechUpdate";
        }
        return ScienceManager.IsPlayerCanUnlockScience(science.m_id) ? null : "key_proLock";
    }

    static void Learn(ScienceData science)
    {
        if (ScienceManager.IsPlayerHasScience(science.m_id))
        {
            ScienceManager.addScienceLevel(science.m_id);
            return;
        }
        ScienceManager.addScience(science.m_id);
        SevenDayActivityManager.onUnLockTech();
        NovicePlayerTaskManager.OnScienceUpgrade();
        if (science.m_type == ScienceType.type_piece) SevenDayActivityManager.onUnLockEliteUnitTech();
        if (science.m_type == ScienceType.type_upate_level) NovicePlayerTaskManager.OnUnlockLevelUpScience();
        Global.OnEventTDU("tech_unlock", "id," + science.m_id);
    }
}
