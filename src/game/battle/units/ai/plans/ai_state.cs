namespace vorn.ai;

/// <summary>What a plan can ask about the unit itself. "h" at the end of a name means "at least", and "l" means "at most".</summary>
public enum ai_state
{
    ai_state_none = -1,
    ai_state_hph = 0,
    ai_state_hpl = 1,
    ai_state_attackAbleAfterMove = 12,
    ai_state_shiqih = 14,
    ai_state_shiqil = 15,
    ai_state_onCity = 17,
    ai_state_canMoveAfterAtk = 18,
    ai_state_inRecoverMoraleArea = 19,
    ai_state_AtProductBuildArea = 20,
    ai_state_inDefendMode = 21,
}

public enum ai_stateType { ai_stateType_none = -1, ai_stateType_and = 0, ai_stateType_or = 1, ai_stateType_max = 2 }
