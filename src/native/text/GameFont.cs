using System.Collections.Concurrent;
using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Native;

/// <summary>A drawn letter at the position that its font gives it. Measures are shares of the text's size.</summary>
/// <param name="Character">The index of the first character that this drawn letter stands for.</param>
readonly record struct Glyph(ushort Number, int Character, float Advance, float Right, float Down);

/// <summary>One font: knows its letters, puts them side by side, and draws them.</summary>
sealed class GameFont(SKTypeface typeface, float scale)
{
    static readonly ConcurrentDictionary<string, GameFont> opened = new();

    /// <summary>
    /// Opens a font file; <c>null</c> if it is missing or holds no font. Each file is opened once for the whole program, because the
    /// libraries never close it.
    /// </summary>
    public static GameFont? FromFile(string path, float scale)
    {
        if (opened.TryGetValue(path, out var font)) return font;
        return File.Exists(path) && SKTypeface.FromFile(path) is { GlyphCount: > 0 } typeface ? opened.GetOrAdd(path, new GameFont(typeface, scale)) : null;
    }

    readonly SKFont probe = new(typeface);
    readonly Lazy<(Font Font, float Units)> shaper = new(() => OpenShaper(typeface));

    public string Family => typeface.FamilyName;

    public bool Has(int letter) => probe.ContainsGlyph(letter);

    static (Font, float) OpenShaper(SKTypeface typeface)
    {
        using var blob = typeface.OpenStream(out var index).ToHarfBuzzBlob();
        using var face = new HarfBuzzSharp.Face(blob, index);
        var font = new Font(face);
        font.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        font.SetFunctionsOpenType();
        return (font, face.UnitsPerEm);
    }

    public void Shape(string text, int start, int length, List<Glyph> glyphs)
    {
        var (font, units) = shaper.Value;
        using var buffer = new Buffer();
        buffer.AddUtf16(text.AsSpan(), start, length);
        buffer.GuessSegmentProperties();
        font.Shape(buffer);
        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
            glyphs.Add(new((ushort)infos[i].Codepoint, (int)infos[i].Cluster, positions[i].XAdvance * scale / units, positions[i].XOffset * scale / units, -positions[i].YOffset * scale / units));
    }

    /// <param name="squeeze">How wide the letters are; 1 is their own width.</param>
    public SKFont At(float size, float squeeze) =>
        new(typeface, size * scale, squeeze) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
}
