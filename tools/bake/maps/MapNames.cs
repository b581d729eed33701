using System.Numerics;
using Bake.Tables;
using SkiaSharp;

namespace Bake;

/// <summary>The names on the maps, spelled as in ancient times: they are the same in every language.</summary>
sealed class MapNames(Kitchen kitchen)
{
    public enum Kind { Land, Sea, River, Town }

    public const string File = "maps/names.tsv", Font = "fonts/display.latin.ttf";

    /// <param name="Size">The height of the name's letters.</param>
    /// <param name="Turn">How far the name is turned clockwise, in degrees.</param>
    public sealed record Name(string Text, Vector2 Place, float Size, float Turn, Kind On, float Nearest, float Farthest);

    readonly Name[] all = [.. Sheet.Read(kitchen.Content, File).Rows.Select(static row =>
        new Name(row["name"], new(row.Number("east"), row.Number("north")), row.Number("size"), row.Number("turn"), KindOf(row), row.Number("nearest"), row.Number("farthest")))];

    public SKTypeface Face { get; } = SKTypeface.FromFile(Path.Combine(kitchen.Content, Font));

    /// <summary>The names that a map shows. Each name belongs on maps of a certain width in degrees.</summary>
    public IEnumerable<Name> On(ChapterMap map) => all.Where(name =>
    {
        if (map.Degrees < name.Nearest || map.Degrees > name.Farthest) return false;
        // A name that would be cut off at the map's edge is left out.
        var (sin, cos) = MathF.SinCos(name.Turn * MathF.PI / 180);
        var half = name.Text.Length * name.Size * 0.55f;
        return SKRect.Inflate(SKRect.Create(ChapterMap.Size), -40 - half * MathF.Abs(cos), -40 - half * MathF.Abs(sin)).Contains(map.Point(name.Place));
    });

    static Kind KindOf(SheetRow row) => Enum.TryParse<Kind>(row["on"], ignoreCase: true, out var kind) ? kind : throw row.Fault($"\"{row["on"]}\" is none of land, sea, river, town");
}
