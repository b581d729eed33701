using System.Numerics;
using Native;
using SkiaSharp;

namespace Bake;

/// <summary>One picture to be painted: its name, its size in units with all that hangs over its edges, and how it is painted.</summary>
sealed record Drawing(string Name, string File, SKSize Size, Action<SKCanvas> Paint)
{
    /// <summary>The line of the file that describes the picture, for reports of faults.</summary>
    public int Line { get; init; } = 1;

    public Insets Slice { get; init; }
    public Insets Bleed { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>How many pixels a unit has at density 1. More than 1 for pictures that are often shown larger than they are drawn.</summary>
    public float Sharpness { get; init; } = 1;

    /// <summary>Called when the picture has been painted in all densities: frees what was calculated for it.</summary>
    public Action? Forget { get; init; }
}
