/// <summary>A troop that the player keeps between battles.</summary>
public sealed class SpecialTroop(int index, int piecesId)
{
    int level, exp;
    float hpPercent = 1;

    public int m_idx = index;

    /// <summary>Its row in the unit table.</summary>
    public int m_piecesId = piecesId;

    /// <summary>Levels of its skills, by their place in the unit table.</summary>
    public readonly List<int> mSkillIdListLv = [];

    /// <summary>Counted from 0.</summary>
    public int getLevel() => level;
    public void setLevel(int value) => level = value;

    public int getExp() => exp;
    public void setExp(int value) => exp = value;

    /// <summary>What is left of its strength, 0 to 1.</summary>
    public float getHpPercent() => hpPercent;
    public void setHpPercent(float value) => hpPercent = Math.Max(value, 0);

    public IReadOnlyList<int> getKingSkillList() => getShipKingSkillList(m_piecesId);
    public IReadOnlyList<int> getShipKingSkillList(int piecesId) => GameConfigData.mPiecesConfig[piecesId].mAcetroopSkill;
    public List<int> getSkillIdListLv() => [.. mSkillIdListLv];
    public IReadOnlyList<int> GetAceSkillUnLockLv() => GameConfigData.mPiecesConfig[m_piecesId].mAcetroopSkillUnlock;

    // What a unit is worth by its table row, its owner's science and its rank.

    public static float getAtkOfConfigData(PiecesConfig row, int rank, int playerId) =>
        (row.mDamage + ScienceManager.piecesAttributeValue(FormulaType.Formula_atkValue, row.mType, playerId)) * RankFactor(rank);

    public static float getDefOnConfig(PiecesConfig row, int rank, int playerId) =>
        (row.mDefense + ScienceManager.piecesAttributeValue(FormulaType.Formula_defValue, row.mType, playerId)) * RankFactor(rank);

    public static float getHpOfConfigData(PiecesConfig row, int playerId) =>
        row.mHp + ScienceManager.piecesAttributeValue(FormulaType.Formula_maxHpValue, row.mType, playerId);

    static float RankFactor(int rank) => 1f + Global.GetScatterParamValue(ScatterParamType.troop_level_factor) * rank;
}
