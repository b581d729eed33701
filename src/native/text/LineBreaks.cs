namespace Native;

/// <summary>Where a line may end: after blanks and hyphens, and between Chinese or Japanese letters, but not before closing signs or after opening ones.</summary>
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

    public static bool Eastern(char letter) => letter >= 0x2E80;
}
