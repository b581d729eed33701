using SkiaSharp;

namespace Bake;

/// <summary>
/// Finds places for pictures on pages, row by row. The pictures must come sorted, the highest first. One that is too large for a page gets
/// a page of its own size.
/// </summary>
sealed class PageLayout(int side)
{
    readonly List<SKSizeI> pages = [];
    int shelfTop, shelfHeight, nextLeft;
    int open = -1;

    public SKSizeI SizeOf(int page) => pages[page];

    public (int Page, int Left, int Top) Place(int width, int height)
    {
        if (width > side || width > side / 2 && height > side / 4)
        {
            pages.Add(new(width, height));
            return (pages.Count - 1, 0, 0);
        }
        if (open >= 0 && nextLeft + width > side) (shelfTop, shelfHeight, nextLeft) = (shelfTop + shelfHeight, 0, 0);
        if (open < 0 || shelfTop + height > side)
        {
            pages.Add(default);
            open = pages.Count - 1;
            (shelfTop, shelfHeight, nextLeft) = (0, 0, 0);
        }
        var place = (open, nextLeft, shelfTop);
        nextLeft += width;
        shelfHeight = Math.Max(shelfHeight, height);
        pages[open] = new(Math.Max(pages[open].Width, nextLeft), Math.Max(pages[open].Height, shelfTop + height));
        return place;
    }
}
