namespace Native;

/// <summary>
/// Where a line may end: after blanks and hyphens, and between Chinese or Japanese letters, but not before closing signs or after opening ones.
/// Some of these places are poor and are taken only if the line has no other.
/// </summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．！？：；）」』】》〉〕］｝”’ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ々ゝゞ…—‥・·％%,.!?:;)]}〜～";
    const string NeverLast = "（「『【《〈〔［｛“‘([{#＃$￥€";

    /// <summary>Whether a new line may begin with this character.</summary>
    public static bool Before(string text, int index)
    {
        if (index <= 0 || index >= text.Length || char.IsLowSurrogate(text[index])) return false;
        var (last, next) = (text[index - 1], text[index]);
        if (next == ' ') return false;
        if (last is ' ' or '\u200B' or '\u00AD' or '　') return true;
        if (last is '-' or '–') return index > 1 && char.IsLetter(text[index - 2]) && char.IsLetter(next);
        return (Eastern(last) || Eastern(next)) && !NeverFirst.Contains(next) && !NeverLast.Contains(last);
    }

    /// <summary>Whether a break that is allowed here parts a number from what it counts, or leaves a single Chinese or Japanese letter alone.</summary>
    public static bool IsPoor(string text, int index)
    {
        var (last, next) = (text[index - 1], text[index]);
        if (last == ' ') return index > 1 && (char.IsDigit(text[index - 2]) && char.IsLetter(next) || char.IsLetter(text[index - 2]) && EndsWithNumber(text, index));
        return char.IsDigit(last) || last == '第' || EndsWithNumber(text, index)
            || Eastern(last) && Eastern(next) && (index == 1 || IsMark(text[index - 2]) || index + 1 == text.Length || IsMark(text[index + 1]));
    }

    /// <summary>"level 5." ends with its number; in "in 5 rounds" it belongs to what follows.</summary>
    static bool EndsWithNumber(string text, int index)
    {
        var end = index;
        while (end < text.Length && char.IsDigit(text[end])) end++;
        return end > index && (end == text.Length || text[end] != ' ' && IsMark(text[end]));
    }

    /// <summary>What stands between sentences and their parts.</summary>
    static bool IsMark(char letter) => !char.IsLetterOrDigit(letter);

    public static bool Eastern(char letter) => letter >= 0x2E80;
}
