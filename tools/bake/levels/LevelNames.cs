using Bake.Sound;
using Bake.Tables;
using vorn.UI;

namespace Bake.Levels;

/// <summary>The things besides units that scripts can name, such as dialogues and buffs. Each must exist.</summary>
sealed class LevelNames(IReadOnlyDictionary<string, Predicate<string>> kinds)
{
    public static readonly string[] Sources =
    [
        "tables/dialogues.tsv", "tables/buffs.tsv", "tables/plans.tsv", "tables/generals.tsv", PlansStep.File, ClipTable.File, "templates/Prefabs", "texts/lessons.tsv", "tables/skills.tsv",
    ];

    public static LevelNames Of(Kitchen kitchen)
    {
        var clips = ClipTable.Read(kitchen.Content);
        // Enemies are led by copies of the player's generals, with a 1 before the number.
        var generals = Sheet.Read(kitchen.Content, "tables/generals.tsv").Rows.SelectMany(static row => row["camp"] == "1" ? [row["ID"], "1" + row["ID"]] : new[] { row["ID"] }).ToHashSet();
        var plans = kitchen.NeededXml(PlansStep.File).Elements("plan").Select(static plan => plan.Attribute("name")!.Value).ToHashSet();
        return new(new Dictionary<string, Predicate<string>>
        {
            ["dialogue"] = Rows("tables/dialogues.tsv"),
            ["buff"] = Rows("tables/buffs.tsv"),
            ["recruiting plan"] = Rows("tables/plans.tsv"),
            ["general"] = generals.Contains,
            ["text"] = Rows("texts/lessons.tsv"),
            ["skill"] = Rows("tables/skills.tsv"),
            ["command"] = LessonStep.Commands.Contains,
            ["control"] = static name => ExposedAttribute.Find(typeof(GameUI), name) != null,
            ["pages"] = PagesOf(kitchen).Contains,
            ["clip"] = clips.ContainsKey,
            ["plan"] = plans.Contains,
            ["template"] = IsTemplate,
        });

        bool IsTemplate(string name) => name.StartsWith("Prefabs/", StringComparison.Ordinal) && !name.Contains("..", StringComparison.Ordinal)
            && File.Exists(Path.Combine(kitchen.Content, "templates", name + ".xml"));

        Predicate<string> Rows(string file) => Sheet.Read(kitchen.Content, file).Rows.Select(static row => row.Cells[0]).ToHashSet().Contains;
    }

    /// <summary>The names of the illustrated instructions. They are part of their screen's template.</summary>
    static HashSet<string> PagesOf(Kitchen kitchen) => [.. kitchen.NeededXml("templates/Prefabs/uiPrefab/ui_teachInstruction.xml").Descendants("object")
        .First(static at => at.Attribute("name")?.Value == "panel_detail").Elements("object").Select(static at => at.Attribute("name")!.Value)];

    /// <summary>True when the computer has a copy of this general, because the player can own the general himself.</summary>
    public bool HasDouble(int general) => kinds["general"]($"1{general}");

    /// <summary>Reads the next word, which must be the name of an existing thing of this kind.</summary>
    public string Check(string kind, MapWords words)
    {
        var name = words.Word($"the name of a {kind}");
        return kinds.GetValueOrDefault(kind)?.Invoke(name) == true ? name : throw words.Fault($"there is no {kind} \"{name}\"");
    }
}
