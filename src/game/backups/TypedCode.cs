using System.Security.Cryptography;

/// <summary>
/// A code that people write down and type: a key to a backup, or a gift. No letter looks like another, and case, spaces and dashes don't matter.
/// </summary>
public static class TypedCode
{
    const string Letters = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";
    const int Length = 12, Group = 4;

    /// <summary>Nobody can guess it: it comes from the system's own source of chance, not from the game's dice.</summary>
    public static string New() => RandomNumberGenerator.GetString(Letters, Length);

    /// <summary>The code in what was typed; none when there is none in it.</summary>
    public static string? Read(string typed)
    {
        var code = string.Concat(typed.ToUpperInvariant().Where(static letter => !char.IsWhiteSpace(letter) && letter is not ('-' or '–' or '_' or '.')));
        return code.Length == Length && code.All(static letter => Letters.Contains(letter)) ? code : null;
    }

    /// <summary>As it is shown: "K7QM-3XRA-9DTH".</summary>
    public static string Show(string code) => string.Join('-', code.Chunk(Group).Select(static group => new string(group)));
}
