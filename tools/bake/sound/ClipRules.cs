namespace Bake.Sound;

/// <summary>The rules that every sound has to keep. They are measured on the finished file, as the player will hear it.</summary>
static class ClipRules
{
    const double LoudestMusic = -28, LoudestInPeace = -27;

    /// <summary>Each rule that the sound breaks, as a sentence.</summary>
    public static IEnumerable<string> Broken(Clip clip)
    {
        var (least, most) = clip.Kind switch { ClipKind.Loop => (60.0, 120.0), ClipKind.Sting => (4, 12), ClipKind.Tale => (30, 90), _ => (0.05, 1.5) };
        if (clip.Seconds < least || clip.Seconds > most)
        {
            yield return $"lasts {clip.Seconds:0.00} s, not {least} to {most} s";
            yield break;
        }

        var (loudness, peak) = (Measure.Loudness(clip), Measure.Peak(clip));
        if (peak < -60) { yield return "is silent"; yield break; }
        if (peak > -1) yield return $"has a peak at {peak:0.0} dB; above -1 dB it may be cut off";
        if (Math.Abs(loudness - clip.Loudness) > 1) yield return $"has a loudness of {loudness:0.0}, its group {clip.Loudness:0.0}";
        var loudest = clip.OutsideBattles ? LoudestInPeace : LoudestMusic;
        if (clip.Kind is ClipKind.Loop or ClipKind.Tale && loudness > loudest) yield return $"has a loudness of {loudness:0.0}; above {loudest} music covers the quietest effects";
        if (clip.Channels.Any(channel => Math.Abs(channel.Average()) > 0.001)) yield return "does not swing about zero";
        if (clip.Kind == ClipKind.Loop && clip.Channels.Any(JumpsAtSeam)) yield return "clicks where it starts over";
        if (clip.Kind != ClipKind.Loop && clip.Channels.Any(JumpsAtStart)) yield return "clicks at its start";
        if (clip.Kind != ClipKind.Loop && clip.Channels.Any(channel => Math.Abs(channel[^1]) > 0.002)) yield return "breaks off at its end";

        var balance = Measure.Balance(clip);
        if (balance[0] > 0.8) yield return $"lies to {balance[0]:0%} below 300 Hz: lost on small loudspeakers";
        if (balance[2] > 0.25) yield return $"lies to {balance[2]:0%} between 2 and 5 kHz: tires the ear";
    }

    /// <summary>True when a repeated sound jumps from its end to its start by more than the steps around it, which would click.</summary>
    static bool JumpsAtSeam(double[] c) => Math.Abs(c[0] - c[^1]) > Math.Max(GreatestStep(c[..400]), GreatestStep(c[^400..]));

    /// <summary>
    /// True when a sound begins with a jump, which would click. A blow may rise at once from silence, but not within a single sample.
    /// </summary>
    static bool JumpsAtStart(double[] c) => Math.Abs(c[0]) > Math.Max(0.01, GreatestStep(c[..40]));

    static double GreatestStep(double[] samples) => samples.Zip(samples.Skip(1), (a, b) => Math.Abs(b - a)).Max();
}
