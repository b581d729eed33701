namespace vorn.Common;

/// <summary>How far the player has come with a daily task.</summary>
[Outside]
public sealed class DailyTaskDisCardData(int id)
{
    public int m_id = id;
    public int m_Curval;
    public bool m_hasget;
    public bool m_isCanget;
    public int m_Sort;
}
