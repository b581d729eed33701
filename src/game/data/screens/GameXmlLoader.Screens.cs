namespace vorn.Common;

public static partial class GameXmlLoader
{
    /// <summary>The screen table, by view id. It adds to the map.</summary>
    public static void ParserViewData(OrderedDictionary<int, ViewData> views) =>
        Add(views, "view", "UIView", "view", "id", static (row, id) => new ViewData
        {
            m_id = id,
            m_guid = row.Text("guid"),
            m_name = row.Text("name"),
            m_describ = row.Text("describ"),
            m_path = row.Text("path"),
        });
}
