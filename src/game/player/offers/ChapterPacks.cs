/// <summary>The gift packs of the chapters. Each chapter has a row of packs, which can only be bought in their order, across all chapters.</summary>
public static class ChapterPacks
{
    public static bool IsOpen(ChapterGift road) => PlayerData.getLastChapterIdx() >= road.mUnlockChapter;

    static ChapterGift RoadOf(int pack) => GameConfigData.mChapterGiftDatas.Values.First(road => road.mGiftItemDic.ContainsKey(pack));

    /// <summary>The pack that can be bought next; null when the player has bought all.</summary>
    public static ChapterGiftItem? Next =>
        GameConfigData.mChapterGiftDatas.Values.SelectMany(static road => road.mGiftItemDic.Values).FirstOrDefault(static pack => pack.mId == PlayerData.GetCurChapterGift());

    /// <summary>True when the pack that can be taken next costs nothing.</summary>
    public static bool IsFreeWaiting => Next is { mPayType: PayType.TYPE_NONE } pack && CanBuy(pack);

    public static RewardItemData RewardOf(ChapterGiftItem pack) => new(pack.mRewardTypes, pack.mRewardId, pack.mRewardNum);

    /// <summary>The offer of a pack that costs gold or nothing. Packs for which the patron pays are entries of the shop.</summary>
    public static Offer OfferOf(ChapterGiftItem pack) => new(() =>
    {
        PlayerData.BuyChapterGiftItem(pack.mId);
        ShopEntries.Give([RewardOf(pack)]);
        if (pack.mPayType != PayType.TYPE_NONE) TAEvents.ShopBuy("shop_buy", "", $"{pack.mName}:{pack.mShopId}", pack.mPrice, 1, $"{(int)pack.mPayType}", pack.mPrice);
    }, RewardType.TYPE_MEDAL, pack.mPayType == PayType.TYPE_MEDAL ? pack.mPrice : 0)
    {
        Reason = "ui_chapterGiftPack:章节礼包界面购买" + pack.mName,
        WhyNot = () => PlayerData.HasBoughtChapterGift(pack.mId) ? "key_soldout" : !CanBuy(pack) ? "key_packOrder" : null,
    };

    /// <summary>True when it is the pack's turn and its row is open.</summary>
    public static bool CanBuy(ChapterGiftItem pack) => pack.mId == PlayerData.GetCurChapterGift() && IsOpen(RoadOf(pack.mId));
}
