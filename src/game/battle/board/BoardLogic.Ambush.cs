/// <summary>Hidden enemies along a way, and units caught between two enemies.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The tiles of a path next to which somebody lies in wait for the unit, in the order in which it comes to them.</summary>
    public List<BoardTileLogic> checkAmbrushList(PiecesLogic unit, List<BoardTileLogic> path)
    {
        var found = new List<BoardTileLogic>();
        for (var i = path.Count - 1; i >= 0; i--)
            if (path[i].getSurroundAttackAblePiecesMismatchCamp(unit.PieceCampId, 1).Exists(enemy => canAmbush(unit, enemy))) found.Add(path[i]);
        return found;
    }

    /// <summary>Whether an enemy can fall upon the unit: the unit does not see it.</summary>
    public bool canAmbush(PiecesLogic unit, PiecesLogic enemy)
    {
        if (enemy.mBoardTileLogic is not { } tile || unit.mBoardTileLogic == null || unit.PieceCampId == enemy.PieceCampId) return false;
        if (!enemy.hasFunction(Pfunction.Pfunction_Ambush) || unit.hasFunction(Pfunction.Pfunction_cannotAmbush)) return false;
        var isHidden = tile.isInFog() && !unit.IsAi() || enemy.mPiecesData.mInStealth && !enemy.isShow();
        return isHidden && enemy.hasFunction(unit.isNavy() ? Pfunction.Pfunction_atkNavy : Pfunction.Pfunction_atkLand);
    }

    /// <summary>Notes who on and around a tile stands between the attacker and one of his friends.</summary>
    public void calcuCrossMorale(PiecesLogic attacker, BoardTileLogic? target)
    {
        if (target == null) return;
        foreach (var tile in getSurroundTiles(target.mTile)) UpdateCross(attacker, tile);
        UpdateCross(attacker, target);
    }

    void UpdateCross(PiecesLogic attacker, BoardTileLogic tile)
    {
        if (tile.getTopPieces() is not { } caught || !caught.canBattleAble()) return;
        var around = getSurroundTileIdxs(tile.mTile);
        for (var axis = 0; axis < 3; axis++)
        {
            var (one, other) = (getTileDataByIdx(around[axis])?.getTopPieces(), getTileDataByIdx(around[axis + 3])?.getTopPieces());
            caught.CrossState[axis] = one != null && other != null && (one == attacker || other == attacker) && Pinches(one) && Pinches(other);
        }

        bool Pinches(PiecesLogic unit) =>
            unit.PieceCampId != caught.PieceCampId && unit.getMoveDistance() > 0 && unit.hasFunction(Pfunction.Pfunction_provideCrossAttackAddition);
    }
}
