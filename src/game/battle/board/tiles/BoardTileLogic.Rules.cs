/// <summary>
/// The rules of a tile for a unit: whether it can pass, stop or attack here, and what the ground does for it. Searches ask this very often, so these
/// methods use plain loops: lambdas would create objects each time.
/// </summary>
public sealed partial class BoardTileLogic
{
    /// <summary>
    /// True when a unit must not know of another one here. Units of the player ignore enemies that he cannot see, so that marks and paths do not
    /// reveal them.
    /// </summary>
    static bool IsUnknown(PiecesLogic other, PiecesLogic unit) => !other.isShow() && !unit.IsAi() && other.PieceCampId != unit.PieceCampId;

    /// <summary>The record on top of the tile, without enemies that this unit must not know of.</summary>
    internal PiecesData TopFor(PiecesLogic? unit)
    {
        if (unit == null) return mTile.mPieces[0];
        foreach (var other in mPiecesLogic)
            if (!IsUnknown(other, unit)) return other.mPiecesData;
        return mTile.mPieces[^1];
    }

    /// <summary>True when the unit may enter or pass the tile.</summary>
    public bool targetMoveAcrossAble(PiecesLogic unit)
    {
        var barred = unit.getMoveLimit();
        foreach (var record in mTile.mPieces)
            if (barred.Contains((int)GameConfigData.mPiecesConfig[record.mPiecesIdx].mType)) return false;
        foreach (var other in mPiecesLogic)
            if (other.PieceCampId >= 0 && other.PieceCampId != unit.PieceCampId && other.isBuildPiece() && other.CanBeAttacked()) return false;
        return true;
    }

    /// <summary>The move points that the unit needs to enter the tile.</summary>
    public int getMoveAcrossCost(PiecesLogic? unit)
    {
        if (mTile.mPieces.Count == 0) return Global.mDefaultMoveCost;
        var top = GameConfigData.mPiecesConfig[TopFor(unit).mPiecesIdx];
        if (unit == null) return top.mCostMove;
        if (top.mCostMove < PiecesConfig.Impassable) return CostFor(unit, top);
        // Units let their own side pass.
        if (!HoldsFriendOf(unit)) return top.mCostMove;
        return mTile.mPieces.Count < 2 ? Global.mDefaultMoveCost : CostFor(unit, mTile.Ground);
    }

    bool HoldsFriendOf(PiecesLogic unit)
    {
        foreach (var other in mPiecesLogic)
            if (other.PieceCampId == unit.PieceCampId) return true;
        return false;
    }

    static int CostFor(PiecesLogic unit, PiecesConfig row)
    {
        if (unit.terrainTypeList.Count == 0 || !unit.hasFunction(Pfunction.Pfunction_dontcostextraMoveCost)) return row.mCostMove;
        foreach (var known in unit.terrainTypeList)
            if (GameConfigData.isPieceTypeOf(row.mType, (pieces_type)known)) return Global.mDefaultMoveCost;
        return row.mCostMove;
    }

    /// <summary>True when the unit may end its move here.</summary>
    public bool targetStandAble(PiecesLogic unit)
    {
        foreach (var other in mPiecesLogic)
        {
            if (!other.isNavy() && other.getMoveLimit().Contains(-1) || IsUnknown(other, unit)) continue;
            if (other.PieceCampId != unit.PieceCampId ? other.CanBeAttacked() : !(other.isBuildPiece() && !other.canBattleAble() && other.CanBeCaptured())) return false;
        }
        return true;
    }

    /// <summary>True when an enemy here stops this unit as soon as it comes next to him (zone of control).</summary>
    public bool hasZocToTargetPieces(PiecesLogic unit)
    {
        foreach (var other in mPiecesLogic)
        {
            if (other.PlayerId < 0 || other.PieceCampId == unit.PieceCampId || IsUnknown(other, unit)) continue;
            var heldUp = GameConfigData.mTypechian.GetValueOrDefault(other.getPieceType())?.mZocTypes;
            for (var i = 0; i < heldUp?.Count; i++)
                if (unit.typeOf((pieces_type)heldUp[i])) return true;
            if (other.hasFunction(unit.isNavy() ? Pfunction.Pfunction_madeNavyZoc : Pfunction.Pfunction_madeLandZoc)) return true;
        }
        return false;
    }

    /// <summary>
    /// The top unit of the tile, if the attacker can attack it; otherwise null. The player cannot attack a tile in the fog, because he must not learn
    /// whether it is empty. The computer may, because it has chosen a visible target before it moved.
    /// </summary>
    public PiecesLogic? getAttackAblePieces(PiecesLogic attacker) =>
        SeenTop is { } top && (attacker.IsAi() || mBoardLogic.Start.PlaysForUser || !isInFog()) && top.PieceCampId != attacker.PieceCampId && top.CanBeAttacked()
        && attacker.hasFunction(top.isNavy() ? Pfunction.Pfunction_atkNavy : Pfunction.Pfunction_atkLand)
            ? top
            : null;

    public List<PiecesLogic> getSurroundAttackAblePiecesWithCamp(int side, int range, bool flag) => Attackable(range, unit => unit.PieceCampId == side);

    public List<PiecesLogic> getSurroundAttackAblePiecesMismatchCamp(int side, int range) => Attackable(range, unit => unit.PieceCampId != side);

    List<PiecesLogic> Attackable(int range, Predicate<PiecesLogic> isMeant)
    {
        var tiles = new List<BoardTileLogic>();
        mBoardLogic.getSurroundTileIdxs(tiles, mTile, range);
        var found = new List<PiecesLogic>();
        foreach (var tile in tiles)
            foreach (var unit in tile.mPiecesLogic)
                if (isMeant(unit) && unit.CanBeAttacked()) found.Add(unit);
        return found;
    }

    /// <summary>True when a script may place a unit of this kind here: the tile is free, and its ground suits the unit.</summary>
    public bool canBulidByEvent(PiecesConfig row)
    {
        if (mPiecesLogic.Count > 0) return false;
        return mTile.mPieces is [var top, ..]
            ? !row.moveLimitContains((int)GameConfigData.mPiecesConfig[top.mPiecesIdx].mType)
            : !GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, row);
    }

    /// <summary>The factor by which the building or the ground of this tile changes a unit's attack or defence. The unit need not stand here yet.</summary>
    public float getPecentTerrain(PiecesLogic unit, bool isAttack)
    {
        var isHere = mPiecesLogic.Contains(unit);
        if (mPiecesLogic.Count > (isHere ? 1 : 0) && mPiecesLogic[^1] is var building && building.isBuildPiece() && Factor(building.getPieceType()) is var inside and not 1) return inside;
        if (mTile.mPieces.Count < (isHere ? 2 : 1)) return 1;
        var ground = mTile.Ground;
        return GameConfigData.isPieceTypeOf(pieces_type.pieces_type_map, ground) ? Factor(ground.mType) : 1;

        float Factor(pieces_type type) =>
            GameConfigData.mTerrainAffect.GetValueOrDefault((int)type)?.GetValueOrDefault(Global.getMainPieceType(unit.getPieceType())) is { } entry
                ? (entry[isAttack ? 0 : 1] + 100) / 100f
                : 1;
    }
}
