using System.Diagnostics.CodeAnalysis;
using vorn.ai;

/// <summary>Where the computer sends a unit: to a place from which to attack, away from danger, or as near to something as it gets.</summary>
sealed class MoveChoice(PiecesLogic unit)
{
    BoardLogic Board => unit.mBoardLogic;

    /// <summary>Searches where it can go, unless that is known.</summary>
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

    /// <summary>Beside a tile, not onto it.</summary>
    public BoardTileLogic? getMoveEndTileForTargetSurround(BoardTileLogic goal) => Nearest(goal, except: goal);

    /// <summary>
    /// The tile from which the rest of the way is shortest, or its own when none is better. Where no way leads to the goal it goes as near as it gets.
    /// </summary>
    /// <param name="reach">From so far away it has what it wants.</param>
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

    /// <summary>Who shoots steps back from an enemy beside him first, unless he has a place to hold, and never into the water.</summary>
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

    /// <summary>It guards a post, or stands in a building of its side.</summary>
    bool HoldsPlace => unit.mPiecesData.mCurAiMode == ai_mode.ai_mode_def || AIManager.getAiByName(unit.AIName) is { StaysPut: true }
        || unit.mBoardTileLogic is { PiecesCount: > 1 } tile && tile.mPiecesLogic[^1] is var building && building.isBuildPiece() && building.PieceCampId == unit.PieceCampId;

    /// <summary>
    /// The tile from which to attack: with few enemies around it, good ground, and no change between land and sea, in this order.
    /// Of equals the one farthest from the enemy.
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

    /// <summary>All with the highest value, in their order.</summary>
    static List<BoardTileLogic> Best(List<BoardTileLogic> tiles, Func<BoardTileLogic, float> value)
    {
        if (tiles.Count < 2) return tiles;
        var values = tiles.ConvertAll(tile => value(tile));
        var most = values.Max();
        return tiles.Where((_, i) => values[i] == most).ToList();
    }
}
