namespace vorn.Common;

/// <summary>The moments at which an effect of a skill can take place.</summary>
public enum effectTrigger
{
    effectTrigger_none = -1,
    effectTrigger_attackTargetType = 1,
    effectTrigger_fightbackTargetType = 2,
    effectTrigger_attackTargetTypeEnd = 3,
    effectTrigger_attackedByTargetType = 4,
    effectTrigger_SelfAttackCrit = 5,
    effectTrigger_MissAtk = 6,
    effectTrigger_killTaregtType = 7,
    effectTrigger_attacked = 8,
    effectTrigger_surroundFriendAttacked = 9,
    effectTrigger_surroundFriendTriggerAtk = 10,
    effectTrigger_occupyTargetType = 11,
    effectTrigger_newSurroundFriendProduct = 12,
    effectTrigger_useMainSkill = 13,
    effectTrigger_myTurnEnd = 14,
    effectTrigger_fightbackByType = 15,
    effectTrigger_AttackEventComplete = 16,
    effectTrigger_myTurnStart = 17,
    effectTrigger_selfStartMove = 18,
    effectTrigger_firstPlaceFightBack = 19,
}
