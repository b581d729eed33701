namespace vorn.UI;

/// <summary>A screen and the path of its template.</summary>
public sealed class ViewData
{
    /// <summary>The id of the screen, as a <c>View_Id</c>.</summary>
    [Outside] public int m_id { get; init; }
    public string m_guid { get; init; } = "";
    public string m_name { get; init; } = "";
    [Outside] public string m_describ { get; init; } = "";
    public string m_path { get; init; } = "";
}
