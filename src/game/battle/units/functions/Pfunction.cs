namespace vorn.Common;

/// <summary>The abilities of units. The unit table gives each kind its own; skills and buffs add others for some time.</summary>
public enum Pfunction
{
    Pfunction_none = -1,

    Pfunction_attack = 0,
    Pfunction_move = 1,

    // Buildings that recruit units or bring materials can be captured.
    Pfunction_product = 2,
    Pfunction_productRes = 3,

    Pfunction_atkNavy = 5,
    Pfunction_atkLand = 6,
    Pfunction_occupy = 8,
    Pfunction_build = 10,

    /// <summary>Heals friends around the unit and raises their morale.</summary>
    Pfunction_cure = 12,

    /// <summary>The unit repairs itself while no enemy is next to it.</summary>
    Pfunction_supplyAuto = 14,

    Pfunction_attackAbleAfterMove = 15,
    Pfunction_moveAbleAfterAttack = 16,

    // Zones of control: the unit stops land units, or ships, that come next to it.
    Pfunction_madeLandZoc = 17,
    Pfunction_madeNavyZoc = 18,
    Pfunction_ignoreZoc = 20,

    // Striking back, also at a distance
    Pfunction_fightBackAble = 21,
    Pfunction_longRangFightBackAble = 22,

    /// <summary>The unit strikes before its attacker does.</summary>
    Pfunction_firstPlaceFightBack = 23,

    /// <summary>The units that this unit attacks cannot strike back.</summary>
    Pfunction_cannotFightBackAble = 24,

    /// <summary>The unit can never be hit critically.</summary>
    Pfunction_cannotCriticalStrike = 25,

    Pfunction_Ambush = 26,
    Pfunction_cannotAmbush = 27,
    Pfunction_notDownMoralWhenHurt = 28,
    Pfunction_absoluteCriticalStrike = 29,

    // Help in attacks: by friends who stand next to both fighters, and by friends on the opposite side of the target.
    Pfunction_provideAssistAddition = 30,
    Pfunction_enjoyAssistAddition = 31,
    Pfunction_provideCrossAttackAddition = 32,
    Pfunction_enjoyCrossAttackAddition = 33,

    /// <summary>The unit may act in the turn in which it was recruited.</summary>
    Pfunction_canActionWhenProduct = 34,

    Pfunction_canSecondAttack = 35,

    /// <summary>The unit's attacks also hurt enemies beside the target.</summary>
    Pfunction_canSputterAttack = 36,
    Pfunction_haveMoralFloor = 37,
    Pfunction_immuneDebuff = 38,

    /// <summary>Some kinds of ground cost the unit no extra move points.</summary>
    Pfunction_dontcostextraMoveCost = 39,
    Pfunction_CantDie = 40,

    // Functions that only buffs give
    Pfunction_beBurn = 93,
    Pfunction_cannotReplyHp = 94,
    Pfunction_cannotReplyMoral = 95,
    Pfunction_noAction = 96,
    Pfunction_noMove = 97,
    Pfunction_noActtack = 98,
    Pfunction_cannotUseActiveSkill = 99,
    Pfunction_addSkillToSelf = 100,

    Pfunction_max = 101,
}
