using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>Distances from the four sides of a rectangle.</summary>
public readonly record struct Insets(float Left, float Top, float Right, float Bottom)
{
    public bool None => this == default;
}

/// <summary>A baked picture: a rectangle of an atlas page, and how it wants to be drawn. All sizes but the rectangle are in units.</summary>
public sealed class Picture
{
    Page page = null!;
    (int Left, int Top, int Width, int Height) source;
    float density = 1;

    public required string Name { get; init; }
    public required Page Page { get => page; init => page = value; }

    /// <summary>The rectangle on the page in pixels, bleed included.</summary>
    public required (int Left, int Top, int Width, int Height) Source { get => source; init => source = value; }

    /// <summary>Pixels of the page for one unit: 1 for the normal pages, 2 for the fine ones.</summary>
    public float Density { get => density; init => density = value; }

    /// <summary>The size that the picture has when nobody asks for another one, without its bleed.</summary>
    public required float Width { get; init; }
    public required float Height { get; init; }

    /// <summary>Borders that keep their size when the picture is stretched. None: the whole picture is stretched.</summary>
    public Insets Slice { get; init; }

    /// <summary>What lies outside the rectangle that the picture is laid into: shadows, a button's lip.</summary>
    public Insets Bleed { get; init; }

    /// <summary>The point that lies at the place of a thing on the board, from 0 to 1 from the lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>The same, baked for half the size. Shrinking the large one that far would tear its lines.</summary>
    public Picture? Small { get; internal set; }

    /// <summary>The same picture on a page of another density: who holds it need not ask for it again.</summary>
    internal void MoveTo(Picture other) => (page, source, density) = (other.page, other.source, other.density);
}

/// <summary>One file of baked pictures, decoded when something on it is first drawn. Or a page that is filled while the game runs.</summary>
public sealed class Page(Func<SKImage> decode)
{
    Lazy<SKImage> image = new(decode);
    long asked;

    internal SKImage Image
    {
        get
        {
            asked = Environment.TickCount64;
            return image.Value;
        }
    }

    /// <summary>The memory that its pixels take now.</summary>
    internal long Bytes => image.IsValueCreated ? 4L * image.Value.Width * image.Value.Height : 0;

    /// <summary>Since it was last drawn.</summary>
    internal TimeSpan Idle => TimeSpan.FromMilliseconds(Environment.TickCount64 - asked);

    /// <summary>The last frame that showed something of it, for those who throw away what nobody sees.</summary>
    internal int Used { get; set; }

    /// <summary>There is more on it now.</summary>
    internal void Renew(Func<SKImage> decode) => image = new(decode);
}
