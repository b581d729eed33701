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
        // The second click of a double click on an enemy must not cut the fight short.
        var isTapped = tap.IsMade() && !World.Current.Input.IsAgain;
        if (board.IsComputersTurn || board.isTouchEnable || board.IsOpening || GameEventManager.isEventActive()) return;
        if (!isTapped && !World.Current.Input.KeyDown(Key.Space)) return;
        if (walker is { State: pieces_state.move } unit) unit.Hurry();
        // When an attack is cut short, the target's answer begins, so that has to be cut short, too.
        while (blow is { } played)
        {
            blow = null;
            played.Land();
        }
    }
}
