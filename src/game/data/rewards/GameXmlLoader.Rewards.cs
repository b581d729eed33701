/*
 * Turns the tables of rewards, medals and pictures into records, one for each element, stored
 * under the number in its key attribute. Methods built on Fill empty the collection first, while
 * those built on Add keep its rows, so a number left from an earlier call is a fault. NewTables
 * hands the Fill methods a fresh table, and the rows come into use only with its Use.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    /// <summary>
    /// The group's own attributes must be read before m_itemList: Children moves the one shared
    /// reader on to the items, and the spread reads them all at once. Only groupId is checked for
    /// duplicates, not the item ids.
    /// </summary>
    public static void ParserDailyRewardData(Table<int, DailyRewardGroupData> groups) =>
        Fill(groups, Translated("dailyReward"), "Reward", "Group", "groupId", (row, id) => new()
        {
            m_groupId = id,
            m_groupName = row.Text("groupName"),
            m_itemList = [.. row.Children("Item").Select(item => ReadReward<DailyRewardItemData>(item, item.Int("id")))],
        });

    /// <summary>Reads the rewards of gift cards and adds them to the collection. The game itself does not load this table.</summary>
    [Outside] public static void ParserGiftCardData(Table<int, GiftCardItemData> gifts) =>
        Add(gifts, "giftCard", "Reward", "Item", "id", ReadReward<GiftCardItemData>);

    /// <summary>
    /// Fits the delegate that Add expects, and also serves items nested in a group. m_rewardId
    /// stays text, so it may hold more than a single number.
    /// </summary>
    static TReward ReadReward<TReward>(TableRow row, int id) where TReward : RewardRow, new() => new()
    {
        // Comes from the caller, as Add has already read it to check for duplicates.
        m_id = id,
        m_name = row.Text("name"),
        m_rewardType = (RewardType)row.Int("rewardType"),
        m_rewardId = row.Text("rewardId"),
        m_rewardNum = row.Int("rewardNum"),
        m_icon = row.Text("icon"),
        m_quality = row.Int("quality"),
    };

    /// <summary>
    /// Type, id and amount stay text here, so an empty rewardNum passes, whereas ReadReward would
    /// throw.
    /// </summary>
    public static void ParserMonthlyCardRewardData(Table<int, MonthlyCardRewardItemData> rewards) =>
        Fill(rewards, Translated("MonthReward"), "month", "Item", "id", (row, id) => new()
        {
            m_id = id,
            m_name = row.Text("name"),
            m_rewardType = row.Text("rewardType"),
            m_rewardid = row.Text("rewardId"),
            m_rewardnum = row.Text("rewardNum"),
            m_IconPath = row.Text("icon"),
            m_quality = row.Int("quality"),
        });

    /// <summary>
    /// Attribute names are case-sensitive: "RewardType" but "warPassType".
    /// </summary>
    public static void ParserStarGift(Table<int, StarGiftConfig> gifts) =>
        Fill(gifts, "starGift", "starGift", "Info", "id", (row, id) => new()
        {
            mId = id,
            mNeedStarNum = row.Int("starNum"),
            mRewardType = (RewardType)row.Int("RewardType"),
            mRewardId = row.Text("RewardId"),
            mRewardNum = row.Int("RewardNum"),
            mRewardIcon = row.Text("RewardIcon"),
            mWarPassType = (WarPassType)row.Int("warPassType"),
            mConvertMedal = row.Int("ConvertMedal"),
        });

    /// <summary>
    /// The order of rows matters: NewTables builds Global.m_medalIdList from it, taking those whose
    /// type is MedalData.TroopBadge.
    /// </summary>
    public static void ParserMedalData(Table<int, MedalData> medals) =>
        Fill(medals, "medal", "Medal", "Item", "id", (row, id) => new()
        {
            m_id = id,
            m_des = row.Text("des"),
            m_type = row.Int("type"),
            m_icon = row.Text("icon"),
        });

    /// <summary>Reads groups of pictures and adds them to the collection. The game itself does not load this table.</summary>
    [Outside] public static void ParserInsetData(Table<int, InsetGroupData> groups) =>
        Add(groups, Translated("inset"), "Inset", "Group", "groupId", (row, id) => new()
        {
            m_groupId = id,
            m_groupName = row.Text("groupName"),
            m_frameList = [.. row.Children("Item").Select(item => new InsetItemData
            {
                m_id = item.Int("id"),
                m_name = item.Text("name"),
                m_imgPath = item.Text("imgPath"),
                m_des = item.Text("des"),
            })],
        });
}
