/// <summary>Where an army comes from. It tells whether one army holds all that another has, whatever the clocks say.</summary>
/// <param name="Marks">A random code for each state in which the army was backed up, the newest last.</param>
/// <param name="IsPlayed">True when the army was played since its last mark, or when nobody knows, as with files of older games.</param>
/// <param name="Content">A digest of what the army has now.</param>
public sealed record ArmyPast(IReadOnlyList<string> Marks, bool IsPlayed, string Content)
{
    /// <summary>True when the other army has all that this one has. An army that has only begun is part of every other.</summary>
    public bool HasGoneInto(ArmyPast other) => Content == other.Content || !IsPlayed && (Marks.Count == 0 || other.Marks.Contains(Marks[^1]));

    /// <summary>How this army stands to the one in the backup.</summary>
    public Kinship To(ArmyPast backup) => (HasGoneInto(backup), backup.HasGoneInto(this)) switch
    {
        (true, true) => Kinship.Same,
        (false, true) => Kinship.Newer,
        (true, false) => Kinship.Older,
        _ => Marks.Intersect(backup.Marks).Any() ? Kinship.Parted : Kinship.Strangers,
    };
}

/// <summary>How the army here stands to the one in the backup.</summary>
public enum Kinship
{
    Same,

    /// <summary>The army here has all that the backup has, and more.</summary>
    Newer,

    /// <summary>The backup has all that the army here has, and more.</summary>
    Older,

    /// <summary>They were the same once, and both were played on.</summary>
    Parted,

    /// <summary>Nothing tells that they were ever the same.</summary>
    Strangers,
}
