/// <summary>When the player may touch the board, and what his touches do.</summary>
public sealed partial class BoardLogic
{
    readonly BoardPointer pointer;
    readonly Hover hover;

    /// <inheritdoc cref="Hover.LookedAt"/>
    internal IEnumerable<Shown> LookedAt => hover.LookedAt();
    readonly Hurry hurry;
    readonly IdleReminder reminder;

    bool mayTouch = true;
    int fights;

    internal bool IsFighting => fights > 0;

    /// <summary>Whether the player can act on the board: the battle has begun, none of his units is on its way, nobody fights, and nobody has won.</summary>
    public bool isTouchEnable => mayTouch && !IsFighting && !IsDecided && mCurrentState is (gameState.gameState_runing or gameState.gameState_deploy);

    public void setTouchFuntion(bool enable)
    {
        mayTouch = enable;
        mGameUI?.BlockTouch(!isTouchEnable);
    }

    /// <summary>Figures play a blow, which the player can cut short.</summary>
    internal void OnBlowPlayed(Blow blow) => hurry.Strikes(blow);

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
        if (IsFighting || IsComputersTurn || IsDecided) return;
        LookAgainWhoCanAct();
        if (mCurSelectedTile is not { } tile) return;
        // What the chosen unit can do now, if it is still there.
        if (tile.PiecesCount > 0) reselectCurrentTile();
        else clearSelected();
    }

    [Outside] public void addTileTouchListener(TileTouchEvent listener) => pointer.TileTouched += listener;
    [Outside] public void removeTileTouchListener(TileTouchEvent listener) => pointer.TileTouched -= listener;
    [Outside] public void addBoardTouchEvent(BoardTouchEvent listener) => pointer.BoardTouched += listener;
    [Outside] public void removeBoardTouchEvent(BoardTouchEvent listener) => pointer.BoardTouched -= listener;

    /// <summary>The neighbour towards which the pointer stands on a tile. Null in the middle, where the figures are: whoever points at them means them, not a side.</summary>
    internal BoardTileLogic? SidePointedAt(BoardTileLogic tile)
    {
        // In widths of a tile. The heads of the rear rank lie above the middle of the ground.
        const float middle = 0.36f, higher = 0.11f;
        if (World.Current.MainCamera?.ToGround(World.Current.Input.Pointer) is not { } point || TileAt(World.Current.Input.Pointer) != tile) return null;
        var way = (point - tile.Place.Position) with { Y = 0 };
        var isAtFigures = Vector3.Distance(way, new(0, 0, higher * mBoardData.m_tileW)) < middle * mBoardData.m_tileW;
        return isAtFigures ? null : tile.Around.OfType<BoardTileLogic>().MinBy(next => Vector3.Distance(next.Place.Position, tile.Place.Position + way));
    }

    public static bool IsTouchedUI() => World.Current.Input.PointerOverControl();

    protected override void FrameStep()
    {
        if (!needInit || Fault != null) return;
        GameEventManager.mInstance?.Work();
        TeachManager.Work();
        if (Start.IsLesson) reminder.Step();
        hover.Step();
        hurry.Step();
        pointer.Step();
    }

    /// <summary>A tap. While troops are set up it selects nothing.</summary>
    public void keySelectByTouch(BoardTileLogic tile)
    {
        if (mCurrentState == gameState.gameState_deploy || !TeachManager.canSelectedTile(tile)) return;
        setCurSelectTile(tile, false);
        playSelectedVoice(tile);
    }
}
