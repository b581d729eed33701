using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;
using Svg.Skia;

namespace Bake;

static partial class Svg
{
    /// <summary>A vector text as a drawing of the size that its own box gives. It is read once, when it is first painted.</summary>
    public static Drawing Draw(string name, string file, string text)
    {
        var art = new Lazy<SKPicture>(() => new SKSvg().FromSvg(text) ?? throw new InvalidDataException("no vector picture"));
        return new(name, file, Size(text), canvas => canvas.DrawPicture(art.Value));
    }

    static SKSize Size(string text)
    {
        var box = Box().Match(text);
        return new(Number(box.Groups[1]), Number(box.Groups[2]));
    }

    static float Number(Group group) => float.TryParse(group.Value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    [GeneratedRegex("viewBox=\"\\S+ \\S+ (\\S+) (\\S+)\"")]
    private static partial Regex Box();
}
