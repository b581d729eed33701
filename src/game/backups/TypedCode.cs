using System.Security.Cryptography;

/// <summary>
/// A code that people write down and type, for a backup or a gift. It has no letters that look alike. Upper and lower case, spaces and dashes do not matter.
/// </summary>
public static class TypedCode
{
    const string Letters = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";
    const int Length = 12, Group = 4;

    /// <summary>Makes a new code. It comes from the system's secure random numbers and not from the game's dice, so that nobody can guess it.</summary>
    public static string New() => RandomNumberGenerator.GetString(Letters, Length);

    /// <summary>Finds the code in what was typed; null if there is none.</summary>
    public static string? Read(string typed)
    {
        var code = string.Concat(typed.ToUpperInvariant().Where(static letter => !char.IsWhiteSpace(letter) && letter is not ('-' or '–' or '_' or '.')));
        return code.Length == Length && code.All(static letter => Letters.Contains(letter)) ? code : null;
    }

    /// <summary>The code as it is shown to people, such as "K7QM-3XRA-9DTH".</summary>
    public static string Show(string code) => string.Join('-', code.Chunk(Group).Select(static group => new string(group)));
}
