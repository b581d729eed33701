using System.Globalization;

namespace Bake.Tables;

/// <summary>A table as people edit it: tab-separated, the first line names the columns. Lines with "#" are remarks.</summary>
sealed class Sheet
{
    readonly string[] columns;
    readonly Dictionary<string, SheetRow> byKey = [];

    Sheet(string file, string[] columns) => (File, this.columns) = (file, columns);

    /// <summary>The file's path below the content folder, for messages.</summary>
    public string File { get; }

    public List<SheetRow> Rows { get; } = [];

    /// <summary>A sheet with calculated rows. The file is named in reports of faults.</summary>
    public static Sheet Of(string file, string[] columns, IEnumerable<string[]> rows)
    {
        var sheet = new Sheet(file, columns);
        foreach (var cells in rows) sheet.Add(new(sheet, 1, cells));
        return sheet;
    }

    public static Sheet Read(string content, string file)
    {
        Sheet? sheet = null;
        var number = 0;
        foreach (var line in System.IO.File.ReadLines(Path.Combine(content, file)))
        {
            number++;
            if (line.Length == 0 || line[0] == '#') continue;
            var cells = line.Split('\t');
            if (sheet == null) sheet = new(file, cells);
            else if (cells.Length <= sheet.columns.Length) sheet.Add(new(sheet, number, cells));
            else throw new ContentFault(file, number, $"there are {cells.Length} cells under {sheet.columns.Length} columns");
        }
        return sheet ?? throw new ContentFault(file, 1, "a line with the names of the columns is missing");
    }

    /// <summary>A sheet with the same rows and more columns, which are calculated.</summary>
    public Sheet With(string[] more, Func<SheetRow, string[]> calculate)
    {
        var sheet = new Sheet(File, [.. columns, .. more]);
        foreach (var row in Rows) sheet.Add(new(sheet, row.Line, [.. columns.Select(column => row[column]), .. calculate(row)]));
        return sheet;
    }

    void Add(SheetRow row)
    {
        Rows.Add(row);
        byKey.TryAdd(row.Cells[0], row);
    }

    public int Column(string name) => Array.IndexOf(columns, name);

    /// <summary>The row whose first cell holds this key; <c>null</c> if there is none.</summary>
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
            if (index < 0) throw new ContentFault(Sheet.File, 1, $"there is no column \"{column}\"");
            return index < Cells.Length ? Cells[index] : "";
        }
    }

    public int Int(string column) => int.TryParse(this[column], CultureInfo.InvariantCulture, out var number) ? number : throw Fault($"\"{column}\" is no whole number");

    public float Number(string column) => float.TryParse(this[column], CultureInfo.InvariantCulture, out var number) ? number : throw Fault($"\"{column}\" is no number");

    public ContentFault Fault(string reason) => new(Sheet.File, Line, reason);
}
