namespace Bake;

/// <summary>Random values from -1 to 1 that change smoothly over the map and are the same on every machine.</summary>
sealed class MapNoise
{
    readonly byte[] order = new byte[512];

    public MapNoise(int seed)
    {
        var dice = new MapDice(seed);
        for (var i = 0; i < 256; i++) order[i] = (byte)i;
        for (var i = 255; i > 0; i--)
        {
            var other = dice.Next(i + 1);
            (order[i], order[other]) = (order[other], order[i]);
        }
        Array.Copy(order, 0, order, 256, 256);
    }

    public float At(float x, float y)
    {
        var (left, top) = (MathF.Floor(x), MathF.Floor(y));
        var (column, row, dx, dy) = ((int)left & 255, (int)top & 255, x - left, y - top);
        var (a, b) = (order[column] + row, order[column + 1] + row);
        var (along, down) = (Ease(dx), Ease(dy));
        var upper = Slope(order[a], dx, dy) + along * (Slope(order[b], dx - 1, dy) - Slope(order[a], dx, dy));
        var lower = Slope(order[a + 1], dx, dy - 1) + along * (Slope(order[b + 1], dx - 1, dy - 1) - Slope(order[a + 1], dx, dy - 1));
        return (upper + down * (lower - upper)) * 1.4f;
    }

    /// <summary>Random values in large forms with smaller ones on them, like clouds.</summary>
    public float Clouds(float x, float y, int layers)
    {
        var (sum, share) = (0f, 0.5f);
        for (var layer = 0; layer < layers; layer++, share /= 2, x = x * 2 + 17.3f, y = y * 2 + 9.1f) sum += At(x, y) * share;
        return sum;
    }

    /// <summary>
    /// Random values from 0 to 1 in sharp crests with valleys between them, like mountains. Smaller crests run down the larger ones.
    /// </summary>
    public float Crests(float x, float y, int layers)
    {
        var (sum, share, whole, above) = (0f, 0.5f, 0f, 1f);
        for (var layer = 0; layer < layers; layer++, share *= 0.5f, x = x * 2.07f + 31.7f, y = y * 2.07f + 11.9f)
        {
            var crest = 1 - MathF.Abs(At(x, y));
            crest *= crest * above;
            (sum, whole, above) = (sum + crest * share, whole + share, Math.Clamp(crest * 1.6f, 0, 1));
        }
        return sum / whole;
    }

    static float Ease(float part) => part * part * part * (part * (part * 6 - 15) + 10);

    static float Slope(byte corner, float x, float y) => (corner & 7) switch
    {
        0 => x + y, 1 => x - y, 2 => y - x, 3 => -x - y, 4 => 1.4f * x, 5 => -1.4f * x, 6 => 1.4f * y, _ => -1.4f * y,
    } * 0.72f;
}
