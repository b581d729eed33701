using SkiaSharp;

namespace Native;

/// <summary>A text that is broken into lines, measured, and ready to be drawn by <see cref="Painter.Text"/>. Never changes.</summary>
public sealed class TextBlock
{
    readonly ShapedText text;
    readonly List<ColouredPart> colours;
    readonly TextLines lines;
    DrawnLine[]? drawn;

    internal TextBlock(ShapedText text, List<ColouredPart> colours, LineMaker maker, float size)
    {
        (this.text, this.colours, lines) = (text, colours, maker.Make(size));
        Leading = maker.Leading * lines.Size;
        Width = lines.Lines.Max(line => line.Width) * lines.Size * lines.Squeeze;
        Height = maker.HeightOf(lines.Lines.Count) * lines.Size;
    }

    /// <summary>The width of the widest line, in units.</summary>
    public float Width { get; }
    public float Height { get; }
    public int Lines => lines.Lines.Count;

    /// <summary>The text of each line as it is shown.</summary>
    internal IEnumerable<string> Shown => lines.Lines.Select(line => text.Text[line.Start..line.End]);

    /// <summary>False when the text is larger than its room, even after shrinking.</summary>
    public bool Fits => lines.Fits;

    /// <summary>The size that the letters have after shrinking.</summary>
    public float Size => lines.Size;

    /// <summary>How far a character lies from the start of its line, in units: for the mark in an input field.</summary>
    public float CaretAt(int character)
    {
        character = Math.Clamp(character, 0, text.Text.Length);
        var line = lines.Lines.FindLast(line => line.Start <= character);
        return text.Width(line.Start, character) * lines.Size * lines.Squeeze;
    }

    /// <summary>The character whose start is nearest to this distance from the start of the first line.</summary>
    public int CharacterAt(float x)
    {
        var line = lines.Lines[0];
        x /= lines.Size * lines.Squeeze;
        var left = 0f;
        for (var i = line.Start; i < line.End; i++)
        {
            var width = text.Width(i, i + 1);
            if (x < left + width / 2) return i;
            left += width;
        }
        return line.End;
    }

    internal float Leading { get; }

    /// <summary>All letters of one colour in one line, with their positions in it. Without a colour they have that of the whole text.</summary>
    internal readonly record struct DrawnPart(SKTextBlob Letters, uint? Colour);

    internal readonly record struct DrawnLine(float Width, DrawnPart[] Parts);

    /// <summary>The letters with their positions, made when the text is first drawn: many texts are only measured.</summary>
    internal DrawnLine[] Drawn => drawn ??= [.. lines.Lines.Select(line => new DrawnLine(line.Width * lines.Size * lines.Squeeze, PartsOf(line)))];

    DrawnPart[] PartsOf(TextLine line)
    {
        var parts = new List<DrawnPart>();
        // One group for all letters without a colour of their own, and one for each coloured part.
        if (Letters(line, null) is { } plain) parts.Add(new(plain, null));
        for (var i = 0; i < colours.Count; i++)
            if (colours[i].Start < line.End && colours[i].End > line.Start && Letters(line, i) is { } coloured) parts.Add(new(coloured, colours[i].Colour));
        return [.. parts];
    }

    SKTextBlob? Letters(TextLine line, int? colour)
    {
        using var builder = new SKTextBlobBuilder();
        var (numbers, places) = (new List<ushort>(), new List<SKPoint>());
        var across = lines.Size * lines.Squeeze;
        var x = 0f;
        foreach (var run in text.Runs)
        {
            numbers.Clear();
            places.Clear();
            for (var i = run.FirstGlyph; i < run.EndGlyph; i++)
            {
                var glyph = text.Glyphs[i];
                if (glyph.Character < line.Start || glyph.Character >= line.End) continue;
                if (ColourOf(glyph.Character) == colour)
                {
                    numbers.Add(glyph.Number);
                    places.Add(new((x + glyph.Right) * across, glyph.Down * lines.Size));
                }
                x += text.AdvanceOf(glyph);
            }
            if (numbers.Count == 0) continue;
            using var font = run.Font.At(lines.Size, lines.Squeeze);
            builder.AddPositionedRun(numbers.ToArray(), font, places.ToArray());
        }
        return builder.Build();
    }

    // Where colour tags lie inside each other, the inner one decides. It ends first, so it comes first in the list.
    int? ColourOf(int character)
    {
        for (var i = 0; i < colours.Count; i++)
            if (character >= colours[i].Start && character < colours[i].End) return i;
        return null;
    }
}
