/// <summary>Why the player cannot take a move back. The rule book gives the same list.</summary>
public enum WhyKept
{
    /// <summary>It lifted fog, ran into somebody unseen or set off a script.</summary>
    ShowedNew,
    TookPlace,
    ChangedShip,
    Struck,

    /// <summary>Something else was done after it.</summary>
    DeedSince,
}
