/// <summary>
/// The values of a unit to which skills, buffs and generals can add. "Percent" is a fraction here: 0.1 adds a tenth. Some numbers are used only in
/// the tables of discoveries and events, not in any formula.
/// </summary>
public enum FormulaType
{
    Formula_none = -1,
    Formula_atkValue = 0,
    Formula_atkPecent = 1,
    Formula_defValue = 2,
    Formula_defPecent = 3,

    /// <summary>An amount that is added to the final damage.</summary>
    Formula_damageValue = 4,
    Formula_damageAddPecent = 5,

    /// <summary>A change of the damage that this unit takes; below 0 it takes less.</summary>
    Formula_damageReducePecent = 6,
    Formula_CriticalRate = 7,
    Formula_CriticalVal = 8,

    /// <summary>The share of the damage that is really done; 1 without skills.</summary>
    Formula_damagemole = 9,
    Formula_moveValue = 10,
    Formula_movePecent = 11,
    Formula_MorleValue = 12,
    Formula_AtkDistance = 13,
    Formula_MissRate = 14,
    Formula_Shiye = 15,
    Formula_maxHpValue = 16,
    Formula_maxHpPecent = 17,

    /// <summary>The share of the damage done that the unit gains as strength.</summary>
    Formual_bloodPercent = 18,
    Formula_loadingCap = 22,
    Formula_needPopulace = 27,
    Formula_CostRes = 28,
    Formula_generalAtkPecent = 29,
    Formula_generalDefPecent = 30,

    /// <summary>The number of entries. New ones must stand before it.</summary>
    Formula_max,
}
