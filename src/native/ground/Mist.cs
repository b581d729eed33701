using System.Runtime.InteropServices;
using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>
/// The fog over the tiles that a side does not see: a small picture of a few dots a tile, drawn smoothly over the board. It rises and
/// clears slowly where a tile changes. Points are in tiles, as for <see cref="GroundPicture"/>.
/// </summary>
public sealed class Mist
{
    const int DotsPerTile = 10, Beyond = GroundPlan.Beyond, Beside = Beyond + GroundPlan.Aside;
    const float SecondsToFade = 0.5f;

    /// <summary>
    /// The colour of the fog: dusk rather than white, so that tiles in sight shine, and light marks are seen on both. The screen has this
    /// colour wherever no ground is painted, too.
    /// </summary>
    public const uint Colour = 0xFF4C5A66;

    /// <summary>The fog's pixel for each thickness from 0 to 255.</summary>
    static readonly uint[] pixels = [.. Enumerable.Range(0, 256).Select(Pixel)];

    readonly int columns, rows, width, height;
    readonly bool[] hidden;
    readonly LivePage dots;

    /// <summary>The thickness of the fog at each dot: as it is shown now, and as it will be when it has risen or cleared.</summary>
    readonly byte[] shown, goal;
    (int First, int Last) stale, fading;
    bool seen;

    public Mist(int columns, int rows)
    {
        (this.columns, this.rows) = (columns, rows);
        (width, height) = ((columns + 2 * Beside) * DotsPerTile, (rows + 2 * Beyond) * DotsPerTile);
        hidden = new bool[columns * rows];
        dots = new(width, height);
        (shown, goal) = (new byte[width * height], new byte[width * height]);
        stale = (0, height);
    }

    public bool this[int column, int row]
    {
        get => hidden[row * columns + column];
        set
        {
            if (this[column, row] == value) return;
            hidden[row * columns + column] = value;
            stale = (Math.Min(stale.First, (row + Beyond - 2) * DotsPerTile), Math.Max(stale.Last, (row + Beyond + 3) * DotsPerTile));
        }
    }

    /// <summary>Lets fog rise and clear where tiles have changed. Does nothing as long as the fog has never been painted.</summary>
    /// <returns>True when the fog looks different now.</returns>
    public bool Fade(float seconds)
    {
        if (!seen) return false;
        Refresh();
        if (fading.First >= fading.Last) return false;
        var (most, busy) = (Math.Max(1, (int)(seconds / SecondsToFade * 255)), false);
        for (var i = fading.First * width; i < fading.Last * width; i++)
        {
            if (shown[i] == goal[i]) continue;
            shown[i] = (byte)(shown[i] + Math.Clamp(goal[i] - shown[i], -most, most));
            busy = true;
        }
        Paint(fading.First, fading.Last);
        if (!busy) fading = (height, 0);
        return busy;
    }

    /// <summary>Paints the fog for the first time, at once in its full thickness.</summary>
    public void Paint()
    {
        if (seen) return;
        Refresh();
        goal.CopyTo(shown, 0);
        Paint(0, height);
        fading = (height, 0);
        seen = true;
    }

    /// <param name="view">The matrix that takes points in tiles (x, y, 0, 1) to screen units with y downwards, after a division by w.</param>
    public void Draw(Painter painter, in Matrix4x4 view)
    {
        Paint();
        painter.Ground(dots.Page, -Beside - 0.5f, -Beyond - 0.5f, columns + 2 * Beside, rows + 2 * Beyond, view);
    }

    void Refresh()
    {
        var (first, last) = (Math.Max(0, stale.First), Math.Min(height, stale.Last));
        if (first >= last) return;
        Parallel.For(first, last, MakeRow);
        fading = (Math.Min(fading.First, first), Math.Max(fading.Last, last));
        stale = (height, 0);
    }

    void Paint(int first, int last)
    {
        var to = MemoryMarshal.Cast<byte, uint>(dots.Pixels.GetPixelSpan());
        for (var i = first * width; i < last * width; i++) to[i] = pixels[shown[i]];
        dots.Renew();
    }

    void MakeRow(int y)
    {
        for (var x = 0; x < width; x++)
        {
            var (at, down) = ((x + 0.5f) / DotsPerTile - Beside - 0.5f, (y + 0.5f) / DotsPerTile - Beyond - 0.5f);
            var cover = CoverAt(at, down);
            var thick = 0f;
            if (cover > 0)
            {
                var cloud = Chance.Smooth(at / 1.7f, down / 1.1f, 400) + 0.5f * Chance.Smooth(at / 0.7f, down / 0.6f, 410);
                thick = Math.Clamp(cover * 1.7f - 0.45f + cloud * 0.22f, 0, 1) * (0.62f + cloud * 0.09f);
            }
            // Far outside the board the fog becomes solid, so that nobody sees where the painted land ends.
            var closing = 1.7f - Math.Min(Math.Min(x, width - 1 - x), Math.Min(y, height - 1 - y)) / (float)DotsPerTile;
            goal[y * width + x] = (byte)(255 * Math.Max(Math.Clamp(Math.Max(thick, Veil(at, down)), 0, 0.74f), Math.Min(closing, 1)));
        }
    }

    /// <summary>Thickness of the fog outside the board. This thin fog shows the player where the board ends.</summary>
    float Veil(float x, float y)
    {
        const float thickness = 0.34f, softness = 0.6f;
        var outside = Math.Max(Math.Max(-0.5f - x, x - columns + 0.5f), Math.Max(-0.6f - y, y - rows + 0.4f));
        return Math.Clamp(outside / softness, 0, 1) * thickness;
    }

    /// <summary>How much a point is hidden by fog, from 0 to 1, softened over about a tile.</summary>
    float CoverAt(float x, float y)
    {
        var (found, all) = (0f, 0f);
        var first = (int)MathF.Floor(y - 0.3f);
        for (var row = first; row <= first + 2; row++)
        {
            var indent = (row & 1) * 0.5f;
            var start = (int)MathF.Floor(x - indent - 0.3f);
            for (var column = start; column <= start + 2; column++)
            {
                var (across, down) = (x - column - indent, y - row);
                var near = 1.1f - across * across - down * down;
                if (near <= 0) continue;
                near *= near;
                all += near;
                if (IsHidden(column, row)) found += near;
            }
        }
        return all == 0 ? 0 : found / all;
    }

    /// <summary>True when a tile is hidden. Outside the board the nearest tile counts, so that the board does not end in a wall of fog.</summary>
    bool IsHidden(int column, int row)
    {
        row = Math.Clamp(row, 0, rows - 1);
        // The last tile of odd rows may be missing, so the one before it counts.
        return hidden[row * columns + Math.Clamp(column, 0, columns - 1 - (row & 1))];
    }

    static uint Pixel(int thickness)
    {
        var (red, green, blue) = ((int)(Colour >> 16 & 0xFF) * thickness / 255, (int)(Colour >> 8 & 0xFF) * thickness / 255, (int)(Colour & 0xFF) * thickness / 255);
        if (SKImageInfo.PlatformColorType != SKColorType.Bgra8888) (red, blue) = (blue, red);
        return (uint)(thickness << 24 | red << 16 | green << 8 | blue);
    }
}
