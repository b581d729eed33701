namespace vorn.Common;

/// <summary>The events on the world map.</summary>
public enum Active_ChapterState
{
    E_ACTIVE_NONE = 0,
    E_ACTIVE_1 = 1,
    E_ACTIVE_2 = 2,
    E_MaxChapter = 3,
}
