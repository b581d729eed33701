/*
 * Paints the drawings at all densities, writes each result as a page file of its own, and then
 * writes one and the same index under the name of every density. Painting fills a table of pixel
 * sizes from which the index is built, so it must be finished before the index is made.
 */
using Native;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Stores large pictures without transparent parts, each on a page of its own. Players look at them from near, too, so the lists of all
/// densities name the fine pages, and use the coarse ones as half-sized forms.
/// </summary>
static class PaintingBaker
{
    public static void Bake(Kitchen kitchen, string group, IReadOnlyList<Drawing> drawings)
    {
        var sizes = new SKSizeI[drawings.Count, Atlas.Densities.Length];
        var (coarse, fine) = (0, Atlas.Densities.Length - 1);
        // Each drawing fills only its own row of sizes, so the order in which drawings are
        // finished does not matter.
        kitchen.Hands.Each(Enumerable.Range(0, drawings.Count), number =>
        {
            for (var density = 0; density < Atlas.Densities.Length; density++)
            {
                using var bitmap = Paint(drawings[number], Atlas.Densities[density]);
                sizes[number, density] = bitmap.Info.Size;
                kitchen.Write($"{AtlasBaker.Folder}/{PageOf(number, density)}", PageFile.ToPaintedBytes(bitmap.PeekPixels()));
            }
            // Only after the last density, because every pass of the loop calls Paint again.
            drawings[number].Forget?.Invoke();
        });
        (int Density, string Ending)[] forms = [(fine, ""), (coarse, Atlas.SmallEnding)];
        // Page numbers rely on this order, all fine pages before all coarse ones: with 3 drawings,
        // the coarse form of drawing 1 is page 1 * 3 + 1 = 4.
        var list = new AtlasIndex(
            [.. from form in forms from number in Enumerable.Range(0, drawings.Count) select PageOf(number, form.Density)],
            [
                .. from form in forms.Index()
                   from number in Enumerable.Range(0, drawings.Count)
                   let size = sizes[number, form.Item.Density]
                   select Baked(drawings[number].Name + form.Item.Ending, form.Index * drawings.Count + number, size, form.Item.Density),
            ]).ToBytes();
        foreach (var density in Atlas.Densities) kitchen.Write($"{AtlasBaker.Folder}/{group}@{density}.atlas", list);

        string PageOf(int number, int density) => $"{group}@{Atlas.Densities[density]}-{number}.page";

        static BakedPicture Baked(string name, int page, SKSizeI size, int density) => new(name, page, 0, 0, size.Width, size.Height) { Density = Atlas.Densities[density] };
    }

    /// <summary>
    /// The caller owns the bitmap and must dispose it.
    /// </summary>
    public static SKBitmap Paint(Drawing drawing, float scale)
    {
        // Rounded up so that a broken size loses no edge: 100.5 units at scale 1 take 101 pixels.
        var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(drawing.Size.Width * scale), (int)MathF.Ceiling(drawing.Size.Height * scale), SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        drawing.Paint(canvas);
        return bitmap;
    }
}
