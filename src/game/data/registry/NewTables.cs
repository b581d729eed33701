namespace vorn.Common;

/// <summary>
/// All tables, read but not yet in use. A fault while reading leaves the game with its present tables.
/// <see cref="Use"/> replaces them all at once, and cannot fail.
/// </summary>
public sealed class NewTables
{
    readonly List<Action> replacements = [];

    NewTables() { }

    /// <summary>Reads all tables in the present language. Safe on another thread, since it changes nothing that is in use.</summary>
    /// <exception cref="TableException">A table is missing or broken.</exception>
    public static NewTables Read()
    {
        var tables = new NewTables();
        tables.ReadAll();
        return tables;
    }

    /// <summary>Replaces the game's present tables by the new ones.</summary>
    public void Use()
    {
        foreach (var replace in replacements) replace();
    }

    void ReadAll()
    {
        Read(GameConfigData.mTypechian, GameXmlLoader.initPTypechian, types => PTypechian.SpressIdCount = types.Values.Count(type => type.mSuppressIdx >= 0));
        Read(GameConfigData.mPiecesConfig, GameXmlLoader.paserPiecesConfig, UseMoveCost);
        Read(GameConfigData.mChapterData, GameXmlLoader.parserChapterData);
        Read(GameConfigData.mLevelDatas, GameXmlLoader.ParserLevelData, levels =>
        {
            Global.m_maxLevel = LevelCounts.WithIcon(levels);
            Global.m_levelCount = LevelCounts.All(levels);
        });
        Read(GameConfigData.mLevelTasks, GameXmlLoader.ParserLevelTask);
        Read(GameConfigData.mGeneralDatas, GameXmlLoader.ParserGeneralData);
        Read(GameConfigData.mCiname, GameXmlLoader.ParserCinemaData);
        Read(GameConfigData.mCountryConfig, GameXmlLoader.ParserCountryData);
        Read(GameConfigData.mProductConfig, GameXmlLoader.ParserProductConfig);
        Read(GameConfigData.mMedalData, GameXmlLoader.ParserMedalData, medals =>
            Global.m_medalIdList = [.. from medal in medals.Values where medal.m_type == MedalData.TroopBadge select medal.m_id]);
        Read(GameConfigData.mScienceData, GameXmlLoader.ParserScienceData);
        Read(GameConfigData.mHelpData, GameXmlLoader.ParserHelpData);
        Read(GameConfigData.mShopData, GameXmlLoader.ParserShopData);
        Read(GameConfigData.mDailyReward, GameXmlLoader.ParserDailyRewardData);
        Read(GameConfigData.mMonthlyCardConfig, GameXmlLoader.ParserMonthlyCardRewardData);
        Read(GameConfigData.mGeneralExpData, generals => Read(GameConfigData.mTroopExpData, troops => GameXmlLoader.ParserExpData(generals, troops)));
        Read(GameConfigData.mTerrainAffect, GameXmlLoader.ParserTerrainAffectData);
        Read(GameConfigData.mSkillConfig, GameXmlLoader.ParserSkillConfigData);
        Read(GameConfigData.mStarGiftConfig, GameXmlLoader.ParserStarGift);
        Read(GameConfigData.mDailyTaskConfig, GameXmlLoader.ParserDailyTask);
        Read(GameConfigData.mSevenDayConfig, GameXmlLoader.ParserSevenDayTask);
        Read(GameConfigData.mPieceFormationPosConfig, GameXmlLoader.ParserPieceFormationPosData);
        Read(GameConfigData.mScatterParamConfig, GameXmlLoader.ParserScatterParamConfig);
        Read(GameConfigData.mBuffConfig, GameXmlLoader.ParserBUffParamConfig);
        Read(GameConfigData.mAiScienceConfig, GameXmlLoader.ParserAiScienceConfig);
        Read(GameConfigData.mNovicePlayerTask, GameXmlLoader.ParserNovicePlayerTask);
        Read(GameConfigData.mActiveChapterData, GameXmlLoader.ParserActiveChapterConfig);
        Read(GameConfigData.mEndLessLevelDataConfig, GameXmlLoader.ParserEndLessLevelDataConfig);
        Read(GameConfigData.mChallengeChapterData, GameXmlLoader.parserChallengeChapterData);
        Read(GameConfigData.mChallengeLevelDatas, GameXmlLoader.ParserChallengeLevelData, KeepOpenChallenges);
        Read(GameConfigData.mChallengeBuffData, GameXmlLoader.ParserChallengeBuffData);
        Read(GameConfigData.mRandomBuffPoolData, GameXmlLoader.ParserChallengeRandomBuffData);
        Read(GameConfigData.mChallengeProductConfig, GameXmlLoader.ParserChallengeProductConfig);
        Read(GameConfigData.mChallengeRewardLimitData, GameXmlLoader.ParserChallengeRewardLimit);
        Read(GameConfigData.mChapterGiftDatas, GameXmlLoader.ParserChapterGift);
        Read(GameConfigData.mQuestionnaireData, GameXmlLoader.ParserQuestionnaoreGift);
        Read(GameConfigData.mGuideConfig, GameXmlLoader.ParserGuideConfig);
    }

    /// <summary>Reads one table into a new collection. <c>derive</c> sets values that depend on its rows; it runs again after each change of language, so it must not add to old values.</summary>
    void Read<TKey, TRow>(Table<TKey, TRow> inUse, Action<Table<TKey, TRow>> read, Action<Table<TKey, TRow>>? derive = null)
        where TKey : struct
    {
        var fresh = new Table<TKey, TRow>();
        read(fresh);
        replacements.Add(() =>
        {
            inUse.TakeOver(fresh);
            derive?.Invoke(fresh);
        });
    }

    /// <summary>Removes all levels of challenges but those of the first chapter that is open. The table of these chapters is already the new one.</summary>
    static void KeepOpenChallenges(Table<game_ChapterState, List<LevelData>> levels)
    {
        if (GameConfigData.mChallengeChapterData.Values is not [var open, ..]) return;
        foreach (var list in levels.Values) list.RemoveAll(level => level.mChallengeChapterID != open.mId);
    }

    /// <summary>Takes the usual cost of a step from the row for plain land. It counts for ground that names no cost.</summary>
    static void UseMoveCost(Table<int, PiecesConfig> pieces)
    {
        if (pieces.Values.LastOrDefault(piece => piece.mType == pieces_type.piece_type_land) is { } land) Global.mDefaultMoveCost = land.mCostMove;
    }
}
