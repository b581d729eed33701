namespace vorn.UI;

/// <summary>A row of the screen table: which template a screen is made from.</summary>
public sealed class ViewData
{
    public int m_id;
    public string m_guid = "", m_name = "", m_describ = "";

    /// <summary>The template's path within the project.</summary>
    public string m_path = "";
}
