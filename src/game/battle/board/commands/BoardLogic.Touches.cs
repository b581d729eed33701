/// <summary>Decides when the player may click on the board, and passes clicks on.</summary>
public sealed partial class BoardLogic
{
    readonly BoardPointer pointer;
    readonly Hover hover;

    /// <inheritdoc cref="Hover.LookedAt"/>
    internal IEnumerable<Shown> LookedAt => hover.LookedAt();
    readonly Hurry hurry;
    readonly LateChoice lateChoice;
    readonly IdleReminder reminder;

    bool mayTouch = true;
    int fights;

    internal bool IsFighting => fights > 0;

    /// <summary>The time at which the last number or word that rises from a unit has faded. The player reads there what his blow has done.</summary>
    internal double NumbersFade { get; set; }

    /// <summary>
    /// True when the player can act on the board: the battle is running, none of his units is moving or fighting, and the battle is not decided.
    /// </summary>
    public bool isTouchEnable =>
        mayTouch && !IsOpening && !IsFighting && !IsDecided && mCurrentState is (gameState.gameState_runing or gameState.gameState_deploy);

    public void setTouchFuntion(bool enable)
    {
        mayTouch = enable;
        mGameUI?.BlockTouch(!isTouchEnable);
    }

    /// <summary>Remembers the attack that is being animated, so that the player can cut it short.</summary>
    internal void OnBlowPlayed(Blow blow) => hurry.Strikes(blow);

    /// <summary>
    /// Locks the board during a fight. Actions that begin in the middle of one, above all the next turn, would find units in an unfinished state.
    /// </summary>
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
        // The commands of the selected unit may have changed during the fight.
        if (tile.PiecesCount > 0) reselectCurrentTile();
        else clearSelected();
    }

    public void addTileTouchListener(TileTouchEvent listener) => pointer.TileTouched += listener;
    public void removeTileTouchListener(TileTouchEvent listener) => pointer.TileTouched -= listener;
    [Outside] public void addBoardTouchEvent(BoardTouchEvent listener) => pointer.BoardTouched += listener;
    [Outside] public void removeBoardTouchEvent(BoardTouchEvent listener) => pointer.BoardTouched -= listener;

    /// <summary>
    /// The tile next to this one towards which the pointer is moved from the middle. Null near the middle, where the pointer means the figures and
    /// not a side.
    /// </summary>
    internal BoardTileLogic? SidePointedAt(BoardTileLogic tile)
    {
        // Both values are in widths of a tile. The area of the figures lies a little higher than the middle, because of the heads in the back row.
        const float middle = 0.36f, higher = 0.11f;
        if (World.Current.MainCamera?.ToGround(World.Current.Input.Pointer) is not { } point || TileAt(World.Current.Input.Pointer) != tile) return null;
        var way = (point - tile.Place.Position) with { Y = 0 };
        var isAtFigures = Vector3.Distance(way, new(0, 0, higher * mBoardData.m_tileW)) < middle * mBoardData.m_tileW;
        return isAtFigures ? null : tile.Around.OfType<BoardTileLogic>().MinBy(next => Vector3.Distance(next.Place.Position, tile.Place.Position + way));
    }

    /// <summary>
    /// The tile from which the unit strikes after a click on this enemy; null if it cannot strike him. Once the button is down, it is the one that the player was
    /// shown, whatever the pointer and the map do until he lets go.
    /// </summary>
    internal BoardTileLogic? PlaceToStrike(PiecesLogic unit, BoardTileLogic enemy) =>
        unit.PlaceToStrike(enemy, SidePointedAt(enemy)) is { } place ? hover.PlaceShown(unit, enemy) ?? place : null;

    public static bool IsTouchedUI() => World.Current.Input.PointerOverControl();

    protected override void FrameStep()
    {
        if (!needInit || Fault != null) return;
        GameEventManager.mInstance?.Work();
        TeachManager.Work();
        if (Start.IsLesson) reminder.Step();
        hover.Step();
        hurry.Step();
        lateChoice.Step();
        pointer.Step();
    }

    /// <summary>Handles a tap on a tile. While troops are being placed, it selects nothing. Beside the open skills of a unit it only closes them.</summary>
    /// <param name="isOnSign">True when the tap was on a town's sign for recruiting. It selects the town, and gives no order to the unit that is selected.</param>
    public void keySelectByTouch(BoardTileLogic tile, bool isOnSign = false)
    {
        if (mCurrentState == gameState.gameState_deploy || !TeachManager.canSelectedTile(tile)) return;
        if (mGameUI?.PutSkillsAway() == true || GameEventManager.mInstance?.Enter(tile) == true) return;
        if (mCurSelectedTile is { Chosen: { } unit } own && (isOnSign || own.DeedOf(tile) == TapDeed.Select) && RashBlow.Asks(unit, tile, null)) return;
        // A double click means the unit, not what is below it.
        if (tile == mCurSelectedTile && World.Current.Input.IsAgain) return;
        setCurSelectTile(tile, false, givesOrder: !isOnSign);
        playSelectedVoice(tile);
    }
}
