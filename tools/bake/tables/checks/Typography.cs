using System.Text.RegularExpressions;

namespace Bake.Tables;

/// <summary>How each language sets marks and numbers: "10%" and "10 %", "Quoi ?" and "What?".</summary>
static class Typography
{
    static readonly (string[] Languages, Regex Wrong, string Reason)[] habits =
    [
        (Words.Languages, new("""['"`]"""), "write ’ and the quotation marks of the language"),
        (Words.Languages, new(@"(?<![a-zA-Z])x(?=[\d{])"), "write × before a number"),
        (["de", "sp"], new("(?<!\u00A0)%"), "a no-break space stands before %"),
        (["en", "it", "zh_CN", "zh_TW", "jp"], new(@"\s%"), "nothing stands before %"),
        (["fr"], new("(?<![\u00A0\\d])[:;?!%»]|«(?!\u00A0)"), "a no-break space stands before : ; ? ! % » and after «"),
        (["zh_CN", "zh_TW", "jp"], new(@"(?<=[\u3040-\u9FFF])[,;:?!]"), "write the marks of the language"),
    ];

    /// <summary>What is wrong first, with the letters before it.</summary>
    public static string? FaultOf(string text, string language)
    {
        foreach (var (languages, wrong, reason) in habits)
            if (languages.Contains(language) && wrong.Match(text) is { Success: true } found) return $"at \"{text[Math.Max(0, found.Index - 10)..(found.Index + 1)]}\": {reason}";
        return null;
    }
}
