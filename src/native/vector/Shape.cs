namespace Native;

/// <summary>One filled or stroked path of a vector drawing.</summary>
/// <param name="Path">The path as SVG writes it, with all transforms applied.</param>
/// <param name="Dash">The lengths of strokes and gaps of a dashed line; empty for a whole line.</param>
sealed record Shape(string Path, Tone Fill, Tone Stroke, float Width, bool Round, float[] Dash, float Opacity);

/// <summary>
/// How a shape is coloured: with a fixed colour, with a name whose colour depends on the figure, its people or its side, or with a gradient
/// from top to bottom.
/// </summary>
readonly record struct Tone(uint Argb, string Name = "", Fade[]? Fades = null)
{
    public bool None => Argb == 0 && Name.Length == 0 && Fades == null;
}

readonly record struct Fade(float At, uint Argb);
