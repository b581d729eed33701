using vorn.ai;

/// <summary>Whom to strike, and from where.</summary>
public sealed partial class PiecesLogic
{
    public BoardTileLogic? getHPLowestAtkTarget() =>
        attackAbleTile.Where(tile => tile.getAttackAblePieces(this) != null).MinBy(tile => tile.getAttackAblePieces(this)!.getCurHp());

    /// <summary>The weakest of those who can strike or run, else of the buildings that are worth it.</summary>
    BoardTileLogic? WorthiestTarget() =>
        TargetsOn(attackAbleTile).ToArray() is { Length: > 0 } targets ? targets.MinBy(static unit => (unit.isBuildPiece() && !unit.canBattleAble(), unit.getCurHp()))!.mBoardTileLogic : null;

    /// <summary>Where to go to get nearer to an enemy; anywhere when there is none.</summary>
    public BoardTileLogic? getEnemyTileNearestToMoveList()
    {
        if (moveAblePath.Count == 0) return null;
        var candidates = new List<PiecesLogic>();
        foreach (var (player, units) in PieceManager.mInstance!.mPieces)
        {
            if (player < 0 || mBoardLogic.getCampIdByPlayerId(player) == PieceCampId) continue;
            foreach (var unit in units)
            {
                if (unit.mBoardTileLogic is { } tile && (tile.getAttackAblePieces(this) == unit || CanTake(unit))) candidates.Add(unit);
            }
        }
        return Nearest(candidates) is { } nearest ? getMoveEndTileForTarget(nearest.Object) : World.Current.Dice.Pick(moveAblePath);
    }

    /// <summary>
    /// Who shoots steps back from an enemy beside him first, unless he has a place to hold, and never into the water. The tile is then in
    /// <see cref="m_aiMoveTarget"/>.
    /// </summary>
    public bool canRetreatAttack(BoardTileLogic enemy)
    {
        if (mBoardTileLogic is not { } own || getAttackDistance() < 2 || !canAttackAfterMove() || IsMoved || HoldsPlace || mBoardLogic.getDistanceByTile(enemy.mTile, own.mTile) > 1) return false;
        var around = own.Around;
        var side = Array.IndexOf(around, enemy);
        if (side < 0) return false;
        FindMovesAnew();
        for (var turn = 2; turn <= 4; turn++)
        {
            if (around[(side + turn) % 6] is not { } away || !moveAblePath.Contains(away) || PiecesExtendSeaLandChange.IsWillSeaLandChange(this, away)) continue;
            m_aiMoveTarget = away;
            return true;
        }
        return false;
    }

    /// <summary>It guards a post, or stands in a building of its side.</summary>
    bool HoldsPlace => mPiecesData.mCurAiMode == ai_mode.ai_mode_def || AIManager.getAiByName(AIName) is { StaysPut: true }
        || mBoardTileLogic is { PiecesCount: > 1 } tile && tile.mPiecesLogic[^1] is var building && building.isBuildPiece() && building.PieceCampId == PieceCampId;

    /// <summary>
    /// The tile from which to attack: with few enemies around it, good ground, and no change between land and sea, in this order.
    /// Of equals the one farthest from the enemy.
    /// </summary>
    public BoardTileLogic? findBestTilePosToAttack(BoardTileLogic enemy)
    {
        var distance = getAttackDistance();
        if (distance != 1 && !(distance >= 2 && canAttackAfterMove())) return null;
        var around = new List<BoardTileLogic>();
        mBoardLogic.getSurroundTileIdxs(around, enemy.mTile, distance);
        FindMovesAnew();
        var places = around.Where(moveAblePath.Contains).OrderByDescending(tile => mBoardLogic.getDistanceByTile(tile.mTile, enemy.mTile)).Where(CanAttackFrom).ToList();
        if (places.Count == 0) return null;
        places = Best(places, tile => -tile.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, 1).Count);
        places = Best(places, tile => tile.getPecentTerrain(this, false));
        places = Best(places, tile => tile.getPecentTerrain(this, true));
        return m_aiMoveTarget = places.Find(tile => !PiecesExtendSeaLandChange.IsWillSeaLandChange(this, tile)) ?? places[0];

        bool CanAttackFrom(BoardTileLogic tile)
        {
            getAttackAbleListAtOtherTile(tile, false);
            return attackAbleTile.Contains(enemy);
        }
    }

    /// <summary>All with the highest value, in their order.</summary>
    static List<BoardTileLogic> Best(List<BoardTileLogic> tiles, Func<BoardTileLogic, float> value)
    {
        if (tiles.Count < 2) return tiles;
        var values = tiles.ConvertAll(tile => value(tile));
        var most = values.Max();
        return tiles.Where((_, i) => values[i] == most).ToList();
    }
}
