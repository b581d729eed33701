using System.Reflection;

namespace Bake.Tables;

/// <summary>
/// Whether every text that the game's code asks for is there. Its keys stand in the code as they are, or as the beginning of several that differ by a number;
/// whoever puts one together from two halves keeps the build from finding it.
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
