using System.Numerics;
using Native;
using SkiaSharp;

namespace Bake;

/// <summary>One picture to be baked: its name, its size in units, bleed included, and how it is painted.</summary>
sealed record Drawing(string Name, string File, SKSize Size, Action<SKCanvas> Paint)
{
    /// <summary>Where in the file it stands, for faults.</summary>
    public int Line { get; init; } = 1;

    public Insets Slice { get; init; }
    public Insets Bleed { get; init; }
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Pixels for one unit at density 1. More than 1 for what is often shown larger than it is drawn.</summary>
    public float Sharpness { get; init; } = 1;

    /// <summary>Called when it is painted in all densities: what was worked out for them can go.</summary>
    public Action? Forget { get; init; }
}
