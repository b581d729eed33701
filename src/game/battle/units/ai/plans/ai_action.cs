namespace vorn.ai;

/// <summary>The actions at the end of a unit's plan.</summary>
public enum ai_action
{
    ai_action_none = -1,
    ai_action_attack = 0,
    ai_action_goattack = 1,
    ai_action_attack_dimian = 2,

    /// <summary>Goes to a building of the unit's own side to be supplied. Despite the name it attacks nobody.</summary>
    ai_action_attack_buji = 3,

    /// <summary>Goes to a building to capture it.</summary>
    ai_action_attack_zhanling = 4,

    /// <summary>Waits. Despite the name it attacks nobody.</summary>
    ai_action_attack_daiji = 5,
    ai_action_move = 6,
    ai_action_avoid = 7,
    ai_action_toRecoveryMorale = 8,
    ai_action_moveToTaregt = 9,
    ai_action_toProductBuildAround = 10,
    ai_action_atkThenMoveToTaregt = 11,
    ai_action_moveToDefendTile = 12,
}
