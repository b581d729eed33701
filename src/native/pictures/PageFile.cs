using System.IO.Compression;
using SkiaSharp;

namespace Native;

/// <summary>
/// A page on disk: width, height, then the pixels as they are drawn, deflated. That is read six times as fast as
/// a picture format and is no larger.
/// </summary>
public static class PageFile
{
    const int HeaderBytes = 8;

    /// <param name="pixels">Blue, green, red and alpha, colours multiplied by alpha.</param>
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

    internal static SKImage Read(string file)
    {
        using var stream = File.OpenRead(file);
        Span<byte> header = stackalloc byte[HeaderBytes];
        stream.ReadExactly(header);
        using var bitmap = new SKBitmap(new SKImageInfo(BitConverter.ToInt32(header), BitConverter.ToInt32(header[4..]), SKColorType.Bgra8888, SKAlphaType.Premul));
        using var inflated = new ZLibStream(stream, CompressionMode.Decompress);
        inflated.ReadExactly(bitmap.GetPixelSpan());
        // What is immutable is shared with the picture, not copied.
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
