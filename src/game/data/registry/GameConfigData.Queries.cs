namespace vorn.Common;

public static partial class GameConfigData
{
    public static int maxTroopLevel() => mTroopExpData.Count - 1;

    public static int maxGeneralLevel() => mGeneralExpData.Count - 1;

    public static bool isTroopLevelMax(int level) => IsHighest(mTroopExpData, level);

    [Outside] public static bool isGeneralLevelMax(int level) => IsHighest(mGeneralExpData, level);

    /// <summary>True for the highest level: either no level follows, or the next one has no experience that leads on.</summary>
    static bool IsHighest<TLevel>(Table<int, TLevel> levels, int level) where TLevel : LevelInfo =>
        level >= 0 && (!levels.TryGetValue(level + 1, out var next) || next.m_nextExp == -1);

    /// <summary>The ids of the units of a country that players can have as troops.</summary>
    public static List<int> getPieceIdsByCountry(int country) =>
        [.. from row in mPiecesConfig where row.Value.m_country == country && row.Value.m_canShowInTroop select row.Key];

    /// <summary>The ids of the generals of a country that players can buy.</summary>
    [Outside] public static List<int> getGeneralIdByCountry(int country) =>
        [.. from row in mGeneralDatas where row.Value.m_countryId == country && row.Value.m_canBuy select row.Key];

    public static Table<int, ProductConfig> GetProductConfigDic(GameMode gameMode) =>
        gameMode == GameMode.GAME_MODE_CHALLENGE ? mChallengeProductConfig : mProductConfig;
}
