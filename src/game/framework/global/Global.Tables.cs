namespace vorn;

/// <summary>Short ways to values of the tables.</summary>
public static partial class Global
{
    /// <summary>A number by which the rules are tuned.</summary>
    public static float GetScatterParamValue(ScatterParamType id) => GameConfigData.mScatterParamConfig[(int)id].mParamValue;

    /// <summary>One that the rules take as a whole number.</summary>
    public static int GetScatterParamWhole(ScatterParamType id) => Whole(GetScatterParamValue(id));

    /// <summary>A number without its fraction. The rules expect the smallest whole number for everything that none can hold.</summary>
    public static int Whole(float number) => number is >= int.MinValue and < -(float)int.MinValue ? (int)number : int.MinValue;

    /// <summary>The side of a country; neutral pieces have side 0.</summary>
    [Outside] public static int getCampByCountry(int country) => country == 0 ? 0 : GameConfigData.mCountryConfig[country].mCamp;

    /// <summary>Of a troop's whole experience what it gathered in its present level.</summary>
    public static int getCurLevelExp(int exp)
    {
        foreach (var level in GameConfigData.mTroopExpData.Values)
            if (exp >= level.m_totalExp && exp < level.m_totalExp + level.m_nextExp) return exp - level.m_totalExp;
        return 0;
    }
}
