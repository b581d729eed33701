/// <summary>
/// A click on one of the player's units while the board takes no orders, or while the picture flies back to him: it gives none either, but chooses the unit as soon
/// as the board takes orders again. So no click on an own unit is lost.
/// </summary>
sealed class LateChoice(BoardLogic board)
{
    /// <summary>The last seconds before the player's turn, in which a click already counts. An earlier one belongs to the turn of the others.</summary>
    const float Early = 0.35f;

    /// <summary>
    /// The player's unit on which the present press began, whatever the picture has moved there since; null if there was none. The press is late if it could give no
    /// order then.
    /// </summary>
    (PiecesLogic Unit, Vector2 At, bool IsLate)? pressed;

    /// <summary>The unit that is chosen next, and when the player clicked on it.</summary>
    (PiecesLogic Unit, double Since)? wanted;

    bool TakesOrders => board is { isTouchEnable: true, IsComputersTurn: false, mCurrentState: gameState.gameState_runing };

    /// <summary>Lets a unit be chosen again after a script, unless the player has clicked on another one.</summary>
    public void Keep(PiecesLogic? chosen)
    {
        if (chosen != null) wanted ??= (chosen, World.Current.Clock.RealTime);
    }

    public void Forget() => (pressed, wanted) = (null, null);

    public void Step()
    {
        Listen();
        if (wanted is not var (unit, since)) return;
        var isTooEarly = (board.IsComputersTurn || board.IsOpening) && World.Current.Clock.RealTime - since > Early;
        if (!TakesOrders && !isTooEarly) return;
        wanted = null;
        // Whoever is chosen already does not speak up again at each click of a quick series.
        if (unit == board.mCurSelectedTile?.Chosen) return;
        if (TakesOrders && unit.Lives() && unit.isShow() && unit.mBoardTileLogic is { } tile && TeachManager.canSelectedTile(tile)) board.Choose(unit);
    }

    void Listen()
    {
        var input = World.Current.Input;
        if ((input.LateTouch ?? (input.Touches is [var one] ? one : null)) is not { } touch) return;
        if (touch.Phase == TouchPhase.Began)
        {
            var unit = board.mCurrentState == gameState.gameState_deploy || BoardLogic.IsTouchedUI() ? null : TileMeantAt(touch.Position)?.getTopPieces();
            pressed = unit?.PlayerId == board.getUserPlayerId() ? (unit, touch.Position, input.LateTouch != null || IsFlyingHome || !TakesOrders) : null;
        }
        if (touch.Phase != TouchPhase.Ended || pressed is not var (own, at, isLate) || !isLate && TakesOrders) return;
        if (Vector2.Distance(at, touch.Position) >= BoardPointer.DragDistance) return;
        wanted = (own, World.Current.Clock.RealTime);
        // A click after Tab means this unit, and not the next one.
        board.mGameUI?.wantsNext = false;
    }

    static bool IsFlyingHome => MianCamera.Main is { IsFlyingHome: true };

    /// <summary>The tile that the player means with a click. While his picture comes back, he clicks where he knows his unit to be.</summary>
    BoardTileLogic? TileMeantAt(Vector2 point) => IsFlyingHome ? MianCamera.Main!.AtGoal(() => board.TileAt(point)) : board.TileAt(point);
}
