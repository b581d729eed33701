/// <summary>
/// What the enemies whom the player sees could do to one of his units in their next turn, if it stood on another tile. Where they can get is searched
/// once, so the pointer can ask about every tile while it moves.
/// </summary>
sealed class Threats(PiecesLogic unit)
{
    BoardLogic Board => unit.mBoardLogic;

    /// <summary>Every enemy that can strike, with the places to which it could go before.</summary>
    readonly List<(PiecesLogic Enemy, List<BoardTileLogic> Places)> enemies = [];
    readonly Dictionary<(PiecesLogic, BoardTileLogic), float> losses = [];
    readonly Dictionary<(BoardTileLogic, PiecesLogic?), Danger> known = [];
    bool hasLooked;

    /// <summary>
    /// What it has to fear there. Whoever stands in reach already strikes for sure. Of a whole army that could come only so many do as find a place:
    /// one's own line, walls and water keep the others off.
    /// </summary>
    /// <param name="except">An enemy who falls before that.</param>
    public Danger On(BoardTileLogic tile, PiecesLogic? except)
    {
        if (!hasLooked) Look();
        return known.TryGetValue((tile, except), out var danger) ? danger : known[(tile, except)] = Weigh(tile, except);
    }

    Danger Weigh(BoardTileLogic tile, PiecesLogic? except)
    {
        var (inReach, pressing, coming) = (0f, 0, new List<(float Loss, List<BoardTileLogic> Places)>());
        var holders = new Dictionary<BoardTileLogic, int>();
        foreach (var (enemy, places) in enemies)
        {
            if (enemy == except) continue;
            if (IsInReach(enemy, enemy.mBoardTileLogic!, tile))
            {
                inReach += LossBy(enemy, tile);
                pressing += Board.getDistanceByTile(enemy.mBoardTileLogic!.mTile, tile.mTile) == 1 ? 2 : 1;
                holders[enemy.mBoardTileLogic!] = Stays;
            }
            else if (places.FindAll(place => place != tile && IsInReach(enemy, place, tile)) is { Count: > 0 } near)
            {
                coming.Add((LossBy(enemy, tile), near));
            }
        }
        // The hardest blows come first. Whoever holds the only place of another goes to one that is still free.
        coming.Sort(static (one, other) => other.Loss.CompareTo(one.Loss));
        var (sum, asked) = (0f, new HashSet<BoardTileLogic>());
        for (var who = 0; who < coming.Count; who++)
        {
            asked.Clear();
            if (FindsPlace(who)) sum += coming[who].Loss;
        }
        return new(inReach, sum, pressing);

        bool FindsPlace(int who)
        {
            foreach (var place in coming[who].Places)
            {
                if (!asked.Add(place) || holders.TryGetValue(place, out var holder) && (holder == Stays || !FindsPlace(holder))) continue;
                holders[place] = who;
                return true;
            }
            return false;
        }
    }

    const int Stays = -1;

    void Look()
    {
        hasLooked = true;
        foreach (var enemy in PieceManager.mInstance!.getEnemy(unit.PlayerId))
        {
            if (enemy.State == pieces_state.die || !enemy.isShow() || !enemy.IsOwnerKnown || !enemy.canBattleAble() || enemy.getAttackDistance() <= 0 || enemy.mBoardTileLogic is not { } own) continue;
            var places = new List<BoardTileLogic>();
            if (enemy.getMoveDistance() > 0 && enemy.canAttackAfterMove())
            {
                Board.getMoveAbleTile(null, places, enemy, own.mTile, enemy.getMoveDistance());
                // Where the unit goes away it leaves a gap.
                if (unit.mBoardTileLogic is { } left && (left.Around.Contains(own) || places.Exists(place => place.mTempInt >= left.mTile.Ground.mCostMove && left.Around.Contains(place)))) places.Add(left);
            }
            places.Add(own);
            enemies.Add((enemy, places));
        }
        // The way of the unit itself follows the last search.
        if (unit.mBoardTileLogic is { } here) Board.getMoveAbleTile(null, [], unit, here.mTile, unit.getMoveDistance());
    }

    bool IsInReach(PiecesLogic enemy, BoardTileLogic from, BoardTileLogic tile) =>
        Board.getDistanceByTile(from.mTile, tile.mTile) is var distance && distance >= enemy.ConfigData.m_minAtkDis && distance <= enemy.getAttackDistance();

    float LossBy(PiecesLogic enemy, BoardTileLogic tile)
    {
        if (losses.TryGetValue((enemy, tile), out var loss)) return loss;
        var blow = Fight.Between(enemy, unit) with { IsForeseen = true };
        return losses[(enemy, tile)] = Math.Max(PiecesExtendWarValueCalc.ExpectedDamage(blow with { Target = blow.Target with { Tile = tile } }), 0);
    }
}

/// <summary>What awaits a unit on a tile.</summary>
/// <param name="InReach">The strength that it would lose to those who can strike without a step.</param>
/// <param name="Coming">The same for those who have to come first.</param>
/// <param name="Pressing">How many can strike without a step. Whoever stands beside it counts twice, since he also helps the others.</param>
readonly record struct Danger(float InReach, float Coming, int Pressing)
{
    /// <summary>Whoever has to come may be held up by those who still move, or find somebody else to strike.</summary>
    public float Likely => InReach + Coming / 3;

    /// <summary>For whoever must not fall.</summary>
    public float Feared => InReach + Coming / 2;
}
