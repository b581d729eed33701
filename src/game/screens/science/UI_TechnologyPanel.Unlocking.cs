/// <summary>Sciences are paid for once; those with levels can be paid for again, as far as the player's own level reaches.</summary>
public sealed partial class UI_TechnologyPanel
{
    public enum unLockState
    {
        unLockState_none = -1,
        unLockState_unlocked = 0,
        unLockState_preLocked = 1,
        unLockState_unlockAble = 4,
        unLockState_canContinueUpgrate = 5,
        unLockState_max = 6,
    }

    /// <summary>In the order of a science's prices.</summary>
    static readonly RewardType[] currencies = [RewardType.TYPE_MONEY, RewardType.TYPE_MEDAL, RewardType.TYPE_PROMEDAL];

    /// <summary>While a science comes to light nothing else can be bought: a second press was meant for the first.</summary>
    bool mIsAnimPlaying;

    public static unLockState getTechUnlockStateWitId(int id)
    {
        if (ScienceManager.IsPlayerHasScience(id)) return ScienceManager.isScienceCanContinueUpgrade(id) ? unLockState.unLockState_canContinueUpgrate : unLockState.unLockState_unlocked;
        return ScienceManager.IsPlayerCanUnlockScience(id) ? unLockState.unLockState_unlockAble : unLockState.unLockState_preLocked;
    }

    /// <summary>The price that is shown: the first that there is.</summary>
    internal static (RewardType Currency, int Amount) PriceOf(ScienceData science)
    {
        var first = Math.Max(science.m_cost.TakeWhile(static cost => cost == 0).Count() % currencies.Length, 0);
        return (currencies[first], science.m_cost[first]);
    }

    /// <summary>The text that tells why a science cannot be bought now, whatever the player owns; null when it can.</summary>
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

    void ShowUnlockButton(ScienceData science)
    {
        var (button, state) = (mInfoPanel.Unlock, getTechUnlockStateWitId(science.m_id));
        button.Object.Active = state != unLockState.unLockState_unlocked;
        mInfoPanel.Known.Active = !button.Object.Active;
        var words = Msg.getMsgByKey(state == unLockState.unLockState_canContinueUpgrate ? "key_upgrade" : "key_unlock");
        if (WhyNot(science) is { } reason) button.Refuse(words, Msg.getMsgByKey(reason), () => keyUnlock(science.m_id));
        else button.Offer(words, PriceOf(science).Currency, PriceOf(science).Amount, () => keyUnlock(science.m_id));
    }

    public void keyUnlock(int id)
    {
        if (mIsAnimPlaying) return;
        var science = GameConfigData.mScienceData[id];
        if (WhyNot(science) is { } reason)
        {
            AudioManager.playAudio("click_button");
            Toast(Msg.getMsgByKey(reason));
            return;
        }
        // All of it or nothing.
        var prices = currencies.Zip(science.m_cost).ToArray();
        if (Array.Find(prices, static price => !Treasury.CanPay(price.First, price.Second)) is { First: not RewardType.TYPE_NONE, Second: > 0 } lack)
        {
            Selling.TellLack(this, lack.First);
            return;
        }
        foreach (var (currency, price) in prices) Selling.Take(this, currency, price);
        TAEvents.CurrcencyChange("gold_change", "UI_Technology:解锁或升级科技", science.m_cost[1], PlayerData.Medal);
        if (ScienceManager.IsPlayerHasScience(id)) ScienceManager.addScienceLevel(id);
        else Add(science);
        Treasury.Settle(RewardType.TYPE_MONEY);
        AudioManager.playAudio("tech_unlock");
    }

    void Add(ScienceData science)
    {
        ScienceManager.addScience(science.m_id);
        SevenDayActivityManager.onUnLockTech();
        NovicePlayerTaskManager.OnScienceUpgrade();
        if (science.m_type == ScienceType.type_piece) SevenDayActivityManager.onUnLockEliteUnitTech();
        if (science.m_type == ScienceType.type_upate_level) NovicePlayerTaskManager.OnUnlockLevelUpScience();
        Global.OnEventTDU("tech_unlock", "id," + science.m_id);
        mIsAnimPlaying = true;
        CellOf(science.m_id)!.Shine(() => mIsAnimPlaying = false);
    }
}
