namespace Bake.Sound;

/// <summary>One line of an instrument or effect: a kind of sound source and its settings.</summary>
sealed class Layer
{
    static readonly string[] Kinds = ["tone", "noise", "pluck", "wind", "drum", "metal"];
    static readonly HashSet<string> Numbers = [.. ("at len gain pan times every scatter fade vary pitch ratio bend bendtime vib vibdepth trem tremdepth " +
        "attack decay sustain release shape low high band q ring damp bright pick breath slap").Split(' ')];

    readonly Dictionary<string, Curve> numbers = [];
    readonly Dictionary<string, string> words = [];

    public Layer(SourceLine line)
    {
        Line = line;
        if (!Kinds.Contains(Kind)) throw line.Fault($"unknown source '{Kind}' (known: {string.Join(", ", Kinds)})");
        foreach (var setting in line.Words.Skip(1))
        {
            if (setting.Split('=') is not [var name, var value]) throw line.Fault($"'{setting}' is not a setting: NAME=VALUE");
            if (name is "wave" or "set") words[name] = value;
            else if (!Numbers.Contains(name)) throw line.Fault($"unknown setting '{name}'");
            else
                try { numbers[name] = new Curve(value); }
                catch (FormatException exception) { throw line.Fault(exception.Message); }
        }
    }

    public SourceLine Line { get; }
    public string Kind => Line.Words[0];
    public bool Has(string name) => numbers.ContainsKey(name);
    public double Number(string name, double otherwise) => numbers.TryGetValue(name, out var curve) ? curve.First : otherwise;
    public Curve? Curve(string name) => numbers.GetValueOrDefault(name);
    public string Word(string name, string otherwise) => words.GetValueOrDefault(name, otherwise);
}

/// <summary>An instrument or an effect: its layers sound together.</summary>
/// <param name="line">The line where its description begins.</param>
/// <param name="loudness">The loudness of its group, in LUFS.</param>
sealed class Patch(SourceLine line, double loudness)
{
    public string Name => Line.Word(1);
    public SourceLine Line => line;
    public double Loudness => loudness;
    public List<Layer> Layers { get; } = [];

    /// <summary>How much echo the sound has, from 0.</summary>
    public double Room { get; private set; }

    /// <summary>The text of everything that the sound depends on, to see whether it has changed.</summary>
    public string Text => $"{Line.Text} {loudness} {Room}\n{string.Join('\n', Layers.Select(layer => layer.Line.Text))}";

    /// <summary>
    /// Reads all instruments or effects of a file. "group" names the class of those that follow and its loudness; "sound" or "instrument"
    /// begins a new one.
    /// </summary>
    public static List<Patch> Read(string content, string file)
    {
        var patches = new List<Patch>();
        var loudness = 0.0;
        foreach (var line in SourceLine.Read(content, file))
            switch (line.Words[0])
            {
                case "group": loudness = line.Value(2); break;
                case "sound" or "instrument": patches.Add(new Patch(line, loudness)); break;
                case var _ when patches.Count == 0: throw line.Fault("stands before the first sound");
                case "room": patches[^1].Room = line.Value(1); break;
                default: patches[^1].Layers.Add(new Layer(line)); break;
            }
        return patches;
    }
}
