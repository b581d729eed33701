namespace Lab;

/// <summary>
/// A player who strikes by one click on an enemy, whatever pays best. When the game asks whether he means it, he chooses another place or another
/// enemy. The computer moves his units that reach nobody.
/// </summary>
static class OneClick
{
    /// <summary>An attack that the player can order.</summary>
    /// <param name="From">The tile from which the unit strikes: its own, or one to which it moves first.</param>
    sealed record Blow(BoardTileLogic From, BoardTileLogic Enemy, BlowPreview Forecast, float Gain);

    /// <summary>Plays the player's attacks at the beginning of his turn.</summary>
    public static void Play(BoardLogic board)
    {
        const int patientFrames = 600;
        var computer = AILogic.Instance!;
        computer.pause = true;
        // What scripts do at the beginning of a round comes before the player's first click.
        for (var frame = 0; frame < patientFrames && GameEventManager.isEventActive() && !board.IsDecided; frame++) World.Current.Frame(1 / 60f);
        var own = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece());
        foreach (var unit in own.OrderByDescending(static unit => Best(unit)?.Gain ?? float.MinValue).ToArray())
            if (!board.IsDecided && Best(unit) is { } blow) Strike(unit, blow);
        computer.pause = false;
    }

    /// <summary>The attack that the player orders for this unit; <c>null</c> if it reaches nobody, or if the game has talked him out of it.</summary>
    static Blow? Best(PiecesLogic unit)
    {
        if (!unit.Alive() || unit.State == pieces_state.die || unit.IsAttacked || unit.IsMoved || unit.mBoardTileLogic is not { } own) return null;
        unit.FindRangeFrom(own);
        var enemies = unit.mBoardLogic.mDicBoard.Values.Where(tile => !tile.isInFog() && tile.getAttackAblePieces(unit) != null).ToArray();
        var byClick = enemies.Select(enemy => unit.PlaceToStrike(enemy) is { } place ? BlowAt(unit, enemy, place) : null).OfType<Blow>().MaxBy(static blow => blow.Gain);
        if (byClick == null || RashBlow.WhyRash(unit, byClick.Enemy, byClick.From) == null) return byClick;
        var stays = RashBlow.WhatLeavingRisks(unit, byClick.From) != null;
        var places = stays || !unit.canAttackAfterMove() ? [own] : unit.moveAblePath.Append(own);
        var byHand = from place in places
                     where !PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, place)
                     from enemy in enemies
                     where unit.IsInReach(place, enemy)
                     select BlowAt(unit, enemy, place);
        return byHand.Where(blow => !RashBlow.CostsTooMuch(unit, blow.Forecast)).MaxBy(static blow => blow.Gain) ?? (!stays && byClick.Gain > 0 ? byClick : null);
    }

    static Blow BlowAt(PiecesLogic unit, BoardTileLogic enemy, BoardTileLogic from)
    {
        var target = enemy.getAttackAblePieces(unit)!;
        var forecast = unit.previewAttack(target, from);
        return new(from, enemy, forecast, Math.Min(forecast.Damage, target.getCurHp()) - Math.Min(forecast.Answer, unit.getCurHp()));
    }

    static void Strike(PiecesLogic unit, Blow blow)
    {
        if (blow.From != unit.mBoardTileLogic)
        {
            unit.mDecisionMoveTarget = blow.From;
            unit.moveToTarget();
        }
        // An ambush on the way may have stopped or killed the unit.
        if (unit.Alive() && unit.mBoardTileLogic == blow.From && blow.Enemy.getAttackAblePieces(unit) != null) unit.triggerAttack(blow.Enemy);
    }
}
