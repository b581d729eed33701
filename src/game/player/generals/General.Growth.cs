/// <summary>How the general becomes better between battles.</summary>
public sealed partial class General
{
    /// <summary>Levels that the analysis hears of.</summary>
    static readonly int[] toldLevels = [3, 6, 9, 12];

    /// <summary>What the next level costs in gold medals: of its price the part that he has not learned in battle.</summary>
    public int nextLevelPrice()
    {
        var row = GameConfigData.mGeneralExpData[Level];
        var left = (float)(row.m_nextExp - Exp) / row.m_nextExp;
        return (int)(MathF.Ceiling(left * row.m_levelupCost) * Row.upgradePricefloat);
    }

    /// <summary>Exactly one level, whatever he knew of it already.</summary>
    public void RaiseLevel()
    {
        if (NextExp == -1) return;
        addExp(NextExp - Exp);
        SevenDayActivityManager.onGeneralUpgrade(m_idx);
        NovicePlayerTaskManager.OnGeneralUpgrade(byClick: true);
        if (toldLevels.Contains(Level)) Global.OnEventTDU($"gen_level_{Level}", "param," + m_idx);
    }
}
