/// <summary>Computes the values of a unit from its row in the table, its owner's sciences and its level. Screens also use it for troops that the player does not own yet.</summary>
public sealed partial class SpecialTroop
{
    /// <summary>The number that stands for the player outside of battles, where only his own sciences count.</summary>
    const int ThePlayer = -1;

    /// <summary>How much a level adds to attack and defence, in percent.</summary>
    public static float getBufferValue(int level) => Global.GetScatterParamValue(ScatterParamType.troop_level_factor) * level * 100;
    [Outside] public static float getAtkBufferValue(int level) => getBufferValue(level);
    [Outside] public static float getDefBufferValue(int level) => getBufferValue(level);

    public static float getAtkOfConfigData(PiecesConfig pc, int level, int playerId) =>
        (pc.mDamage + ScienceManager.piecesAttributeValue(FormulaType.Formula_atkValue, pc.mType, playerId)) * (getBufferValue(level) / 100 + 1);

    public static float getDefOnConfig(PiecesConfig pc, int level, int playerId) =>
        (pc.mDefense + ScienceManager.piecesAttributeValue(FormulaType.Formula_defValue, pc.mType, playerId)) * (getBufferValue(level) / 100 + 1);

    /// <summary>The full strength of a unit. It does not depend on the level.</summary>
    public static float getHpOfConfigData(PiecesConfig pc, int playerId) =>
        pc.mHp + ScienceManager.piecesAttributeValue(FormulaType.Formula_maxHpValue, pc.mType, playerId);

    /// <summary>The fighting value of a unit without general and wounds: its strength times the sum of its attack and defence.</summary>
    internal static float WorthOf(PiecesConfig pc, int level, int playerId) =>
        getHpOfConfigData(pc, playerId) * (getAtkOfConfigData(pc, level, playerId) + getDefOnConfig(pc, level, playerId));

    [Outside] public float getBaseAtk() => getAtkOfConfigData(Row, getLevel(), ThePlayer);
    [Outside] public float getBaseDef() => getDefOnConfig(Row, getLevel(), ThePlayer);
    public float getBaseHp() => getHpOfConfigData(Row, ThePlayer);
}
