/// <summary>The actions that an effect of a skill can carry out.</summary>
enum Effect_AtionTrigger
{
    Effect_AtionTrigger_Attack = 101,
    Effect_AtionTrigger_AttackRound = 102,
    Effect_AtionTrigger_supportFightback = 103, // strikes for a friend
    Effect_AtionTrigger_helpAtk = 104,
    Effect_AtionTrigger_product = 105, // creates a new unit
    Effect_ActionTrigger_AddResources = 106,
    Effect_ActionTrigger_AddAnotherAttack = 107,
    Effect_ActionTrigger_AddAnotherMove = 108,
    Effect_ActionTrigger_RefreshMainSkillCanUse = 109,
    Effect_ActionTrigger_ImmediatelyKill = 110,
    Effect_AtionTrigger_AddBuff = 111,
    Effect_ActionTrigger_RemoveBuff = 112,
    Effect_ActionTrigger_RecoverHp = 113,
    Effect_ActionTrigger_ChangeMorale = 114,
}
