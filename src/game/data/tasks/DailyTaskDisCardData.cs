namespace vorn.Common;

/// <summary>How far the player has come with a daily task.</summary>
public sealed class DailyTaskDisCardData(int id)
{
    [Outside] public int m_id = id;
    [Outside] public int m_Curval;
    [Outside] public bool m_hasget;
    [Outside] public bool m_isCanget;
    [Outside] public int m_Sort;
}
