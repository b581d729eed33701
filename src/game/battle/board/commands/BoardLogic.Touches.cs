using static TileTouchType;

/// <summary>The pointer on the board: a press and a release on one tile select it, a drag moves the map.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Further than this, in screen units, a press is a drag.</summary>
    const float DragDistance = 15;

    event TileTouchEvent? mTileTouchEvent;
    event BoardTouchEvent? mBoardTouchEvent;

    Vector2 pressedAt;
    BoardTileLogic? pressedTile;
    Vector3 hitPoint;
    bool isPressed;

    bool mayTouch = true;
    int fights;

    /// <summary>Whether the player can act on the board: the battle has begun, none of his units is on its way, nobody fights, and nobody has won.</summary>
    public bool isTouchEnable => mayTouch && fights == 0 && !IsDecided && mCurrentState is (gameState.gameState_runing or gameState.gameState_deploy);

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

    public void addTileTouchListener(TileTouchEvent listener) => mTileTouchEvent += listener;
    public void removeTileTouchListener(TileTouchEvent listener) => mTileTouchEvent -= listener;
    public void addBoardTouchEvent(BoardTouchEvent listener) => mBoardTouchEvent += listener;
    public void removeBoardTouchEvent(BoardTouchEvent listener) => mBoardTouchEvent -= listener;

    public static bool IsTouchedUI() => World.Current.Input.PointerOverControl();

    protected override void FrameStep()
    {
        if (!needInit || Fault != null) return;
        if (IsLesson) checkSelectTips();
        Hover();
        Hurry();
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
        mBoardTouchEvent?.Invoke(TouchPhase.Began, new(at, 0));
        if (pressedTile == null) return;
        hitPoint = GroundAt(at);
        mTileTouchEvent?.Invoke(TileTouchType_begin, pressedTile.Object, hitPoint);
    }

    void Drag(Vector2 at)
    {
        if (Vector2.Distance(at, pressedAt) >= DragDistance) pressedTile = null;
        mBoardTouchEvent?.Invoke(TouchPhase.Moved, new(at, 0));
    }

    void Release(Vector2 at)
    {
        isPressed = false;
        mBoardTouchEvent?.Invoke(TouchPhase.Ended, new(at, 0));
        if (TileAt(at) is not { } tile)
        {
            mTileTouchEvent?.Invoke(TileTouchType_end, pressedTile?.Object, hitPoint);
            return;
        }
        var point = GroundAt(at);
        mTileTouchEvent?.Invoke(TileTouchType_end, tile.Object, point);
        if (tile != pressedTile) return;
        keySelectByTouch(tile);
        mTileTouchEvent?.Invoke(TileTouchType_selected, tile.Object, point);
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
