namespace vorn.Common;

/// <summary>A troop of the player as it went into the battle. Strength is a fraction of the full one.</summary>
public sealed class SpecialTroopTempData(int id, int level, int exp, float hpPercent)
{
    public int m_id = id;
    public int m_level = level;
    public int m_exp = exp;
    public float m_hpPercent = hpPercent;
}
