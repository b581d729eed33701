using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Makes the icon of the program in the forms that systems ask for: Windows takes it from the program, a Mac from the bundle, and Linux is
/// given it with the window.
/// </summary>
sealed class ProgramIconStep() : Step("program-icon")
{
    const string Large = "interface/program.svg", Small = "interface/program-small.svg";

    /// <summary>The largest icon, in pixels, for which the simple drawing is used: its fewer and thicker lines are clearer there.</summary>
    const int MostForSmall = 32;

    public override IEnumerable<string> Sources => [Large, Small];

    public override void Make(Kitchen kitchen)
    {
        kitchen.Write("icon/vorn.png", Png(kitchen, 128));
        kitchen.Write("icon/vorn.ico", ForWindows([.. ((int[])[16, 20, 24, 32, 40, 48, 64, 256]).Select(side => (side, Png(kitchen, side)))]));
        kitchen.Write("icon/vorn.icns", ForMac([.. new[] { ("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic13", 256), ("ic08", 256), ("ic14", 512), ("ic09", 512), ("ic10", 1024) }
            .Select(kind => (kind.Item1, Png(kitchen, kind.Item2)))]));
    }

    static byte[] Png(Kitchen kitchen, int side)
    {
        var file = side <= MostForSmall ? Small : Large;
        var drawing = Svg.Draw("program", file, File.ReadAllText(Path.Combine(kitchen.Content, file)));
        using var surface = SKSurface.Create(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(side / drawing.Size.Width, side / drawing.Size.Height);
        drawing.Paint(surface.Canvas);
        using var picture = surface.Snapshot();
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>The icon file for Windows: a list of where each picture lies, then the pictures.</summary>
    static byte[] ForWindows((int Side, byte[] Png)[] pictures)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        foreach (var number in new[] { 0, 1, pictures.Length }) writer.Write((ushort)number);
        var at = 6 + 16 * pictures.Length;
        foreach (var (side, png) in pictures)
        {
            // 256 does not fit into a byte, so this format writes 0 for it.
            writer.Write([(byte)side, (byte)side, 0, 0]);
            writer.Write((ushort)1);
            writer.Write((ushort)32);
            writer.Write(png.Length);
            writer.Write(at);
            at += png.Length;
        }
        foreach (var (_, png) in pictures) writer.Write(png);
        return file.ToArray();
    }

    /// <summary>The icon file for a Mac. Each part begins with its kind and its length, and so does the whole file.</summary>
    static byte[] ForMac((string Kind, byte[] Png)[] pictures)
    {
        return Part("icns", [.. pictures.SelectMany(static picture => Part(picture.Kind, picture.Png))]);

        static byte[] Part(string kind, byte[] content)
        {
            var part = new byte[8 + content.Length];
            Encoding.ASCII.GetBytes(kind, part);
            BinaryPrimitives.WriteInt32BigEndian(part.AsSpan(4), part.Length);
            content.CopyTo(part, 8);
            return part;
        }
    }
}
