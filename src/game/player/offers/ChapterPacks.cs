/// <summary>The packs of the chapters: roads that open with the campaign and are walked one pack after the other, across all of them.</summary>
public static class ChapterPacks
{
    public static bool IsOpen(ChapterGift road) => PlayerData.getLastChapterIdx() >= road.mUnlockChapter;

    static ChapterGift RoadOf(int pack) => GameConfigData.mChapterGiftDatas.Values.First(road => road.mGiftItemDic.ContainsKey(pack));

    /// <summary>The pack whose turn it is; none when all were taken.</summary>
    public static ChapterGiftItem? Next =>
        GameConfigData.mChapterGiftDatas.Values.SelectMany(static road => road.mGiftItemDic.Values).FirstOrDefault(static pack => pack.mId == PlayerData.GetCurChapterGift());

    public static RewardItemData RewardOf(ChapterGiftItem pack) => new(pack.mRewardTypes, pack.mRewardId, pack.mRewardNum);

    /// <summary>A pack for gold or for nothing. What the patron pays for stands in the shop table.</summary>
    public static Offer OfferOf(ChapterGiftItem pack) => new(() =>
    {
        PlayerData.BuyChapterGiftItem(pack.mId);
        ShopEntries.Give([RewardOf(pack)]);
        TAEvents.ShopBuy("shop_buy", "", $"{pack.mName}:{pack.mShopId}", pack.mPrice, 1, $"{(int)pack.mPayType}", pack.mPrice);
    }, RewardType.TYPE_MEDAL, pack.mPayType == PayType.TYPE_MEDAL ? pack.mPrice : 0)
    {
        Reason = "ui_chapterGiftPack:章节礼包界面购买" + pack.mName,
        WhyNot = () => PlayerData.HasBoughtChapterGift(pack.mId) ? "key_soldout" : !CanBuy(pack) ? "key_packOrder" : null,
    };

    /// <summary>It is the next one, and its road is open.</summary>
    public static bool CanBuy(ChapterGiftItem pack) => pack.mId == PlayerData.GetCurChapterGift() && IsOpen(RoadOf(pack.mId));
}
