/// <summary>
/// Values of a unit to which skills, buffs and generals add. "Percent" is a fraction: 0.1 adds a tenth.
/// Science and events use some numbers that no formula asks for.
/// </summary>
public enum FormulaType
{
    Formula_none = -1,
    Formula_atkValue = 0,
    Formula_atkPecent = 1,
    Formula_defValue = 2,
    Formula_defPecent = 3,

    /// <summary>Comes on top of the finished damage.</summary>
    Formula_damageValue = 4,
    Formula_damageAddPecent = 5,

    /// <summary>Asked of the unit that is struck; below 0 it takes less.</summary>
    Formula_damageReducePecent = 6,
    Formula_CriticalRate = 7,
    Formula_CriticalVal = 8,

    /// <summary>The share of the damage that lands; 1 unless a skill says otherwise.</summary>
    Formula_damagemole = 9,
    Formula_moveValue = 10,
    Formula_movePecent = 11,
    Formula_MorleValue = 12,
    Formula_AtkDistance = 13,
    Formula_MissRate = 14,
    Formula_Shiye = 15,
    Formula_maxHpValue = 16,
    Formula_maxHpPecent = 17,

    /// <summary>The share of its damage that a unit gains as strength.</summary>
    Formual_bloodPercent = 18,
    Formula_loadingCap = 22,
    Formula_needPopulace = 27,
    Formula_CostRes = 28,
    Formula_generalAtkPecent = 29,
    Formula_generalDefPecent = 30,

    /// <summary>How many there are: new ones stand before it.</summary>
    Formula_max,
}
