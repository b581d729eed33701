namespace vorn.Common;

/// <summary>The gift packs that the shop offers with a chapter of the campaign.</summary>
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

    /// <summary>The id of the entry in the shop that sells the gift pack.</summary>
    public int mShopId { get; init; }
}
