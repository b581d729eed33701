/// <summary>What happens to a tile under the pointer.</summary>
public enum TileTouchType
{
    TileTouchType_none = -1,
    TileTouchType_begin = 0,
    TileTouchType_end = 1,
    TileTouchType_selected = 2,
    TileTouchType_max = 3,
}
