namespace Bake.Sound;

/// <summary>One blow or note of a piece of music. Its times are counted in steps from the start of its section.</summary>
/// <param name="Drum">The instrument, in parts that name instruments in place of notes; otherwise empty.</param>
sealed record Hit(double Start, double Length, string Drum, int[] Keys, double Force);

/// <summary>The notes that one part of a piece of music plays in one section.</summary>
sealed class Phrase
{
    public List<Hit> Hits { get; } = [];
    public double Length { get; set; }
    public double BarStart { get; set; }
}

sealed class Part(string name)
{
    public string Name => name;
    public string Instrument { get; set; } = "";
    public double Pan { get; set; }
    public double Gain { get; set; }
    public double Late { get; set; }
    public double Loose { get; set; } = 0.006;
    public Dictionary<string, Phrase> Phrases { get; } = [];
}

/// <summary>A piece of music as it is written: parts, each with a phrase for every section, and the order of the sections.</summary>
sealed class Score
{
    static readonly Dictionary<string, int[]> Modes = new()
    {
        ["dorian"] = [0, 2, 3, 5, 7, 9, 10], ["phrygian"] = [0, 1, 3, 5, 7, 8, 10], ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
        ["aeolian"] = [0, 2, 3, 5, 7, 8, 10], ["lydian"] = [0, 2, 4, 6, 7, 9, 11],
    };
    static readonly string[] Dynamics = ["pp", "p", "mp", "mf", "f", "ff"];

    readonly SourceLine[] lines;
    readonly HashSet<Patch> played = [];
    int[] metre = [4], mode = Modes["dorian"], guests = [];

    public Score(string content, string file, IReadOnlyDictionary<string, Patch> instruments)
    {
        Name = Path.GetFileNameWithoutExtension(file);
        Instruments = instruments;
        lines = [.. SourceLine.Read(content, file)];
        foreach (var line in lines) Read(line);
        if (Form.Length == 0) throw new ContentFault(file, 1, "no 'form' tells the order of the sections");
    }

    public string Name { get; }
    public IReadOnlyDictionary<string, Patch> Instruments { get; }
    public List<Part> Parts { get; } = [];
    public string[] Form { get; private set; } = [];

    /// <summary>The sections whose last bar slows down, by their position in the order of sections.</summary>
    public HashSet<int> Slowing { get; } = [];

    /// <summary>How many steps a bar has.</summary>
    public double Bar => metre.Sum();

    /// <summary>The line with the order of the sections. Faults that concern the whole piece are shown there.</summary>
    public SourceLine FormLine { get; private set; } = new("", 0, "");

    /// <summary>The number of the note with which the mode begins.</summary>
    public int Tonic { get; private set; } = 62;

    /// <summary>The tempo in steps per minute.</summary>
    public double Tempo { get; private set; } = 120;
    public double Loudness { get; private set; } = -27;

    /// <summary>True for music that is never heard during a battle, so that it may be a little louder.</summary>
    public bool OutsideBattles { get; private set; }
    public double Room { get; private set; } = 0.2;
    public double RoomSeconds { get; private set; } = 1.4;

    /// <summary>The seconds of a piece that plays once; 0 for music that repeats.</summary>
    public double Ending { get; private set; }

    /// <summary>
    /// The text of everything that the piece's sound depends on. After a change of one instrument, only the pieces that use it are made
    /// anew.
    /// </summary>
    public string Text => string.Join('\n', lines.Select(line => line.Text).Concat(played.Select(patch => patch.Text).Order(StringComparer.Ordinal)));

    void Read(SourceLine line)
    {
        switch (line.Words[0])
        {
            case "tempo": Tempo = line.Value(1); break;
            case "metre": metre = [.. line.Word(1).Split('+').Select(group => (int)line.Value(group))]; break;
            case "mode":
                Tonic = Key(line, line.Word(1) + "4");
                mode = Modes.GetValueOrDefault(line.Word(2)) ?? throw line.Fault($"unknown mode '{line.Word(2)}' (known: {string.Join(", ", Modes.Keys)})");
                guests = [.. line.Words.Skip(3).Select(note => Key(line, note + "4") % 12)];
                break;
            case "loudness": (Loudness, OutsideBattles) = (line.Value(1), line.Words.Length > 2 && line.Word(2) == "peace"); break;
            case "room": (Room, RoomSeconds) = (line.Value(1), line.Value(2)); break;
            case "ending": Ending = line.Value(1); break;
            case "form":
                for (var i = 1; i < line.Words.Length; i++)
                    if (line.Words[i].EndsWith(',')) Slowing.Add(i - 1);
                (Form, FormLine) = ([.. line.Words.Skip(1).Select(static section => section.TrimEnd(','))], line);
                break;
            case "part": Parts.Add(ReadPart(line)); break;
            case var word when !word.EndsWith(':'): throw line.Fault($"unknown word '{word}'");
            case var _ when Parts.Count == 0: throw line.Fault("stands before the first part");
            case var word:
                var section = word.TrimEnd(':');
                if (!Parts[^1].Phrases.TryGetValue(section, out var phrase)) Parts[^1].Phrases[section] = phrase = new Phrase();
                ReadNotes(line, phrase, drums: Parts[^1].Instrument == "");
                if (phrase.Length == 0) throw line.Fault("there are neither notes nor rests");
                break;
        }
    }

