namespace vorn.Common;

/// <summary>Says why a table cannot be read. The message names file, line and attribute, for the person who edits the table.</summary>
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

    /// <summary>The line with the fault, from 1; 0 when the fault is in no single line.</summary>
    public int Line { get; }

    public string? Attribute { get; }
}
