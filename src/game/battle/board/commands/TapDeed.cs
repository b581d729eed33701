/// <summary>What a tap on a tile does while another one is selected. The pointer shows it before the tap.</summary>
public enum TapDeed
{
    Select,
    Nothing,

    /// <summary>The tile becomes the goal of a move; the next tap there starts it.</summary>
    Aim,
    Go,
    Attack,

    /// <summary>First to the chosen goal, then the blow.</summary>
    GoAndAttack,
    Build,
    HelpBuild,
    ChooseFlag,
}
