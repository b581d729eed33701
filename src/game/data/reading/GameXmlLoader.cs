using System.Xml;

namespace vorn.Common;

/// <summary>
/// Reads the game's tables. Each table has a method of its own, which fills a collection in the order of the file.
/// The first fault ends the reading with a <see cref="TableException"/>. Rows that were read before it stay in the collection.
/// Each method stands next to the class of the rows that it reads.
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

    /// <summary>The path of a table that contains texts: each language has a copy of its own.</summary>
    static string Translated(string table) => $"{Global.getLanguageCode()}/{table}";

    /// <summary>Empties the collection and fills it with one record for each element. The attribute <c>key</c> has the number of the record.</summary>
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

    /// <summary>Reads the number of a new record. A number that the collection already has is a fault of the table.</summary>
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
