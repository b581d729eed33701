namespace Bake.Sound;

/// <summary>Plays instruments and effects, and brings sounds to their loudness.</summary>
static class Studio
{
    const double LongestEffect = 1.48;

    /// <summary>
    /// Plays an instrument or effect once. Every layer, with its repeats, is handed to <paramref name="put"/> with its start and its place
    /// from left to right.
    /// </summary>
    public static void Play(Patch patch, double note, double length, double force, Dice dice, Action<double, double, double[]> put)
    {
        foreach (var layer in patch.Layers)
        {
            var times = (int)layer.Number("times", 1);
            double start = layer.Number("at", 0), scatter = layer.Number("scatter", 0), vary = layer.Number("vary", 0), fade = layer.Number("fade", 0);
            var every = layer.Curve("every") ?? new Curve("0.1");
            for (var i = 0; i < times; i++)
            {
                var level = force * Math.Pow(10, fade * i / 26) * (1 - (times > 1 ? 0.3 * dice.Next() : 0));
                var sound = Voice.Play(layer, note, length, level, dice, 1 + vary * dice.Both());
                put(Math.Max(0, start + scatter * dice.Both()), layer.Number("pan", 0), sound);
                start += every.Line((double)i / times);
            }
        }
    }

    public static Clip Effect(Patch patch)
    {
        var dry = new double[3 * Clip.Rate];
        Play(patch, 0, 0, 1, new Dice(patch.Name), (start, _, sound) =>
        {
            for (int i = 0, at = (int)(start * Clip.Rate); i < sound.Length && at < dry.Length; i++, at++) dry[at] += sound[i];
        });
        Room.Fill([dry], patch.Room, 0.45, loops: false);

        // The end of an effect that is too soft to be heard is left out.
        var loudest = dry.Max(Math.Abs);
        var end = Math.Min(Array.FindLastIndex(dry, x => Math.Abs(x) > loudest * 0.003) + 1, (int)(LongestEffect * Clip.Rate));
        var fadeOut = Math.Min(end / 4, 2500);
        for (var i = 0; i < fadeOut; i++) dry[end - 1 - i] *= 0.5 - 0.5 * Math.Cos(Math.PI * i / fadeOut);
        return Level(new Clip(ClipKind.Effect, patch.Loudness, [dry[..end]]));
    }

    /// <summary>Brings a sound to the loudness that it should have. Peaks above half scale are rounded, not cut.</summary>
    public static Clip Level(Clip clip)
    {
        for (var round = 0; round < 4; round++)
        {
            double missing = clip.Loudness - Measure.Loudness(clip), gain = Math.Pow(10, missing / 20);
            if (Math.Abs(missing) < 0.1) break;
            foreach (var channel in clip.Channels)
                for (var i = 0; i < channel.Length; i++)
                {
                    double x = channel[i] * gain, size = Math.Abs(x);
                    channel[i] = size <= 0.5 ? x : Math.Sign(x) * (0.5 + 0.35 * Math.Tanh((size - 0.5) / 0.35));
                }
        }
        return clip;
    }
}
