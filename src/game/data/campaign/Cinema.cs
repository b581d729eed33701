namespace vorn.Common;

/// <summary>A dialogue that is shown over the board.</summary>
public sealed record Cinema
{
    public int mId { get; init; }
    public IReadOnlyList<CinameFrame> mFrames { get; init; } = [];
}

/// <summary>One part of a dialogue: a speaker and his words.</summary>
public sealed record CinameFrame
{
    public string mName { get; init; } = "";
    public string mContent { get; init; } = "";

    /// <summary>The portrait of the speaker, or the id of the unit whose figure is shown.</summary>
    public string mHeadIcon { get; init; } = "";
    public CinameIconType mHeadiconType { get; init; }

    /// <summary>Where the speaker is shown: 0 at the top of the screen, any other number at the bottom.</summary>
    public int mPos { get; init; }
}
