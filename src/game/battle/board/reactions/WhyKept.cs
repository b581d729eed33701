/// <summary>The reasons why a move cannot be taken back. The game's rule book lists the same ones.</summary>
public enum WhyKept
{
    /// <summary>The move cleared fog, met a hidden enemy or set off a script.</summary>
    ShowedNew,
    TookPlace,
    ChangedShip,
    Struck,

    /// <summary>The player did something else after the move.</summary>
    DeedSince,
}
