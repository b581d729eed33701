using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Bake;

/// <summary>
/// The ground of a map as a painter lays it: sea that deepens away from the shore, plains in their colours, and mountains and hills
/// modelled by light from the upper left. All is worked out once; both densities are painted from it.
/// </summary>
sealed class MapGround
{
    /// <summary>The quiet lines in the sea along the shore: how far from it each runs, and how strong it is.</summary>
    static readonly (float Distance, float Strength)[] depthLines = [(7, 0.34f), (15, 0.26f), (25, 0.19f), (37, 0.13f), (51, 0.09f), (68, 0.06f)];

    const float FarthestLine = 72;

    /// <summary>The distance around a battle's mark within which the land is painted flatter.</summary>
    const float BattleCalm = 58;

    readonly ChapterMap map;
    readonly MapNoise noise;

    readonly MapField sea, inland, heights, woods, banks, green, sand;
    readonly uint[] colours;
    readonly uint depthInk;

    public MapGround(Relief relief, ChapterMap map, SKPath land, IReadOnlyList<SKPoint> battles)
    {
        (this.map, noise) = (map, new(map.Chapter));
        var shore = MapField.Drawn(canvas => { using var any = MapInk.Fill(SKColors.White); canvas.DrawPath(land, any); });
        sea = shore.Distances().Soften(1);
        inland = shore.Distances(toBare: true);
        woods = Along(relief, "woods", 34, 9);
        green = Areas(relief, "green", 16);
        sand = Areas(relief, "sand", 16);
        banks = Along(relief, "river", 30, 14);
        heights = Rise(Along(relief, "mountains", 30, 8), Along(relief, "mountains", 92, 20), Along(relief, "hills", 62, 17), battles);
        colours = Colour();
        depthInk = (uint)MapInk.Darker(map.Sea, 0.6f);
    }

    public MapNoise Noise => noise;

    /// <summary>How far a point lies from the shore; 0 on the sea.</summary>
    public float Inland(SKPoint point) => inland.At(point.X, point.Y);

    /// <summary>The area of all features of a kind, such as mountains, along their lines and with soft edges.</summary>
    MapField Along(Relief relief, string kind, float width, int softness) => MapField.Drawn(canvas =>
    {
        foreach (var feature in relief.Features.Where(feature => feature.Kind == kind))
        {
            using var brush = MapInk.Line(SKColors.White, width * map.Closeness * (0.6f + feature.Size * 0.24f));
            using var line = MapInk.Smooth([.. feature.Points.Select(map.Point)]);
            if (feature.Points.Length > 1) canvas.DrawPath(line, brush);
            else canvas.DrawPoint(map.Point(feature.Points[0]), brush);
        }
    }).Soften(softness);

    MapField Areas(Relief relief, string kind, int softness) => MapField.Drawn(canvas =>
    {
        using var brush = MapInk.Fill(SKColors.White);
        foreach (var feature in relief.Features.Where(feature => feature.Kind == kind))
        {
            using var area = MapInk.Polygon([.. feature.Points.Select(map.Point)]);
            canvas.DrawPath(area, brush);
        }
    }).Soften(softness);

    /// <param name="spines">Where the mountain ranges run.</param>
    /// <param name="feet">Where the foothills of the ranges reach into the plain.</param>
    MapField Rise(MapField spines, MapField feet, MapField hills, IReadOnlyList<SKPoint> battles)
    {
        var (rise, size) = (new MapField(), 58 * MathF.Sqrt(map.Closeness));
        for (var y = 0; y < MapField.Height; y++)
            for (var x = 0; x < MapField.Width; x++)
            {
                if (inland[x, y] <= 0) continue;
                var (u, v) = (x / size, y / size);
                var height = noise.Clouds(u * 0.7f, v * 0.7f, 2) * 2.4f;
                if (feet[x, y] > 0.02f || hills[x, y] > 0.02f)
                {
                    // Mountain ranges are bent a little, because they do not follow a ruler.
                    var (bendX, bendY) = (noise.At(u * 0.8f, v * 0.8f), noise.At(u * 0.8f + 40, v * 0.8f + 40));
                    var (spine, foot, low) = (spines.At(x + bendX * 20, y + bendY * 20), feet.At(x + bendX * 14, y + bendY * 14), hills.At(x + bendY * 14, y + bendX * 14));
                    var crests = noise.Crests(u + bendX * 0.35f, v + bendY * 0.35f, 5);
                    height += spine * (7 + 16 * crests) + foot * foot * 30 * crests + low * 11 * noise.Crests(u * 1.5f + bendX * 0.5f, v * 1.5f + bendY * 0.5f, 3);
                }
                rise[x, y] = height * Math.Clamp(inland[x, y] / 14, 0, 1);
            }
        foreach (var battle in battles) Calm(rise, battle);
        return rise;
    }

