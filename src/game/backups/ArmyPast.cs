/// <summary>The past of an army. It tells whether one army contains everything that another has, without trusting any clock.</summary>
/// <param name="Marks">A random code for each state in which the army was backed up, the newest last.</param>
/// <param name="IsPlayed">True when the army was played since its last mark. Also true when that is unknown, as in files of older versions.</param>
/// <param name="Content">A digest of everything that the army has now.</param>
public sealed record ArmyPast(IReadOnlyList<string> Marks, bool IsPlayed, string Content)
{
    /// <summary>True for the army of a new player, who has not played yet.</summary>
    public bool HasOnlyBegun => !IsPlayed && Marks.Count == 0;

    /// <summary>True when the other army contains everything that this one has. An army that has only begun is part of every other.</summary>
    public bool HasGoneInto(ArmyPast other) => Content == other.Content || HasOnlyBegun || !IsPlayed && other.Marks.Contains(Marks[^1]);

    /// <summary>Compares this army with the one in the backup.</summary>
    public Kinship To(ArmyPast backup) => (HasGoneInto(backup), backup.HasGoneInto(this)) switch
    {
        (true, true) => Kinship.Same,
        (false, true) => Kinship.Newer,
        (true, false) => Kinship.Older,
        _ => Marks.Intersect(backup.Marks).Any() ? Kinship.Parted : Kinship.Strangers,
    };
}

/// <summary>How the army on this computer is related to the one in the backup.</summary>
public enum Kinship
{
    Same,

    /// <summary>The army here contains everything that the backup has, and more.</summary>
    Newer,

    /// <summary>The backup contains everything that the army here has, and more.</summary>
    Older,

    /// <summary>Both armies were equal once, and both have been played since.</summary>
    Parted,

    /// <summary>As far as the marks tell, the two armies were never equal.</summary>
    Strangers,
}
