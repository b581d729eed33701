using System.Globalization;
using Bake.Tables;

namespace Bake.Levels;

/// <summary>A line of a level's map file, read word by word.</summary>
sealed class MapWords(LevelMap map, int line, string text)
{
    readonly string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    int at;

    /// <summary>How many words of the line have been read.</summary>
    public int At { get => at; set => at = value; }

    public bool IsAtEnd => at == words.Length;

    public ContentFault Fault(string reason) => map.Fault(line, $"{reason}: \"{text.Trim()}\"");

    public string Word(string wanted) => IsAtEnd ? throw Fault($"{wanted} is missing") : words[at++];

    public int Number(string wanted) => int.TryParse(Word(wanted), CultureInfo.InvariantCulture, out var number) ? number : throw Fault($"{wanted} should be a number, not \"{words[at - 1]}\"");

    /// <summary>Reads a rank. With a sign it is counted from the usual rank, so "+1" is one more.</summary>
    public int Rank(int usual)
    {
        var number = Number("a rank");
        return Math.Max(words[at - 1][0] is '+' or '-' ? usual + number : number, 0);
    }

    /// <summary>The word of the line that was read last.</summary>
    public string Last => words[at - 1];

    /// <summary>True when the next two words are the column and row of a tile.</summary>
    public bool IsTile => at + 1 < words.Length && char.IsAsciiDigit(words[at][0]) && char.IsAsciiDigit(words[at + 1][0]);

    public float Seconds() =>
        float.TryParse(Word("seconds"), CultureInfo.InvariantCulture, out var seconds) && seconds is >= 0 and < 60 ? seconds : throw Fault($"\"{Last}\" should be seconds, at most 60");

    /// <summary>Reads a name: all words up to the first number.</summary>
    public string Name(string wanted)
    {
        var first = at;
        while (!IsAtEnd && (at == first || !char.IsAsciiDigit(words[at][0]))) at++;
        return at > first ? string.Join(' ', words[first..at]) : throw Fault($"{wanted} is missing");
    }

    /// <summary>Reads a tile, written as its column and row.</summary>
    public BoardTile Tile() => map.TileAt(Number("a column"), Number("a row"), line);

    /// <summary>Reads tiles until another word comes. "0-6 2-11" means all tiles in these columns and rows.</summary>
    public List<BoardTile> Tiles()
    {
        var found = new List<BoardTile>();
        while (!IsAtEnd && char.IsAsciiDigit(words[at][0]))
            if (words[at].Contains('-') || at + 1 < words.Length && words[at + 1].Contains('-')) found.AddRange(Area());
            else found.Add(Tile());
        return found.Count > 0 ? found : throw Fault("a tile is missing");
    }

    List<BoardTile> Area()
    {
        var ((left, right), (top, bottom)) = (Range("columns"), Range("rows"));
        return [.. from row in Enumerable.Range(top, bottom - top + 1)
                   // Every other row of a board is one tile shorter.
                   from column in Enumerable.Range(left, right - left + 1 - (right == map.Data.m_tileNum_W - 1 ? row % 2 : 0))
                   select map.TileAt(column, row, line)];
    }

    /// <summary>Reads a range such as "2-11", or a single number.</summary>
    (int First, int Last) Range(string wanted)
    {
        var ends = Word(wanted).Split('-');
        return ends.Length <= 2 && int.TryParse(ends[0], CultureInfo.InvariantCulture, out var first) && int.TryParse(ends[^1], CultureInfo.InvariantCulture, out var last) && first <= last
            ? (first, last) : throw Fault($"{wanted} are written as \"2-11\", not \"{Last}\"");
    }

    /// <summary>Reads tiles, and returns the numbers of the units that stand on them.</summary>
    public int[] UnitsOnTop() => Named(static tile => tile.mPieces[0]);

    /// <summary>
    /// Reads tiles, and returns the numbers of the buildings there. Units inside a building do not count, because they come and go.
    /// </summary>
    public int[] Places(UnitNames units) => Named(tile => tile.mPieces.Find(unit => units.IsBuilding(unit.mPiecesIdx)) ?? tile.mPieces[0]);

    int[] Named(Func<BoardTile, PiecesData> choose) =>
        [.. Tiles().Select(choose).Select(unit => unit.m_guid >= 0 ? unit.m_guid : throw Fault("nobody stands on one of the tiles"))];

    public bool Is(string word) => !IsAtEnd && words[at] == word;

    public bool Take(string word)
    {
        if (!Is(word)) return false;
        at++;
        return true;
    }

    public void End()
    {
        if (!IsAtEnd) throw Fault($"\"{words[at]}\" is too much");
    }
}
