namespace vorn.Common;

/// <summary>Gift packs that come with a chapter of the campaign.</summary>
public sealed class ChapterGift
{
    [Outside] public int mId { get; init; }
    [Outside] public int mCanUnlock { get; init; }
    public int mUnlockChapter { get; init; }
    [Outside] public string mTitleImgName { get; init; } = "";
    public Table<int, ChapterGiftItem> mGiftItemDic { get; } = new();
}

public sealed class ChapterGiftItem
{
    public int mId { get; init; }
    public string mName { get; init; } = "";
    public PayType mPayType { get; init; }
    public int mPrice { get; init; }
    public RewardType mRewardTypes { get; init; }
    public int mRewardId { get; init; }
    public int mRewardNum { get; init; }
    public int mStyle { get; init; }
    [Outside] public int mUnlock { get; init; }

    /// <summary>The entry of the shop that sells it.</summary>
    public int mShopId { get; init; }
}
