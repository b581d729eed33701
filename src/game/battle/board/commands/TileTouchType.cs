/// <summary>What happens to a tile under the pointer.</summary>
public enum TileTouchType
{
    TileTouchType_none = -1,
    TileTouchType_begin = 0,
    TileTouchType_end = 1,
    TileTouchType_selected = 2,
    TileTouchType_max = 3,
}

/// <summary>Hears of presses, releases and taps on tiles, with the point of the ground. The tile of a release beside the board is that of its press.</summary>
public delegate void TileTouchEvent(TileTouchType type, SceneObject? tile, Vector3 point);

/// <summary>Hears of every press, drag and release on the board, with the point of the screen.</summary>
public delegate void BoardTouchEvent(TouchPhase phase, Vector3 point);
