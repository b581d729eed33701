/// <summary>Victories in the weekly challenge. A week brings only so much silver and experience; rewards for stars come on top, each once.</summary>
public static partial class BattleEnd
{
    static BattleResult SettleChallenge(BattleResult result, LevelData level, BoardData record)
    {
        var difficulty = record.mDifficulty;
        var before = PlayerData.GetChallengeLevelStarByLevelId(level.mId, difficulty);
        for (var slot = 0; slot < result.Tasks.Count; slot++)
            if (result.Tasks[slot].IsMet) PlayerData.UpdateChallengeLevelStar(level.mId, difficulty, slot);
        var stars = PlayerData.GetChallengeLevelStarByLevelId(level.mId, difficulty);

        var forStars = StarRewards(level, difficulty, PlayerData.GetChallengeLevelRewardsByLevelID(level.mId, difficulty), stars).Select(ShopEntries.AsPaid).ToArray();
        foreach (var reward in forStars) Grant(reward);
        PlayerData.UpdateChallengeLevelRewards(level.mId, difficulty, stars);
        var common = GrantWithinLimits(CommonRewards(level, difficulty));

        var forCard = CardRewards(level, difficulty);
        var more = PlayerData.isBuyMonthlyCard() ? GrantWithinLimits(forCard) : [.. forCard.Select(WithinLimit)];
        CountVictory(result, level, record, before);
        return result with { IsFirstPass = before == 0, Rewards = RewardItemData.Together(common.Concat(forStars).Where(static reward => reward.m_rewardNum > 0)), CardRewards = more };
    }

    /// <summary>Grants what the monthly card adds to a challenge that was won before the card was bought. It is stored with the card.</summary>
    public static IReadOnlyList<RewardItemData> GrantCardRewards(BattleResult result) => GrantWithinLimits(result.CardRewards);

    /// <summary>Rewards for numbers of stars that were reached for the first time.</summary>
    static IEnumerable<RewardItemData> StarRewards(LevelData level, int difficulty, int paid, int stars)
    {
        for (var i = 0; i < (level.mChallenge_RewardTypes?.Count ?? 0); i++)
            if (level.mChallenge_GetCondition![i] is var needed && needed > paid && needed <= stars && level.mChallenge_RewardNums![difficulty - 1][i] is > 0 and var count)
                yield return new((RewardType)level.mChallenge_RewardTypes![i], level.mChallenge_RewardIds![i], count);
    }

    static IEnumerable<RewardItemData> CommonRewards(LevelData level, int difficulty) =>
        level.mChallenge_CommonRewardType is not { } types ? []
        : types[difficulty - 1].Select((type, i) => new RewardItemData((RewardType)type, Global.invalid, level.mChallenge_CommonRewardCount![difficulty - 1][i]));

    /// <summary>The card multiplies the rewards of every victory; this is what it adds to them.</summary>
    static IEnumerable<RewardItemData> CardRewards(LevelData level, int difficulty) =>
        CommonRewards(level, difficulty).Select((reward, i) => reward with { m_rewardNum = reward.m_rewardNum * (level.mChallenge_VIPMultiple![difficulty - 1][i] - 1) });

    /// <summary>Grants rewards and counts them against the limits of the week.</summary>
    /// <returns>What was granted, in the same places.</returns>
    static RewardItemData[] GrantWithinLimits(IEnumerable<RewardItemData> rewards)
    {
        var granted = new List<RewardItemData>();
        foreach (var reward in rewards.Select(WithinLimit))
        {
            if (reward.m_rewardType == RewardType.TYPE_MONEY) PlayerData.AddRewardMoney(reward.m_rewardNum);
            if (reward.m_rewardType == RewardType.TYPE_EXP) PlayerData.AddRewardExp(reward.m_rewardNum);
            Grant(reward);
            granted.Add(reward);
        }
        return [.. granted];
    }

    /// <summary>A reward as far as this week still has room for it.</summary>
    static RewardItemData WithinLimit(RewardItemData reward)
    {
        var room = reward.m_rewardType switch
        {
            RewardType.TYPE_MONEY => ChallengeModeManager.GetMoneyLimitByLevel() - PlayerData.curGetMoney,
            RewardType.TYPE_EXP => ChallengeModeManager.GetExpLimitByLevel() - PlayerData.curGetExp,
            _ => int.MaxValue,
        };
        return reward with { m_rewardNum = Math.Min(reward.m_rewardNum, Math.Max(room, 0)) };
    }

    static void Grant(RewardItemData reward)
    {
        if (reward.m_rewardType == RewardType.TYPE_EXP) GeneralAndTroopAddExp(reward.m_rewardNum);
        else Global.addItemByData(reward.m_rewardType, NumberText.Of(reward.m_rewardId), reward.m_rewardNum);
    }

    /// <summary>Everybody who went into the challenge learns. At the level of a promotion, and at the player's own, nobody does.</summary>
    static void GeneralAndTroopAddExp(int exp)
    {
        foreach (var id in PlayerData.challengeModeUseGeneralId)
            if (GeneralManager.Instance.getGeneralById(id) is { } general && CanLearn(general.Level)) general.addExp(exp);
        foreach (var id in PlayerData.challengeModeUseTroopId)
        {
            if (SpecialTroopManager.Instance.getTroopData(id) is not { } troop || !CanLearn(troop.getLevel() + 1)) continue;
            var reached = GameConfigData.mTroopExpData.Values.FirstOrDefault(row => row.m_totalExp <= troop.getExp() + exp && troop.getExp() + exp < row.m_totalExp + row.m_nextExp);
            // Beyond the table lies the highest level that can be reached.
            var last = GameConfigData.mTroopExpData.Values[^2];
            troop.setExp(reached == null ? last.m_totalExp : troop.getExp() + exp);
            troop.setLevel((reached ?? last).m_id);
        }
    }

    static bool CanLearn(int level) => level != PlayerData.mPromoteLevel && level < PlayerData.getPlayerLevel();
}
