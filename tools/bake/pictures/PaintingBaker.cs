using Native;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Stores large pictures without transparent parts, each on a page of its own. Players look at them from near, too, so the list of the
/// coarse density also names the fine pages, and uses the coarse ones as half-sized forms.
/// </summary>
static class PaintingBaker
{
    public static void Bake(Kitchen kitchen, string group, IReadOnlyList<Drawing> drawings)
    {
        var sizes = new SKSizeI[drawings.Count, Atlas.Densities.Length];
        var (coarse, fine) = (0, Atlas.Densities.Length - 1);
        kitchen.Hands.Each(Enumerable.Range(0, drawings.Count), number =>
        {
            for (var density = 0; density < Atlas.Densities.Length; density++)
            {
                using var bitmap = Paint(drawings[number], Atlas.Densities[density]);
                sizes[number, density] = bitmap.Info.Size;
                kitchen.Write($"{AtlasBaker.Folder}/{PageOf(number, density)}", PageFile.ToPaintedBytes(bitmap.PeekPixels()));
            }
            drawings[number].Forget?.Invoke();
        });
        WriteList(fine, [(fine, "")]);
        WriteList(coarse, [(fine, ""), (coarse, Atlas.SmallEnding)]);

        string PageOf(int number, int density) => $"{group}@{Atlas.Densities[density]}-{number}.page";

        void WriteList(int density, (int Density, string Ending)[] bakings) => kitchen.Write($"{AtlasBaker.Folder}/{group}@{Atlas.Densities[density]}.atlas", new AtlasIndex(
            [.. from baking in bakings from number in Enumerable.Range(0, drawings.Count) select PageOf(number, baking.Density)],
            [
                .. from baking in bakings.Index()
                   from number in Enumerable.Range(0, drawings.Count)
                   let size = sizes[number, baking.Item.Density]
                   select Baked(drawings[number].Name + baking.Item.Ending, baking.Index * drawings.Count + number, size, baking.Item.Density),
            ]).ToBytes());

        static BakedPicture Baked(string name, int page, SKSizeI size, int density) => new(name, page, 0, 0, size.Width, size.Height) { Density = Atlas.Densities[density] };
    }

    public static SKBitmap Paint(Drawing drawing, float scale)
    {
        var bitmap = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(drawing.Size.Width * scale), (int)MathF.Ceiling(drawing.Size.Height * scale), SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        drawing.Paint(canvas);
        return bitmap;
    }
}
