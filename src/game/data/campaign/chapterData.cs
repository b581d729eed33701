namespace vorn.Common;

/// <summary>A chapter of the campaign or of the challenge mode.</summary>
public sealed record chapterData
{
    /// <summary>The id of the chapter. In the campaign it is a <see cref="game_ChapterState"/>.</summary>
    public int mId { get; init; }

    public string mName { get; init; } = "";
    public string mDescribe { get; init; } = "";
    public string mIcon { get; init; } = "";
    public string mMap { get; init; } = "";
    [Outside] public string mMusic { get; init; } = "";
    public int mVisibility { get; init; }

    // Values for the challenge mode alone: for each place of a buff, the buff that is there now, and the pool from which a new one is drawn.
    [Outside] public int mCurOpen { get; init; }
    public IReadOnlyList<int>? mBuffList { get; init; }
    public IReadOnlyList<int>? mRandomBuffIdList { get; init; }
}
