using System.Globalization;
using Bake.Tables;

namespace Bake.Levels;

/// <summary>The kinds of units and buildings by the names that people use in maps.</summary>
sealed class UnitNames
{
    readonly Dictionary<string, SheetRow> kinds = new(StringComparer.OrdinalIgnoreCase);

    public UnitNames(Sheet units)
    {
        foreach (var row in units.Rows)
        {
            kinds.TryAdd(row["name"], row);
            kinds.TryAdd(row["id"], row);
        }
    }

    public SheetRow? Find(string name) => kinds.GetValueOrDefault(name);

    public bool IsBuilding(int id) => Find(id.ToString(CultureInfo.InvariantCulture))?["group"] == "building";
}
