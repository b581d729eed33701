namespace vorn.Common;

/// <summary>A task for which a level gives a star.</summary>
public sealed record levelStarTast
{
    [Outside] public int mId { get; init; }
    public string mDescrib { get; init; } = "";
    public level_task mType { get; init; }

    /// <summary>The values of the task. The first is the number that the player must reach or must not exceed.</summary>
    public IReadOnlyList<int> mValue { get; init; } = [];
}
