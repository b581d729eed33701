/// <summary>
/// What the tile means to a unit: whether it can pass, stop and attack here, and what the ground does for it. Searches ask it
/// of every tile for every unit, so the loops are plain ones: a lambda that knows the unit would be garbage each time.
/// </summary>
public sealed partial class BoardTileLogic
{
    /// <summary>The player's units do not know of enemies that he does not see: their range, their way and the marks on the board betray nobody.</summary>
    static bool IsUnknown(PiecesLogic other, PiecesLogic unit) => !other.isShow() && !unit.IsAi() && other.PieceCampId != unit.PieceCampId;

    /// <summary>The record on top, as far as the unit knows.</summary>
    internal PiecesData TopFor(PiecesLogic? unit)
    {
        if (unit == null) return mTile.mPieces[0];
        foreach (var other in mPiecesLogic)
            if (!IsUnknown(other, unit)) return other.mPiecesData;
        return mTile.mPieces[^1];
    }

    /// <summary>Whether the unit may enter or pass the tile.</summary>
    public bool targetMoveAcrossAble(PiecesLogic unit)
    {
        var barred = unit.getMoveLimit();
        foreach (var record in mTile.mPieces)
            if (barred.Contains((int)GameConfigData.mPiecesConfig[record.mPiecesIdx].mType)) return false;
        foreach (var other in mPiecesLogic)
            if (other.PieceCampId >= 0 && other.PieceCampId != unit.PieceCampId && other.isBuildPiece() && other.CanBeAttacked()) return false;
        return true;
    }

    /// <summary>The move points that it takes to enter.</summary>
    public int getMoveAcrossCost(PiecesLogic? unit)
    {
        if (mTile.mPieces.Count == 0) return Global.mDefaultMoveCost;
        var top = GameConfigData.mPiecesConfig[TopFor(unit).mPiecesIdx];
        if (unit == null) return top.mCostMove;
        if (top.mCostMove < PiecesConfig.Impassable) return CostFor(unit, top);
        // Friends let each other through.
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

    /// <summary>Whether the unit may end its move here.</summary>
    public bool targetStandAble(PiecesLogic unit)
    {
        foreach (var other in mPiecesLogic)
        {
            if (!other.isNavy() && other.getMoveLimit().Contains(-1) || IsUnknown(other, unit)) continue;
            if (other.PieceCampId != unit.PieceCampId ? other.CanBeAttacked() : !(other.isBuildPiece() && !other.canBattleAble() && other.CanBeCaptured())) return false;
        }
        return true;
    }

    /// <summary>Whether somebody here holds up the unit when it comes near.</summary>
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
    /// The top unit, when the attacker can attack it. The player strikes only where he sees: a town in the fog may be empty or not. The computer, which
    /// chooses its targets before it sets out, needs no such rule: whoever hides is no target for it either.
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

    /// <summary>Whether something new may be put here: nobody is in its way, and it can stand on such ground.</summary>
    public bool canBulidByEvent(PiecesConfig row)
    {
        if (mPiecesLogic.Count > 0) return false;
        return mTile.mPieces is [var top, ..]
            ? !row.moveLimitContains((int)GameConfigData.mPiecesConfig[top.mPiecesIdx].mType)
            : !GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, row);
    }

    /// <summary>The factor that the building or else the ground gives to a unit's attack or defence, also when it does not stand here yet.</summary>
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
