using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>Four distances, each measured from one side of a rectangle.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public bool None => this == default;
}

/// <summary>A picture on a page of the atlas, and how it is to be drawn. All sizes are in units, except the rectangle on the page.</summary>
public sealed class Picture
{
    Page page = null!;
    (int Left, int Top, int Width, int Height) source;
    float density = 1;

    public required string Name { get; init; }
    public required Page Page { get => page; init => page = value; }

    /// <summary>The picture's rectangle on its page in pixels, including all that hangs over the edges.</summary>
    public required (int Left, int Top, int Width, int Height) Source { get => source; init => source = value; }

    /// <summary>How many pixels of the page a unit has: 1 on normal pages, 2 on fine ones.</summary>
    public float Density { get => density; init => density = value; }

    /// <summary>The picture's own size in units, without the parts that hang over its edges.</summary>
    public required float Width { get; init; }
    public required float Height { get; init; }

    /// <summary>Borders that keep their width when the picture is stretched. Without any, the whole picture is stretched.</summary>
    public Insets Slice { get; init; }

    /// <summary>The parts of a picture that hang over the edges of the area that it fills: shadows, a button's lip.</summary>
    public Insets Bleed { get; init; }

    /// <summary>The point of the picture that is put on a thing's position on the board, from 0 to 1, counted from the lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>
    /// This picture prepared at half the size; <c>null</c> if there is none. Shrinking the large one that far would tear its lines.
    /// </summary>
    public Picture? Small { get; internal set; }

    /// <summary>
    /// Takes over the place of this picture on a page of another density, so that objects which hold the picture need not look for it
    /// again.
    /// </summary>
    internal void MoveTo(Picture other) => (page, source, density) = (other.page, other.source, other.density);
}

/// <summary>
/// A large picture that holds many small ones. It is decoded from its file when something on it is first drawn, or filled while the game
/// runs.
/// </summary>
public sealed class Page(Func<SKImage> decode)
{
    Lazy<SKImage> image = new(decode);
    SKShader? shader;

    internal SKImage Image
    {
        get
        {
            Asked = Environment.TickCount64;
            return image.Value;
        }
    }

    /// <summary>The page's image as a source of colours for triangles, from which only graphics hardware draws pictures.</summary>
    internal SKShader ShaderFor(SKSamplingOptions sampling)
    {
        var seen = Image;
        return shader ??= seen.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, sampling);
    }

    /// <summary>The bytes that the page's pixels take; 0 as long as they are not decoded.</summary>
    internal long Bytes => image.IsValueCreated ? 4L * image.Value.Width * image.Value.Height : 0;

    /// <summary>When something on this page was last drawn or prepared, in the system's milliseconds.</summary>
    internal long Asked { get; private set; }

    /// <summary>The last frame in which something from this page was drawn. When memory is short, the oldest page is removed first.</summary>
    internal int Used { get; set; }

    /// <summary>
    /// Frees the page's image, because its pixels have changed or nobody needs them now. Whoever asks for it next gets a new one. What is
    /// drawn already keeps the old pixels until it has been shown.
    /// </summary>
    internal void Renew()
    {
        var old = image;
        image = new(decode);
        shader?.Dispose();
        shader = null;
        if (old.IsValueCreated) old.Value.Dispose();
    }
}
