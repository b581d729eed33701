/// <summary>
/// A kind of main objective. Level files, saved battles, rules and screens all walk <see cref="MainObjectives.All"/>:
/// an entry there is everything that a new kind needs.
/// </summary>
/// <param name="Phrase">How a level asks for it. Its numbers become <see cref="GameTaskData.Numbers"/>.</param>
/// <param name="Count">How far it is. It is reached when nothing is missing.</param>
public sealed record MainObjective(GameMianTask Kind, Phrase Phrase, Func<BoardLogic, GameTaskData, Tally> Count)
{
    /// <summary>The text that tells the count to the player; none where it would betray what he cannot see.</summary>
    public string? Words { get; init; }

    /// <summary>It can no longer be reached, whatever time is left.</summary>
    public Func<BoardLogic, GameTaskData, bool> IsLost { get; init; } = static (_, _) => false;

    /// <summary>Something is protected: the end of its time is the victory, and so is the last enemy's. All others have failed then.</summary>
    public bool Lasts { get; init; }

    /// <summary>It can only be reached within a time.</summary>
    public bool NeedsTime { get; init; }

    /// <summary>Only a fight reaches it, and the user is not close to it: whoever is far weaker by then has lost. None for what can be reached without a fight.</summary>
    public Func<BoardLogic, GameTaskData, bool>? IsFarOff { get; init; }

    /// <summary>Which places and units the user still has to take or beat; none where it is about something else.</summary>
    public Func<BoardLogic, GameTaskData, IEnumerable<PiecesLogic>>? StillTheirs { get; init; }

    /// <summary>What has to happen before it is looked at.</summary>
    public Action<GameTaskData>? Prepare { get; init; }

    /// <summary>None for numbers that no file should hold.</summary>
    public static MainObjective? Of(GameMianTask kind) => MainObjectives.All.Find(objective => objective.Kind == kind);
}
