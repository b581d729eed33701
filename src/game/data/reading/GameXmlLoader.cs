using System.Xml;

namespace vorn.Common;

/// <summary>
/// Reads the tables, each with a method of its own that fills a collection in the order of the file.
/// The first fault ends the reading with a <see cref="TableException"/>; what was read before it stays in the collection.
/// The methods lie with the records that they fill.
/// </summary>
public static partial class GameXmlLoader
{
    static readonly XmlReaderSettings settings = new()
    {
        IgnoreWhitespace = true,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
    };

    /// <summary>A table that has texts: one copy for each language.</summary>
    static string Translated(string table) => $"{Global.getLanguageCode()}/{table}";

    /// <summary>Empties the collection and fills it with one record for each element, under the number in its key attribute.</summary>
    static void Fill<TRecord>(Table<int, TRecord> records, string table, string root, string element, string key, Func<TableRow, int, TRecord> read)
    {
        records.Clear();
        Add(records, table, root, element, key, read);
    }

    static void Add<TRecord>(Table<int, TRecord> records, string table, string root, string element, string key, Func<TableRow, int, TRecord> read) =>
        Each(table, root, element, row =>
        {
            var id = NewKey(records, row, key);
            records.Add(id, read(row, id));
        });

    /// <summary>The number in the key attribute, which no earlier element may have.</summary>
    static int NewKey<TRecord>(Table<int, TRecord> records, TableRow row, string key)
    {
        var id = row.Int(key);
        return records.ContainsKey(id) ? throw row.Fault(key, $"{id} stands there twice") : id;
    }

    static void Each(string table, string root, string element, Action<TableRow> read)
    {
        var path = $"xmlData/{table}";
        var resources = World.Current.Resources;
        var name = table[(table.LastIndexOf('/') + 1)..];
        using var stream = resources.Open(path) ?? throw new TableException(name, path, 0, null, "it is missing");
        using var xml = XmlReader.Create(stream, settings);
        foreach (var row in new TableRow(name, resources.FileOf(path) ?? path, xml).Rows(root, element)) read(row);
    }
}
