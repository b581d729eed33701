using System.Text.RegularExpressions;

namespace Bake.Tables;

/// <summary>
/// The right name of each thing, person and place in each language, for people who write texts, and the wrong names that must not be used.
/// </summary>
static class Glossary
{
    public const string File = $"{Words.Folder}/glossary.tsv";

    /// <summary>The column with the wrong names, written as in "de: Masinissa, Krixus; jp: マシニサ".</summary>
    const string Refused = "refused";

    /// <summary>Reports every wrong name that a text uses, with the right one.</summary>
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
            // A name is found only at the beginning of a word, which may have another ending.
            var any = new Regex($@"(?<![a-zà-ÿA-Z])({string.Join('|', known.Keys.Select(Regex.Escape))})");
            foreach (var row in words.All)
                foreach (Match found in any.Matches(row[language]))
                    kitchen.Fault(row.Sheet.File, row.Line, $"{row.Cells[0]}, {language}: \"{found.Value}\" is called \"{known[found.Value]}\" in this game");
        }
    }
}
