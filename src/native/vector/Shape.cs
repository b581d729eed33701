namespace Native;

/// <summary>One filled or stroked path. What the shapes of a drawing share with the file that it was drawn in ends in the baker.</summary>
/// <param name="Path">As in SVG, with all transforms done.</param>
/// <param name="Dash">Lengths of stroke and gap; empty for a whole line.</param>
sealed record Shape(string Path, Tone Fill, Tone Stroke, float Width, bool Round, float[] Dash, float Opacity);

/// <summary>A colour; or the name of one that the figure, its people or its side decides; or colours from top to bottom of the shape.</summary>
readonly record struct Tone(uint Argb, string Name = "", Fade[]? Fades = null)
{
    public bool None => Argb == 0 && Name.Length == 0 && Fades == null;
}

readonly record struct Fade(float At, uint Argb);
