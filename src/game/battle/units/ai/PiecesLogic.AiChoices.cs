using System.Numerics;

/// <summary>Whom to strike, and from where.</summary>
public sealed partial class PiecesLogic
{
    public BoardTileLogic? getHPLowestAtkTarget() =>
        attackAbleTile.Where(tile => tile.getAttackAblePieces(this) != null).MinBy(tile => tile.getAttackAblePieces(this)!.getCurHp());

    /// <summary>Where to go to get nearer to an enemy; anywhere when there is none.</summary>
    public BoardTileLogic? getEnemyTileNearestToMoveList()
    {
        if (moveAblePath.Count == 0) return null;
        PiecesLogic? nearest = null;
        var least = float.MaxValue;
        foreach (var (player, units) in PieceManager.mInstance!.mPieces)
        {
            if (player < 0 || mBoardLogic.getCampIdByPlayerId(player) == PieceCampId) continue;
            foreach (var unit in units)
            {
                if (unit.mBoardTileLogic is not { } tile || tile.getAttackAblePieces(this) != unit && !(unit.canOccupied() && occupyAble())) continue;
                if (DistanceTo(unit) is var distance && distance >= least) continue;
                (nearest, least) = (unit, distance);
            }
        }
        return nearest == null ? World.Current.Dice.Pick(moveAblePath) : NearestMove(nearest.Place.Position);
    }

    /// <summary>Who shoots steps back from an enemy beside him first. The tile is then in <see cref="m_aiMoveTarget"/>.</summary>
    public bool canRetreatAttack(BoardTileLogic enemy)
    {
        if (mBoardTileLogic is not { } own || getAttackDistance() < 2 || !canAttackAfterMove() || IsMoved || mBoardLogic.getDistanceByTile(enemy.mTile, own.mTile) > 1) return false;
        var around = own.Around;
        var side = Array.IndexOf(around, enemy);
        if (side < 0) return false;
        FindMovesAnew();
        for (var turn = 2; turn <= 4; turn++)
        {
            if (around[(side + turn) % 6] is not { } away || !moveAblePath.Contains(away)) continue;
            m_aiMoveTarget = away;
            return true;
        }
        return false;
    }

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
