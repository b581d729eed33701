using System.Text.RegularExpressions;

namespace Bake.Tables;

/// <summary>What each thing, person and place is called in each language, for those who write texts, and the names that are refused in its place.</summary>
static class Glossary
{
    public const string File = $"{Words.Folder}/glossary.tsv";

    /// <summary>As in "de: Masinissa, Krixus; jp: マシニサ".</summary>
    const string Refused = "refused";

    /// <summary>Every refused name that a text uses, with what it should say.</summary>
    public static void Check(Kitchen kitchen, Words words)
    {
        if (!System.IO.File.Exists(Path.Combine(kitchen.Content, File))) return;
        var names = new Dictionary<string, Dictionary<string, string>>();
        foreach (var row in Sheet.Read(kitchen.Content, File).Rows)
            foreach (var part in row[Refused].Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            {
                if (part.Split(':') is not [var language, var refused] || !Words.Languages.Contains(language)) throw row.Fault($"\"{part}\" should be a language, \":\" and names");
                var known = names.TryGetValue(language, out var before) ? before : names[language] = [];
                foreach (var name in refused.Split(',', StringSplitOptions.TrimEntries)) known[name] = row[language];
            }
        foreach (var (language, known) in names)
        {
            // A name begins a word, but may have an ending.
            var any = new Regex($@"(?<![a-zà-ÿA-Z])({string.Join('|', known.Keys.Select(Regex.Escape))})");
            foreach (var row in words.All)
                foreach (Match found in any.Matches(row[language]))
                    kitchen.Fault(row.Sheet.File, row.Line, $"{row.Cells[0]}, {language}: \"{found.Value}\" is called \"{known[found.Value]}\" in this game");
        }
    }
}
