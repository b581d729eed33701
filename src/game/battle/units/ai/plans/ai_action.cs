namespace vorn.ai;

/// <summary>What a plan tells a unit to do.</summary>
public enum ai_action
{
    ai_action_none = -1,
    ai_action_attack = 0,
    ai_action_goattack = 1,
    ai_action_attack_dimian = 2,

    /// <summary>To an own production building, to be supplied.</summary>
    ai_action_attack_buji = 3,

    /// <summary>To a building, to take it.</summary>
    ai_action_attack_zhanling = 4,

    /// <summary>Wait.</summary>
    ai_action_attack_daiji = 5,
    ai_action_move = 6,
    ai_action_avoid = 7,
    ai_action_toRecoveryMorale = 8,
    ai_action_moveToTaregt = 9,
    ai_action_toProductBuildAround = 10,
    ai_action_atkThenMoveToTaregt = 11,
    ai_action_moveToDefendTile = 12,
}
