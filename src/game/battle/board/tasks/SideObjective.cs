/// <summary>
/// A kind of side objective. Level files, rules and the mission window walk <see cref="SideObjectives.All"/>:
/// an entry there is everything that a new kind needs.
/// </summary>
/// <param name="Phrase">How a level asks for it. Its number becomes <see cref="BranchTaskData.mTargetNum"/>.</param>
/// <param name="Words">The text that tells it to the player: {0} are the rounds, {1} is the number.</param>
/// <param name="Count">How far it is. It is reached when nothing is missing.</param>
public sealed record SideObjective(BranchTask Kind, Phrase Phrase, string Words, LookedAt When, Func<BoardData, BranchTaskData, Tally> Count)
{
    /// <summary>The number is what must not be reached.</summary>
    public bool IsLimit { get; init; }

    /// <summary>A tour shows where it is. Of who has to be beaten nobody says where he hides.</summary>
    public bool HasTour { get; init; }

    /// <summary>It is about lives: what is missing does not come back.</summary>
    public bool IsForGood { get; init; }

    /// <summary>It is about how things stand when its rounds are over, or when the battle is won before.</summary>
    public bool Lasts => When is LookedAt.Afterwards or LookedAt.AtItsEnd;

    /// <summary>The text that tells the count; none where there is nothing to count.</summary>
    public string? CountWords { get; init; }

    public bool IsReached(BoardData data, BranchTaskData task) => Count(data, task) is var tally && (IsLimit ? tally.Done < tally.Goal : tally.IsFull);

    /// <summary>None for numbers that no file should hold.</summary>
    public static SideObjective? Of(BranchTask kind) => SideObjectives.All.Find(objective => objective.Kind == kind);
}

/// <summary>When a side objective can be reached.</summary>
public enum LookedAt
{
    /// <summary>At any time, or until its rounds are over if it has some.</summary>
    Always,

    /// <summary>Until its rounds are over.</summary>
    InTime,

    /// <summary>From the end of its rounds on, or at the victory.</summary>
    Afterwards,

    /// <summary>In the round after its last one, or at a victory before.</summary>
    AtItsEnd,
}
