using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Bake;

/// <summary>Turns SVG texts into drawings. A text is read when it is first painted.</summary>
static partial class Svg
{
    /// <summary>A drawing in the size that the SVG text gives.</summary>
    public static Drawing Draw(string name, string file, string text) => Draw(name, file, OwnSize(text), () => text);

    /// <summary>A drawing that is stretched to a size.</summary>
    public static Drawing Draw(string name, string file, SKSize size, Func<string> text)
    {
        var art = new Lazy<SKPicture>(() => new SKSvg().FromSvg(text()) ?? throw new InvalidDataException("no vector picture"));
        return new(name, file, size, canvas =>
        {
            var box = art.Value.CullRect;
            canvas.Save();
            canvas.Scale(size.Width / box.Width, size.Height / box.Height);
            canvas.DrawPicture(art.Value);
            canvas.Restore();
        });
    }

    static SKSize OwnSize(string text)
    {
        var box = Box().Match(text);
        return new(Number(box.Groups[1]), Number(box.Groups[2]));
    }

    static float Number(Group group) => float.TryParse(group.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    [GeneratedRegex("viewBox=\"\\S+ \\S+ (\\S+) (\\S+)\"")]
    private static partial Regex Box();
}
