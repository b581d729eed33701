using SkiaSharp;

namespace Native;

/// <summary>Random numbers that are the same at every start: the same place on a map always gets the same number.</summary>
static class Chance
{
    /// <summary>A random number from 0 to 1 that belongs to these two whole numbers, such as a column and a row.</summary>
    public static float Of(int a, int b, int salt = 0)
    {
        uint h = (uint)a * 374761393u + (uint)b * 668265263u + (uint)salt * 2246822519u;
        h = (h ^ (h >> 15)) * 2654435761u;
        h = (h ^ (h >> 13)) * 3266489917u;
        return ((h ^ (h >> 16)) & 0xFFFFFF) / (float)0x1000000;
    }

    public static SKPoint Nudge(SKPoint p, int a, int b, float reach, int salt = 0) =>
        new(p.X + (Of(a, b, salt + 1) * 2 - 1) * reach, p.Y + (Of(a, b, salt + 2) * 2 - 1) * reach);

    /// <summary>Moves a point a little. Its neighbours move in almost the same way, so straight lines become wavy.</summary>
    public static SKPoint Drift(SKPoint p, float reach, float wave, int salt = 0) =>
        new(p.X + Smooth(p.X / wave, p.Y / wave, salt) * reach, p.Y + Smooth(p.X / wave, p.Y / wave, salt + 1) * reach);

    /// <summary>A random value from -1 to 1 that changes softly from place to place.</summary>
    public static float Smooth(float x, float y, int salt)
    {
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float u = x - column, v = y - row;
        (u, v) = (u * u * (3 - 2 * u), v * v * (3 - 2 * v));
        float top = float.Lerp(Of(column, row, salt), Of(column + 1, row, salt), u);
        float bottom = float.Lerp(Of(column, row + 1, salt), Of(column + 1, row + 1, salt), u);
        return float.Lerp(top, bottom, v) * 2 - 1;
    }
}
