using System.Text.RegularExpressions;

namespace Bake.Tables;

/// <summary>
/// Checks that every text exists in every language, has gaps for the same values, follows the language's typography, calls things by their
/// names and is shown somewhere.
/// </summary>
static partial class TextCheck
{
    public static void Run(Kitchen kitchen, Words words)
    {
        foreach (var row in words.All)
        {
            var places = Places(row["en"]);
            foreach (var language in Words.Languages)
                if (FaultOf(row[language], language, row["en"], places) is { } fault) kitchen.Fault(row.Sheet.File, row.Line, $"{row.Cells[0]}, {language}: {fault}");
        }
        Glossary.Check(kitchen, words);
        foreach (var row in words.NotShown) kitchen.Fault(row.Sheet.File, row.Line, $"no table shows \"{row.Cells[0]}\"; has its row been taken out?");
    }

    static string? FaultOf(string text, string language, string english, string places) =>
        text.Length == 0 ? english.Length > 0 ? "the text is missing" : null
        : text != text.Trim() && english == english.Trim() ? "there is a blank at the end or at the beginning"
        : Places(text) is var own && own != places ? $"the places for values are \"{own}\", in English \"{places}\""
        : Typography.FaultOf(Mark().Replace(text, ""), language);

    /// <summary>
    /// The gaps of a text, such as "{0} {1}", each once: a language may say a value twice or in another order. Marks of colours and
    /// pictures count too.
    /// </summary>
    static string Places(string text) => string.Join(' ', Place().Matches(text).Select(place => place.Value).Distinct().Order(StringComparer.Ordinal));

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Mark();

    [GeneratedRegex(@"\{[^}]*\}|<[^>]*>")]
    private static partial Regex Place();
}
