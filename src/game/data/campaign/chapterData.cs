namespace vorn.Common;

/// <summary>A chapter of the campaign or of the challenge mode.</summary>
public sealed record chapterData
{
    /// <summary>For the campaign a <see cref="game_ChapterState"/>.</summary>
    public int mId { get; init; }

    public string mName { get; init; } = "";
    public string mDescribe { get; init; } = "";
    public string mIcon { get; init; } = "";
    public string mMap { get; init; } = "";
    public string mMusic { get; init; } = "";
    public int mVisibility { get; init; }

    // Challenge mode only: for each place of a buff the one that stands there, and the pool from which it can be drawn anew.
    public int mCurOpen { get; init; }
    public IReadOnlyList<int>? mBuffList { get; init; }
    public IReadOnlyList<int>? mRandomBuffIdList { get; init; }
}
