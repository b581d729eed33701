using SkiaSharp;

namespace Bake;

/// <summary>
/// The portraits of all generals by id: "general/301" is the card, "general/301.head" the round head. Both are painted for small sizes as
/// well, the head with heavier lines and less detail.
/// </summary>
static class Portraits
{
    public static IEnumerable<Drawing> All(Kitchen kitchen)
    {
        var kit = new PortraitKit(kitchen);
        foreach (var general in new PortraitRecipes(kitchen, kit).All)
        {
            yield return Draw(kit, general, "", 240, 300, PortraitSize.Card);
            yield return Draw(kit, general, Native.Atlas.SmallEnding, 120, 150, PortraitSize.Card);
            yield return Round(Draw(kit, general, ".head", 64, 64, PortraitSize.Head));
            yield return Round(Draw(kit, general, ".head" + Native.Atlas.SmallEnding, 32, 32, PortraitSize.Tiny));
        }
    }

    /// <summary>A portrait for each part, always worn by the same plain person.</summary>
    public static IEnumerable<Drawing> Parts(Kitchen kitchen)
    {
        var kit = new PortraitKit(kitchen);
        return new PortraitRecipes(kitchen, kit).Samples.Select(sample => Draw(kit, sample, "", 120, 150, PortraitSize.Card));
    }

    static Drawing Draw(PortraitKit kit, Recipe general, string look, float width, float height, PortraitSize size) =>
        Svg.Draw($"general/{general.Label}{look}", PortraitRecipes.File, new(width, height), () => kit.Compose(general, size)) with { Line = general.Line };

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
