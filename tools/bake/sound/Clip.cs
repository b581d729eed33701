namespace Bake.Sound;

enum ClipKind
{
    /// <summary>A short sound on top of the music.</summary>
    Effect,
    /// <summary>Music that plays once, for an end.</summary>
    Sting,
    /// <summary>Music that plays once under a tale.</summary>
    Tale,
    /// <summary>Music whose end leads into its beginning.</summary>
    Loop,
}

/// <summary>A finished sound.</summary>
/// <param name="Loudness">What it should have, in LUFS.</param>
/// <param name="Channels">One for effects, left and right for music; samples between -1 and 1.</param>
sealed record Clip(ClipKind Kind, double Loudness, double[][] Channels)
{
    public const int Rate = 44100;

    /// <summary>Music over which nobody fights.</summary>
    public bool OutsideBattles { get; init; }

    public int Length => Channels[0].Length;
    public double Seconds => (double)Length / Rate;
}
