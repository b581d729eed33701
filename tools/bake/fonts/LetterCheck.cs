using System.Text;
using Bake.Tables;
using Native;

namespace Bake;

/// <summary>Finds letters in the texts that the game's fonts lack. They would look foreign among the others, or be an empty box.</summary>
sealed class LetterCheck() : Step("letters")
{
    // The languages, as the columns of the sheets call them and as the fonts do.
    static readonly (string Column, string Language)[] languages =
    [
        ("en", "en"), ("de", "de"), ("fr", "fr"), ("it", "it"), ("sp", "es"), ("zh_CN", "zh-Hans"), ("zh_TW", "zh-Hant"), ("jp", "ja"),
    ];

    public override IEnumerable<string> Sources => ["texts", "fonts"];

    public override void Make(Kitchen kitchen)
    {
        var fonts = new FontSet(Path.Combine(kitchen.Content, "fonts"));
        var known = new Dictionary<(Rune, string), bool>();
        foreach (var file in kitchen.FilesIn("texts").Where(file => file.EndsWith(".tsv", StringComparison.Ordinal)))
        {
            var sheet = Sheet.Read(kitchen.Content, Path.GetRelativePath(kitchen.Content, file));
            foreach (var (column, language) in languages.Where(known => sheet.Column(known.Column) >= 0))
                foreach (var row in sheet.Rows)
                    // Any text may name a language in its own letters. So the fonts of another language will do, if they have the whole text.
                    if (Missing(row[column], language) is { } letter && languages.All(other => Missing(row[column], other.Language) != null))
                        kitchen.Fault(sheet.File, row.Line, $"the fonts for {column} lack \"{letter}\"; fonts/FONTS.md tells how to cut them again");
        }

        Rune? Missing(string text, string language)
        {
            foreach (var letter in text.EnumerateRunes())
            {
                if (!known.TryGetValue((letter, language), out var there))
                    there = known[(letter, language)] = Rune.IsControl(letter) || Enum.GetValues<Face>().All(face => fonts.HasOwn(letter.Value, face, language));
                if (!there) return letter;
            }
            return null;
        }
    }
}
