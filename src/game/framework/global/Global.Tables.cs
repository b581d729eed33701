namespace vorn;

/// <summary>Short ways to values of the tables.</summary>
public static partial class Global
{
    /// <summary>A number by which the rules are tuned.</summary>
    public static float GetScatterParamValue(ScatterParamType id) => GameConfigData.mScatterParamConfig[(int)id].mParamValue;

    /// <summary>The side of a country; neutral pieces have side 0.</summary>
    public static int getCampByCountry(int country) => country == 0 ? 0 : GameConfigData.mCountryConfig[country].mCamp;

    /// <summary>Of a troop's whole experience what it gathered in its present level.</summary>
    public static int getCurLevelExp(int exp)
    {
        foreach (var level in GameConfigData.mTroopExpData.Values)
            if (exp >= level.m_totalExp && exp < level.m_totalExp + level.m_nextExp) return exp - level.m_totalExp;
        return 0;
    }
}
