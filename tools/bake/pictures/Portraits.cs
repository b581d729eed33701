using SkiaSharp;

namespace Bake;

/// <summary>
/// Every general by id: "general/301" is the card, "general/301.head" the round head, "general/301.tiny" the one on the board.
/// On the board a general wears the colour of his side: "general/301.tiny.blue".
/// </summary>
static class Portraits
{
    static readonly SKColor Bronze = SKColor.Parse("#B4873F");

    public static IEnumerable<Drawing> All(Kitchen kitchen)
    {
        var kit = new PortraitKit(Path.Combine(kitchen.Content, "portraits"));
        foreach (var general in kit.Recipes)
        {
            var name = $"general/{general.Label}";
            yield return Sized(Svg.Draw(name, File, kit.Compose(general, PortraitSize.Card)), 240, 300);
            yield return Round(Svg.Draw($"{name}.head", File, kit.Compose(general, PortraitSize.Head)), 64);
            yield return Round(Svg.Draw($"{name}.tiny", File, kit.Compose(general, PortraitSize.Tiny)), 32);
            foreach (var side in InterfaceKit.Sides)
                yield return Round(Svg.Draw($"{name}.tiny.{side}", File, kit.Compose(general, PortraitSize.Tiny, side)), 32);
        }
    }

    const string File = "portraits/generals.txt";

    static Drawing Sized(Drawing drawing, float width, float height) => drawing with
    {
        Size = new(width, height),
        Paint = canvas =>
        {
            canvas.Scale(width / drawing.Size.Width, height / drawing.Size.Height);
            drawing.Paint(canvas);
        },
    };

    /// <summary>Cut to a disc with a bronze rim.</summary>
    static Drawing Round(Drawing drawing, float side)
    {
        var head = Sized(drawing, side, side);
        return head with
        {
            Paint = canvas =>
            {
                using var disc = new SKRoundRect(new(0.5f, 0.5f, side - 0.5f, side - 0.5f), side / 2);
                canvas.Save();
                canvas.ClipRoundRect(disc, antialias: true);
                head.Paint(canvas);
                canvas.Restore();
                using var rim = new SKPaint { Color = Bronze, IsAntialias = true, IsStroke = true, StrokeWidth = side / 28 };
                canvas.DrawCircle(side / 2, side / 2, side / 2 - side / 56, rim);
            },
        };
    }
}
