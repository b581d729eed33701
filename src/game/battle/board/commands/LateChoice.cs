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

    /// <summary>The unit that is chosen next, and when the player clicked on it; infinite if that was beside words. It is kept if it was chosen already before a script.</summary>
    (PiecesLogic Unit, double Since, bool IsKept)? wanted;

    bool TakesOrders => !GameEventManager.isEventActive() && !TeachManager.IsTelling && board is { isTouchEnable: true, IsComputersTurn: false, mCurrentState: gameState.gameState_runing };

    /// <summary>The player's unit that was chosen when somebody began to speak. Null once the board takes orders again.</summary>
    PiecesLogic? interrupted;

    /// <summary>Lets a unit be chosen again after a script, unless the player has clicked on another one.</summary>
    public void Keep(PiecesLogic? chosen)
    {
        if (chosen != null) wanted ??= (chosen, World.Current.Clock.RealTime, true);
    }

    /// <summary>Called when somebody begins to speak. Whoever was chosen before the script is chosen after it only if a click beside the words asks for it.</summary>
    public void Interrupt()
    {
        if (wanted is { IsKept: true } kept) (interrupted, wanted) = (kept.Unit, null);
    }

    public void Step()
    {
        Listen();
        if (TakesOrders) interrupted = null;
        if (wanted is not var (unit, since, _)) return;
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
            var own = board.mCurrentState == gameState.gameState_deploy || BoardLogic.IsTouchedUI() ? null : OwnAt(touch.Position);
            pressed = own == null ? null : (own, touch.Position, input.LateTouch != null || IsFlyingHome || !TakesOrders);
        }
        if (touch.Phase != TouchPhase.Ended || pressed is not var (unit, at, isLate) || !isLate && TakesOrders) return;
        if (Vector2.Distance(at, touch.Position) >= BoardPointer.DragDistance) return;
        Choose(unit);
    }

    /// <summary>
    /// Chooses a unit as soon as a speaker is done, because a click beside his words was meant for the board: the player's unit that was clicked on last, or the
    /// one that was to strike this enemy. It does not strike.
    /// </summary>
    public void ChooseBehind(Vector2 point)
    {
        if ((OwnAt(point) ?? StrikerAt(point)) is { } meant) Choose(meant, double.PositiveInfinity);
    }

    PiecesLogic? StrikerAt(Vector2 point) => wanted == null && interrupted is { } unit && TileAt(point)?.getAttackAblePieces(unit) != null ? unit : null;

    /// <summary>Lets the player's unit be chosen as soon as the board takes orders, whoever was to be chosen before.</summary>
    public void Choose(PiecesLogic own, double? since = null)
    {
        wanted = (own, since ?? World.Current.Clock.RealTime, false);
        // A click after Tab means this unit, and not the next one.
        board.mGameUI?.ForgetNext();
    }

    static bool IsFlyingHome => MianCamera.Main is { IsFlyingHome: true };

    /// <summary>The player's unit that he means with a click; null if there is none. While the game moves his picture, he clicks where he knows his unit to be.</summary>
    PiecesLogic? OwnAt(Vector2 point) => TileAt(point)?.getTopPieces() is { } unit && unit.PlayerId == board.getUserPlayerId() ? unit : null;

    BoardTileLogic? TileAt(Vector2 point) =>
        MianCamera.Main is { IsFlying: true } camera && (camera.IsBorrowed || camera.IsFlyingHome) ? camera.AtHome(() => board.TileAt(point)) : board.TileAt(point);
}
