using System.Reflection;

namespace Bake.Tables;

/// <summary>
/// Checks that every text which the game's code asks for exists. The code holds the whole key, or the beginning of several keys that differ
/// by a number. A key that code puts together from two halves is not found.
/// </summary>
static class CodeCheck
{
    const string Mark = "key_";

    public static void Run(Kitchen kitchen, Words words, Assembly game)
    {
        foreach (var key in CodeLiterals.Of(game).Where(IsKey).Where(key => !words.All.Any(row => row.Cells[0].StartsWith(key, StringComparison.Ordinal))))
            kitchen.Fault($"{Words.Folder}/interface.tsv", 1, $"the game asks for a text \"{key}\"");
    }

    static bool IsKey(string text) => text.StartsWith(Mark, StringComparison.Ordinal) && text.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '_');
}
