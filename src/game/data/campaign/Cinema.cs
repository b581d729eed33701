namespace vorn.Common;

/// <summary>A dialogue over the board.</summary>
public sealed record Cinema
{
    public int mId { get; init; }
    public IReadOnlyList<CinameFrame> mFrames { get; init; } = [];
}

/// <summary>What one speaker says at a time.</summary>
public sealed record CinameFrame
{
    public string mName { get; init; } = "";
    public string mContent { get; init; } = "";

    /// <summary>A portrait, or the unit whose figure is shown.</summary>
    public string mHeadIcon { get; init; } = "";
    public CinameIconType mHeadiconType { get; init; }

    /// <summary>Where the speaker stands: 0 above, else below.</summary>
    public int mPos { get; init; }
}
