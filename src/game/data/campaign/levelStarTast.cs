namespace vorn.Common;

/// <summary>What a star of a level is given for.</summary>
public sealed record levelStarTast
{
    public int mId { get; init; }
    public string mDescrib { get; init; } = "";
    public level_task mType { get; init; }

    /// <summary>The first entry is the threshold.</summary>
    public IReadOnlyList<int> mValue { get; init; } = [];
}
