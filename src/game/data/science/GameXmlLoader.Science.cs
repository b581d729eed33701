/*
 * Turns table rows into the sciences of the tree and the sets of sciences for computer players.
 * Both loaders hand Fill the target table, the place of the rows and a function that builds one
 * entry from a row and its key. Numbers are cast to enums without a check, so the tables and the
 * enums must agree.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    /// <summary>
    /// A pageId of 3 becomes 2, which is type_mRangedUnitList.
    /// </summary>
    public static void ParserScienceData(Table<int, ScienceData> sciences) =>
        Fill(sciences, Translated("Science"), "Techs", "Item", "ID", (row, id) => new()
        {
            m_id = id,
            m_name = row.Text("name"),
            m_describ = row.Text("describ"),
            m_icon = row.Text("techIcon"),
            mPageId = (pageType)(row.Int("pageId") - 1), // pages count from 1 in the table, but from 0 here
            m_type = (ScienceType)row.Int("techType"),
            m_effectType = (Effect_Attribut)row.Int("attributeType"),
            m_piecesType = (pieces_type)row.Int("troopType"),
            m_unlockPiecesRank = row.Int("troopRank"),
            m_attributeValue = row.Int("attributeValue"),
            m_cost = Costs(row),
            m_preId = row.Ints("needTech"),
            mUpgradeTimes = row.Int("upgradeTimes"),
        });

    /// <summary>Reads up to three costs. Those that are missing in the table are 0.</summary>
    static int[] Costs(TableRow row)
    {
        const int currencies = 3;
        var costs = row.Ints("cost");
        // This must come before the resize, which would silently cut a fourth cost. A shorter list
        // is padded instead: costs of 5 and 2 become 5, 2, 0.
        if (costs.Length > currencies) throw row.Fault("cost", $"there are {costs.Length} costs, but only {currencies} currencies");
        Array.Resize(ref costs, currencies);
        return costs;
    }

    public static void ParserAiScienceConfig(Table<int, AiScienceConfig> sets) =>
        Fill(sets, "aiScience", "aiScience", "item", "id", (row, id) => new()
        {
            mId = id,
            mScienceIdList = row.IntsOrEmpty("value"),
        });
}
