/// <summary>The player need not watch every step and blow in his turn: a tap or the space bar, and it is over.</summary>
sealed class Hurry(BoardLogic board)
{
    PiecesLogic? walker;
    Blow? blow;
    Vector2? tappedAt;

    public void Walks(PiecesLogic? unit) => walker = unit;

    /// <summary>Figures play the blow.</summary>
    public void Strikes(Blow played) => blow = played;

    public void Step()
    {
        if (board.IsComputersTurn || board.isTouchEnable)
        {
            // The fight was over before the finger was up again.
            if (!board.IsComputersTurn && tappedAt != null && IsTapped()) SelectNext();
            if (World.Current.Input.Touches is not [{ Phase: TouchPhase.Moved or TouchPhase.Stationary }]) tappedAt = null;
            return;
        }
        var isTapped = IsTapped();
        if (!isTapped && !World.Current.Input.KeyDown(Key.Space)) return;
        if (walker is { State: pieces_state.move } unit) unit.Hurry();
        // The blow brings its answer.
        while (blow is { } played)
        {
            blow = null;
            played.Land();
        }
        if (isTapped && board.isTouchEnable) SelectNext();
    }

    /// <summary>A quick hand means the next unit by its tap, or the town that the last recruit has just left.</summary>
    void SelectNext()
    {
        if (board.TileAt(World.Current.Input.Touches[0].Position) is not { } tile || tile.getTopPieces() is not { } next) return;
        var canAct = board.isContainsPieces(next);
        var recruits = next.PlayerId == board.getUserPlayerId() && next.canProductAble();
        if (canAct || recruits) board.keySelectByTouch(tile);
    }

    /// <summary>A press that moves the map is none, nor is one on a button.</summary>
    bool IsTapped()
    {
        if (World.Current.Input.Touches is not [var touch]) return false;
        if (touch.Phase == TouchPhase.Began) tappedAt = BoardLogic.IsTouchedUI() ? null : touch.Position;
        return touch.Phase == TouchPhase.Ended && tappedAt is { } begun && Vector2.Distance(begun, touch.Position) < BoardPointer.DragDistance;
    }
}
