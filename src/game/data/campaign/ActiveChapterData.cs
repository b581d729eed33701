namespace vorn.Common;

/// <summary>An event on the world map.</summary>
public sealed class ActiveChapterData
{
    public int mId { get; init; }
    public string mName { get; init; } = "";
    public string mDescribe { get; init; } = "";
    [Outside] public int mVisibility { get; init; }
    public string mIcon { get; init; } = "";

    /// <summary>The screen that it opens.</summary>
    public int mViewId { get; init; }

    // It stays locked, with this tip, until the player has come so far.
    public int mUnlockChapter { get; init; }
    public int mUnlockLevel { get; init; }
    public string mLockTip { get; init; } = "";
}
