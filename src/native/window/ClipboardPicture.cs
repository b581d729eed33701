using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Native;

/// <summary>Puts a picture into the system's clipboard, as PNG and as bitmap. Most programs ask for a PNG, those on Windows for a bitmap.</summary>
static unsafe class ClipboardPicture
{
    const string Png = "image/png", Bitmap = "image/bmp";

    static readonly Dictionary<string, (nint Bytes, int Length)> forms = [];

    /// <summary>Offers a picture to other programs until something else is copied. Returns false if the system refuses.</summary>
    public static bool Offer(byte[] png)
    {
        // The clipboard is emptied first, because that frees the picture which was copied before.
        SDL_ClearClipboardData();
        forms[Png] = Lasting(png);
        forms[Bitmap] = Lasting(BitmapOf(png));
        // Windows turns only the first form into one that its programs know, and it can read only bitmaps.
        var (best, other) = OperatingSystem.IsWindows() ? (Bitmap, Png) : (Png, Bitmap);
        fixed (byte* first = Utf8(best), second = Utf8(other))
        {
            var kinds = stackalloc byte*[2] { first, second };
            return SDL_SetClipboardData(&Give, &Free, 0, kinds, 2);
        }
    }

    static byte[] Utf8(string text) => [.. Encoding.UTF8.GetBytes(text), 0];

    static (nint, int) Lasting(byte[] bytes)
    {
        var memory = Marshal.AllocHGlobal(bytes.Length);
        Marshal.Copy(bytes, 0, memory, bytes.Length);
        return (memory, bytes.Length);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static nint Give(nint data, byte* kind, nuint* size)
    {
        var (bytes, length) = kind != null && forms.TryGetValue(Marshal.PtrToStringUTF8((nint)kind)!, out var form) ? form : default;
        *size = (nuint)length;
        return bytes;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Free(nint data)
    {
        foreach (var (bytes, _) in forms.Values) Marshal.FreeHGlobal(bytes);
        forms.Clear();
    }

    /// <summary>A bitmap file made from a PNG: 24 bits for each pixel, the lowest row first.</summary>
    static byte[] BitmapOf(byte[] png)
    {
        const int head = 54;
        using var picture = SKBitmap.Decode(png);
        var row = (picture.Width * 3 + 3) / 4 * 4;
        var file = new byte[head + row * picture.Height];
        "BM"u8.CopyTo(file);
        ReadOnlySpan<(int, int)> header =
        [
            (2, file.Length), (10, head), (14, head - 14), (18, picture.Width), (22, picture.Height), (26, 1 | 24 << 16), (34, row * picture.Height),
        ];
        foreach (var (place, value) in header)
            BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(place), value);
        var pixels = picture.Pixels;
        for (var y = 0; y < picture.Height; y++)
        {
            var at = head + (picture.Height - 1 - y) * row;
            foreach (var pixel in pixels.AsSpan(y * picture.Width, picture.Width)) (file[at++], file[at++], file[at++]) = (pixel.Blue, pixel.Green, pixel.Red);
        }
        return file;
    }
}
