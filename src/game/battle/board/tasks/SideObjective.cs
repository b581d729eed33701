/// <summary>
/// A kind of side objective. Level files, rules and the window of objectives all use the list <see cref="SideObjectives.All"/>, so a new kind needs
/// only one entry there.
/// </summary>
/// <param name="Phrase">The line in a level file that asks for this objective. Its number becomes <see cref="BranchTaskData.mTargetNum"/>.</param>
/// <param name="Words">The key of the text that describes the objective: {0} stands for its last round, {1} for its number.</param>
/// <param name="Count">Counts the progress. The objective is reached when nothing is missing.</param>
public sealed record SideObjective(BranchTask Kind, Phrase Phrase, string Words, LookedAt When, Func<BoardData, BranchTaskData, Tally> Count)
{
    /// <summary>True when the number of the objective must not be reached, as for losses.</summary>
    public bool IsLimit { get; init; }

    /// <summary>True when a tour by camera shows the objective's place. Enemies to beat are not shown, because they may be hidden.</summary>
    public bool HasTour { get; init; }

    /// <summary>True when the objective is about units that must survive. Once one is lost, the objective can no longer be reached.</summary>
    public bool IsForGood { get; init; }

    /// <summary>True when the objective's units must be beaten. Once one has left the field alive, the objective can no longer be reached.</summary>
    public bool IsHunt { get; init; }

    /// <summary>True when the objective is decided at the end of its rounds, or at the victory if that comes first.</summary>
    public bool Lasts => When is LookedAt.Afterwards or LookedAt.AtItsEnd;

    /// <summary>The key of the text that tells the progress; null if there is nothing to count.</summary>
    public string? CountWords { get; init; }

    public bool IsReached(BoardData data, BranchTaskData task) => Count(data, task) is var tally && (IsLimit ? tally.Done < tally.Goal : tally.IsFull);

    /// <summary>The kind of side objective with this number; null if there is none, as in a damaged file.</summary>
    public static SideObjective? Of(BranchTask kind) => SideObjectives.All.Find(objective => objective.Kind == kind);
}

/// <summary>When a side objective can be reached.</summary>
public enum LookedAt
{
    /// <summary>At any time, or until the objective's last round if it has one.</summary>
    Always,

    /// <summary>Until the objective's last round.</summary>
    InTime,

    /// <summary>At any time after the objective's last round, or at the victory.</summary>
    Afterwards,

    /// <summary>Only in the round after the objective's last one, or at a victory before that.</summary>
    AtItsEnd,
}
