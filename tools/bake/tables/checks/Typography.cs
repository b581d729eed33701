using System.Text.RegularExpressions;

namespace Bake.Tables;

/// <summary>How each language sets marks and numbers: "10%" and "10 %", "Quoi ?" and "What?".</summary>
static class Typography
{
    static readonly (string[] Languages, Regex Wrong, string Reason)[] habits =
    [
        (Words.Languages, new("""['"`]"""), "write ’ and the quotation marks of the language"),
        (Words.Languages, new(@"(?<![a-zA-Z])x(?=[\d{])"), "write × before a number"),
        (["de", "sp"], new("(?<!\u00A0)%"), "a blank stands before %"),
        (["en", "it", "zh_CN", "zh_TW", "jp"], new(@"\s%"), "nothing stands before %"),
        (["fr"], new("(?<![\u00A0\\d])[:;?!%»]|«(?!\u00A0)"), "a blank stands before : ; ? ! % » and after «"),
        (["zh_CN", "zh_TW", "jp"], new(@"(?<=[\u3040-\u9FFF])[,;:?!]"), "write the marks of the language"),
    ];

    /// <summary>
    /// The blanks, by language, at which a line ends only if it has no other place: beside marks, and behind words that belong to the number after them, as in "round 8".
    /// People write ordinary blanks there.
    /// </summary>
    static readonly Dictionary<string, Regex> firm = new()
    {
        ["en"] = new(@"(?i)(?<=\b(?:round|level|rank|chapter|row|day)) (?=[\d{])"),
        ["de"] = new(@"(?i) (?=%)|(?<=(?<!\b(?:je|jeder?|\d) )\b(?:Runde|Stufe|Rangs?|Kapitel|Reihe|Tag)) (?=[\d{])"),
        ["fr"] = new(@"(?i)(?<=«) | (?=[:;?!%»])|(?<=\b(?:tour|niveau|rang|chapitre|rangée|jour)) (?=[\d{])"),
        ["it"] = new(@"(?i)(?<=\b(?:turno|livello|grado|capitolo|fila|giorno)) (?=[\d{])"),
        ["sp"] = new(@"(?i) (?=%)|(?<=\b(?:turno|nivel|rango|capítulo|fila|día)) (?=[\d{])"),
    };

    public static string WithFirmBlanks(string text, string language) => firm.TryGetValue(language, out var blank) ? blank.Replace(text, "\u00A0") : text;

    /// <summary>What is wrong with the typography of a text, with the letters before it; <c>null</c> if nothing is.</summary>
    public static string? FaultOf(string text, string language)
    {
        foreach (var (languages, wrong, reason) in habits)
            if (languages.Contains(language) && wrong.Match(text) is { Success: true } found) return $"at \"{text[Math.Max(0, found.Index - 10)..(found.Index + 1)]}\": {reason}";
        return null;
    }
}
