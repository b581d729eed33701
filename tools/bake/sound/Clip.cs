namespace Bake.Sound;

enum ClipKind
{
    /// <summary>A short sound on top of the music.</summary>
    Effect,
    /// <summary>Short music that plays once, when something ends.</summary>
    Sting,
    /// <summary>Music that plays once while a story is told.</summary>
    Tale,
    /// <summary>Music that repeats: its end leads into its beginning.</summary>
    Loop,
}

/// <summary>A finished sound.</summary>
/// <param name="Loudness">The loudness that the sound should have, in LUFS.</param>
/// <param name="Channels">The samples, between -1 and 1: one channel for effects, left and right for music.</param>
sealed record Clip(ClipKind Kind, double Loudness, double[][] Channels)
{
    public const int Rate = 44100;

    /// <summary>True for music that is never heard during a battle.</summary>
    public bool OutsideBattles { get; init; }

    public int Length => Channels[0].Length;
    public double Seconds => (double)Length / Rate;
}
