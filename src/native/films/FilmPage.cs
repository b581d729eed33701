using SkiaSharp;

namespace Native;

/// <summary>A page that is filled with pictures while the game runs, row by row.</summary>
sealed class FilmPage
{
    public const int Side = 1024;

    readonly SKBitmap pixels;
    readonly int side;
    int x, y, rowHeight;

    public FilmPage(int side)
    {
        this.side = side;
        pixels = new(new SKImageInfo(side, side, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        pixels.Erase(SKColors.Transparent);
        Page = new Page(() => Page.Over(pixels));
    }

    public Page Page { get; }

    public long Bytes => (long)side * side * 4;

    /// <summary>Finds a place and copies the pixels there; none when the page is full.</summary>
    public (int Left, int Top)? Add(Shot shot)
    {
        // A clear rim, so that nothing of a neighbour shines in.
        var (width, height) = (shot.Width + 2, shot.Height + 2);
        if (x + width > side) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (x + width > side || y + height > side) return null;
        var place = (x + 1, y + 1);
        for (var row = 0; row < shot.Height; row++)
            shot.Pixels.AsSpan(row * shot.Width, shot.Width).CopyTo(Row(place.Item2 + row)[place.Item1..]);
        x += width;
        rowHeight = Math.Max(rowHeight, height);
        Page.Renew(() => Page.Over(pixels));
        return place;
    }

    unsafe Span<uint> Row(int row) => new((uint*)pixels.GetPixels() + row * side, side);
}

/// <summary>A drawn picture, cut to what is not clear.</summary>
/// <param name="Left">Pixels from the origin of the drawing.</param>
readonly record struct Shot(uint[] Pixels, int Left, int Top, int Width, int Height);
