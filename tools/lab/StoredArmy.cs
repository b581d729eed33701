namespace Lab;

/// <summary>An army that a game has found or stored, as a line of text.</summary>
/// <param name="Lived">Numbers for everything that it has lived through. An army that has lived through the same and more can take its place.</param>
/// <param name="Battle">The number of its saved battle; 0 without one.</param>
sealed record StoredArmy(string[] Lived, int Battle, int Round)
{
    /// <summary>Stands at the end of each line. A line without it was cut off when the game was killed.</summary>
    const string End = ".";

    /// <returns>Null when the line tells something else, or was cut off.</returns>
    public static StoredArmy? Read(string line) => line.Split('|') is [var lived, var battle, var round, End] ? new(lived.Split(' '), int.Parse(battle), int.Parse(round)) : null;

    public override string ToString() => $"{string.Join(' ', Lived)}|{Battle}|{Round}|{End}";

    /// <summary>What an army has lived through when this battle has ended and paid.</summary>
    public static string EndOf(int battle) => $"end{battle}";

    /// <summary>True when the saved battle is still there, though it has paid.</summary>
    public bool IsPaid => Lived.Contains(EndOf(Battle));

    /// <summary>True when nothing is lost as long as the other army is there.</summary>
    public bool IsIn(StoredArmy other) =>
        !Lived.Except(other.Lived).Any() && (Battle == 0 || other.Battle == Battle && other.Round >= Round || other.Lived.Contains(EndOf(Battle)));
}
