namespace Native;

/// <summary>
/// Where a line may end: after blanks and hyphens, and between Chinese or Japanese letters, but not before closing signs, after opening ones or within katakana, which are names.
/// Some of these places are poor and are taken only if the line has no other.
/// </summary>
static class LineBreaks
{
    const string NeverFirst = "、。，．！？：；）」』】》〉〕］｝”’ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ々ゝゞ…—‥・·％%,.!?:;)]}〜～»";
    const string NeverLast = "（「『【《〈〔［｛“‘([{#＃$￥€«";

    /// <summary>This dot separates the parts of a person's name in Japanese, as a blank does in other languages.</summary>
    const char BetweenNames = '・';

    /// <summary>A blank that joins two words, such as a number and the word to which it belongs: "round 8 or later".</summary>
    const char Joining = '\u00A0';

    /// <summary>True for all kinds of blanks. They take no room at the end of a line.</summary>
    public static bool IsBlank(char letter) => letter is ' ' or '　' or Joining;

    /// <summary>True when a new line may begin with this character.</summary>
    public static bool Before(string text, int index)
    {
        if (index <= 0 || index >= text.Length || char.IsLowSurrogate(text[index])) return false;
        var (last, next) = (text[index - 1], text[index]);
        if (IsBlank(next)) return false;
        if (last == Joining) return index > 1 && !NeverFirst.Contains(next) && !NeverLast.Contains(text[index - 2]);
        if (last is ' ' or '\u200B' or '\u00AD' or '　') return true;
        if (last is '-' or '–') return index > 1 && char.IsLetter(text[index - 2]) && char.IsLetter(next);
        if (IsKatakana(last) && IsKatakana(next) && last != BetweenNames) return false;
        return (Eastern(last) || Eastern(next)) && !NeverFirst.Contains(next) && !NeverLast.Contains(last);
    }

    /// <summary>
    /// True when a line should end here only if there is no better place: the break would part a number from what it counts, leave a single
    /// Chinese or Japanese letter alone, or tear a Japanese word.
    /// </summary>
    public static bool IsPoor(string text, int index)
    {
        var (last, next) = (text[index - 1], text[index]);
        if (last == Joining) return true;
        if (last is ' ' or '　')
        {
            if (index < 2) return false;
            if (char.IsDigit(next)) return char.IsLetter(text[index - 2]) && EndsWithNumber(text, index);
            return char.IsDigit(text[index - 2]) && char.IsLetter(next) && !IsJoined(text, index - 2);
        }
        return char.IsDigit(last) || last is '第' or '毎' || EndsWithNumber(text, index)
            || Eastern(last) && Eastern(next) && (index == 1 || text[index - 2] != '」' && IsMark(text[index - 2]) || index + 1 == text.Length || IsMark(text[index + 1]) || IsWithinWord(text, index));
    }

    /// <summary>
    /// True when a break here would tear a Japanese word. Words begin with a Chinese letter or with katakana, and hiragana are their
    /// endings, also those of a quoted word; only the particle を always ends a word.
    /// </summary>
    static bool IsWithinWord(string text, int index)
    {
        var (last, next) = (text[index - 1], text[index]);
        return (last == '」' || !IsMark(last)) && last != 'を' && IsHiragana(next) || last == BetweenNames || IsChinese(last) && IsChinese(next) && IsJapanese(text, index);
    }

    /// <summary>True when these Chinese letters are a word in a Japanese text. A purely Chinese text may be broken behind any letter.</summary>
    static bool IsJapanese(string text, int index)
    {
        var (start, end) = (index - 1, index + 1);
        while (start > 0 && IsChinese(text[start])) start--;
        while (end < text.Length - 1 && IsChinese(text[end])) end++;
        return IsKana(text[start]) || end < text.Length && IsKana(text[end]);
    }

    static bool IsHiragana(char letter) => letter is >= '\u3041' and <= '\u309F';
    static bool IsKatakana(char letter) => letter is >= '\u30A1' and <= '\u30FF';
    static bool IsKana(char letter) => IsHiragana(letter) || IsKatakana(letter);
    static bool IsChinese(char letter) => letter is >= '\u4E00' and <= '\u9FFF' or '々';

    /// <summary>True when the number that ends here belongs to the word before it, and not to the next one.</summary>
    static bool IsJoined(string text, int end)
    {
        while (end > 0 && text[end] is not (' ' or Joining)) end--;
        return text[end] == Joining;
    }

    /// <summary>
    /// True when the text or its part ends with this number, as in "level 5.". In "in 5 rounds" the number belongs to the next word.
    /// </summary>
    static bool EndsWithNumber(string text, int index)
    {
        var end = index;
        while (end < text.Length && char.IsDigit(text[end])) end++;
        return end > index && (end == text.Length || text[end] != ' ' && IsMark(text[end]));
    }

    /// <summary>True for signs between sentences or their parts: anything but letters and digits.</summary>
    static bool IsMark(char letter) => !char.IsLetterOrDigit(letter);

    public static bool Eastern(char letter) => letter >= 0x2E80;
}
