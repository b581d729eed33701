using static TileTouchType;

/// <summary>The pointer on the board: a press and a release on one tile select it, a drag moves the map.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Further than this, in screen units, a press is a drag.</summary>
    const float DragDistance = 15;

    /// <summary>Hear of presses, releases and taps on tiles, with the point of the ground.</summary>
    event Action<TileTouchType, BoardTileLogic?, Vector3>? TileTouched;

    /// <summary>Hear of every press, drag and release on the board, with the point of the screen.</summary>
    event Action<TouchPhase, Vector2>? BoardTouched;

    Vector2 pressedAt;
    BoardTileLogic? pressedTile;
    Vector3 hitPoint;
    bool isPressed;

    bool mayTouch = true;
    int fights;

    /// <summary>Whether the player can act on the board: it is his turn, none of his units is on its way, and nobody fights.</summary>
    public bool isTouchEnable => mayTouch && fights == 0;

    public void setTouchFuntion(bool enable)
    {
        mayTouch = enable;
        mGameUI?.BlockTouch(!isTouchEnable);
    }

    /// <summary>What is begun during a fight, above all the next turn, would find its units between two blows.</summary>
    internal void onPiecesStartFight()
    {
        fights++;
        mGameUI?.BlockTouch(true);
    }

    internal void OnFightEnded()
    {
        fights--;
        mGameUI?.BlockTouch(!isTouchEnable);
        if (fights > 0 || isAiContral || IsDecided || mCurSelectedTile is not { } tile) return;
        // What the chosen unit can do now, if it is still there.
        if (tile.PiecesCount > 0) reselectCurrentTile();
        else clearSelected();
    }

    public void addTileTouchListener(Action<TileTouchType, BoardTileLogic?, Vector3> listener) => TileTouched += listener;
    public void removeTileTouchListener(Action<TileTouchType, BoardTileLogic?, Vector3> listener) => TileTouched -= listener;
    public void addBoardTouchEvent(Action<TouchPhase, Vector2> listener) => BoardTouched += listener;
    public void removeBoardTouchEvent(Action<TouchPhase, Vector2> listener) => BoardTouched -= listener;

    public static bool IsTouchedUI() => World.Current.Input.PointerOverControl();

    protected override void FrameStep()
    {
        if (!needInit || Fault != null) return;
        if (IsLesson) checkSelectTips();
        Hover();
        if (isAiContral || !isTouchEnable || World.Current.Input.Touches is not [var touch])
        {
            isPressed = false;
            return;
        }
        switch (touch.Phase)
        {
            case TouchPhase.Began when !IsTouchedUI(): Press(touch.Position); break;
            case TouchPhase.Moved when isPressed: Drag(touch.Position); break;
            case TouchPhase.Ended when isPressed: Release(touch.Position); break;
            case TouchPhase.Canceled: isPressed = false; break;
        }
    }

    void Press(Vector2 at)
    {
        (isPressed, pressedAt, pressedTile) = (true, at, TileAt(at));
        BoardTouched?.Invoke(TouchPhase.Began, at);
        if (pressedTile == null) return;
        hitPoint = GroundAt(at);
        TileTouched?.Invoke(TileTouchType_begin, pressedTile, hitPoint);
    }

    void Drag(Vector2 at)
    {
        if (Vector2.Distance(at, pressedAt) >= DragDistance) pressedTile = null;
        BoardTouched?.Invoke(TouchPhase.Moved, at);
    }

    void Release(Vector2 at)
    {
        isPressed = false;
        BoardTouched?.Invoke(TouchPhase.Ended, at);
        if (TileAt(at) is not { } tile)
        {
            TileTouched?.Invoke(TileTouchType_end, pressedTile, hitPoint);
            return;
        }
        var point = GroundAt(at);
        TileTouched?.Invoke(TileTouchType_end, tile, point);
        if (tile != pressedTile) return;
        keySelectByTouch(tile);
        TileTouched?.Invoke(TileTouchType_selected, tile, point);
    }

    /// <summary>A tap. While troops are set up it selects nothing.</summary>
    public void keySelectByTouch(BoardTileLogic tile)
    {
        if (mCurrentState == gameState.gameState_deploy) return;
        setCurSelectTile(tile, false);
        playSelectedVoice(tile);
    }

    static Vector3 GroundAt(Vector2 screen) => World.Current.MainCamera?.ToGround(screen) ?? default;
}
