namespace Bake.Sound;

/// <summary>Plays a piece of music from its score, and returns the finished sound.</summary>
sealed class Band(Score score)
{
    /// <summary>
    /// The frequencies of a scale, tuned in pure fifths from the first note of the mode, as lyres were: long notes a fifth apart do not
    /// waver.
    /// </summary>
    static readonly double[] Fifths = [1, 256 / 243.0, 9 / 8.0, 32 / 27.0, 81 / 64.0, 4 / 3.0, 729 / 512.0, 1.5, 128 / 81.0, 27 / 16.0, 16 / 9.0, 243 / 128.0];

    /// <summary>How much longer the last step of a slowing bar is than others, as a part of a step.</summary>
    const double Slowing = 0.16;

    readonly double second = 60 / score.Tempo;
    readonly bool loops = score.Ending == 0;
    readonly List<Section> sections = [];

    /// <param name="Start">Where the section begins, in steps at full pace. All lengths here are counted in these steps.</param>
    /// <param name="Slow">How many steps at the end of the section slow down.</param>
    sealed record Section(string Name, double Start, double Length, double Slow)
    {
        /// <summary>When a step of the section is played, counted from the section's start.</summary>
        public double At(double step) => step <= Length - Slow ? step : step + Slowing * Math.Pow(step - (Length - Slow), 2) / (2 * Slow);
    }

    const double LongestSting = 15;

    /// <param name="only">The name of one part, to play it alone as loud as it is in the whole piece. <c>null</c> plays all parts.</param>
    public Clip Play(string? only = null)
    {
        var steps = LayOut();
        var size = (int)Math.Round((loops ? steps * second : score.Ending) * Clip.Rate);
        double[][] mix = [new double[size], new double[size]];
        foreach (var part in score.Parts.Where(part => only == null || part.Name == only)) Play(part, mix);
        Room.Fill(mix, score.Room, score.RoomSeconds, loops);
        if (!loops)
            foreach (var channel in mix)
                for (int i = 0, fade = Math.Min(Clip.Rate, size); i < fade; i++) channel[size - 1 - i] *= Math.Pow(Math.Sin(Math.PI / 2 * i / fade), 2);
        var clip = new Clip(loops ? ClipKind.Loop : score.Ending > LongestSting ? ClipKind.Tale : ClipKind.Sting, score.Loudness, mix) { OutsideBattles = score.OutsideBattles };
        return only == null ? Studio.Level(clip) : clip;
    }

    /// <summary>Places the sections one after the other, and returns how many steps they have together.</summary>
    double LayOut()
    {
        var total = 0.0;
        sections.Clear();
        for (var i = 0; i < score.Form.Length; i++)
        {
            var section = score.Form[i];
            var length = score.Parts.Max(part => part.Phrases.GetValueOrDefault(section)?.Length ?? 0);
            if (length == 0) throw score.FormLine.Fault($"no part plays section {section}");
            foreach (var part in score.Parts)
                if (part.Phrases.TryGetValue(section, out var phrase) && length / phrase.Length % 1 is > 1e-6 and < 1 - 1e-6)
                    throw score.FormLine.Fault($"section {section} has {length} steps, but {part.Name} has {phrase.Length}");
            sections.Add(new(section, total, length, score.Slowing.Contains(i) ? Math.Min(score.Bar, length) : 0));
            total += sections[^1].At(length);
        }
        return total;
    }

    void Play(Part part, double[][] mix)
    {
        var dice = new Dice(score.Name + part.Name);
        foreach (var section in sections)
        {
            if (!part.Phrases.TryGetValue(section.Name, out var phrase)) continue;
            for (var again = 0.0; again < section.Length - 1e-6; again += phrase.Length) // a short phrase repeats until its section is over
                foreach (var hit in phrase.Hits.Where(hit => again + hit.Start < section.Length - 1e-6))
                    Play(part, hit with { Force = hit.Force * Arch(hit.Start / phrase.Length) }, (section.Start + section.At(again + hit.Start)) * second, dice, mix);
        }
    }

    /// <summary>Makes a phrase a little stronger towards its middle, as if the player breathed.</summary>
    static double Arch(double place) => 0.96 + 0.06 * Math.Sin(Math.PI * place);

    void Play(Part part, Hit hit, double when, Dice dice, double[][] mix)
    {
        when += part.Late + part.Loose * dice.Both();
        if (!loops) when = Math.Max(0, when);
        double force = Math.Min(1, hit.Force * (0.95 + 0.09 * dice.Both())), gain = Math.Pow(10, part.Gain / 20);
        var size = mix[0].Length;
        var patch = score.Instruments[hit.Drum == "" ? part.Instrument : hit.Drum];
        foreach (var note in hit.Drum == "" ? hit.Keys.Select(Hertz) : [0.0])
            Studio.Play(patch, note, hit.Length * second, force, dice, (at, pan, sound) =>
            {
                var place = (Math.Clamp(part.Pan + pan, -1, 1) + 1) * Math.PI / 4;
                double left = gain * Math.Cos(place), right = gain * Math.Sin(place);
                var to = ((int)((when + at) * Clip.Rate) + size) % size;
                foreach (var x in sound)
                {
                    mix[0][to] += left * x;
                    mix[1][to] += right * x;
                    if (++to < size) continue;
                    if (!loops) break;
                    to = 0; // what rings past the end sounds on at the beginning
                }
            });
    }

    double Hertz(int key)
    {
        var from = key - score.Tonic;
        var octave = (int)Math.Floor(from / 12.0);
        return 440 * Math.Pow(2, (score.Tonic - 69) / 12.0 + octave) * Fifths[from - 12 * octave];
    }
}
