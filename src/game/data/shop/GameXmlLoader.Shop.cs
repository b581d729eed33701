/*
 * Builds the entries of the shop and the gift packs of the campaign's chapters from their tables.
 * Shop entries are flat rows, while a chapter is a row with child rows, one for each pack, which
 * end up in the chapter's own table. A pack names the shop entry that sells it by mShopId, and
 * that link is stored here without being looked up.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void ParserShopData(Table<int, ShopData> entries) =>
        Fill(entries, Translated("shop"), "Shop", "Info", "ID", (row, id) =>
        {
            // The kind of payment is read first because it decides the form of the price. With
            // TYPE_MIX, "100,20" gives Price 100 and Price2 20; with another kind the text is a
            // single number and Price2 is 0.
            var payType = (PayType)row.Int("payType");
            var (price, price2) = payType == PayType.TYPE_MIX ? row.IntPair("price") : (row.Int("price"), 0);
            // pageIdx and sort must have the same order and length, since GetSort finds the page
            // in one and takes the place from the other: pages 0 and 3 with sort 5 and 2 put the
            // entry at place 2 on page_medal. A row without from and until gets the season (0, 0).
            return new()
            {
                m_id = id,
                m_MiniStoreId = row.Int("MineStore"),
                m_name = row.Text("name"),
                m_des = row.Text("describe"),
                m_sku = row.Text("sku"),
                m_payType = payType,
                m_pageIdxs = row.Ints("pageIdx"),
                m_camp = (CountryType)row.Int("camp"),
                Price = price,
                Price2 = price2,
                m_pseudoPrice = row.Text("pseudoPrice"),
                m_rewardTypes = RewardTypes(row, "rewardTypes"),
                m_rewardIds = row.TextsOrEmpty("rewardIds"),
                m_rewardNums = row.IntsOrEmpty("rewardNums"),
                m_icon = row.Text("icon"),
                m_giftIcon = row.Text("giftIcon"),
                m_offIcon = row.Text("offIcon"),
                m_hotSale = row.Flag("hotSale"),
                m_limitBuy = row.Flag("buyLimit"),
                m_sort = row.Ints("sort"),
                m_style = (ShopStyle)row.Int("style"),
                m_titleIcon = row.Text("titleIcon"),
                m_giftTitleIcon = row.Text("giftTitleIcon"),
                m_giftSmallTitleIcon = row.Text("giftSmallTitleIcon"),
                m_disDialogbg = row.Int("disdialogBg"),
                m_relativeGift = row.IntsOrEmpty("relativeGift"),
                onSaleState = (ShopSaleState)row.Int("onSale"),
                mSlaveID = row.Int("slaveID"),
                mIsDailyGift = row.Flag("isDailyGift"),
                mRealPrice = row.Int("truePrice"),
                m_season = (row.OptionalInt("from", 0), row.OptionalInt("until", 0)),
            };
        });

    /// <summary>
    /// The cast accepts numbers that RewardType does not name, such as 4. A row without rewards
    /// gives an empty list.
    /// </summary>
    static RewardType[] RewardTypes(TableRow row, string attribute) => Array.ConvertAll(row.IntsOrEmpty(attribute), type => (RewardType)type);

    public static void ParserChapterGift(Table<int, ChapterGift> gifts) =>
        Fill(gifts, Translated("ChapterGift"), "Shop", "Chapter", "ID", (row, id) =>
        {
            // The gift is made before its packs because mGiftItemDic has no setter: the gift
            // creates that table itself, and the loop below can only add to it.
            var gift = new ChapterGift
            {
                mId = id,
                mCanUnlock = row.Int("canUnlock"),
                mUnlockChapter = row.Int("unlockChapter"),
                mTitleImgName = row.Text("titleImgName"),
            };
            foreach (var item in row.Children("Info"))
            {
                // The key goes into this gift's own table, so packs of two different chapters can
                // have the same id.
                var itemId = NewKey(gift.mGiftItemDic, item, "id");
                gift.mGiftItemDic.Add(itemId, new()
                {
                    mId = itemId,
                    mName = item.Text("name"),
                    mPayType = (PayType)item.Int("payType"),
                    mPrice = item.Int("price"),
                    mRewardTypes = (RewardType)item.Int("rewardTypes"),
                    mRewardId = item.Int("rewardIds"),
                    mRewardNum = item.Int("rewardNums"),
                    mStyle = item.Int("style"),
                    mUnlock = item.Int("unlock"),
                    mShopId = item.Int("shopId"),
                });
            }
            return gift;
        });
}
