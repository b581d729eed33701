/// <summary>Pays the player for victories in the campaign and in events.</summary>
public static partial class BattleEnd
{
    /// <summary>
    /// Compares the player's progress before and after the victory, so the order of steps matters:
    /// old stars and the furthest level are read first, then the next level opens, then rewards are
    /// paid and the result is filled in.
    /// </summary>
    static BattleResult SettleCampaign(BattleResult result, LevelData level, BoardData record)
    {
        var (chapter, index) = (result.Chapter, result.Level);
        // A count of 0 here is what later makes this the first pass, so it is read before the
        // tasks are settled.
        var before = PlayerData.getCurLevelStarNum(chapter, index);
        // The gold for each star is given only once.
        int[] gold = [.. result.Tasks.Select((task, slot) => task.IsMet && PlayerData.isUpdateStarNum(chapter, index, slot) ? level.mMedalBouns.ElementAtOrDefault(slot) : 0)];
        // Slots that earn nothing hold 0, as do slots without a bonus. With bonuses 10, 20 and 30,
        // and only the first and third star new, gold is 10, 0, 30 and the sum 40.
        var medal = gold.Sum();
        // Kept in a variable because OpenNext may move the open level, and the result needs the
        // answer afterwards.
        var isFrontier = PlayerData.getOpenLevel(chapter) == index;
        if (isFrontier) OpenNext(chapter, index, level);
        Treasury.Give(RewardType.TYPE_MONEY, level.mMoneyReward);
        Treasury.Give(RewardType.TYPE_MEDAL, medal);
        TAEvents.CurrcencyChange("gold_change", "ui_settlement： 胜利解算界面游戏胜利获取", medal, PlayerData.Medal);
        ReportStars(result, level.mId, before);
        if (chapter == game_ChapterState.game_ActivityChapter) PlayerData.UpdateAnnStarNum(index, PlayerData.getCurLevelStarNum(chapter, index));
        // HasPassed is asked only after OpenNext has finished the level, so the last victory
        // itself can end the campaign.
        result = result with
        {
            IsFirstPass = before == 0,
            IsFrontier = isFrontier,
            EndsCampaign = isFrontier && level.mPreLevel == Global.invalid && chapter == game_ChapterState.game_ChapterTwelve && PlayerData.HasPassed(chapter),
            Money = level.mMoneyReward,
            Medal = medal,
            GoldOfStars = gold,
        };
        // ExtraOf chooses its table by IsFirstPass, so this must follow the assignment above.
        if (PlayerData.isBuyMonthlyCard()) result = result with { Extra = GrantExtra(ExtraOf(result)) };
        CountVictory(result, level, record, before);
        return result;
    }

    /// <summary>The further rewards for listening to a story after this battle. They are higher after the first victory in a level.</summary>
    public static IReadOnlyList<RewardItemData> ExtraOf(BattleResult result)
    {
        // A defeat, another mode, or a chapter or level missing from the tables gives an empty
        // list.
        if (!result.IsWon || result.Mode != GameMode.GAME_MODE_MISSION || GameConfigData.mLevelDatas.GetValueOrDefault(result.Chapter)?.ElementAtOrDefault(result.Level) is not { } level) return [];
        return [.. ((result.IsFirstPass ? level.mFirstExtraRewardDic : level.mReExtraRewardDic) ?? new Dictionary<int, int>())
            .Select(static reward => new RewardItemData((RewardType)reward.Key, Global.invalid, reward.Value))
            .Where(static reward => reward.m_rewardType is RewardType.TYPE_MONEY or RewardType.TYPE_MEDAL)];
    }

    /// <summary>Gives the player the further rewards for listening to a story. The caller saves.</summary>
    public static IReadOnlyList<RewardItemData> GrantExtra(IReadOnlyList<RewardItemData> extra)
    {
        foreach (var (type, amount) in extra.Select(static reward => (reward.m_rewardType, reward.m_rewardNum)))
        {
            Treasury.Give(type, amount);
            TAEvents.CurrcencyChange(type == RewardType.TYPE_MONEY ? "silver_change" : "gold_change", "结算界面广告额外奖励", amount, Treasury.Owned(type));
        }
        // Counts once per call, however many rewards there are, even none.
        PlayerData.mWatchVideoTimes++;
        DailyTaskManager.Instance.addAdsTypeValue();
        return extra;
    }

    /// <summary>Opens what follows after a victory in the furthest level. Side levels and events open nothing.</summary>
    static void OpenNext(game_ChapterState chapter, int index, LevelData level)
    {
        Global.mIsFirstFlushLevel = true;
        if (level.mPreLevel == Global.invalid && chapter != game_ChapterState.game_ActivityChapter)
        {
            PlayerData.addOpenLevel(chapter);
            // Must come before HasPassed, which decides whether the next chapter opens.
            PlayerData.finishLevel(chapter, level.missionId);
            if (PlayerData.HasPassed(chapter))
            {
                Global.mIsWillTeachToNextChapter = PlayerData.getLastChapterIdx() == 1;
                // Asked before addChapter, so the tale opens only with a newly reached chapter;
                // after chapter twelve it opens regardless.
                if (!PlayerData.isUnlockChapter((int)chapter + 1) || chapter == game_ChapterState.game_ChapterTwelve) ChapterTales.Open((int)chapter + 1);
                PlayerData.addChapter((int)chapter + 1);
            }
        }
        ReportFrontier(chapter, index);
    }
}
