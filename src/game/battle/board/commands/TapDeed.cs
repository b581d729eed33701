/// <summary>What a tap on a tile does while another tile is selected. The pointer shows it before the tap.</summary>
public enum TapDeed
{
    Select,
    Nothing,

    /// <summary>Chooses the tile as the end of a move. The next tap on it starts the move.</summary>
    Aim,
    Go,
    Attack,

    /// <summary>Moves the unit first, and then lets it attack.</summary>
    GoAndAttack,
    Build,
    HelpBuild,
    ChooseFlag,
}
