using vorn.UI;

namespace vorn.Common;

public static partial class GameXmlLoader
{
    /// <summary>Reads the screens, by their ids, and adds them to the collection.</summary>
    public static void ParserViewData(Table<int, ViewData> views) =>
        Add(views, "view", "UIView", "view", "id", (row, _) => ReadView(row));

    /// <summary>Reads the screens, by their names, and adds them to the collection. These names never change.</summary>
    [Outside] public static void ParserViewData(Dictionary<string, ViewData> views) => Each("view", "UIView", "view", row =>
    {
        var view = ReadView(row);
        if (!views.TryAdd(view.m_guid, view)) throw row.Fault("guid", $"\"{view.m_guid}\" stands there twice");
    });

    static ViewData ReadView(TableRow row) => new()
    {
        m_id = row.Int("id"),
        m_guid = row.Text("guid"),
        m_name = row.Text("name"),
        m_describ = row.Text("describ"),
        m_path = row.Text("path"),
    };
}
