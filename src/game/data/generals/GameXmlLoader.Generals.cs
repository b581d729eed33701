/*
 * Reads the generals, and the experience that generals and troops need, into tables under their
 * ids. The generals go through Fill, which builds one object from a row. The experience goes
 * through Each instead, because one row feeds two tables, so that method empties the tables and
 * takes the key itself.
 */
namespace vorn.Common;

public static partial class GameXmlLoader
{
    /// <summary>
    /// The abilities A to E must keep this order, since getCoeByPieceType uses the unit's class
    /// minus one as the index. The upgrade price is kept in hundredths: 1.5 becomes 150, and the
    /// cast cuts off smaller parts.
    /// </summary>
    public static void ParserGeneralData(Table<int, GeneralData> generals) =>
        Fill(generals, Translated("general"), "General", "Info", "ID", (row, id) => new()
        {
            m_idx = id,
            m_Shopid = row.Int("unlockshopIdx"),
            m_name = row.Text("name"),
            m_fullName = row.Text("fullname"),
            m_describ = row.Text("describe"),
            m_canBuy = row.Flag("buyable"),
            Price = row.Int("price"),
            m_icon = row.Text("icon"),
            m_camp = row.Int("camp"),
            m_countryId = row.Int("country"),
            upgradePrice = (int)(row.Float("price_upgrade") * 100f),
            minLevel = row.Int("minLevel"),
            mIsGetBySign = row.Int("getBySign"),
            m_Ability = [row.Int("valueA"), row.Int("valueB"), row.Int("valueC"), row.Int("valueD"), row.Int("valueE")],
            m_Ability_coe = [row.Float("valueA_coe"), row.Float("valueB_coe"), row.Float("valueC_coe"), row.Float("valueD_coe"), row.Float("valueE_coe")],
            m_skillIds = SeveralInts(row, "skill"),
            m_mantleId = row.Int("mantle"),
            m_skillUnlockLevel = SeveralInts(row, "skillUnlock"),
        });

    /// <summary>Reads several numbers. A single number counts as no list, and gives null.</summary>
    static int[]? SeveralInts(TableRow row, string attribute) => row.Text(attribute).Contains(',') ? row.Ints(attribute) : null;

    /// <summary>Reads the experience for each level. One row of the table is for generals and troops of the same level.</summary>
    public static void ParserExpData(Table<int, GeneralExpInfo> generals, Table<int, TroopExpInfo> troops)
    {
        // Both tables are emptied first, so a second reading does not meet the ids of the first.
        generals.Clear();
        troops.Clear();
        Each("exp", "Inset", "Item", row =>
        {
            // The key is taken against the generals' table alone; the troops get the same ids in
            // the same step.
            var id = NewKey(generals, row, "id");
            generals.Add(id, new()
            {
                m_id = id,
                m_nextExp = row.Int("generalNext"),
                m_totalExp = row.Int("generalTotal"),
                m_levelupCost = row.Int("generalUpCost"),
            });
            troops.Add(id, new()
            {
                m_id = id,
                m_nextExp = row.Int("troopNext"),
                m_totalExp = row.Int("troopTotal"),
                m_levelupCost = row.Int("troopUpCost"),
            });
        });
    }
}
