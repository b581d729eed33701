namespace vorn;

/// <summary>Reads single values from the game's tables.</summary>
public static partial class Global
{
    /// <summary>One of the numbers by which the rules are tuned, from their table.</summary>
    public static float GetScatterParamValue(ScatterParamType id) => GameConfigData.mScatterParamConfig[(int)id].mParamValue;

    /// <summary>One of the numbers by which the rules are tuned, without its fraction.</summary>
    public static int GetScatterParamWhole(ScatterParamType id) => Whole(GetScatterParamValue(id));

    /// <summary>A number without its fraction. The result is the smallest whole number if the value is too large or too small, because the rules expect that.</summary>
    public static int Whole(float number) => number is >= int.MinValue and < -(float)int.MinValue ? (int)number : int.MinValue;

    /// <summary>The side of a country; 0 for neutral units.</summary>
    [Outside] public static int getCampByCountry(int country) => country == 0 ? 0 : GameConfigData.mCountryConfig[country].mCamp;

    /// <summary>The experience that a troop has gathered since it reached its present level. <c>exp</c> is all of its experience.</summary>
    public static int getCurLevelExp(int exp)
    {
        foreach (var level in GameConfigData.mTroopExpData.Values)
            if (exp >= level.m_totalExp && exp < level.m_totalExp + level.m_nextExp) return exp - level.m_totalExp;
        return 0;
    }
}
