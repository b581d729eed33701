/// <summary>
/// Asks for a second click before an attack that the player could regret: when the answer would cost too much, or when the unit would leave its tile
/// although it must not be lost or has to hold a place. On a touch screen every attack needs a second tap, because the first one shows what the
/// mouse shows before a click. The first click on an enemy whom the unit cannot attack only says why, so that the unit stays chosen.
/// </summary>
sealed class RashBlow
{
    /// <summary>What waits for a second click: an attack from just this tile, since from elsewhere its result can differ. Without a tile the enemy would be chosen.</summary>
    public (PiecesLogic Unit, BoardTileLogic Target, BoardTileLogic? From)? Asked { get; private set; }

    /// <summary>The key of the text that says why the attack needs a second click, also with a mouse; null if it needs none.</summary>
    /// <param name="from">The tile from which the unit would attack.</param>
    public static string? WhyRash(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from) => WhatLeavingRisks(unit, from, target.getAttackAblePieces(unit))
        ?? (target.getAttackAblePieces(unit) is { } enemy && unit.previewAttack(enemy, from) is var blow && CostsTooMuch(unit, blow) ? WhatAnswerCosts(unit, blow) : null);

    /// <summary>True when the answer, without luck, would kill the unit, or take at least half of what a ranged unit has left.</summary>
    public static bool CostsTooMuch(PiecesLogic unit, in BlowPreview blow) => blow.Answer >= unit.getCurHp() || unit.getAttackDistance() > 1 && blow.Answer * 2 >= unit.getCurHp();

    /// <summary>The key of the text that warns of the answer; null if it is no danger. A loss that is a little larger than shown does no harm.</summary>
    public static string? WhatAnswerCosts(PiecesLogic unit, in BlowPreview blow)
    {
        var strength = unit.getCurHp();
        if (blow.Answer >= strength) return "key_answerKills";
        if (blow.WorstAnswer >= strength) return "key_answerMayKill";
        return CostsTooMuch(unit, blow) ? "key_answerHalves" : null;
    }

    /// <summary>
    /// The key of the text that warns of leaving the unit's tile; null if the unit stays, if the player has chosen the other tile himself, or if it may
    /// well go.
    /// </summary>
    /// <param name="enemy">Whom the unit would attack from there; null if nobody.</param>
    public static string? WhatLeavingRisks(PiecesLogic unit, BoardTileLogic? from, PiecesLogic? enemy = null)
    {
        if (unit.mBoardTileLogic is not { } own || from == own || from == unit.mDecisionMoveTarget || enemy != null && WinsAtOnce(unit, enemy, from)) return null;
        var signs = unit.mBoardLogic.ObjectiveSigns;
        return signs.IsLostWith(unit) ? "key_lostWithUnit" : signs.IsToBeHeld(own) ? "key_leavesPost" : null;
    }

    /// <summary>True when the attack is sure to beat the last enemy, and so wins the battle. Nobody can harm the unit then, or take its place.</summary>
    static bool WinsAtOnce(PiecesLogic unit, PiecesLogic enemy, BoardTileLogic? from) =>
        LastEnemies.IsToTheLast(unit.mBoardLogic) && unit.mBoardLogic.OpponentsLeft == 1 && LastEnemies.Of(unit.mBoardLogic).Contains(enemy)
        && unit.previewAttack(enemy, from) is { AnswerComesFirst: false, Luck.MissChance: 0 } blow && blow.Damage >= enemy.getCurHp();

    /// <summary>True when the next click on the target carries out the attack from that tile.</summary>
    public bool IsAsked(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from) => Asked == (unit, target, from);

    /// <summary>Handles a click on an enemy, and lets him say why it was not enough.</summary>
    /// <param name="from">The tile from which the unit would attack; null if it cannot, and the enemy would be chosen instead.</param>
    /// <returns>True when the click has only asked for a second one.</returns>
    public bool Asks(PiecesLogic unit, BoardTileLogic target, BoardTileLogic? from)
    {
        var isSecond = Asked is { } before && before.Unit == unit && before.Target == target;
        if (isSecond && World.Current.Input.IsAgain) return true;
        var why = from == null ? unit.WhyNoBlow(target) : WhyRash(unit, target, from) is { } key ? Msg.getMsgByKey(key) : null;
        var isNew = !IsAsked(unit, target, from) && (why != null || from != null && World.Current.Input.IsByFinger);
        Asked = isNew ? (unit, target, from) : null;
        if (!isNew) return false;
        AudioManager.playAudio("click_select");
        if (why != null) unit.SayWhyNot(why, target);
        return true;
    }

    /// <summary>Forgets the attack that waits for a second click, because the player has clicked on something else.</summary>
    public void Forget() => Asked = null;
}
