using SkiaSharp;

namespace Native;

public sealed partial class Painter
{
    /// <summary>
    /// Draws a laid-out text inside an area, or beyond it where it does not fit. Colour tags in the text replace <paramref name="colour"/>,
    /// but keep its alpha.
    /// </summary>
    /// <param name="shadow">The colour of an edge below the letters; 0 for none.</param>
    public void Text(TextBlock text, float left, float top, float width, float height, uint colour, Across across = Across.Left, Upright upright = Upright.Middle, uint shadow = 0)
    {
        var alpha = (colour >> 24) / 255f;
        if (alpha <= 0) return;
        Flush();
        var on = At(pixels);
        var y = upright switch { Upright.Top => top, Upright.Bottom => top + height - text.Height, _ => top + (height - text.Height) / 2 } + LineMaker.Rise * text.Size;
        foreach (var line in text.Drawn)
        {
            var x = across switch { Across.Left => left, Across.Right => left + width - line.Width, _ => left + (width - line.Width) / 2 };
            foreach (var part in line.Parts)
            {
                if (shadow != 0) Letters(on, part.Letters, x, y + Math.Max(1, text.Size * 0.06f), Faded(shadow, alpha));
                Letters(on, part.Letters, x, y, part.Colour is { } own ? Faded(own, alpha) : colour);
            }
            y += text.Leading;
        }
    }

    void Letters(SKCanvas on, SKTextBlob letters, float x, float y, uint colour)
    {
        if (figure != null)
        {
            var area = letters.Bounds;
            area.Offset(x, y);
            Cover(area);
        }
        fill.Color = new(colour);
        on.DrawText(letters, x, y, fill);
    }
}
