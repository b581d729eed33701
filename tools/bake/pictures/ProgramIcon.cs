using System.Buffers.Binary;
using System.Text;
using SkiaSharp;

namespace Bake;

/// <summary>The sign of the program, in the forms that systems ask for: Windows takes it from the program, a Mac from the bundle, and Linux is given it with the window.</summary>
sealed class ProgramIconStep() : Step("program-icon")
{
    const string Large = "interface/program.svg", Small = "interface/program-small.svg";

    /// <summary>Up to this size the drawing with fewer and thicker lines is clearer.</summary>
    const int MostForSmall = 32;

    public override IEnumerable<string> Sources => [Large, Small];

    public override void Make(Kitchen kitchen)
    {
        kitchen.Write("icon/vorn.png", Png(kitchen, 128));
        kitchen.Write("icon/vorn.ico", ForWindows([.. new[] { 16, 20, 24, 32, 40, 48, 64, 256 }.Select(side => (side, Png(kitchen, side)))]));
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

    /// <summary>A list of where each picture lies, then the pictures.</summary>
    static byte[] ForWindows((int Side, byte[] Png)[] pictures)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        foreach (var number in new[] { 0, 1, pictures.Length }) writer.Write((ushort)number);
        var at = 6 + 16 * pictures.Length;
        foreach (var (side, png) in pictures)
        {
            // A byte has no room for 256, so 0 stands for it.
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

    /// <summary>Each part has its kind and its length before it, and so has the whole.</summary>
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
