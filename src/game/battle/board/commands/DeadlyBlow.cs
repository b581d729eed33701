/// <summary>
/// A blow whose answer beats the player's own unit takes a second click: nobody loses one to a click that he did not mean.
/// By finger every blow does: the first tap shows what the mouse shows before a click.
/// </summary>
sealed class DeadlyBlow
{
    (PiecesLogic Unit, BoardTileLogic Target)? asked;

    /// <summary>Whether the unit falls in this fight, luck aside.</summary>
    /// <param name="from">Where it would strike from.</param>
    public static bool IsFatal(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from) =>
        target.getAttackAblePieces(unit) is { } enemy && !unit.hasFunction(Pfunction.Pfunction_CantDie) && unit.previewAttack(enemy, from).Answer >= unit.getCurHp();

    /// <summary>The next click on the target strikes.</summary>
    public bool IsAsked(PiecesLogic unit, BoardTileLogic target) => asked == (unit, target);

    /// <summary>A click on the target.</summary>
    /// <returns>Whether it has only asked.</returns>
    public bool Asks(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from)
    {
        var isNew = !IsAsked(unit, target) && (World.Current.Input.IsByFinger || IsFatal(unit, target, from));
        asked = isNew ? (unit, target) : null;
        return isNew;
    }

    /// <summary>The player has clicked on something else.</summary>
    public void Forget() => asked = null;
}
