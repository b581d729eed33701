using System.Globalization;
using Bake.Tables;

namespace Bake.Levels;

/// <summary>A line of a map, word by word.</summary>
sealed class MapWords(LevelMap map, int line, string text)
{
    readonly string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    int at;

    public bool IsAtEnd => at == words.Length;

    public ContentFault Fault(string reason) => map.Fault(line, $"{reason}: \"{text.Trim()}\"");

    public string Word(string wanted) => IsAtEnd ? throw Fault($"{wanted} is missing") : words[at++];

    public int Number(string wanted) => int.TryParse(Word(wanted), CultureInfo.InvariantCulture, out var number) ? number : throw Fault($"{wanted} should be a number, not \"{words[at - 1]}\"");

    /// <summary>Words up to the first number.</summary>
    public string Name(string wanted)
    {
        var first = at;
        while (!IsAtEnd && (at == first || !char.IsAsciiDigit(words[at][0]))) at++;
        return at > first ? string.Join(' ', words[first..at]) : throw Fault($"{wanted} is missing");
    }

    /// <summary>Column and row.</summary>
    public BoardTile Tile() => map.TileAt(Number("a column"), Number("a row"), line);

    /// <summary>Tiles, until another word comes.</summary>
    public List<BoardTile> Tiles()
    {
        var found = new List<BoardTile>();
        while (!IsAtEnd && char.IsAsciiDigit(words[at][0])) found.Add(Tile());
        return found.Count > 0 ? found : throw Fault("a tile is missing");
    }

    public bool Take(string word)
    {
        if (IsAtEnd || words[at] != word) return false;
        at++;
        return true;
    }

    public void End()
    {
        if (!IsAtEnd) throw Fault($"\"{words[at]}\" is too much");
    }
}
