using System.Globalization;
using Bake.Tables;

namespace Bake.Levels;

/// <summary>The kinds of units and buildings by the names that people use in maps.</summary>
sealed class UnitNames
{
    readonly Dictionary<string, SheetRow> kinds = new(StringComparer.OrdinalIgnoreCase);

    readonly Dictionary<string, int> classes = new(StringComparer.OrdinalIgnoreCase);

    public UnitNames(Sheet units, Sheet typeTree)
    {
        foreach (var row in typeTree.Rows) classes.TryAdd(row["name"], row.Int("id"));
        foreach (var row in units.Rows)
        {
            kinds.TryAdd(row["name"], row);
            kinds.TryAdd(row["id"], row);
        }
    }

    /// <summary>The number of a class of units, such as "Archers"; <c>null</c> if there is none of that name.</summary>
    public int? ClassOf(string name) => classes.TryGetValue(name, out var id) ? id : null;

    public SheetRow? Find(string name) => kinds.GetValueOrDefault(name);

    public bool IsBuilding(int id) => Find(id.ToString(CultureInfo.InvariantCulture))?["group"] == "building";

    /// <summary>True for a building that is gone once it is beaten, so that no unit can move in. Buildings that recruit stay.</summary>
    public bool IsGoneWhenBeaten(int id) => IsBuilding(id) && Find(id.ToString(CultureInfo.InvariantCulture)) is { } row && row.Int("HP") > 0 && !row["function"].Split(',').Contains("2");
}
