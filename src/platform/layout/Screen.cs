using System.Numerics;

namespace Platform;

/// <summary>
/// The screen in its own units: at least 1280 x 720 of them, on other window shapes the longer side grows.
/// Pointer places and canvases use the same units, y upwards from the lower left corner; nobody else sees pixels.
/// </summary>
public sealed class Screen
{
    public const float LeastWidth = 1280, LeastHeight = 720;

    public float Width { get; private set; } = LeastWidth;
    public float Height { get; private set; } = LeastHeight;
    public Vector2 Size => new(Width, Height);

    /// <summary>Pixels of the window for one unit.</summary>
    internal float Density { get; private set; } = 1;

    /// <summary>Called when the window has another size in pixels.</summary>
    internal bool Fit(int pixelWidth, int pixelHeight)
    {
        if (pixelWidth < 1 || pixelHeight < 1) return false;
        var density = Math.Min(pixelWidth / LeastWidth, pixelHeight / LeastHeight);
        var size = new Vector2(pixelWidth / density, pixelHeight / density);
        if (size == Size && density == Density) return false;
        (Width, Height, Density) = (size.X, size.Y, density);
        return true;
    }
}
