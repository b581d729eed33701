namespace vorn.Common;

/// <summary>What a unit is doing, or what it expects from the player.</summary>
public enum pieces_state
{
    pieces_state_none = -1,
    free = 0,
    selected = 1,

    /// <summary>The end of the move is chosen. A second tap on it starts the move.</summary>
    decisionMove = 2,
    move = 3,
    attacking = 4,
    attackback = 5,
    readyBuild = 9,

    /// <summary>The unit is being attacked.</summary>
    attack_locked = 10,
    help_build = 11,
    landing = 12,
    flag_choose = 14,
    die = 15,
}
