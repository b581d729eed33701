using System.Collections.Concurrent;
using Native;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Paints drawings on all cores and lays them side by side on pages, once for each density. Pictures that are used together form a group,
/// which has its own pages and its own list.
/// </summary>
static class AtlasBaker
{
    /// <summary>The version of this code. Raise it when the same drawings give other pages or lists.</summary>
    public const int Version = 9;

    /// <summary>The side of a page in pixels. A page is decoded as a whole, so on larger ones a glance at a small picture would hold the game up.</summary>
    const int PageSide = 1024;

    // The outermost pixels are repeated around each picture, so that a scaled neighbour never shines through.
    const int Margin = 2;

    public const string Folder = "pictures";

    /// <param name="names">Further names for pictures, also for those of other groups.</param>
    public static void Bake(Kitchen kitchen, string group, IReadOnlyCollection<Drawing> drawings, IReadOnlyList<(string Name, string Picture)>? names = null, int pageSide = PageSide)
    {
        foreach (var density in Atlas.Densities)
        {
            var painted = new ConcurrentBag<Painted>();
            kitchen.Hands.Each(drawings, drawing =>
            {
                if (Paint(kitchen, drawing, density) is { } picture) painted.Add(picture);
            });
            Write(kitchen, $"{group}@{density}", painted, names ?? [], pageSide);
            foreach (var picture in painted) picture.Bitmap.Dispose();
        }
    }

    sealed record Painted(Drawing Drawing, SKBitmap Bitmap, float Density)
    {
        public int Width => Bitmap.Width + 2 * Margin;
        public int Height => Bitmap.Height + 2 * Margin;
    }

    static Painted? Paint(Kitchen kitchen, Drawing drawing, int density)
    {
        try
        {
            var scale = density * drawing.Sharpness;
            var bitmap = new SKBitmap((int)MathF.Ceiling(drawing.Size.Width * scale), (int)MathF.Ceiling(drawing.Size.Height * scale));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear(SKColors.Transparent);
            canvas.Scale(scale);
            drawing.Paint(canvas);
            canvas.Flush();
            if (bitmap.Bytes.Any(value => value != 0)) return new(drawing, bitmap, scale);
            kitchen.Fault(drawing.File, drawing.Line, $"the picture {drawing.Name} is empty");
        }
        catch (System.Xml.XmlException exception)
        {
            kitchen.Fault(drawing.File, exception.LineNumber, exception.Message);
        }
        catch (Exception exception)
        {
            kitchen.Fault(drawing.File, drawing.Line, $"the picture {drawing.Name} cannot be drawn: {exception.Message}");
        }
        return null;
    }

    static void Write(Kitchen kitchen, string name, IReadOnlyCollection<Painted> pictures, IReadOnlyList<(string Name, string Picture)> names, int pageSide)
    {
        var layout = new PageLayout(pageSide);
        var baked = new List<BakedPicture>();
        var pages = new List<List<(Painted, SKPointI)>>();
        foreach (var picture in pictures.OrderByDescending(p => p.Height).ThenByDescending(p => p.Width).ThenBy(p => p.Drawing.Name, StringComparer.Ordinal))
        {
            var (page, left, top) = layout.Place(picture.Width, picture.Height);
            if (page == pages.Count) pages.Add([]);
            pages[page].Add((picture, new(left + Margin, top + Margin)));
            baked.Add(new(picture.Drawing.Name, page, left + Margin, top + Margin, picture.Bitmap.Width, picture.Bitmap.Height)
            {
                Density = picture.Density,
                Slice = picture.Drawing.Slice,
                Bleed = picture.Drawing.Bleed,
                Pivot = picture.Drawing.Pivot,
            });
        }
        var files = pages.Select((_, number) => $"{name}-{number}.page").ToArray();
        kitchen.Hands.Each(Enumerable.Range(0, pages.Count), number => kitchen.Write($"{Folder}/{files[number]}", Encode(layout.SizeOf(number), pages[number])));
        kitchen.Write($"{Folder}/{name}.atlas", new AtlasIndex(files, baked) { Names = names }.ToBytes());
    }

    static byte[] Encode(SKSizeI size, List<(Painted, SKPointI)> pictures)
    {
        using var page = new SKBitmap(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(page);
        canvas.Clear(SKColors.Transparent);
        foreach (var (picture, place) in pictures)
        {
            using var image = SKImage.FromBitmap(picture.Bitmap);
            using var repeated = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(place.X, place.Y));
            using var paint = new SKPaint { Shader = repeated, BlendMode = SKBlendMode.Src };
            canvas.DrawRect(place.X - Margin, place.Y - Margin, picture.Width, picture.Height, paint);
        }
        canvas.Flush();
        return PageFile.ToBytes(size.Width, size.Height, page.GetPixelSpan());
    }
}
