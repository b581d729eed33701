namespace Platform;

/// <summary>Colour tags in texts: <c>&lt;color=#RRGGBB&gt;…&lt;/color&gt;</c>.</summary>
static class TextTags
{
    /// <summary>The first part of a text by its visible letters, with every tag that began also ended.</summary>
    public static string Begin(string text, float part)
    {
        if (part >= 1) return text;
        var visible = 0;
        for (var i = 0; i < text.Length; i++)
            if (!SkipTag(text, ref i)) visible++;
        var wanted = (int)(visible * part);
        var open = false;
        var end = 0;
        while (end < text.Length && wanted > 0)
        {
            var at = end;
            if (SkipTag(text, ref at)) open = text[end + 1] != '/';
            else wanted--;
            end = at + 1;
        }
        if (end < text.Length && end > 0 && char.IsHighSurrogate(text[end - 1])) end++;
        return text[..end] + (open ? "</color>" : "");
    }

    /// <summary>Stands the index on the last letter of a tag that begins there.</summary>
    static bool SkipTag(string text, ref int index)
    {
        if (text[index] != '<') return false;
        var rest = text.AsSpan(index);
        if (!rest.StartsWith("<color=", StringComparison.Ordinal) && !rest.StartsWith("</color>", StringComparison.Ordinal)) return false;
        var end = rest.IndexOf('>');
        if (end < 0) return false;
        index += end;
        return true;
    }
}
