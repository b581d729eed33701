using System.Numerics;

namespace Platform;

/// <summary>
/// The screen in its own units: at least 1280 x 720 of them. If the window has another shape, its longer side has more units.
/// Positions of the pointer and canvases use these units, too, y upwards from the lower left corner. Only drawing deals with pixels.
/// </summary>
public sealed class Screen
{
    public float Width { get; private set; } = 1280;
    public float Height { get; private set; } = 720;
    public Vector2 Size => new(Width, Height);

    /// <summary>The pixels of the window for one unit of the screen.</summary>
    internal float Density { get; private set; } = 1;

    /// <summary>Moves a place to the nearest one where a picture lies exactly on the pixels. There it is sharpest, and without graphics hardware it is drawn three times as fast.</summary>
    public Vector2 Sharp(Vector2 place) => new(MathF.Round(place.X * Density) / Density, MathF.Round(place.Y * Density) / Density);

    internal bool Fit(Native.ScreenSize size)
    {
        if (size == new Native.ScreenSize(Width, Height, Density)) return false;
        (Width, Height, Density) = size;
        return true;
    }
}
