/// <summary>
/// A blow whose answer beats the player's own unit takes a second click: nobody loses one to a click that he did not mean.
/// By finger every blow does: the first tap shows what the mouse shows before a click.
/// </summary>
sealed class DeadlyBlow
{
    /// <summary>The second half of a double click answers no question.</summary>
    const double Glance = 0.5;

    (PiecesLogic Unit, BoardTileLogic Target)? asked;
    double askedAt;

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
        var now = World.Current.Clock.Time;
        if (IsAsked(unit, target) && now - askedAt < Glance) return true;
        var isNew = !IsAsked(unit, target) && (World.Current.Input.IsByFinger || IsFatal(unit, target, from));
        (asked, askedAt) = (isNew ? (unit, target) : null, now);
        return isNew;
    }

    /// <summary>The player has clicked on something else.</summary>
    public void Forget() => asked = null;
}
