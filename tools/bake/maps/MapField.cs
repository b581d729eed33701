using SkiaSharp;

namespace Bake;

/// <summary>Holds a value for each unit of a map, such as the height of the land.</summary>
sealed class MapField
{
    public static readonly int Width = (int)ChapterMap.Size.Width + 1, Height = (int)ChapterMap.Size.Height + 1;

    readonly float[] values = new float[Width * Height];

    public float this[int x, int y]
    {
        get => values[y * Width + x];
        set => values[y * Width + x] = value;
    }

    /// <summary>The value at any point, mixed from the units around it. Outside the map the value at its edge counts.</summary>
    public float At(float x, float y)
    {
        var (column, row) = (Math.Clamp((int)x, 0, Width - 2), Math.Clamp((int)y, 0, Height - 2));
        var (along, down, at) = (Math.Clamp(x - column, 0, 1), Math.Clamp(y - row, 0, 1), row * Width + column);
        var upper = values[at] + along * (values[at + 1] - values[at]);
        var lower = values[at + Width] + along * (values[at + Width + 1] - values[at + Width]);
        return upper + down * (lower - upper);
    }

    /// <summary>A field that tells how much of each unit a drawing covers, from 0 to 1.</summary>
    public static MapField Drawn(Action<SKCanvas> draw)
    {
        var field = new MapField();
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Alpha8, SKAlphaType.Premul), SKBitmapAllocFlags.ZeroPixels);
        using (var canvas = new SKCanvas(bitmap)) draw(canvas);
        var covered = bitmap.GetPixelSpan();
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++) field[x, y] = covered[y * bitmap.RowBytes + x] / 255f;
        return field;
    }

    /// <summary>Replaces each value by the mean of the values around it; three times over, so that no corner is left.</summary>
    public MapField Soften(int radius)
    {
        var before = new float[values.Length];
        for (var round = 0; round < 3; round++)
        {
            values.CopyTo(before, 0);
            for (var row = 0; row < values.Length; row += Width) SoftenRow(before.AsSpan(row, Width), values.AsSpan(row, Width), radius);
            values.CopyTo(before, 0);
            SoftenColumns(before, radius);
        }
        return this;
    }

    static void SoftenRow(ReadOnlySpan<float> from, Span<float> to, int radius)
    {
        var (sum, part) = (from[0] * radius, 1f / (2 * radius + 1));
        for (var x = 0; x < radius; x++) sum += from[x];
        for (var x = 0; x < Width; x++)
        {
            sum += from[Math.Min(x + radius, Width - 1)];
            to[x] = sum * part;
            sum -= from[Math.Max(x - radius, 0)];
        }
    }

    /// <summary>Softens all columns together, row by row, because that is how the values lie in memory.</summary>
    void SoftenColumns(float[] from, int radius)
    {
        var (sums, part) = (new float[Width], 1f / (2 * radius + 1));
        for (var y = -radius; y < radius; y++) Add(y, 1);
        for (var y = 0; y < Height; y++)
        {
            Add(y + radius, 1);
            for (var x = 0; x < Width; x++) values[y * Width + x] = sums[x] * part;
            Add(y - radius, -1);
        }

        void Add(int y, float factor)
        {
            var row = from.AsSpan(Math.Clamp(y, 0, Height - 1) * Width, Width);
            for (var x = 0; x < sums.Length; x++) sums[x] += factor * row[x];
        }
    }

    /// <summary>The distance from each unit of the map to the nearest one that is covered.</summary>
    public MapField Distances(bool toBare = false)
    {
        const float far = 1e7f; // a squared distance, farther than any map is wide
        var squares = new MapField();
        for (var i = 0; i < values.Length; i++) squares.values[i] = values[i] >= 0.5f != toBare ? 0 : far;
        for (var x = 0; x < Width; x++) squares.Spread(x, Width, Height);
        for (var y = 0; y < Height; y++) squares.Spread(y * Width, 1, Width);
        for (var i = 0; i < values.Length; i++) squares.values[i] = MathF.Sqrt(squares.values[i]);
        return squares;
    }

    /// <summary>
    /// Turns one line of values into squared distances. Each value is the foot of a parabola, and at each point the lowest parabola counts.
    /// </summary>
    void Spread(int start, int step, int length)
    {
        var (line, feet, bounds, last) = (new float[length], new int[length], new float[length + 1], 0);
        for (var i = 0; i < length; i++) line[i] = values[start + i * step];
        (bounds[0], bounds[1]) = (float.NegativeInfinity, float.PositiveInfinity);
        for (var i = 1; i < length; i++)
        {
            float cut;
            while ((cut = (float)((line[i] + (double)i * i - line[feet[last]] - (double)feet[last] * feet[last]) / (2 * (i - feet[last])))) <= bounds[last]) last--;
            (feet[++last], bounds[last], bounds[last + 1]) = (i, cut, float.PositiveInfinity);
        }
        for (int i = 0, at = 0; i < length; i++)
        {
            while (bounds[at + 1] < i) at++;
            values[start + i * step] = (i - feet[at]) * (i - feet[at]) + line[feet[at]];
        }
    }
}
