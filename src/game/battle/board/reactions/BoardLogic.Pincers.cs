/// <summary>Units caught between two enemies.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Notes who on and around a tile stands between the attacker and one of his friends.</summary>
    public void calcuCrossMorale(PiecesLogic attacker, BoardTileLogic? target)
    {
        if (target == null) return;
        foreach (var tile in getSurroundTiles(target.mTile)) updateCrossMorale(attacker, tile);
        updateCrossMorale(attacker, target);
    }

    void updateCrossMorale(PiecesLogic attacker, BoardTileLogic tile)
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
