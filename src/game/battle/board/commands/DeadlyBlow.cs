/// <summary>
/// Asks for a second click before a dangerous attack: when the player's unit would fall by the answer, or when it would leave its tile although
/// losing it loses the battle. On a touch screen every attack needs a second tap, because the first one shows what the mouse shows before a click.
/// </summary>
sealed class DeadlyBlow
{
    /// <summary>The seconds in which another click counts as part of a double click, not as a confirmation.</summary>
    const double Glance = 0.5;

    double askedAt;

    /// <summary>The attack that waits for a second click. An attack from another tile counts as a different one, because its result can differ.</summary>
    public (PiecesLogic Unit, BoardTileLogic Target, BoardTileLogic? From)? Asked { get; private set; }

    /// <summary>True when the unit would fall by the target's answer, without counting luck.</summary>
    /// <param name="from">The tile from which the unit would attack.</param>
    public static bool IsFatal(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from) =>
        target.getAttackAblePieces(unit) is { } enemy && unit.previewAttack(enemy, from).Answer >= unit.getCurHp();

    /// <summary>True when losing this unit loses the battle, and the game itself has chosen the tile from which it would attack.</summary>
    public static bool IsBold(PiecesLogic unit, BoardTileLogic? from) => from != unit.mBoardTileLogic && from != unit.mDecisionMoveTarget && unit.mBoardLogic.ObjectiveSigns.IsLostWith(unit);

    /// <summary>True when the next click on the target carries out the attack from that tile.</summary>
    public bool IsAsked(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from) => Asked == (unit, target, from);

    /// <summary>Handles a click on a target.</summary>
    /// <returns>True when the click has only asked for confirmation, and the unit must not attack yet.</returns>
    public bool Asks(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from)
    {
        var now = World.Current.Clock.Time;
        var isSecond = Asked is { } before && before.Unit == unit && before.Target == target;
        if (isSecond && now - askedAt < Glance) return true;
        var isNew = !IsAsked(unit, target, from) && (World.Current.Input.IsByFinger && !isSecond || IsFatal(unit, target, from) || IsBold(unit, from));
        (Asked, askedAt) = (isNew ? (unit, target, from) : null, now);
        return isNew;
    }

    /// <summary>Forgets the attack that waits for a second click, because the player has clicked on something else.</summary>
    public void Forget() => Asked = null;
}
