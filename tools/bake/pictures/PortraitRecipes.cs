using System.Globalization;

namespace Bake;

/// <summary>
/// The recipe for one general's portrait: a label and the columns of its line, completed with the defaults for everybody and for his
/// people.
/// </summary>
sealed record Recipe(string Label, int Line, IReadOnlyDictionary<string, string> Columns)
{
    public string Text(string column, string fallback = "none") => Columns.GetValueOrDefault(column, fallback);

    public double Number(string column, double fallback) =>
        Columns.TryGetValue(column, out var text) ? double.Parse(text, CultureInfo.InvariantCulture) : fallback;
}

/// <summary>Reads the recipes of all portraits from generals.txt. A line with a fault is reported and left out.</summary>
sealed class PortraitRecipes
{
    public const string File = "portraits/generals.txt";

    readonly Kitchen kitchen;
    readonly PortraitKit kit;
    readonly Dictionary<string, Dictionary<string, string>> defaults = new() { ["all"] = [] };

    public PortraitRecipes(Kitchen kitchen, PortraitKit kit)
    {
        (this.kitchen, this.kit) = (kitchen, kit);
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(Path.Combine(kitchen.Content, File)))
        {
            number++;
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0 && !words[0].StartsWith("//", StringComparison.Ordinal)) Read(words[0], words[1..], number);
        }
    }

    public List<Recipe> All { get; } = [];

    /// <summary>A recipe for each part of portraits, always worn by the same plain person.</summary>
    public IEnumerable<Recipe> Samples => kit.PartNames.Select(part =>
        new Recipe(part, 1, new Dictionary<string, string>(defaults["all"]) { [part[..part.IndexOf('/')]] = part[(part.IndexOf('/') + 1)..] }));

    void Read(string label, string[] words, int line)
    {
        var own = new Dictionary<string, string>();
        foreach (var word in words)
        {
            if (word.Split('=') is not [var column, var choice]) Fault($"\"{word}\" should be column=choice");
            else if (kit.WhyNot(column, choice) is { } reason) Fault(reason);
            else own[column] = choice;
        }
        if (label[0] == '@')
        {
            defaults[label[1..]] = own;
            return;
        }
        if (!defaults.TryGetValue(own.GetValueOrDefault("people", ""), out var people))
        {
            Fault($"{label} needs a people=… that has a line beginning with @");
            return;
        }
        var all = new Dictionary<string, string>(defaults["all"]);
        foreach (var (column, choice) in people.Concat(own)) all[column] = choice;
        All.Add(new(label, line, all));

        void Fault(string reason) => kitchen.Fault(File, line, reason);
    }
}
