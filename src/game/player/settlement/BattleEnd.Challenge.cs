/// <summary>Pays the player for victories in the weekly challenge. Silver and experience have a limit for each week; rewards for stars come on top, each once.</summary>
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

    /// <summary>Gives the player what the monthly card adds to a challenge that he won just before he bought the card. It is saved together with the card.</summary>
    public static IReadOnlyList<RewardItemData> GrantCardRewards(BattleResult result) => GrantWithinLimits(result.CardRewards);

    /// <summary>The rewards for numbers of stars that the player has reached for the first time.</summary>
    static IEnumerable<RewardItemData> StarRewards(LevelData level, int difficulty, int paid, int stars)
    {
        for (var i = 0; i < (level.mChallenge_RewardTypes?.Count ?? 0); i++)
            if (level.mChallenge_GetCondition![i] is var needed && needed > paid && needed <= stars && level.mChallenge_RewardNums![difficulty - 1][i] is > 0 and var count)
                yield return new((RewardType)level.mChallenge_RewardTypes![i], level.mChallenge_RewardIds![i], count);
    }

    static IEnumerable<RewardItemData> CommonRewards(LevelData level, int difficulty) =>
        level.mChallenge_CommonRewardType is not { } types ? []
        : types[difficulty - 1].Select((type, i) => new RewardItemData((RewardType)type, Global.invalid, level.mChallenge_CommonRewardCount![difficulty - 1][i]));

    /// <summary>What the monthly card adds to the rewards of a victory, which it multiplies.</summary>
    static IEnumerable<RewardItemData> CardRewards(LevelData level, int difficulty) =>
        CommonRewards(level, difficulty).Select((reward, i) => reward with { m_rewardNum = reward.m_rewardNum * (level.mChallenge_VIPMultiple![difficulty - 1][i] - 1) });

    /// <summary>Gives the player rewards, as far as the limits of this week allow.</summary>
    /// <returns>The rewards that were given, in the order of the parameter.</returns>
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

    /// <summary>The reward, reduced to what the limit of this week still allows.</summary>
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

    /// <summary>Gives experience to all generals and troops who took part in the challenge. Those who must first be awakened, or have the player's own level, get none.</summary>
    static void GeneralAndTroopAddExp(int exp)
    {
        foreach (var id in PlayerData.challengeModeUseGeneralId)
            if (GeneralManager.Instance.getGeneralById(id) is { } general && CanLearn(general.Level)) general.addExp(exp);
        foreach (var id in PlayerData.challengeModeUseTroopId)
        {
            if (SpecialTroopManager.Instance.getTroopData(id) is not { } troop || !CanLearn(troop.getLevel() + 1)) continue;
            var reached = GameConfigData.mTroopExpData.Values.FirstOrDefault(row => row.m_totalExp <= troop.getExp() + exp && troop.getExp() + exp < row.m_totalExp + row.m_nextExp);
            // With more experience than the table has, a troop gets the highest level that can be reached.
            var last = GameConfigData.mTroopExpData.Values[^2];
            troop.setExp(reached == null ? last.m_totalExp : troop.getExp() + exp);
            troop.setLevel((reached ?? last).m_id);
        }
    }

    static bool CanLearn(int level) => level != PlayerData.mPromoteLevel && level < PlayerData.getPlayerLevel();
}
