namespace vorn.Common;

/// <summary>What a unit is able to do. A kind has some of them by its table row; skills and buffs add others for a while.</summary>
public enum Pfunction
{
    Pfunction_none = -1,

    Pfunction_attack = 0,
    Pfunction_move = 1,

    // Buildings with one of these can be captured.
    Pfunction_product = 2,
    Pfunction_productRes = 3,

    Pfunction_atkNavy = 5,
    Pfunction_atkLand = 6,
    Pfunction_occupy = 8,
    Pfunction_build = 10,

    /// <summary>Heals and cheers the friends around it.</summary>
    Pfunction_cure = 12,

    /// <summary>Mends itself while no enemy is next to it.</summary>
    Pfunction_supplyAuto = 14,

    Pfunction_attackAbleAfterMove = 15,
    Pfunction_moveAbleAfterAttack = 16,

    // Zones of control, over land units and over ships.
    Pfunction_madeLandZoc = 17,
    Pfunction_madeNavyZoc = 18,
    Pfunction_ignoreZoc = 20,

    // Striking back.
    Pfunction_fightBackAble = 21,
    Pfunction_longRangFightBackAble = 22,

    /// <summary>Strikes before its attacker does.</summary>
    Pfunction_firstPlaceFightBack = 23,

    /// <summary>Nobody strikes back at it.</summary>
    Pfunction_cannotFightBackAble = 24,

    /// <summary>Is never struck critically.</summary>
    Pfunction_cannotCriticalStrike = 25,

    Pfunction_Ambush = 26,
    Pfunction_cannotAmbush = 27,
    Pfunction_notDownMoralWhenHurt = 28,
    Pfunction_absoluteCriticalStrike = 29,

    // Assists by a friend next to both fighters, and pincers from opposite sides.
    Pfunction_provideAssistAddition = 30,
    Pfunction_enjoyAssistAddition = 31,
    Pfunction_provideCrossAttackAddition = 32,
    Pfunction_enjoyCrossAttackAddition = 33,

    /// <summary>May act in the turn in which it was produced.</summary>
    Pfunction_canActionWhenProduct = 34,

    Pfunction_canSecondAttack = 35,

    /// <summary>Its blows also hurt those around the target.</summary>
    Pfunction_canSputterAttack = 36,
    Pfunction_haveMoralFloor = 37,
    Pfunction_immuneDebuff = 38,

    /// <summary>Pays only the plain cost on some kinds of ground.</summary>
    Pfunction_dontcostextraMoveCost = 39,
    Pfunction_CantDie = 40,

    // Given by buffs.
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
