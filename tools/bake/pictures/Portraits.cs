using SkiaSharp;

namespace Bake;

/// <summary>
/// Every general by id: "general/301" is the card, "general/301.head" the round head, and "general/301.tiny" the one on the
/// board, with heavier lines and less detail.
/// </summary>
static class Portraits
{
    const string File = "portraits/generals.txt";

    public static IEnumerable<Drawing> All(Kitchen kitchen)
    {
        var kit = new PortraitKit(Path.Combine(kitchen.Content, "portraits"));
        foreach (var general in kit.Recipes)
        {
            Drawing Draw(string look, float width, float height, PortraitSize size) =>
                Svg.Draw($"general/{general.Label}{look}", File, new(width, height), () => kit.Compose(general, size));

            yield return Draw("", 240, 300, PortraitSize.Card);
            yield return Round(Draw(".head", 64, 64, PortraitSize.Head));
            yield return Round(Draw(".tiny", 32, 32, PortraitSize.Tiny));
        }
    }

    static Drawing Round(Drawing head) => head with
    {
        Paint = canvas =>
        {
            using var disc = new SKRoundRect(new(0.5f, 0.5f, head.Size.Width - 0.5f, head.Size.Height - 0.5f), head.Size.Width / 2);
            canvas.Save();
            canvas.ClipRoundRect(disc, antialias: true);
            head.Paint(canvas);
            canvas.Restore();
        },
    };
}
