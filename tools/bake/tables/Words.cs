namespace Bake.Tables;

/// <summary>All texts of the game by key, in every language.</summary>
sealed class Words
{
    public static readonly string[] Languages = ["zh_CN", "zh_TW", "en", "de", "jp", "fr", "it", "sp"];

    /// <summary>Texts of the interface, which code asks for by key, and those that belong to rows of tables.</summary>
    public const string Interface = "texts/interface.tsv";
    static readonly string[] ofTables = ["texts/names.tsv", "texts/generals.tsv", "texts/content.tsv"];

    readonly Dictionary<string, SheetRow> rows = [];

    public static IEnumerable<string> Files => ofTables.Append(Interface);

    public Words(string content)
    {
        foreach (var file in Files)
            foreach (var row in Sheet.Read(content, file).Rows)
                if (!rows.TryAdd(row.Cells[0], row)) throw new TableFault(file, row.Line, $"the key \"{row.Cells[0]}\" stands in {rows[row.Cells[0]].Sheet.File} already");
    }

    public bool Has(string key) => rows.ContainsKey(key);

    public string Of(string key, string language) => rows[key][language] is { Length: > 0 } text ? text : rows[key]["en"];

    /// <summary>The texts of the interface in the order of their file.</summary>
    public IEnumerable<SheetRow> OfInterface => rows.Values.Where(static row => row.Sheet.File == Interface);
}
