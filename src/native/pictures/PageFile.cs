using System.IO.Compression;
using SkiaSharp;

namespace Native;

/// <summary>
/// Stores a page as width, height, then the pixels as they are drawn, deflated. That is read six times as fast as a picture format and is
/// no larger. Paintings, whose every pixel differs a little from the next, are stored like photographs instead: a fifth of the size, and
/// read in twice the time.
/// </summary>
public static class PageFile
{
    const int HeaderBytes = 8;

    /// <param name="pixels">Blue, green, red and alpha of each pixel. The colours are already multiplied by alpha.</param>
    public static byte[] ToBytes(int width, int height, ReadOnlySpan<byte> pixels)
    {
        using var memory = new MemoryStream();
        using (var writer = new BinaryWriter(memory, System.Text.Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(width);
            writer.Write(height);
        }
        using (var deflated = new ZLibStream(memory, CompressionLevel.Optimal, leaveOpen: true)) deflated.Write(pixels);
        return memory.ToArray();
    }

    /// <summary>The file of a painted page, stored like a photograph. Only for pages without transparent parts.</summary>
    public static byte[] ToPaintedBytes(SKPixmap page)
    {
        const int quality = 88;
        var options = new SKJpegEncoderOptions(quality, SKJpegEncoderDownsample.Downsample420, SKJpegEncoderAlphaOption.Ignore);
        using var data = page.Encode(options) ?? throw new InvalidOperationException("the page cannot be stored as a painting");
        return data.ToArray();
    }

    internal static SKImage Read(string file)
    {
        using var stream = File.OpenRead(file);
        Span<byte> header = stackalloc byte[HeaderBytes];
        stream.ReadExactly(header);
        // A painted page begins with these bytes. As the width of any other page they would be far too large.
        if (header is [0xFF, 0xD8, 0xFF, ..]) return ReadPainting(file);
        using var bitmap = new SKBitmap(new SKImageInfo(BitConverter.ToInt32(header), BitConverter.ToInt32(header[4..]), SKColorType.Bgra8888, SKAlphaType.Premul));
        using var inflated = new ZLibStream(stream, CompressionMode.Decompress);
        inflated.ReadExactly(bitmap.GetPixelSpan());
        // A bitmap that can no longer change is shared with the image, not copied.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    static SKImage ReadPainting(string file)
    {
        using var codec = SKCodec.Create(file) ?? throw new InvalidDataException();
        using var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        // Without this check, a file that was cut off would be shown with its lower part missing.
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) != SKCodecResult.Success) throw new InvalidDataException();
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
