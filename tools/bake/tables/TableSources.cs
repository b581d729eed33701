using System.Collections.Concurrent;
using System.Globalization;
using System.Xml.Linq;

namespace Bake.Tables;

/// <summary>Everything that the tables are made from: forms, sheets, texts, and where the levels lie on their maps.</summary>
sealed class TableSources
{
    public const string SheetFolder = "tables", FormFolder = "tables/forms";

    /// <summary>All folders that a table may depend on.</summary>
    public static readonly string[] Folders = [SheetFolder, Words.Folder, "maps"];

    /// <summary>The name of a sheet that no person writes: where the mark of each level stands on the map of its chapter.</summary>
    const string Places = "places";

    readonly ConcurrentDictionary<string, Lazy<Sheet>> sheets = new();
    readonly Kitchen kitchen;

    TableSources(Kitchen kitchen)
    {
        this.kitchen = kitchen;
        Words = new Words(kitchen);
        Forms = [.. kitchen.FilesIn(FormFolder).Select(file => Path.GetRelativePath(kitchen.Content, file))
            .Select(file => kitchen.Xml(file) is { } root ? new TableForm(this, file, root) : null).OfType<TableForm>()];
    }

    /// <summary>
    /// Reads all sources; <c>null</c> after reporting what is wrong with them. Only English tables are tried, because the other languages
    /// have the same gaps.
    /// </summary>
    public static TableSources? Read(Kitchen kitchen)
    {
        TableSources? sources = null;
        var sound = kitchen.Try(() => sources = new(kitchen));
        foreach (var form in sources?.Forms ?? []) sound &= kitchen.Try(() => _ = form.English);
        return sound ? sources : null;
    }

    public Words Words { get; }

    /// <summary>The forms, one for each table of the game.</summary>
    public IReadOnlyList<TableForm> Forms { get; }

    /// <summary>A sheet by the name of its file without the ending.</summary>
    public Sheet Sheet(string name) => sheets.GetOrAdd(name, name => new(() => Read(name))).Value;

    Sheet Read(string name) => name == Places ? MapPlaces() : SkillSheets.Read(kitchen.Content, name) ?? Tables.Sheet.Read(kitchen.Content, $"{SheetFolder}/{name}.tsv");

    Sheet MapPlaces() => Tables.Sheet.Of("maps/places.tsv", ["level", "place"],
        LevelPlaces.Read(kitchen).Select(static place => new[] { Text(place.Key), $"{Text(place.Value.X)},{Text(place.Value.Y)}" }));

    static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

/// <summary>The form of a table, whose gaps are still to be filled.</summary>
sealed class TableForm(TableSources sources, string file, XElement root)
{
    XElement? english;

    /// <summary>The name that the table has in the game.</summary>
    public string Name { get; } = Path.GetFileNameWithoutExtension(file);

    public string File => file;

    /// <summary>True when the game has the table once for each language.</summary>
    public bool Translated { get; } = root.Attribute("translated")?.Value == "yes";

    /// <summary>The filled table in English, for checks of numbers and names.</summary>
    public XElement English => english ??= Fill("en");

    /// <summary>The table as the game reads it. Every element knows its <see cref="Origin"/>.</summary>
    public XElement Fill(string language) => new Form(file, sources.Sheet, sources.Words, language).Fill(root);
}

/// <summary>The file and the line from which an element of a table comes.</summary>
sealed record Origin(string File, int Line);
