namespace vorn.Common;

/// <summary>A table that cannot be read as it stands. The message leads to the very spot, for whoever edits the table.</summary>
public sealed class TableException : Exception
{
    public TableException(string table, string file, int line, string? attribute, string reason, Exception? cause = null)
        : base($"{Folders.InWords(file)}{(line > 0 ? $"({line})" : "")}: table \"{table}\"{(attribute == null ? "" : $", attribute \"{attribute}\"")}: {reason}", cause)
    {
        Table = table;
        File = Folders.InWords(file);
        Line = line;
        Attribute = attribute;
    }

    public string Table { get; }
    public string File { get; }

    /// <summary>From 1; 0 when the fault lies in no single line.</summary>
    public int Line { get; }

    public string? Attribute { get; }
}
