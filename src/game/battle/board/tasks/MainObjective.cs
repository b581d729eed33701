/// <summary>
/// A kind of main objective. Level files, saved battles, rules and screens all use the list <see cref="MainObjectives.All"/>, so a new kind needs
/// only one entry there.
/// </summary>
/// <param name="Phrase">The line in a level file that asks for this objective. Its numbers become <see cref="GameTaskData.Numbers"/>.</param>
/// <param name="Count">Counts the progress. The objective is reached when nothing is missing.</param>
public sealed record MainObjective(GameMianTask Kind, Phrase Phrase, Func<BoardLogic, GameTaskData, Tally> Count)
{
    /// <summary>The key of the text that tells the progress to the player; null if it would reveal what he cannot see.</summary>
    public string? Words { get; init; }

    /// <summary>True when the objective can no longer be reached, whatever time is left.</summary>
    public Func<BoardLogic, GameTaskData, bool> IsLost { get; init; } = static (_, _) => false;

    /// <summary>
    /// True for an objective that protects something. It is reached when its time is up or no enemy is left; any other objective has failed when its
    /// time is up.
    /// </summary>
    public bool Lasts { get; init; }

    /// <summary>True when the objective needs a time limit.</summary>
    public bool NeedsTime { get; init; }

    /// <summary>
    /// True while the user is far from an objective that only a fight can reach; if he is also far weaker, the battle is lost. Null for objectives
    /// that need no fight.
    /// </summary>
    public Func<BoardLogic, GameTaskData, bool>? IsFarOff { get; init; }

    /// <summary>The buildings and units that the user still has to capture or beat; null if the objective is about something else.</summary>
    public Func<BoardLogic, GameTaskData, IEnumerable<PiecesLogic>>? StillTheirs { get; init; }

    /// <summary>Called before the objective is checked, to set up its data. Null for most kinds.</summary>
    public Action<GameTaskData>? Prepare { get; init; }

    /// <summary>The kind of objective with this number; null if there is none, as in a damaged file.</summary>
    public static MainObjective? Of(GameMianTask kind) => MainObjectives.All.Find(objective => objective.Kind == kind);
}
