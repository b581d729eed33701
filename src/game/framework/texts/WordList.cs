/// <summary>Puts several words or names into one line.</summary>
static class WordList
{
    /// <summary>The most names in a list, unless the caller has room for more. They would fill the line.</summary>
    const int MostNames = 3;

    /// <summary>Puts different facts side by side, such as "3 of 5 · round 7 of 12". Empty ones are left out.</summary>
    public static string Parts(params IEnumerable<string> parts) => string.Join(" · ", parts.Where(static part => part.Length > 0));

    /// <summary>Lists names, each of them once. If there are too many, the list ends with "…" after the first ones.</summary>
    /// <param name="most">The most names that there is room for.</param>
    public static string Names(IEnumerable<string> all, int most = MostNames)
    {
        string[] names = [.. all.Where(static name => name.Length > 0).Distinct()];
        return names.Take(most).Aggregate("", static (list, name) => list.Length == 0 ? name : Msg.getMsgByKey("key_listOfNames", list, name)) + (names.Length > most ? "\u00a0…" : "");
    }
}
