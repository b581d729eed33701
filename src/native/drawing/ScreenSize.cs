namespace Native;

/// <summary>
/// The size of the screen in units, and how many pixels a unit has. The game always sees at least 1280 x 720 units; on windows of another
/// shape the longer side grows.
/// </summary>
public readonly record struct ScreenSize(float Width, float Height, float PixelsPerUnit)
{
    const float LeastWidth = 1280, LeastHeight = 720;

    public static ScreenSize Of(int pixelWidth, int pixelHeight)
    {
        var scale = Math.Min(Math.Max(pixelWidth, 1) / LeastWidth, Math.Max(pixelHeight, 1) / LeastHeight);
        return new(Math.Max(pixelWidth, 1) / scale, Math.Max(pixelHeight, 1) / scale, scale);
    }
}
