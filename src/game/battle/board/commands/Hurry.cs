/// <summary>Lets the player cut short the movements and attacks of his own turn, by a tap or the space bar.</summary>
sealed class Hurry(BoardLogic board)
{
    PiecesLogic? walker;
    Blow? blow;
    readonly BoardTap tap = new();

    public void Walks(PiecesLogic? unit) => walker = unit;

    /// <summary>Remembers the attack that is being animated.</summary>
    public void Strikes(Blow played) => blow = played;

    public void Step()
    {
        if (board.IsOpening || GameEventManager.isEventActive() || MianCamera.Main is { IsFlying: true } && !World.Current.Input.KeyDown(Key.Space))
        {
            // A tap that hurries a script or a flight of the camera must not select anything after it.
            tap.Forget();
            return;
        }
        if (board.IsComputersTurn || board.isTouchEnable)
        {
            // The animation has ended between the press and the release of this tap.
            if (!board.IsComputersTurn && tap.IsUnderWay && tap.IsMade()) SelectNext();
            if (World.Current.Input.Touches is not [{ Phase: TouchPhase.Moved or TouchPhase.Stationary }]) tap.Forget();
            return;
        }
        // The second click of a double click on an enemy must not cut the fight short.
        var isTapped = tap.IsMade() && !World.Current.Input.IsAgain;
        if (!isTapped && !World.Current.Input.KeyDown(Key.Space)) return;
        if (walker is { State: pieces_state.move } unit) unit.Hurry();
        // When an attack is cut short, the target's answer begins, so that has to be cut short, too.
        while (blow is { } played)
        {
            blow = null;
            played.Land();
        }
        if (isTapped && board.isTouchEnable) SelectNext();
    }

    /// <summary>
    /// Selects the tapped tile after an animation was cut short, if a unit there can act or a town there can recruit. So a quick player needs no
    /// second tap.
    /// </summary>
    void SelectNext()
    {
        if (board.TileAt(World.Current.Input.Touches[0].Position) is not { } tile || tile.getTopPieces() is not { } next) return;
        var canAct = board.isContainsPieces(next);
        var recruits = next.PlayerId == board.getUserPlayerId() && next.canProductAble();
        if (canAct || recruits) board.keySelectByTouch(tile);
    }
}
