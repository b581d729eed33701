using SkiaSharp;

namespace Bake;

/// <summary>Paints the digits for numbers on the board, in the kit's colours: filled, with a dark edge that can be seen on any ground.</summary>
static class Digits
{
    public const string Font = "fonts/strong.latin.ttf";

    const float Edge = 3;

    public static IEnumerable<Drawing> All(Kitchen kitchen, InterfaceKit kit)
    {
        var face = SKTypeface.FromFile(Path.Combine(kitchen.Content, Font));
        foreach (var sheet in kit.Digits)
        {
            var (fill, edge) = (kit.NeededColour((string)sheet.Attribute("colour")!), kit.NeededColour((string)sheet.Attribute("edge")!));
            var font = new SKFont(face, (float)sheet.Attribute("size")!) { Hinting = SKFontHinting.None, Subpixel = true };
            for (var i = 0; i <= 10; i++)
            {
                var text = i < 10 ? $"{(char)('0' + i)}" : "-";
                yield return Draw($"{(string)sheet.Attribute("name")!}/{i}", text, font, fill, edge);
            }
        }
    }

    static Drawing Draw(string name, string text, SKFont font, SKColor fill, SKColor edge)
    {
        // Digits stand closer than their edges are wide, so that a number reads as one thing.
        var size = new SKSize(MathF.Ceiling(font.MeasureText(text) + Edge), MathF.Ceiling(font.Size * 0.68f + 2 * Edge));
        return new(name, InterfaceKit.Index, size, canvas =>
        {
            using var paint = new SKPaint { Color = edge, IsAntialias = true, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 2 * Edge, StrokeJoin = SKStrokeJoin.Round };
            canvas.DrawText(text, size.Width / 2, size.Height - Edge, SKTextAlign.Center, font, paint);
            paint.Color = fill;
            paint.Style = SKPaintStyle.Fill;
            canvas.DrawText(text, size.Width / 2, size.Height - Edge, SKTextAlign.Center, font, paint);
        });
    }
}
