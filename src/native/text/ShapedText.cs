using System.Globalization;
using System.Text;

namespace Native;

/// <summary>Part of a text in one font.</summary>
readonly record struct FontRun(GameFont Font, int FirstGlyph, int EndGlyph);

/// <summary>A text as glyphs side by side, before it is broken into lines. All measures are shares of its size, so one shaping serves every size.</summary>
sealed class ShapedText
{
    readonly List<Glyph> glyphs = [];
    readonly List<FontRun> runs = [];
    readonly float[] widths;

    public ShapedText(string text, FontSet fonts, Face face, float spacing, string language)
    {
        Text = text;
        HasEastern = text.AsSpan().IndexOfAnyInRange('\u2E80', '\uFFFF') >= 0;
        for (var start = 0; start < text.Length;)
        {
            var (font, end) = RunFrom(start, fonts, face, language);
            var first = glyphs.Count;
            if (font != null)
            {
                font.Shape(text, start, end - start, glyphs);
                runs.Add(new(font, first, glyphs.Count));
            }
            start = end;
        }
        Spacing = spacing;
        widths = new float[text.Length + 1];
        foreach (var glyph in glyphs) widths[glyph.Character] += AdvanceOf(glyph);
    }

    public string Text { get; }
    public float Spacing { get; }
    public bool HasEastern { get; }
    public IReadOnlyList<Glyph> Glyphs => glyphs;
    public IReadOnlyList<FontRun> Runs => runs;

    // Marks above letters take no room and get none.
    public float AdvanceOf(in Glyph glyph) => glyph.Advance > 0 ? glyph.Advance + Spacing : glyph.Advance;

    public float Width(int start, int end)
    {
        var width = 0f;
        for (var i = start; i < end; i++) width += widths[i];
        return width;
    }

    /// <summary>The text up to the next change of font. Control characters have none: they are not drawn.</summary>
    (GameFont? Font, int End) RunFrom(int start, FontSet fonts, Face face, string language)
    {
        GameFont? font = null;
        var i = start;
        while (i < Text.Length)
        {
            if (!Rune.TryGetRuneAt(Text, i, out var rune)) rune = Rune.ReplacementChar;
            if (Rune.IsControl(rune) || rune.Value is 0x200B or 0xAD or 0xFEFF)
            {
                if (font == null) i++;
                break;
            }
            // Blanks and joining marks go with the letter before them.
            var follows = font != null && (rune.Value == ' ' || Rune.GetUnicodeCategory(rune) is UnicodeCategory.NonSpacingMark or UnicodeCategory.Format);
            if (!follows)
            {
                var wanted = fonts.For(rune.Value, face, language, HasEastern);
                if (font != null && wanted != font) break;
                font = wanted;
            }
            i += char.IsSurrogatePair(Text, i) ? 2 : 1;
        }
        return (font, i);
    }
}
