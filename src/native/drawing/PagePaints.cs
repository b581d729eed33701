using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Native;

/// <summary>The paints that put pixels of a page into triangles. They go when their page goes.</summary>
sealed class PagePaints(bool onHardware)
{
    // Mipmaps make small pictures smooth. In memory they cost more than they give.
    public readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, onHardware ? SKMipmapMode.Linear : SKMipmapMode.None);

    readonly ConditionalWeakTable<Page, SKPaint> plain = [], grey = [];

    public SKPaint Of(Page page, bool grey)
    {
        var known = grey ? this.grey : plain;
        if (known.TryGetValue(page, out var paint)) return paint;
        using var shader = page.Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Sampling);
        paint = new SKPaint { Shader = shader };
        if (grey) paint.ColorFilter = SKColorFilter.CreateColorMatrix(
        [
            0.30f, 0.59f, 0.11f, 0, 0,
            0.30f, 0.59f, 0.11f, 0, 0,
            0.30f, 0.59f, 0.11f, 0, 0,
            0, 0, 0, 1, 0,
        ]);
        known.Add(page, paint);
        return paint;
    }
}
