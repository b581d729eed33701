/// <summary>Raises the general's level between battles.</summary>
public sealed partial class General
{
    /// <summary>The levels that are reported to the event log.</summary>
    static readonly int[] toldLevels = [3, 6, 9, 12];

    /// <summary>The price of the general's next level, in gold medals. What he has already learned in battles for this level makes it cheaper.</summary>
    public int nextLevelPrice()
    {
        var row = GameConfigData.mGeneralExpData[Level];
        var left = (float)Math.Max(row.m_nextExp - Exp, 0) / row.m_nextExp;
        return (int)(MathF.Ceiling(left * row.m_levelupCost) * Row.upgradePricefloat);
    }

    /// <summary>Raises the general by exactly one level, however much experience he has for it.</summary>
    public void RaiseLevel()
    {
        if (NextExp == -1) return;
        addExp(NextExp - Exp);
        SevenDayActivityManager.onGeneralUpgrade(m_idx);
        NovicePlayerTaskManager.OnGeneralUpgrade(byClick: true);
        if (toldLevels.Contains(Level)) Global.OnEventTDU($"gen_level_{Level}", "param," + m_idx);
    }
}
