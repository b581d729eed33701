using System.Numerics;

namespace Platform;

/// <summary>
/// The screen in its own units: at least 1280 x 720 of them, on other window shapes the longer side grows.
/// Pointer places and canvases use the same units, y upwards from the lower left corner; nobody else sees pixels.
/// </summary>
public sealed class Screen
{
    public float Width { get; private set; } = 1280;
    public float Height { get; private set; } = 720;
    public Vector2 Size => new(Width, Height);

    /// <summary>Pixels of the window for one unit.</summary>
    internal float Density { get; private set; } = 1;

    /// <summary>The nearest place where a picture lies exactly on the pixels: there it is sharpest, and in memory drawn three times as fast.</summary>
    public Vector2 Sharp(Vector2 place) => new(MathF.Round(place.X * Density) / Density, MathF.Round(place.Y * Density) / Density);

    internal bool Fit(Native.ScreenSize size)
    {
        if (size == new Native.ScreenSize(Width, Height, Density)) return false;
        (Width, Height, Density) = size;
        return true;
    }
}
