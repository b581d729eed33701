using SkiaSharp;

namespace Native;

/// <summary>The paints with which pictures from a page are drawn.</summary>
sealed class PagePaints(bool onHardware)
{
    // Mipmaps make small pictures smooth. In memory they cost more than they give.
    public readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear, onHardware ? SKMipmapMode.Linear : SKMipmapMode.None);

    readonly SKPaint image = new(), triangles = new();
    readonly Dictionary<uint, SKColorFilter> tints = [];
    static readonly SKColorFilter greyFilter = SKColorFilter.CreateColorMatrix(
    [
        0.30f, 0.59f, 0.11f, 0, 0,
        0.30f, 0.59f, 0.11f, 0, 0,
        0.30f, 0.59f, 0.11f, 0, 0,
        0, 0, 0, 1, 0,
    ]);

    /// <summary>The paint for a picture that is drawn by itself. The next call changes it.</summary>
    public SKPaint Tinted(uint tint, bool grey)
    {
        image.Color = SKColors.White.WithAlpha((byte)(tint >> 24));
        var colour = tint | 0xFF000000;
        if (colour == Painter.White) image.ColorFilter = grey ? greyFilter : null;
        else image.ColorFilter = TintOf(colour, grey);
        return image;
    }

    SKColorFilter TintOf(uint colour, bool grey)
    {
        // Grey pictures need their own filter for the same colour. Its key has alpha 0.
        var key = grey ? colour & 0xFFFFFF : colour;
        if (tints.TryGetValue(key, out var filter)) return filter;
        // A colour that changes all the time would fill the memory with filters.
        if (tints.Count > 500) tints.Clear();
        filter = SKColorFilter.CreateBlendMode(new(colour), SKBlendMode.Modulate);
        return tints[key] = grey ? SKColorFilter.CreateCompose(filter, greyFilter) : filter;
    }

    /// <summary>The paint for triangles that show parts of a page. The next call changes it.</summary>
    public SKPaint ForTriangles(Page page, bool grey)
    {
        triangles.Shader = page.ShaderFor(Sampling);
        triangles.ColorFilter = grey ? greyFilter : null;
        return triangles;
    }
}
