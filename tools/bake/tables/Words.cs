using System.Collections.Concurrent;

namespace Bake.Tables;

/// <summary>All texts of the game by key, in every language.</summary>
sealed class Words
{
    public const string Folder = "texts";

    /// <summary>The files with texts which code, templates and levels ask for by key. All other texts belong to rows of tables.</summary>
    static readonly string[] byKey = [$"{Folder}/interface.tsv", $"{Folder}/lessons.tsv", Names];

    /// <summary>The file with names for units and buildings that a level is about. The game finds them by board and tag.</summary>
    public const string Names = $"{Folder}/names.tsv";

    public static readonly string[] Languages = ["zh_CN", "zh_TW", "en", "de", "jp", "fr", "it", "sp"];

    readonly Dictionary<string, SheetRow> rows = [];
    readonly ConcurrentDictionary<string, bool> shown = [];

    public Words(Kitchen kitchen)
    {
        foreach (var path in kitchen.FilesIn(Folder))
        {
            var file = Path.GetRelativePath(kitchen.Content, path).Replace('\\', '/');
            if (file == Glossary.File || !file.EndsWith(".tsv", StringComparison.Ordinal)) continue;
            foreach (var row in Sheet.Read(kitchen.Content, file).Rows)
            {
                foreach (var language in Languages)
                    if (row.Sheet.Column(language) is var column && column >= 0 && column < row.Cells.Length) row.Cells[column] = Typography.WithFirmBlanks(row.Cells[column], language);
                if (!rows.TryAdd(row.Cells[0], row)) throw row.Fault($"the key \"{row.Cells[0]}\" stands in {rows[row.Cells[0]].Sheet.File} already");
            }
        }
    }

    public IReadOnlyCollection<SheetRow> All => rows.Values;

    public bool Has(string key) => rows.ContainsKey(key);

    public string Of(string key, string language)
    {
        shown.TryAdd(key, true);
        return rows[key][language];
    }

    /// <summary>Texts that belong to rows of tables, but that no table has used so far.</summary>
    public IEnumerable<SheetRow> NotShown => rows.Values.Where(row => !IsAskedFor(row) && !shown.ContainsKey(row.Cells[0]));

    /// <summary>The texts that the game asks for by key, in the order of their files.</summary>
    public IEnumerable<SheetRow> OfInterface => rows.Values.Where(IsAskedFor);

    static bool IsAskedFor(SheetRow row) => byKey.Contains(row.Sheet.File);
}
