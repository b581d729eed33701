namespace Bake.Sound;

/// <summary>Plays one layer of an instrument or effect as one note.</summary>
static class Voice
{
    const int Tick = 16; // settings that move are followed every 16 samples

    /// <param name="note">frequency of the note; a layer with its own "pitch" ignores it</param>
    /// <param name="length">seconds the note is held, 0 for an effect</param>
    /// <param name="force">0 to 1: softer notes are quieter and duller</param>
    /// <param name="vary">moves pitch and filters a little, so that repeats are not all alike</param>
    public static double[] Play(Layer layer, double note, double length, double force, Dice dice, double vary = 1)
    {
        bool struck = layer.Kind is "pluck" or "drum" or "metal";
        double ring = layer.Number("ring", 1), decay = layer.Number("decay", 0), sustain = layer.Number("sustain", decay > 0 ? 0 : 1);
        double attack = Math.Max(layer.Number("attack", struck ? 0.001 : 0.005), 0.0005), release = layer.Number(struck ? "damp" : "release", 0.04);
        double held = layer.Has("len") ? layer.Number("len", 0) : struck && !(layer.Has("damp") && length > 0) ? ring : length > 0 ? length : 0.2;
        if (decay > 0 && sustain == 0) held = layer.Has("len") ? held : 7 * decay;
        int n = (int)((held + release) * Clip.Rate);

        var hz = Pitch(layer, note, layer.Kind is "tone" or "wind" or "drum" ? n : 1, dice, vary); // all other kinds keep their first pitch
        if (hz[0] <= 0 && layer.Kind != "noise") throw layer.Line.Fault($"a {layer.Kind} without a note needs a pitch");
        var sound = layer.Kind switch
        {
            "tone" => Source.Tone(layer, hz), "noise" => Source.Noise(n, dice), "wind" => Source.Wind(layer, hz, force, dice),
            "pluck" => Source.Pluck(layer, hz[0], n, force, dice), "drum" => Source.Drum(layer, hz, force, dice), _ => Source.Metal(layer, hz[0], n, force, dice),
        };
        foreach (var name in (string[])["low", "band", "high"])
            if (layer.Curve(name) is { } curve) Cut(sound, name, curve, layer.Number("q", name == "band" ? 1.5 : 0.7), curve.Relative ? hz[0] : vary, force);

        double level = Math.Pow(10, layer.Number("gain", 0) / 20) * Math.Pow(force, 1.3);
        double trem = layer.Number("trem", 0) * Math.Tau, tremDepth = layer.Number("tremdepth", 0.5);
        var shape = layer.Curve("shape");
        for (int i = 0; i < n; i++)
        {
            double t = (double)i / Clip.Rate, v = level;
            if (t < attack) v *= 0.5 - 0.5 * Math.Cos(Math.PI * t / attack);
            if (decay > 0) v *= sustain + (1 - sustain) * Math.Exp(-t / decay);
            if (t > held) v *= 0.5 + 0.5 * Math.Cos(Math.PI * Math.Min(1, (t - held) / release));
            if (shape != null) v *= shape.Line((double)i / n);
            if (trem > 0) v *= 1 - tremDepth * (0.5 + 0.5 * Math.Sin(trem * t));
            sound[i] *= v;
        }
        return sound;
    }

    /// <summary>The frequency at every sample: the note or the layer's own pitch, with bend, glide and vibrato.</summary>
    static double[] Pitch(Layer layer, double note, int n, Dice dice, double vary)
    {
        var own = layer.Curve("pitch");
        double ratio = layer.Number("ratio", 1) * vary, bend = layer.Number("bend", 1), bendTime = layer.Number("bendtime", 0.03);
        double vib = layer.Number("vib", 0) * Math.Tau * (0.95 + 0.1 * dice.Next()), depth = layer.Number("vibdepth", 0.006);
        var hz = new double[Math.Max(n, 1)];
        double now = 0;
        for (int i = 0; i < hz.Length; i++)
        {
            if (i % Tick == 0)
            {
                double t = (double)i / Clip.Rate;
                now = (own?.Glide((double)i / n) ?? note) * ratio * (1 + (bend - 1) * Math.Exp(-t / bendTime));
                if (vib > 0) now *= 1 + depth * Math.Min(1, t / 0.4) * Math.Sin(vib * t); // vibrato comes in slowly
            }
            hz[i] = now;
        }
        return hz;
    }

    static void Cut(double[] sound, string name, Curve curve, double q, double times, double force)
    {
        var filter = new Filter();
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % Tick == 0 && (i == 0 || curve.Moves))
                filter.Tune(curve.Glide((double)i / sound.Length) * times * (name == "low" ? 0.5 + 0.5 * force : 1), q);
            var (low, band, high) = filter.Step(sound[i]);
            sound[i] = name == "low" ? low : name == "band" ? band : high;
        }
    }
}
