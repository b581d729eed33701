namespace Bake.Sound;

/// <summary>Measures what can be known of a sound without hearing it.</summary>
static class Measure
{
    /// <summary>
    /// The loudness of a sound in LUFS (ITU-R BS.1770). Repeated music and stories: the whole piece without its silences. Effects: the
    /// loudest fifth of a second, which is about as long as the ear sums up. A single channel counts twice, because both loudspeakers play
    /// it.
    /// </summary>
    public static double Loudness(Clip clip)
    {
        const int Hop = Clip.Rate / 100;
        var power = new double[clip.Length / Hop + 1];
        foreach (var channel in clip.Channels) AddHeard(channel, power, Hop, clip.Channels.Length == 1 ? 2.0 / Hop : 1.0 / Hop);

        var window = clip.Kind == ClipKind.Effect ? 20 : 40;
        var means = new List<double>();
        for (var i = 0; i == 0 || i + window <= power.Length; i += clip.Kind is ClipKind.Loop or ClipKind.Tale ? 10 : 1) means.Add(power.Skip(i).Take(window).Sum() / window);
        if (clip.Kind is not (ClipKind.Loop or ClipKind.Tale)) return Lufs(means.Max());
        var gate = means.Where(mean => Lufs(mean) > -70).DefaultIfEmpty(0).Average() / 10;
        return Lufs(means.Where(mean => mean >= gate).Average());
    }

    /// <summary>The highest peak of a sound, in dB below full scale.</summary>
    public static double Peak(Clip clip) => 20 * Math.Log10(Math.Max(1e-6, clip.Channels.Max(channel => channel.Max(Math.Abs))));

    /// <summary>
    /// How the energy is spread as the ear weighs it (A curve): below 300 Hz, which small loudspeakers lose,
    /// up to 2 kHz, up to 5 kHz, where sounds bite, and above.
    /// </summary>
    public static double[] Balance(Clip clip)
    {
        const int Size = 2048;
        var shares = new double[4];
        for (var at = -Size / 2; at < clip.Length; at += Size / 2)
        {
            var power = Spectrum.Of(clip.Channels[0], at, Size);
            for (var i = 1; i < power.Length; i++)
            {
                double hertz = i * (double)Clip.Rate / Size, f = hertz * hertz;
                var ear = 1.26 * 12194.0 * 12194 * f * f / ((f + 20.6 * 20.6) * Math.Sqrt((f + 107.7 * 107.7) * (f + 737.9 * 737.9)) * (f + 12194.0 * 12194));
                shares[hertz < 300 ? 0 : hertz < 2000 ? 1 : hertz < 5000 ? 2 : 3] += power[i] * ear * ear;
            }
        }
        return [.. shares.Select(share => share / Math.Max(shares.Sum(), 1e-12))];
    }

    static double Lufs(double power) => -0.691 + 10 * Math.Log10(Math.Max(power, 1e-12));

    /// <summary>
    /// Adds the energy of a channel as the ear hears it, with the two filters of the standard: high tones count more, as the listener's
    /// head makes them, and the lowest bass counts less.
    /// </summary>
    static void AddHeard(double[] channel, double[] power, int hop, double weight)
    {
        double k = Math.Tan(Math.PI * 1681.97 / Clip.Rate), q = 0.70718, high = Math.Pow(10, 4 / 20.0), band = Math.Pow(high, 0.49967), a0 = 1 + k / q + k * k;
        double b0 = (high + band * k / q + k * k) / a0, b1 = 2 * (k * k - high) / a0, b2 = (high - band * k / q + k * k) / a0;
        double a1 = 2 * (k * k - 1) / a0, a2 = (1 - k / q + k * k) / a0, s1 = 0, s2 = 0;
        var bass = new Filter();
        bass.Tune(38.135, 0.5003);
        for (var i = 0; i < channel.Length; i++)
        {
            double x = channel[i], y = b0 * x + s1;
            s1 = b1 * x - a1 * y + s2;
            s2 = b2 * x - a2 * y;
            var heard = bass.Step(y).High;
            power[i / hop] += heard * heard * weight;
        }
    }
}
