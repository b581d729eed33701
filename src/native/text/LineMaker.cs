namespace Native;

/// <summary>A line of a text: its characters without the blanks at its end, and its width as a share of the text's size.</summary>
readonly record struct TextLine(int Start, int End, float Width);

/// <summary>The lines of a text when it is drawn at one size.</summary>
/// <param name="Size">The size of the letters, after shrinking.</param>
/// <param name="Squeeze">How wide the letters are; 1 is their own width.</param>
readonly record struct TextLines(List<TextLine> Lines, float Size, float Squeeze, bool Fits);

/// <summary>Breaks a text into the lines that fit its room best.</summary>
sealed class LineMaker(ShapedText text, Face face, TextRoom room)
{
    const float Smallest = 0.8f, Narrowest = 0.875f, Step = 0.5f, Tolerance = 0.5f;

    // How far the first baseline lies below the top of the text, and the bottom below the last baseline, as shares of the text's size.
    public const float Rise = 0.92f, Fall = 0.23f;

    /// <summary>The distance from one baseline to the next, as a share of the text's size.</summary>
    public float Leading { get; } = text.HasEastern ? 1.45f : face == Face.Display ? 1.15f : 1.28f;

    public float HeightOf(int lines) => Rise + Fall + Leading * (lines - 1);

    public TextLines Make(float size)
    {
        var smallest = room.Shrink ? size * Smallest : size;
        for (var now = size; ; now = Math.Max(smallest, now - Step))
        {
            var width = room.Wrap && room.Width > 0 ? (room.Width + Tolerance) / now : float.PositiveInfinity;
            var (lines, torn) = Wrap(width);
            var highEnough = IsHighEnough(lines);
            if (!highEnough && text.HasEastern) // better a word on two lines than smaller letters
            {
                (lines, torn) = Wrap(width, anywhere: true);
                highEnough = IsHighEnough(lines);
            }
            if (torn && room.Shrink && now <= smallest && Wrap(width / Narrowest) is { Torn: false } whole && IsHighEnough(whole.Lines))
                (lines, torn, highEnough) = (whole.Lines, false, true);
            var widest = lines.Max(line => line.Width) * now;
            var wideEnough = room.Width <= 0 || widest <= room.Width + Tolerance;
            var fits = highEnough && wideEnough && !torn;
            if (now > smallest && (!fits || PoorBreaks(lines) > 0 && FitsInOneLine(smallest))) continue;
            if (room.Even && lines.Count > 1) lines = Evened(lines, now);
            var squeeze = wideEnough || !room.Shrink ? 1 : Math.Max(Narrowest, room.Width / widest);
            return new(lines, now, squeeze, fits || highEnough && widest * squeeze <= room.Width + Tolerance);

            bool IsHighEnough(List<TextLine> lines) =>
                (room.Height <= 0 || lines.Count == 1 || HeightOf(lines.Count) * now <= room.Height + Tolerance) && (room.Lines <= 0 || lines.Count <= room.Lines);
        }
    }

    /// <summary>True when the whole text fits into a single line at this size.</summary>
    bool FitsInOneLine(float size) => !text.Text.Contains('\n') && text.Width(0, text.Text.Length) * size <= room.Width + Tolerance;

    /// <summary>How many lines end at places that should be avoided, such as within a name.</summary>
    int PoorBreaks(List<TextLine> lines) => lines.Count(line => line.Start > 0 && text.Text[line.Start - 1] != '\n' && LineBreaks.IsPoor(text.Text, line.Start));

    /// <summary>Breaks the text anew into lines of nearly the same length. No word that was whole before is torn.</summary>
    List<TextLine> Evened(List<TextLine> lines, float size)
    {
        var (width, poor) = (lines.Max(line => line.Width), PoorBreaks(lines));
        for (var narrower = width; narrower > width / 2; narrower -= 8 / size)
        {
            var (even, torn) = Wrap(narrower);
            if (torn || even.Count > lines.Count || PoorBreaks(even) > poor) break;
            lines = even;
        }
        return lines;
    }

    /// <summary>Breaks the text into lines. Torn is true when a single word was too long and goes on in the next line.</summary>
    /// <param name="anywhere">True when lines may also end at places that are normally avoided.</param>
    (List<TextLine> Lines, bool Torn) Wrap(float width, bool anywhere = false)
    {
        var lines = new List<TextLine>();
        var torn = false;
        var content = text.Text;
        for (var start = 0; start <= content.Length;)
        {
            var end = content.IndexOf('\n', start);
            if (end < 0) end = content.Length;
            var first = lines.Count;
            torn |= WrapParagraph(lines, start, end, width, anywhere);
            if (lines.Count - first > 1) JoinLastWord(lines, width);
            start = end + 1;
        }
        return (lines, torn);
    }

    bool WrapParagraph(List<TextLine> lines, int start, int end, float width, bool anywhere)
    {
        var torn = false;
        // The last good place for a break, the last one that should be avoided, and the width of the line up to each of them.
        var (good, poor) = (start, start);
        float wide = 0, wideAtGood = 0, wideAtPoor = 0;
        for (var i = start; i < end; i++)
        {
            if (i > start && LineBreaks.Before(text.Text, i))
            {
                if (!anywhere && LineBreaks.IsPoor(text.Text, i)) (poor, wideAtPoor) = (i, wide);
                else (good, wideAtGood) = (i, wide);
            }
            var own = text.Width(i, i + 1);
            wide += own;
            if (wide <= width || LineBreaks.IsBlank(text.Text[i]) || i == start) continue;
            if (good <= start) (good, wideAtGood) = (poor, wideAtPoor);
            if (good <= start)
            {
                if (own <= 0) continue;
                torn = true;
                (good, wideAtGood) = (i, wide - own);
            }
            lines.Add(Line(start, good));
            start = good;
            wide -= wideAtGood;
            wideAtPoor -= wideAtGood;
            wideAtGood = 0;
        }
        lines.Add(Line(start, end));
        return torn;
    }

    /// <summary>Moves a word down from the line before, if the last line would be a single word and has room for both.</summary>
    void JoinLastWord(List<TextLine> lines, float width)
    {
        var (before, last) = (lines[^2], lines[^1]);
        if (text.HasEastern || text.Text.AsSpan(last.Start, last.End - last.Start).Contains(' ')) return;
        for (var i = before.End - 1; i > before.Start; i--)
        {
            if (!LineBreaks.Before(text.Text, i) || LineBreaks.IsPoor(text.Text, i)) continue;
            if (Line(i, last.End) is var joined && joined.Width <= width) (lines[^2], lines[^1]) = (Line(before.Start, i), joined);
            return;
        }
    }

    TextLine Line(int start, int end)
    {
        // A dot or blank that separates two words is not needed at the end of a line.
        while (end > start && (LineBreaks.IsBlank(text.Text[end - 1]) || text.Text[end - 1] == '·')) end--;
        return new(start, end, text.Width(start, end));
    }
}
