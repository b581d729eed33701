using Native;
using SkiaSharp;

namespace Bake;

/// <summary>Draws finished pictures with their names into one PNG, for people to look at.</summary>
static class ContactSheet
{
    const int Gap = 10, LineHeight = 13;

    /// <param name="start">The beginning of the names of the pictures that are wanted.</param>
    /// <param name="side">The height to which pictures are shrunk; 0 leaves each its own size.</param>
    public static int Write(string resources, string start, string file, float side, float scale)
    {
        var atlas = new Atlas(Path.Combine(resources, AtlasBaker.Folder), scale);
        var pictures = atlas.Pictures.Where(pair => pair.Key.StartsWith(start, StringComparison.Ordinal)).OrderBy(pair => pair.Key, StringComparer.Ordinal);
        var cells = new List<(string Name, Picture Picture, SKRect Place)>();
        float left = Gap, top = Gap, lowest = 0, width = 1600;
        foreach (var (name, picture) in pictures)
        {
            var size = new SKSize(picture.Source.Width, picture.Source.Height);
            var factor = side > 0 ? side * scale / size.Height : scale / picture.Density;
            size = new(size.Width * factor, size.Height * factor);
            var column = Math.Max(size.Width, side is > 0 and < 60 ? size.Width : 90);
            if (left + column > width && left > Gap) (left, top, lowest) = (Gap, lowest + Gap, 0);
            cells.Add((name, picture, SKRect.Create(new SKPoint(left, top), size)));
            left += column + Gap;
            lowest = Math.Max(lowest, top + size.Height + LineHeight);
        }

        if (cells.Count == 0)
        {
            Console.Error.WriteLine($"No picture has a name that begins with \"{start}\".");
            return 1;
        }
        using var surface = SKSurface.Create(new SKImageInfo((int)width, (int)lowest + Gap));
        var canvas = surface.Canvas;
        canvas.Clear(SKColor.Parse("#4A5A4A"));
        using var font = new SKFont(LabelFace(), 10);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        foreach (var (name, picture, place) in cells)
        {
            var source = picture.Source;
            canvas.DrawImage(picture.Page.Image, SKRect.Create(source.Left, source.Top, source.Width, source.Height), place, new SKSamplingOptions(SKFilterMode.Linear), null);
            if (side is 0 or >= 60) canvas.DrawText(name[(name.LastIndexOf('/') + 1)..], place.Left, place.Bottom + 10, SKTextAlign.Left, font, ink);
        }
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
        return 0;
    }

    /// <summary>Draws all parts of portraits into one file. They are no pictures of the game, so they are painted for this sheet alone.</summary>
    public static int OfParts(string content, string file)
    {
        var folder = Directory.CreateTempSubdirectory("parts").FullName;
        try
        {
            return new Kitchen(content, folder).Bake([new PartsStep()]) ? Write(folder, "general/", file, 0, 1) : 1;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    sealed class PartsStep() : PictureStep("parts")
    {
        public override IEnumerable<string> Sources => ["portraits"];

        public override void Make(Kitchen kitchen) => AtlasBaker.Bake(kitchen, "parts", [.. Portraits.Parts(kitchen)]);
    }

    // The names only help the reader of the sheet, so any font of the system will do.
    static SKTypeface LabelFace()
    {
        foreach (var place in ((string[])["/usr/share/fonts", "/Library/Fonts", "C:\\Windows\\Fonts"]).Where(Directory.Exists))
            if (Directory.EnumerateFiles(place, "*Sans.ttf", SearchOption.AllDirectories).FirstOrDefault() is { } file)
                return SKTypeface.FromFile(file);
        return SKTypeface.Default;
    }
}
