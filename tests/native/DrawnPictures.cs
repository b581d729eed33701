using System.Runtime.InteropServices;
using Native;

namespace Native.Tests;

/// <summary>A page of plain colours, written and read as the game's pages are.</summary>
sealed class DrawnPictures : IDisposable
{
    const uint Red = 0xFFFF0000, Green = 0xFF00FF00, Blue = 0xFF0000FF;

    readonly string folder = Directory.CreateTempSubdirectory("pictures").FullName;
    readonly Atlas atlas;

    public DrawnPictures()
    {
        // The page has a framed square on the left, with red borders of 4 and green inside. On the right it has a blue and a red half.
        var pixels = new uint[64 * 32];
        for (var y = 0; y < 32; y++)
            for (var x = 0; x < 64; x++)
                pixels[y * 64 + x] = x >= 48 ? Red : x >= 32 ? Blue : x is >= 4 and < 28 && y is >= 4 and < 28 ? Green : Red;
        File.WriteAllBytes(Path.Combine(folder, "test.page"), PageFile.ToBytes(64, 32, MemoryMarshal.AsBytes<uint>(pixels)));
        File.WriteAllBytes(Path.Combine(folder, "test@1.atlas"), new AtlasIndex(["test.page"],
        [
            new("frame", 0, 0, 0, 32, 32) { Slice = new(4, 4, 4, 4) },
            new("halves", 0, 32, 0, 32, 32) { Pivot = new(0.5f, 0) },
        ]).ToBytes());
        atlas = new Atlas(folder);
    }

    public Picture Frame => atlas.Find("frame")!;
    public Picture Halves => atlas.Find("halves")!;

    public void Dispose() => Directory.Delete(folder, recursive: true);
}
