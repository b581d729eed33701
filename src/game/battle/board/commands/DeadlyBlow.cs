/// <summary>
/// A blow whose answer beats the player's own unit takes a second click: nobody loses one to a click that he did not mean. So does a blow for which a unit
/// would leave its place whose loss loses the battle. By finger every blow does: the first tap shows what the mouse shows before a click.
/// </summary>
sealed class DeadlyBlow
{
    /// <summary>The second half of a double click answers no question.</summary>
    const double Glance = 0.5;

    double askedAt;

    /// <summary>The blow that the last click has only shown. From another side the answer can be another one.</summary>
    public (PiecesLogic Unit, BoardTileLogic Target, BoardTileLogic? From)? Asked { get; private set; }

    /// <summary>Whether the unit falls in this fight, luck aside.</summary>
    /// <param name="from">Where it would strike from.</param>
    public static bool IsFatal(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from) =>
        target.getAttackAblePieces(unit) is { } enemy && unit.previewAttack(enemy, from).Answer >= unit.getCurHp();

    /// <summary>True when the battle is lost with the unit, and the game has chosen the tile to which it would go.</summary>
    public static bool IsBold(PiecesLogic unit, BoardTileLogic? from) => from != unit.mBoardTileLogic && from != unit.mDecisionMoveTarget && unit.mBoardLogic.ObjectiveSigns.IsLostWith(unit);

    /// <summary>True when the next click on the target strikes from that tile.</summary>
    public bool IsAsked(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from) => Asked == (unit, target, from);

    /// <summary>A click on the target.</summary>
    /// <returns>Whether it has only asked.</returns>
    public bool Asks(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from)
    {
        var now = World.Current.Clock.Time;
        var isSecond = Asked is { } before && before.Unit == unit && before.Target == target;
        if (isSecond && now - askedAt < Glance) return true;
        var isNew = !IsAsked(unit, target, from) && (World.Current.Input.IsByFinger && !isSecond || IsFatal(unit, target, from) || IsBold(unit, from));
        (Asked, askedAt) = (isNew ? (unit, target, from) : null, now);
        return isNew;
    }

    /// <summary>The player has clicked on something else.</summary>
    public void Forget() => Asked = null;
}
