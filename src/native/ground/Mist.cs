using System.Runtime.InteropServices;
using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>
/// Mist over the tiles that a side does not see: a small picture of a few dots a tile, drawn smoothly over the board. It is made anew
/// where a tile changes. Points are in tiles, as for <see cref="GroundPicture"/>.
/// </summary>
public sealed class Mist
{
    const int DotsPerTile = 10, Beyond = 3;
    static readonly uint colour = 0xD9D2C0;

    readonly int columns, rows, width, height;
    readonly bool[] hidden;
    readonly LivePage dots;
    (int First, int Last) stale;

    public Mist(int columns, int rows)
    {
        (this.columns, this.rows) = (columns, rows);
        (width, height) = ((columns + 2 * Beyond) * DotsPerTile, (rows + 2 * Beyond) * DotsPerTile);
        hidden = new bool[columns * rows];
        dots = new(width, height);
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

    /// <param name="view">Takes points in tiles (x, y, 0, 1) to screen units with y downwards, after a division by w.</param>
    public void Draw(Painter painter, in Matrix4x4 view)
    {
        if (stale.First < stale.Last)
        {
            Parallel.For(Math.Max(0, stale.First), Math.Min(height, stale.Last), MakeRow);
            stale = (height, 0);
            dots.Renew();
        }
        painter.Ground(dots.Page, -Beyond - 0.5f, -Beyond - 0.5f, columns + 2 * Beyond, rows + 2 * Beyond, view);
    }

    void MakeRow(int y)
    {
        var row = MemoryMarshal.Cast<byte, uint>(dots.Pixels.GetPixelSpan()).Slice(y * width, width);
        for (var x = 0; x < width; x++)
        {
            var (at, down) = ((x + 0.5f) / DotsPerTile - Beyond - 0.5f, (y + 0.5f) / DotsPerTile - Beyond - 0.5f);
            var cover = CoverAt(at, down);
            if (cover == 0)
            {
                row[x] = 0;
                continue;
            }
            var cloud = Chance.Smooth(at / 1.7f, down / 1.1f, 400) + 0.5f * Chance.Smooth(at / 0.7f, down / 0.6f, 410);
            var thick = Math.Clamp(Math.Clamp(cover * 1.7f - 0.45f + cloud * 0.22f, 0, 1) * (0.78f + cloud * 0.1f), 0, 0.92f);
            row[x] = Faded(thick);
        }
    }

    /// <summary>How hidden a point is, from 0 to 1, softened over about a tile.</summary>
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

    /// <summary>Beyond the edge it is as at the edge, so that the board does not end in a wall of mist.</summary>
    bool IsHidden(int column, int row)
    {
        row = Math.Clamp(row, 0, rows - 1);
        // The last tile of odd rows may be missing: nobody tells what it is like.
        return hidden[row * columns + Math.Clamp(column, 0, columns - 1 - (row & 1))];
    }

    static uint Faded(float alpha)
    {
        var parts = (Red: (colour >> 16) * alpha, Green: (colour >> 8 & 255) * alpha, Blue: (colour & 255) * alpha);
        var (high, low) = SKImageInfo.PlatformColorType == SKColorType.Bgra8888 ? (parts.Red, parts.Blue) : (parts.Blue, parts.Red);
        return (uint)(alpha * 255) << 24 | (uint)high << 16 | (uint)parts.Green << 8 | (uint)low;
    }
}