    public void Paint(SKCanvas canvas)
    {
        var scale = canvas.TotalMatrix.ScaleX;
        var (width, height) = ((int)MathF.Ceiling(ChapterMap.Size.Width * scale), (int)MathF.Ceiling(ChapterMap.Size.Height * scale));
        using var ground = new SKBitmap(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        var pixels = MemoryMarshal.Cast<byte, uint>(ground.GetPixelSpan());
        for (var y = 0; y < ground.Height; y++) PaintRow(pixels.Slice(y * ground.Width, ground.Width), y, scale);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawBitmap(ground, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        canvas.Restore();
    }

    /// <summary>
    /// Paints one row of pixels. Colours between the units are mixed; the lines along the shore are drawn for each pixel, so that they are
    /// sharp.
    /// </summary>
    void PaintRow(Span<uint> pixels, int row, float scale)
    {
        var y = Math.Clamp((row + 0.5f) / scale - 0.5f, 0, MapField.Height - 2);
        var (top, down) = ((int)y, (uint)((y - (int)y) * 256));
        var upper = colours.AsSpan(top * MapField.Width, MapField.Width);
        var lower = colours.AsSpan((top + 1) * MapField.Width, MapField.Width);
        for (var column = 0; column < pixels.Length; column++)
        {
            var x = Math.Clamp((column + 0.5f) / scale - 0.5f, 0, MapField.Width - 2);
            var (left, along) = ((int)x, (uint)((x - (int)x) * 256));
            var colour = Mixed(Mixed(upper[left], upper[left + 1], along), Mixed(lower[left], lower[left + 1], along), down);
            if (sea[left, top] is > 3 and < FarthestLine && DepthLine(sea.At(x, y)) is > 0 and var ink) colour = Mixed(colour, depthInk, ink);
            pixels[column] = Mixed(0xFF000000, colour, Parchment.LightAt(column, row));
        }
    }

    /// <summary>How much ink the lines along the shore have at this distance from it, from 0 to 256.</summary>
    static uint DepthLine(float away)
    {
        const float half = 1.3f;
        foreach (var (distance, strength) in depthLines)
            if (MathF.Abs(away - distance) < half) return (uint)(256 * strength * Math.Min(half - MathF.Abs(away - distance), 1));
        return 0;
    }

    /// <summary>Mixes two colours. It works on two of their four channels at a time, which is faster.</summary>
    static uint Mixed(uint one, uint other, uint part)
    {
        const uint pair = 0xFF00FF;
        return ((one & pair) * (256 - part) + (other & pair) * part >> 8 & pair) | ((one >> 8 & pair) * (256 - part) + (other >> 8 & pair) * part & ~pair);
    }

    /// <summary>Makes the land flatter around a battle, so that the battle's mark is the clearest thing there.</summary>
    static void Calm(MapField rise, SKPoint battle)
    {
        for (var y = (int)Math.Max(battle.Y - BattleCalm, 0); y < Math.Min(battle.Y + BattleCalm, MapField.Height); y++)
            for (var x = (int)Math.Max(battle.X - BattleCalm, 0); x < Math.Min(battle.X + BattleCalm, MapField.Width); x++)
                rise[x, y] *= Math.Min(0.45f + 0.55f * new Vector2(x - battle.X, y - battle.Y).LengthSquared() / (BattleCalm * BattleCalm), 1);
    }

    uint[] Colour()
    {
        var (all, palette) = (new uint[MapField.Width * MapField.Height], new Palette(map));
        for (var y = 0; y < MapField.Height; y++)
            for (var x = 0; x < MapField.Width; x++)
            {
                var colour = Vector3.Clamp(sea[x, y] > 1.5f ? Water(palette, x, y) : Land(palette, x, y), Vector3.Zero, Vector3.One) * 255;
                all[y * MapField.Width + x] = 0xFF000000 | (uint)colour.X << 16 | (uint)colour.Y << 8 | (uint)colour.Z;
            }
        return all;
    }

    Vector3 Water(Palette palette, int x, int y)
    {
        var colour = Vector3.Lerp(palette.Shallow, palette.Sea, 1 - MathF.Exp(-sea[x, y] / 26));
        return Vector3.Lerp(colour, palette.Deep, Math.Clamp(1 - MathF.Exp(-sea[x, y] / 330) + noise.At(x / 210f, y / 150f) * 0.05f, 0, 1));
    }

    Vector3 Land(Palette palette, int x, int y)
    {
        var blot = noise.Clouds(x / 190f, y / 190f, 2);
        var colour = Vector3.Lerp(palette.Land, palette.Green, Math.Clamp(green[x, y] * 0.85f + banks[x, y] * 0.8f + blot * 0.8f, 0, 1));
        colour = Vector3.Lerp(colour, palette.Sand, Math.Clamp(sand[x, y] + blot * 0.3f, 0, 1) * 0.9f);
        colour = Vector3.Lerp(colour, palette.Leaves, woods[x, y] * 0.5f);
        colour = Vector3.Lerp(colour, palette.Rock, Math.Clamp((heights[x, y] - 8) / 22, 0, 0.8f));
        colour = Vector3.Lerp(colour, palette.Snow, Math.Clamp((heights[x, y] - 31) / 9, 0, 0.85f));
        var lit = Light(x, y);
        colour = lit > 0 ? Vector3.Lerp(colour, palette.Sun, Math.Min(lit * 0.16f, 0.6f)) : Vector3.Lerp(colour, palette.Shade, Math.Min(-lit * 0.17f, 0.72f));
        // Land near the shore is darker, as if the brush had gone along it a second time.
        return Vector3.Lerp(colour, palette.Edge, 0.34f * MathF.Exp(-inland[x, y] / 7));
    }

    /// <summary>The light on the land at a point. Positive on slopes that face the upper left.</summary>
    float Light(int x, int y)
    {
        var (left, right, top, bottom) = (Math.Max(x - 1, 0), Math.Min(x + 1, MapField.Width - 1), Math.Max(y - 1, 0), Math.Min(y + 1, MapField.Height - 1));
        return (heights[right, y] - heights[left, y]) * 0.55f + (heights[x, bottom] - heights[x, top]) * 0.75f;
    }

    /// <summary>The colours of a chapter's map, with red, green and blue from 0 to 1.</summary>
    sealed class Palette(ChapterMap map)
    {
        public readonly Vector3
            Sea = Of(map.Sea), Deep = Of(MapInk.Darker(map.Sea, 0.34f)), Shallow = Of(MapInk.Mixed(MapInk.Lighter(map.Sea, 0.42f), map.Green, 0.12f)),
            Land = Of(map.Land), Green = Of(map.Green), Sand = Of(map.Sand), Leaves = Of(map.Leaves),
            Rock = Of(MapInk.Mixed(map.Land, MapInk.RockShade, 0.42f)), Snow = Of(MapInk.Snow), Sun = Of(SKColor.Parse("#FFF6DC")), Shade = Of(SKColor.Parse("#4A3648")),
            Edge = Of(MapInk.Darker(map.Land, 0.45f));

        static Vector3 Of(SKColor colour) => new Vector3(colour.Red, colour.Green, colour.Blue) / 255;
    }
}
