/// <summary>What a troop has learned, and how much of its strength is left.</summary>
public sealed class TroopItem(int id)
{
    /// <summary>The id of the unit that the troop was at first.</summary>
    public readonly int m_id = id;

    /// <summary>The level, counted from 0. <see cref="m_exp"/> is all experience that the troop has ever got.</summary>
    public int m_lv, m_exp;

    /// <summary>The part of its strength that the troop still has, from 0 to 1.</summary>
    public float m_hpPercent = 1;

    /// <summary>The level of each of the troop's skills, in the order of the unit table.</summary>
    public List<int> m_extraSkillLv = [.. GameConfigData.mPiecesConfig[id].mAcetroopSkill.Select(static _ => 0)];
}
