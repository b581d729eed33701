using System.Globalization;
using System.Text;

namespace Native;

/// <summary>A part of a text that one font draws.</summary>
readonly record struct FontRun(GameFont Font, int FirstGlyph, int EndGlyph);

/// <summary>
/// A text as drawn letters side by side, not yet broken into lines. All measures are shares of the text's size, so it serves every size.
/// </summary>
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

    // Accents above letters take no room of their own, so they get no extra spacing either.
    public float AdvanceOf(in Glyph glyph) => glyph.Advance > 0 ? glyph.Advance + Spacing : glyph.Advance;

    public float Width(int start, int end)
    {
        var width = 0f;
        for (var i = start; i < end; i++) width += widths[i];
        return width;
    }

    /// <summary>
    /// The font for the next part of a text, and where this part ends. The font is <c>null</c> for control characters, which are not drawn.
    /// </summary>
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
            // Blanks and accents are drawn with the font of the letter before them.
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
