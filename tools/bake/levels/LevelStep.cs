using System.Globalization;
using Bake.Tables;

namespace Bake.Levels;

/// <summary>
/// Turns the readable maps of levels into battle files, with the code that also saves battles, and writes the board object of each level.
/// </summary>
sealed class LevelStep() : Step("levels")
{
    const string Folder = "levels";

    /// <summary>The level of the first lesson. It belongs to no chapter, so the level table does not list it.</summary>
    const string Tutorial = "Level_Tutorial";

    public override int Version => 4;

    public override IEnumerable<string> Sources => [Folder, "tables/levels.tsv", "tables/units.tsv", "tables/typetree.tsv", "tables/products.tsv", "board/terrain.xml", .. LevelNames.Sources];

    /// <summary>The game's own classes write the battle files, so a change of these classes counts, too.</summary>
    public override string Fingerprint => typeof(BoardData).Module.ModuleVersionId.ToString();

    public override void Make(Kitchen kitchen)
    {
        var table = Sheet.Read(kitchen.Content, "tables/levels.tsv");
        var kinds = new UnitNames(Sheet.Read(kitchen.Content, "tables/units.tsv"), Sheet.Read(kitchen.Content, "tables/typetree.tsv"));
        var check = new LevelCheck(kinds, Sheet.Read(kitchen.Content, "tables/products.tsv"));
        var (ground, names) = (new GroundLetters(kitchen), LevelNames.Of(kitchen));
        foreach (var file in kitchen.FilesIn(Folder).Where(static file => file.EndsWith(".txt", StringComparison.Ordinal)))
        {
            var (path, name) = (Path.GetRelativePath(kitchen.Content, file), Path.GetFileNameWithoutExtension(file));
            kitchen.Try(() =>
            {
                var row = name == Tutorial ? WithoutRow(table) : table.Rows.Find(row => row["board"] == name) ?? throw new ContentFault(path, 1, $"no level of the table has the board \"{name}\"");
                var level = new LevelMap(path, File.ReadAllLines(file), row, kinds, ground, names);
                if (check.FaultOf(level.Data, row) is { } fault) throw new ContentFault(path, 1, fault);
                kitchen.Write($"StreamingAssets/{name}.assets", level.Data.ToBytes());
                kitchen.Write($"Levels/{name}.xml", Board(level.View));
            });
        }
    }

    /// <summary>The table row for a level that the level table does not list: the player brings no troops, and all units have rank 0.</summary>
    static SheetRow WithoutRow(Sheet levels)
    {
        var cells = Enumerable.Repeat("0", levels.Rows.Max(static row => row.Cells.Length)).ToArray();
        cells[levels.Column("enemy_hp_percent")] = "100";
        return new(levels, 1, cells);
    }

    /// <summary>The text of a level's board object: the logic of the battle, what paints the board, and where the camera begins.</summary>
    static string Board((float X, float Z) view) => string.Create(CultureInfo.InvariantCulture, $"""
        <object>
          <BoardLogic/>
          <AILogic/>
          <object name="ground"><GroundView/></object>
          <object name="mist"><MistView layer="Unit" order="8"/></object>
          <object name="cameraPos" at="{view.X} 0 {view.Z}"/>
        </object>
        """);
}
