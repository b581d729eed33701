using System.Diagnostics.CodeAnalysis;
using vorn.ai;

/// <summary>Chooses where the computer moves a unit: to a tile from which it can attack, away from danger, or as near as possible to something.</summary>
sealed class MoveChoice(PiecesLogic unit)
{
    BoardLogic Board => unit.mBoardLogic;

    /// <summary>Finds the tiles that the unit can reach, unless they are known already.</summary>
    public void Know()
    {
        if (unit.moveAblePath.Count == 0 && unit.mBoardTileLogic is { } own) unit.SearchRange(own);
    }

    public void FindAnew()
    {
        unit.clearCanmoveTile();
        if (unit.mBoardTileLogic is { } own) unit.FindRangeFrom(own);
    }

    public BoardTileLogic? getMoveEndTileForTarget(BoardTileLogic goal) =>
        goal == unit.mBoardTileLogic || unit.moveAblePath.Contains(goal) ? goal : Nearest(goal);

    public BoardTileLogic? getMoveEndTileForTarget(SceneObject goal) =>
        goal.Get<PiecesLogic>() is { mBoardTileLogic: { } there } other ? Nearest(there, unit.CanHarm(other) ? unit.Reach : 1) : goal.Get<BoardTileLogic>() is { } tile ? Nearest(tile) : null;

    /// <summary>The reachable tile that is nearest to a goal, but not the goal itself.</summary>
    public BoardTileLogic? getMoveEndTileForTargetSurround(BoardTileLogic goal) => Nearest(goal, except: goal);

    /// <summary>
    /// The reachable tile from which the rest of the way is shortest, or the unit's own tile if none is better. If no way leads to the goal, the tile
    /// nearest to it.
    /// </summary>
    /// <param name="reach">The distance in tiles at which the unit is near enough, such as the range of its weapons.</param>
    BoardTileLogic? Nearest(BoardTileLogic goal, int reach = 1, BoardTileLogic? except = null)
    {
        if (unit.mBoardTileLogic is not { } own) return null;
        var left = Board.Ways.To(unit, goal, reach);
        var (best, least) = own == except ? (null, default) : (own, RestFrom(own));
        foreach (var tile in unit.moveAblePath)
        {
            if (tile == except || RestFrom(tile) is var rest && best != null && rest.CompareTo(least) >= 0) continue;
            (best, least) = (tile, rest);
        }
        return best;

        (int, float) RestFrom(BoardTileLogic tile) => (left[tile.Number], Vector3.DistanceSquared(tile.Place.Position, goal.Place.Position));
    }

    /// <summary>
    /// True when a ranged unit should step back from an enemy beside it before it attacks. It does not do so if it holds a place, and never goes into
    /// the water.
    /// </summary>
    public bool canRetreatAttack(BoardTileLogic enemy, [NotNullWhen(true)] out BoardTileLogic? away)
    {
        away = null;
        var shootsAfterMove = unit.getAttackDistance() >= 2 && unit.canAttackAfterMove();
        if (!shootsAfterMove || unit.IsMoved || unit.mBoardTileLogic is not { } own || HoldsPlace) return false;
        if (Board.getDistanceByTile(enemy.mTile, own.mTile) > 1) return false;
        var around = own.Around;
        var side = Array.IndexOf(around, enemy);
        if (side < 0) return false;
        FindAnew();
        for (var turn = 2; turn <= 4 && away == null; turn++)
            if (around[(side + turn) % 6] is { } tile && unit.moveAblePath.Contains(tile) && !PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, tile)) away = tile;
        return away != null;
    }

    /// <summary>True when the unit guards a post or stands in a building of its own side.</summary>
    bool HoldsPlace => unit.mPiecesData.mCurAiMode == ai_mode.ai_mode_def || AIManager.getAiByName(unit.AIName) is { StaysPut: true }
        || unit.mBoardTileLogic is { PiecesCount: > 1 } tile && tile.mPiecesLogic[^1] is var building && building.isBuildPiece() && building.PieceCampId == unit.PieceCampId;

    /// <summary>
    /// The tile from which the unit should attack. Few enemies around it count most, then good ground, then no change between land and sea. If
    /// several are equal, the one farthest from the enemy is taken.
    /// </summary>
    public BoardTileLogic? findBestTilePosToAttack(BoardTileLogic enemy)
    {
        var distance = unit.getAttackDistance();
        if (distance != 1 && !(distance >= 2 && unit.canAttackAfterMove())) return null;
        var around = new List<BoardTileLogic>();
        Board.getSurroundTileIdxs(around, enemy.mTile, distance);
        FindAnew();
        var places = around.Where(unit.moveAblePath.Contains).OrderByDescending(tile => Board.getDistanceByTile(tile.mTile, enemy.mTile)).Where(CanAttackFrom).ToList();
        if (places.Count == 0) return null;
        places = Best(places, tile => -tile.getSurroundAttackAblePiecesMismatchCamp(unit.PieceCampId, 1).Count);
        places = Best(places, tile => tile.getPecentTerrain(unit, false));
        places = Best(places, tile => tile.getPecentTerrain(unit, true));
        return places.Find(tile => !PiecesExtendSeaLandChange.IsWillSeaLandChange(unit, tile)) ?? places[0];

        bool CanAttackFrom(BoardTileLogic tile)
        {
            unit.getAttackAbleListAtOtherTile(tile, false);
            return unit.attackAbleTile.Contains(enemy);
        }
    }

    /// <summary>All tiles with the highest value, in their old order.</summary>
    static List<BoardTileLogic> Best(List<BoardTileLogic> tiles, Func<BoardTileLogic, float> value)
    {
        if (tiles.Count < 2) return tiles;
        var values = tiles.ConvertAll(tile => value(tile));
        var most = values.Max();
        return tiles.Where((_, i) => values[i] == most).ToList();
    }
}
