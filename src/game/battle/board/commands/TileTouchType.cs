/// <summary>What the pointer does on a tile: press, release or tap.</summary>
public enum TileTouchType
{
    TileTouchType_none = -1,
    TileTouchType_begin = 0,
    TileTouchType_end = 1,
    TileTouchType_selected = 2,
    TileTouchType_max = 3,
}

/// <summary>
/// Called for presses, releases and taps on tiles, with the point on the ground. If the pointer is released outside the board, the tile is the one
/// that was pressed.
/// </summary>
public delegate void TileTouchEvent(TileTouchType type, SceneObject? tile, Vector3 point);

/// <summary>Called for every press, drag and release on the board, with the point on the screen.</summary>
public delegate void BoardTouchEvent(TouchPhase phase, Vector3 point);
