using System.Globalization;
using System.Xml.Linq;

namespace Bake.Tables;

/// <summary>
/// Checks, table by table, what the game's rules rely on. Whether names in one table exist in another is checked by
/// <see cref="LinkCheck"/>.
/// </summary>
sealed partial class RuleCheck(Kitchen kitchen, TableSources sources)
{
    public void Run()
    {
        CheckUnits();
        CheckGround();
        CheckGenerals();
        CheckSkills();
        CheckEffects();
        CheckSciences();
        CheckLevels();
        CheckExperience();
        CheckTunables();
        CheckShop();
        CheckRewards();
        CheckTasks();
        CheckNumbering();
    }

    List<XElement> Rows(string table) => [.. sources.Forms.First(form => form.Name == table).English.Elements()];

    /// <summary>Reports a row that breaks a rule.</summary>
    void Must(bool holds, XElement row, string rule)
    {
        var origin = row.Annotation<Origin>()!;
        if (!holds) kitchen.Fault(origin.File, origin.Line, $"{row.Attribute("id")?.Value ?? row.Attribute("ID")?.Value ?? row.Parent?.Attribute("ID")?.Value}: {rule}");
    }

    static string Text(XElement row, string attribute) => row.Attribute(attribute)?.Value ?? "";

    static int Int(XElement row, string attribute) => int.Parse(Text(row, attribute), CultureInfo.InvariantCulture);

    /// <summary>The entries of a list, which are separated by commas. An empty text is an empty list.</summary>
    static string[] List(XElement row, string attribute) => Text(row, attribute).Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>True when these lists of a row are equally long, because their entries belong together.</summary>
    static bool AreParallel(XElement row, params string[] attributes) => attributes.Select(attribute => List(row, attribute).Length).Distinct().Count() == 1;
}
