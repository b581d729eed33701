/*
 * Names the unit values that a science can change; the science loader casts the table's
 * attributeType straight to these numbers, so they must match the table, where 11 and 12 have no
 * name here.
 */
namespace vorn.Common;

/// <summary>The value of a unit that a science improves.</summary>
public enum Effect_Attribut
{
    Attribut_none = -1,
    Attribut_atkValue = 0,
    Attribut_atkPercent = 1,
    Attribut_defValue = 2,
    Attribut_defPercent = 3,
    Attribut_damageValue = 4,
    Attribut_damageAddPercent = 5,
    Attribut_damageReducePercent = 6,
    Attribut_CriticalRate = 7,
    Attribut_CriticalVal = 8,
    Attribut_damagemole = 9,
    Attribut_moveValue = 10,
    Attribut_AtkDistance = 13,
    Attribut_MissRate = 14,
    Attribut_Shiye = 15,
    Attribut_addMaxHP = 16,
    Attribut_addHP = 17,
    Attribut_addSuckBloodPecent = 18,
    Attribut_max = 19,
}
