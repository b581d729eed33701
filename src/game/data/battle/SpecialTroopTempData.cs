namespace vorn.Common;

/// <summary>A troop of the player in the state in which it entered the battle. Its strength is a fraction of its full strength.</summary>
public sealed class SpecialTroopTempData(int id, int level, int exp, float hpPercent)
{
    public int m_id = id;
    public int m_level = level;
    public int m_exp = exp;
    public float m_hpPercent = hpPercent;
}
