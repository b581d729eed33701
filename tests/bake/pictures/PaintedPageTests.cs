/*
 * Writes a painted page to a temporary file, reads it back and compares colours, then cuts the
 * file in half and expects a fault. The picture has two plain halves, so a sample from each shows
 * whether colours and sides survive.
 */
using Native;
using SkiaSharp;

namespace Bake.Tests;

public sealed class PaintedPageTests : IDisposable
{
    readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    [Fact]
    public void Paintings_keep_their_colours_and_a_cut_file_is_a_fault()
    {
        using var painted = new SKBitmap(new SKImageInfo(600, 400, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(painted))
        {
            canvas.Clear(new(0x40, 0x80, 0xC0));
            using var land = new SKPaint { Color = new(0xE0, 0xC0, 0x80) };
            canvas.DrawRect(0, 0, 300, 400, land);
        }
        var bytes = PageFile.ToPaintedBytes(painted.PeekPixels());
        File.WriteAllBytes(file, bytes);
        // The samples at 100 and 500 lie far from the border at 300, where the colours could run
        // into each other. The image and its bitmap are disposed of before the file is written
        // again below.
        using (var image = PageFile.Read(file))
        using (var read = SKBitmap.FromImage(image))
            foreach (var (x, expected) in new[] { (100, painted.GetPixel(100, 50)), (500, painted.GetPixel(500, 50)) })
            {
                var colour = read.GetPixel(x, 50);
                // The differences of the three channels are added up, so 2 + 3 + 1 still passes
                // and 7 in one channel does not. Equal colours are not demanded.
                Assert.InRange(Math.Abs(colour.Red - expected.Red) + Math.Abs(colour.Green - expected.Green) + Math.Abs(colour.Blue - expected.Blue), 0, 6);
            }

        // Half of the bytes keeps the beginning of the file intact, so the reader has to notice
        // the missing end and report it as InvalidDataException.
        File.WriteAllBytes(file, bytes[..(bytes.Length / 2)]);
        Assert.Throws<InvalidDataException>(() => PageFile.Read(file));
    }
}
