namespace Bake.Sound;

/// <summary>The kinds of sound that a layer can begin with: waves, air, strings, pipes, drums and bronze, before filters and loudness.</summary>
static class Source
{
    public static double[] Tone(Layer layer, double[] hz)
    {
        string wave = layer.Word("wave", "sine");
        if (wave is not ("sine" or "soft" or "saw" or "pulse")) throw layer.Line.Fault($"unknown wave '{wave}'");
        var sound = new double[hz.Length];
        double phase = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            double step = hz[i] / Clip.Rate, a = phase * Math.Tau;
            sound[i] = wave switch
            {
                "sine" => Math.Sin(a),
                "soft" => 0.8 * Math.Sin(a) + 0.25 * Math.Sin(2 * a) + 0.12 * Math.Sin(3 * a), // a rounded, flute-like tone
                "saw" => 2 * phase - 1 - Corner(phase, step),
                _ => Pulse(phase, step, 0.5),
            };
            phase += step; if (phase >= 1) phase -= 1;
        }
        return sound;
    }

    /// <summary>Rounds the jump of a sharp wave, which would otherwise add false tones.</summary>
    static double Corner(double phase, double step)
    {
        if (phase < step) { double t = phase / step; return t + t - t * t - 1; }
        if (phase > 1 - step) { double t = (phase - 1) / step; return t * t + t + t + 1; }
        return 0;
    }

    static double Pulse(double phase, double step, double width) =>
        (phase < width ? 1 : -1) + Corner(phase, step) - Corner((phase + 1 - width) % 1, step) - (2 * width - 1);

    public static double[] Noise(int n, Dice dice)
    {
        var sound = new double[n];
        for (int i = 0; i < n; i++) sound[i] = dice.Both();
        return sound;
    }

    /// <summary>A blown pipe: a narrow pulse, breath that hisses with it, an unsteady lung and a slide into the note.</summary>
    public static double[] Wind(Layer layer, double[] hz, double force, Dice dice)
    {
        double breath = layer.Number("breath", 0.2), width = layer.Number("pick", 0.5), phase = 0, lung = 0, air = 0;
        var sound = new double[hz.Length];
        for (int i = 0; i < sound.Length; i++)
        {
            double t = (double)i / Clip.Rate, step = hz[i] * (1 - 0.018 * Math.Exp(-t / 0.035)) * (1 + 0.25 * lung) / Clip.Rate;
            lung += (dice.Both() - lung) * 0.0004;
            air += (dice.Both() - air) * 0.5;
            double reed = Pulse(phase, step, width);
            sound[i] = (reed * 0.5 + air * breath * (0.6 + 0.4 * reed) * (1 + 2 * Math.Exp(-t / 0.03))) * (1 + 6 * lung);
            phase += step; if (phase >= 1) phase -= 1;
        }
        return sound;
    }

    /// <summary>A plucked string (Karplus-Strong): one period of the plucked shape runs round a loop that loses highs.</summary>
    public static double[] Pluck(Layer layer, double hz, int n, double force, Dice dice)
    {
        double bright = layer.Number("bright", 0.5) * (0.6 + 0.4 * force), place = layer.Number("pick", 0.25), ring = layer.Number("ring", 1);
        double loss = 0.5 - 0.45 * Math.Min(1, layer.Number("bright", 0.5)), delay = Clip.Rate / hz - loss;
        int size = (int)(delay - 0.3);
        double rest = delay - size, pass = (1 - rest) / (1 + rest), keep = Math.Pow(0.001, 1 / (hz * ring));
        var loop = new double[size];
        double smooth = 0, last = 0, memory = 0, output = 0;
        for (int turn = 0; turn < 2; turn++) // the second turn smooths the seam of the period as well
            for (int i = 0; i < size; i++)
            {
                double shape = i < place * size ? 1 - place : -place;
                smooth += (shape + 0.15 * dice.Both() - smooth) * (0.04 + 0.9 * bright * bright);
                loop[i] = smooth;
            }
        double middle = loop.Average();
        for (int i = 0; i < size; i++) loop[i] -= middle;
        var sound = new double[n];
        for (int i = 0, at = 0; i < n; i++, at = (at + 1) % size)
        {
            double now = loop[at], damped = keep * ((1 - loss) * now + loss * last);
            last = now;
            output = pass * damped + memory - pass * output; memory = damped;
            loop[at] = output;
            sound[i] = now;
        }
        return sound;
    }

    /// <summary>Something hollow that is struck: the uneven tones of a round skin or a wooden board, each dying sooner than
    /// the one below, and the slap of the blow.</summary>
    public static double[] Drum(Layer layer, double[] hz, double force, Dice dice)
    {
        double[] ratios = layer.Word("set", "skin") switch
        {
            "skin" => [1, 1.59, 2.14, 2.3, 2.65, 2.92, 3.5],
            "wood" => [1, 2.57, 4.1, 5.4, 7.7],
            var other => throw layer.Line.Fault($"unknown set '{other}'"),
        };
        double ring = layer.Number("ring", 1), slap = layer.Number("slap", 0.3), bright = layer.Number("bright", 0.5) * (0.5 + 0.5 * force), air = 0, dull = 0;
        var sound = new double[hz.Length];
        for (int m = 0; m < ratios.Length; m++)
        {
            double level = Math.Pow(bright, m) * (0.85 + 0.3 * dice.Next()), fall = Math.Exp(-6.9 * Math.Pow(ratios[m], 0.8) / (ring * Clip.Rate)), phase = 0;
            for (int i = 0; i < sound.Length; i++, level *= fall)
            {
                sound[i] += level * Math.Sin(phase);
                phase += Math.Tau * hz[i] * ratios[m] / Clip.Rate;
            }
        }
        for (int i = 0; i < Math.Min(sound.Length, Clip.Rate / 10); i++)
        {
            // The noise of the blow is softened twice, or the hand on the skin would hiss.
            air += (dice.Both() - air) * (0.12 + 0.5 * bright);
            dull += (air - dull) * (0.12 + 0.5 * bright);
            sound[i] += 2.5 * slap * dull * Math.Exp(-i / (0.011 * Clip.Rate));
        }
        return sound;
    }

    /// <summary>Struck bronze or iron: many tones that fit no scale, in slightly untuned pairs that beat.</summary>
    public static double[] Metal(Layer layer, double hz, int n, double force, Dice dice)
    {
        double[] ratios = layer.Word("set", "bell") switch
        {
            "bell" => [0.5, 1, 1.19, 1.5, 2, 2.52, 3.01, 4.16],
            "coin" => [1, 1.47, 2.09, 2.56, 3.4],
            "blade" => [1, 1.32, 1.98, 2.76, 3.11, 4.02, 5.4],
            "gong" => [1, 1.08, 1.52, 1.71, 2.04, 2.37, 2.83, 3.3, 3.94, 4.6, 5.5],
            "cymbal" => [.. Enumerable.Range(0, 36).Select(i => Math.Pow(1.075, i + dice.Next()))],
            var other => throw layer.Line.Fault($"unknown set '{other}'"),
        };
        double ring = layer.Number("ring", 1), bright = layer.Number("bright", 0.6) * (0.6 + 0.4 * force);
        var sound = new double[n];
        foreach (double ratio in ratios)
            for (int twin = 0; twin < 2; twin++)
            {
                double w = Math.Tau * hz * ratio * (1 + 0.0025 * dice.Both()) / Clip.Rate;
                if (w > 2.6) continue;
                double level = Math.Pow(Math.Max(ratio, 1 / ratio), -1.6 * (1.3 - bright)) / Math.Sqrt(ratios.Length) * (0.6 + 0.8 * dice.Next());
                double r = Math.Exp(-6.9 * Math.Pow(ratio, 0.7) / (ring * Clip.Rate)), turn = 2 * r * Math.Cos(w);
                double y1 = level * Math.Sin(w), y2 = 0;
                for (int i = 0; i < n; i++) { sound[i] += y1; double y = turn * y1 - r * r * y2; y2 = y1; y1 = y; }
            }
        return sound;
    }
}
