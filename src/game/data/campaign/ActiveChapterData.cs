namespace vorn.Common;

/// <summary>An event that is offered on the world map for some days.</summary>
public sealed class ActiveChapterData
{
    public int mId { get; init; }
    public string mName { get; init; } = "";
    public string mDescribe { get; init; } = "";
    [Outside] public int mVisibility { get; init; }
    public string mIcon { get; init; } = "";

    /// <summary>The id of the screen that the event opens.</summary>
    public int mViewId { get; init; }

    // The event stays locked, with a tip for the player, until he has reached this chapter and level.
    public int mUnlockChapter { get; init; }
    public int mUnlockLevel { get; init; }
    public string mLockTip { get; init; } = "";
}
