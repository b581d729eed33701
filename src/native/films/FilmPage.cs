namespace Native;

/// <summary>A large picture, called a page, that is filled with small ones while the game runs, row by row.</summary>
sealed class FilmPage(int side)
{
    public const int Side = 1024;

    readonly LivePage live = new(side, side);
    int x, y, rowHeight;

    public Page Page => live.Page;
    public long Bytes => live.Bytes;

    /// <summary>Empties the page, so that its memory serves for other pictures; <c>null</c> if a page of another size is wanted.</summary>
    public FilmPage? Emptied(int wanted)
    {
        if (wanted != side) return null;
        x = y = rowHeight = 0;
        live.Pixels.Erase(SkiaSharp.SKColors.Transparent);
        live.Renew();
        return this;
    }

    public void Free() => live.Free();

    /// <summary>Copies a picture to a free place on the page and returns this place; <c>null</c> if the page is full.</summary>
    public (int Left, int Top)? Add(Shot shot)
    {
        // Each picture has a transparent border of one pixel, so that nothing of its neighbours shines in.
        var (width, height) = (shot.Width + 2, shot.Height + 2);
        if (x + width > side) (x, y, rowHeight) = (0, y + rowHeight, 0);
        if (x + width > side || y + height > side) return null;
        var place = (x + 1, y + 1);
        for (var row = 0; row < shot.Height; row++)
            shot.Pixels.AsSpan(row * shot.Width, shot.Width).CopyTo(Row(place.Item2 + row)[place.Item1..]);
        x += width;
        rowHeight = Math.Max(rowHeight, height);
        live.Renew();
        return place;
    }

    Span<uint> Row(int row) => live.Pixels.GetPixelSpan<uint>().Slice(row * side, side);
}

/// <summary>A picture made from a drawing, cut to the part that is not transparent.</summary>
/// <param name="Left">Where the picture's left edge is, in pixels from the origin of the drawing.</param>
readonly record struct Shot(uint[] Pixels, int Left, int Top, int Width, int Height);
