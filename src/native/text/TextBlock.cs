namespace Native;

/// <summary>Letters that are broken into lines, measured and ready to be drawn by <see cref="Painter.Text"/>. Never changes.</summary>
public sealed class TextBlock
{
    internal TextBlock() { }

    /// <summary>The widest line and the height of all lines, in units.</summary>
    public float Width { get; internal init; }
    public float Height { get; internal init; }
    public int Lines { get; internal init; }

    /// <summary>False: it is larger than its room, even shrunk.</summary>
    public bool Fits { get; internal init; } = true;

    /// <summary>How far from the start of its line a place in the text lies, for the mark in an input field. Counts the characters of the string.</summary>
    public float CaretAt(int character) => 0;

    /// <summary>The place in the text nearest to a distance from the start of the first line.</summary>
    public int CharacterAt(float x) => 0;
}
