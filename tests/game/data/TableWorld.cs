using System.Xml.Linq;
using vorn.Common;

namespace Game.Tests.Data;

/// <summary>
/// A world whose only resources are the small tables of "tables.xml", in English and German. A test changes one value and reads the table.
/// </summary>
sealed class TableWorld : IDisposable
{
    static readonly XElement tables = XElement.Load(typeof(TableWorld).Assembly.GetManifestResourceStream("tables.xml")!);

    readonly string folder = Directory.CreateTempSubdirectory("vorn-tables-").FullName;

    public TableWorld()
    {
        ComponentTypes.ResetStatics();
        foreach (var table in tables.Elements())
        {
            var name = table.Attribute("name")!.Value;
            var text = table.Elements().Single().ToString();
            if (table.Attribute("translated") == null) Write(name, text);
            else
                foreach (var language in (string[])["en", "de"]) Write($"{language}/{name}", text.Replace("LANG", language));
        }
        World = new World(new WorldSettings { Threads = false, Folders = new Folders(folder, folder + "/data"), Host = new Host { Language = "en" } });
    }

    public World World { get; }

    public void Write(string table, string text)
    {
        var file = FileOf(table);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    public string Text(string table) => File.ReadAllText(FileOf(table));

    /// <summary>Gives an attribute in the table's first row another value; <c>null</c> removes the attribute.</summary>
    public void Set(string table, string attribute, string? value)
    {
        var root = XElement.Parse(Text(table));
        var row = root.Elements().First();
        (row.DescendantsAndSelf().FirstOrDefault(element => element.Attribute(attribute) != null) ?? row).SetAttributeValue(attribute, value);
        Write(table, root.ToString());
    }

    /// <summary>The first row of a table, as the game's reader turns it into an object.</summary>
    public static TRecord First<TRecord>(Action<Table<int, TRecord>> read) => All(read).Values[0];

    public static Table<TKey, TRecord> All<TKey, TRecord>(Action<Table<TKey, TRecord>> read) where TKey : struct
    {
        var records = new Table<TKey, TRecord>();
        read(records);
        return records;
    }

    public string FileOf(string table) => $"{folder}/xmlData/{table}.xml";

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
