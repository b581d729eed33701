/// <summary>
/// What the enemies whom the player sees could do to one of his units in their next turn, if it stood on another tile. Where they can get is searched
/// once, so the pointer can ask about every tile while it moves.
/// </summary>
sealed class Threats(PiecesLogic unit)
{
    BoardLogic Board => unit.mBoardLogic;

    /// <summary>Whoever has to come first may be held up, or find somebody else to strike.</summary>
    const float WhenHeComes = 0.5f;

    /// <summary>Every enemy that can strike, with the places from which it could.</summary>
    readonly List<(PiecesLogic Enemy, List<BoardTileLogic> Places)> enemies = [];
    readonly Dictionary<(PiecesLogic, BoardTileLogic), float> losses = [];
    bool isKnown;

    /// <summary>The strength that it has to fear for there. Whoever stands in reach already strikes for sure.</summary>
    /// <param name="except">An enemy who falls before that.</param>
    public float On(BoardTileLogic tile, PiecesLogic? except)
    {
        if (!isKnown) Look();
        var sum = 0f;
        foreach (var (enemy, places) in enemies)
            if (enemy != except && Reaches(enemy, places, tile)) sum += LossBy(enemy, tile) * (IsInReach(enemy, enemy.mBoardTileLogic!, tile) ? 1 : WhenHeComes);
        return sum;
    }

    void Look()
    {
        isKnown = true;
        foreach (var enemy in PieceManager.mInstance!.getEnemy(unit.PlayerId))
        {
            if (enemy.State == pieces_state.die || !enemy.isShow() || !enemy.IsOwnerKnown || !enemy.canBattleAble() || enemy.getAttackDistance() <= 0 || enemy.mBoardTileLogic is not { } own) continue;
            var places = new List<BoardTileLogic>();
            if (enemy.getMoveDistance() > 0 && enemy.canAttackAfterMove()) Board.getMoveAbleTile(null, places, enemy, own.mTile, enemy.getMoveDistance());
            places.Add(own);
            enemies.Add((enemy, places));
        }
        // The way of the unit itself follows the last search.
        if (unit.mBoardTileLogic is { } here) Board.getMoveAbleTile(null, [], unit, here.mTile, unit.getMoveDistance());
    }

    bool Reaches(PiecesLogic enemy, List<BoardTileLogic> places, BoardTileLogic tile)
    {
        foreach (var place in places)
            if (place != tile && IsInReach(enemy, place, tile)) return true;
        return false;
    }

    bool IsInReach(PiecesLogic enemy, BoardTileLogic from, BoardTileLogic tile) =>
        Board.getDistanceByTile(from.mTile, tile.mTile) is var distance && distance >= enemy.ConfigData.m_minAtkDis && distance <= enemy.getAttackDistance();

    float LossBy(PiecesLogic enemy, BoardTileLogic tile)
    {
        if (losses.TryGetValue((enemy, tile), out var known)) return known;
        var blow = Fight.Between(enemy, unit) with { IsForeseen = true };
        return losses[(enemy, tile)] = Math.Max(PiecesExtendWarValueCalc.ExpectedDamage(blow with { Target = blow.Target with { Tile = tile } }), 0);
    }
}
