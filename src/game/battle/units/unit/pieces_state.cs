namespace vorn.Common;

/// <summary>What a unit is doing, or what it waits for from the player.</summary>
public enum pieces_state
{
    pieces_state_none = -1,
    free = 0,
    selected = 1,

    /// <summary>A destination is chosen; a second tap on it starts the move.</summary>
    decisionMove = 2,
    move = 3,
    attacking = 4,
    attackback = 5,
    readyBuild = 9,

    /// <summary>Is being attacked.</summary>
    attack_locked = 10,
    help_build = 11,
    landing = 12,
    flag_choose = 14,
    die = 15,
}
