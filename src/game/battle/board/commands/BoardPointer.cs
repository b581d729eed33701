using static TileTouchType;

/// <summary>
/// Follows the pointer on the board: a press and release on the same tile select it, and a drag moves the map. Listeners are told of each touch.
/// </summary>
sealed class BoardPointer(BoardLogic board)
{
    /// <summary>The distance in screen units from which a press counts as a drag.</summary>
    public const float DragDistance = 15;

    Vector2 pressedAt;
    BoardTileLogic? pressedTile;
    Vector3 hitPoint;
    bool isPressed, isOnSign;

    /// <summary>True when the last press on the board only ended a flight of the camera.</summary>
    bool hasArrived;

    public event TileTouchEvent? TileTouched;
    public event BoardTouchEvent? BoardTouched;

    public void Step()
    {
        if (board.IsComputersTurn || !board.isTouchEnable || World.Current.Input.Touches is not [var touch])
        {
            isPressed = false;
            return;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Began when !BoardLogic.IsTouchedUI(): Press(touch.Position); break;
            case TouchPhase.Moved when isPressed: Drag(touch.Position); break;
            case TouchPhase.Ended when isPressed:
                Drag(touch.Position);
                Release(touch.Position);
                break;
            case TouchPhase.Canceled: isPressed = false; break;
        }
    }

    void Press(Vector2 at)
    {
        // When a press ends a flight, the player has not seen yet what lies below the pointer. That is true for the rest of a quick series, too.
        hasArrived = MianCamera.Main?.Arrive() == true || hasArrived && World.Current.Input.IsAgain;
        if (!hasArrived) MianCamera.Main?.StayHere();
        (isPressed, pressedAt, pressedTile, isOnSign) = (true, at, hasArrived ? null : board.TileAt(at), board.ObjectiveSigns.TownAt(at) != null);
        BoardTouched?.Invoke(TouchPhase.Began, new(at, 0));
        if (pressedTile == null) return;
        hitPoint = GroundAt(at);
        TileTouched?.Invoke(TileTouchType_begin, pressedTile.Object, hitPoint);
    }

    void Drag(Vector2 at)
    {
        if (Vector2.Distance(at, pressedAt) >= DragDistance) pressedTile = null;
        BoardTouched?.Invoke(TouchPhase.Moved, new(at, 0));
    }

    void Release(Vector2 at)
    {
        isPressed = false;
        BoardTouched?.Invoke(TouchPhase.Ended, new(at, 0));
        // A hasty hand moves on before it lets go. A click means what lay below the pointer at first.
        if ((pressedTile ?? board.TileAt(at)) is not { } tile)
        {
            TileTouched?.Invoke(TileTouchType_end, null, hitPoint);
            return;
        }
        var point = GroundAt(at);
        TileTouched?.Invoke(TileTouchType_end, tile.Object, point);
        if (tile != pressedTile) return;
        board.keySelectByTouch(tile, isOnSign);
        TileTouched?.Invoke(TileTouchType_selected, tile.Object, point);
    }

    static Vector3 GroundAt(Vector2 screen) => World.Current.MainCamera?.ToGround(screen) ?? default;
}
