/// <summary>What a troop has learned, and what is left of it.</summary>
public sealed class TroopItem(int id)
{
    /// <summary>The unit as which it began.</summary>
    public readonly int m_id = id;

    /// <summary>The level, counted from 0, and all that it ever learned.</summary>
    public int m_lv, m_exp;

    /// <summary>0 to 1.</summary>
    public float m_hpPercent = 1;

    /// <summary>Levels of its skills, by their place in the unit table.</summary>
    public List<int> m_extraSkillLv = [.. GameConfigData.mPiecesConfig[id].mAcetroopSkill.Select(static _ => 0)];
}
