namespace vorn.Common;

/// <summary>What a player must have done before he can choose a skill for a free slot.</summary>
public enum CustomSkillUnlockType
{
    type_none = -1,
    type_init = 0,
    type_costMedal = 1,
    type_customeLevel = 2,
    type_getGeneral = 3,
    type_generalLevel = 4,
    type_passLevel = 5,
    type_getSpecialTroop = 6,
    type_generalNum = 7,
    type_campGeneralNum = 8,
    type_specialTroopNum = 9,
    type_campSpecialTroopNum = 10,
    type_max = 11,
}
