/*
 * Bakes the program's icon from two drawings and follows the list at the beginning of the file to
 * each picture in it. The large drawing is red and the small one blue, so the colour in the middle
 * of a picture tells which drawing it was made from.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Bake.Tests;

public sealed class ProgramIconTests
{
    /// <summary>Windows finds each size by the list at the beginning of an icon file, and shows no icon if the list is wrong.</summary>
    [Fact]
    public void Every_size_lies_where_the_icon_says()
    {
        using var kitchen = new TestKitchen();
        foreach (var (file, colour) in new[] { ("program", "#FF0000"), ("program-small", "#0000FF") })
            kitchen.With($"interface/{file}.svg", $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\"><rect width=\"8\" height=\"8\" fill=\"{colour}\"/></svg>");
        Assert.True(kitchen.Bake(new ProgramIconStep()), kitchen.Report);

        var icon = File.ReadAllBytes(Path.Combine(kitchen.Resources, "icon/vorn.ico"));
        var sizes = new List<int>();
        // The header takes 6 bytes, with the number of pictures at byte 4, and each entry takes
        // 16. Three pictures would put the entries at 6, 22 and 38.
        for (var entry = 6; entry < 6 + 16 * icon[4]; entry += 16)
        {
            var (length, at) = (BinaryPrimitives.ReadInt32LittleEndian(icon.AsSpan(entry + 8)), BinaryPrimitives.ReadInt32LittleEndian(icon.AsSpan(entry + 12)));
            using var picture = SKBitmap.Decode(icon.AsSpan(at, length));
            // An entry has one byte for each side, so 256 is stored as 0. The casts turn the
            // picture's real size into the same value.
            Assert.Equal((icon[entry], icon[entry + 1]), ((byte)picture.Width, (byte)picture.Height));
            Assert.Equal(picture.Width > 32 ? SKColors.Red : SKColors.Blue, picture.GetPixel(picture.Width / 2, picture.Height / 2));
            sizes.Add(picture.Width);
        }
        // Intersect keeps the order of the file, so these four sizes must be there from small to
        // large. Further sizes are allowed.
        Assert.Equal([16, 32, 48, 256], sizes.Intersect([16, 32, 48, 256]));
    }
}