    Part ReadPart(SourceLine line)
    {
        var part = new Part(line.Word(1));
        foreach (var setting in line.Words.Skip(2))
        {
            if (setting.Split('=') is not [var name, var value]) throw line.Fault($"'{setting}' is not a setting: NAME=VALUE");
            switch (name)
            {
                case "plays": part.Instrument = Instrument(line, value); break;
                case "pan": part.Pan = line.Value(value); break;
                case "gain": part.Gain = line.Value(value); break;
                case "late": part.Late = line.Value(value); break;
                case "loose": part.Loose = line.Value(value); break;
                default: throw line.Fault($"unknown setting '{name}'");
            }
        }
        return part;
    }

    void ReadNotes(SourceLine line, Phrase phrase, bool drums)
    {
        double force = 0.7, bar = Bar;
        (int First, double Start)? swell = null;
        foreach (var word in line.Words.Skip(1))
        {
            var inBar = phrase.Length - phrase.BarStart;
            if (word == "|")
            {
                var bars = inBar / bar; // a note may last several bars
                if (Math.Abs(bars - Math.Round(bars)) > 1e-6) throw line.Fault($"a bar has {inBar} steps instead of {bar}");
                phrase.BarStart = phrase.Length;
            }
            else if (word == "%") // repeats the bar before
            {
                foreach (var hit in phrase.Hits.Where(hit => hit.Start >= phrase.BarStart - bar - 1e-6).ToArray()) phrase.Hits.Add(hit with { Start = hit.Start + bar });
                phrase.BarStart = phrase.Length += bar;
            }
            else if (word is "<" or ">") swell = (phrase.Hits.Count, phrase.Length);
            else if (Array.IndexOf(Dynamics, word) is >= 0 and var step)
            {
                var next = 0.4 + 0.12 * step;
                if (swell is { } from) Swell(phrase, from.First, from.Start, next / force);
                (force, swell) = (next, null);
            }
            else
            {
                var length = word.Contains(':') ? line.Value(word[(word.IndexOf(':') + 1)..]) : 1;
                if (length <= 0) throw line.Fault($"'{word}' has no length");
                var note = word.Split(':')[0];
                var now = Math.Min(1, force * Weight(inBar) * (note.Contains('!') ? 1.25 : 1));
                var head = note.TrimEnd('!', '~', '^');
                if (head != "_" && drums) phrase.Hits.Add(new Hit(phrase.Length, length, Instrument(line, head), [], now));
                else if (head != "_") AddNote(line, phrase, note, [.. head.Split('+').Select(key => KeyInMode(line, key))], length, now);
                phrase.Length += length;
            }
        }
        if (swell != null) throw line.Fault("'<' and '>' lead to a strength: write it where they arrive");
    }

    /// <summary>Lets the notes of a phrase grow louder or softer, step by step, up to this many times their strength.</summary>
    static void Swell(Phrase phrase, int first, double start, double times)
    {
        for (var i = first; i < phrase.Hits.Count; i++)
        {
            var share = (phrase.Hits[i].Start - start) / (phrase.Length - start);
            phrase.Hits[i] = phrase.Hits[i] with { Force = Math.Min(1, phrase.Hits[i].Force * (1 + (times - 1) * share)) };
        }
    }

    /// <summary>How strongly a step is played: the first one of a bar, and of each group in it, a little more than the others.</summary>
    double Weight(double inBar)
    {
        if (inBar < 1e-6) return 1.1;
        var start = 0;
        return metre.Any(group => Math.Abs((start += group) - inBar) < 1e-6) ? 1.04 : 0.95;
    }

    /// <summary>Adds a note with its ornaments, which take the same short time at every tempo.</summary>
    void AddNote(SourceLine line, Phrase phrase, string note, int[] keys, double length, double force)
    {
        double small = 0.06 * Tempo / 60, at = phrase.Length;
        if (note.Contains('^'))
        {
            phrase.Hits.Add(new Hit(at, small, "", [Neighbour(keys[0], -1)], force * 0.8));
            at += small;
        }
        if (note.Contains('~'))
        {
            phrase.Hits.Add(new Hit(at, small * 1.5, "", [keys[0]], force));
            phrase.Hits.Add(new Hit(at + small * 1.5, small, "", [Neighbour(keys[0], 1)], force * 0.8));
            at += small * 2.5;
        }
        var rest = length - (at - phrase.Length);
        if (rest <= 0) throw line.Fault($"'{note}' is too short for its ornament");
        phrase.Hits.Add(new Hit(at, rest, "", keys, force));
    }

    string Instrument(SourceLine line, string name)
    {
        played.Add(Instruments.GetValueOrDefault(name) ?? throw line.Fault($"no instrument '{name}'"));
        return name;
    }

    int KeyInMode(SourceLine line, string note)
    {
        var key = Key(line, note);
        return InMode(key) || guests.Contains(key % 12) ? key : throw line.Fault($"{note} is not in the mode");
    }

    static int Key(SourceLine line, string note)
    {
        try { return Curve.Key(note); }
        catch (FormatException exception) { throw line.Fault(exception.Message); }
    }

    bool InMode(int key) => mode.Contains(((key - Tonic) % 12 + 12) % 12);

    int Neighbour(int key, int way)
    {
        do key += way;
        while (!InMode(key));
        return key;
    }
}
