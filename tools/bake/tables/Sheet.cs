namespace Bake.Tables;

/// <summary>A table as people edit it: tab-separated, the first line names the columns.</summary>
sealed class Sheet
{
    readonly string[] columns;
    readonly Dictionary<string, SheetRow> byKey = [];

    Sheet(string file, string[] columns) => (File, this.columns) = (file, columns);

    /// <summary>The file's path below the content folder, for messages.</summary>
    public string File { get; }

    public List<SheetRow> Rows { get; } = [];

    /// <summary>A sheet that is calculated from a file.</summary>
    public static Sheet Of(string file, string[] columns, IEnumerable<string[]> rows)
    {
        var sheet = new Sheet(file, columns);
        foreach (var cells in rows) sheet.Add(new(sheet, 1, cells));
        return sheet;
    }

    public static Sheet Read(string content, string file)
    {
        var lines = System.IO.File.ReadAllLines(Path.Combine(content, file));
        var sheet = new Sheet(file, lines[0].Split('\t'));
        for (var i = 1; i < lines.Length; i++)
        {
            if (lines[i].Length == 0 || lines[i][0] == '#') continue;
            var cells = lines[i].Split('\t');
            if (cells.Length > sheet.columns.Length) throw new TableFault(file, i + 1, $"there are {cells.Length} cells under {sheet.columns.Length} columns");
            sheet.Add(new(sheet, i + 1, cells));
        }
        return sheet;
    }

    void Add(SheetRow row)
    {
        Rows.Add(row);
        byKey.TryAdd(row.Cells[0], row);
    }

    public int Column(string name) => Array.IndexOf(columns, name);

    /// <summary>The row whose first cell holds this.</summary>
    public SheetRow? Find(string key) => byKey.GetValueOrDefault(key);
}

/// <summary>One line of a sheet. Cells at the end may be left out and are empty then.</summary>
sealed record SheetRow(Sheet Sheet, int Line, string[] Cells)
{
    public string this[string column]
    {
        get
        {
            var index = Sheet.Column(column);
            if (index < 0) throw new TableFault(Sheet.File, 1, $"there is no column \"{column}\"");
            return index < Cells.Length ? Cells[index] : "";
        }
    }

    public bool Has(string column) => Sheet.Column(column) >= 0;
}

/// <summary>Something in the sources that cannot be baked, with its place.</summary>
sealed class TableFault(string file, int line, string reason) : Exception(reason)
{
    public string File => file;
    public int Line => line;
}
