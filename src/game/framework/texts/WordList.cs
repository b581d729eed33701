/// <summary>Several words in one line.</summary>
static class WordList
{
    /// <summary>Names for more than these would fill the line.</summary>
    const int MostNames = 3;

    /// <summary>Different things side by side, as far as there is something to tell: "3 of 5 · round 7 of 12".</summary>
    public static string Parts(params IEnumerable<string> parts) => string.Join(" · ", parts.Where(static part => part.Length > 0));

    /// <summary>Each once, and the first ones for all.</summary>
    public static string Names(IEnumerable<string> all)
    {
        string[] names = [.. all.Where(static name => name.Length > 0).Distinct()];
        return names.Take(MostNames).Aggregate("", static (list, name) => list.Length == 0 ? name : Msg.getMsgByKey("key_listOfNames", list, name)) + (names.Length > MostNames ? "\u00a0…" : "");
    }
}
