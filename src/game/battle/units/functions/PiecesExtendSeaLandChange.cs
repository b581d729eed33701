/// <summary>
/// Land units that end a move at sea become ships, and those ships become land units again ashore: a new unit takes the place of the old one
/// and its identity. Nothing is produced: sight, population and the list of idle units pass from one to the other.
/// </summary>
public static class PiecesExtendSeaLandChange
{
    const int RankOfTroops = 3;

    /// <summary>Whether the unit would change by standing there.</summary>
    public static bool IsWillSeaLandChange(PiecesLogic unit, BoardTileLogic tile) => tile.IsSea() != unit.isNavy();

    /// <summary>Changes the unit if its tile asks for it.</summary>
    /// <returns>The new unit; none when nothing changed.</returns>
    public static PiecesLogic? changeToNavyOrLand(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is not { } tile || unit.mState == pieces_state.die || !IsWillSeaLandChange(unit, tile)) return null;
        if (unit.isNavy()) return unit.mPiecesData.mLandPiecesIdx is >= 0 and var land ? pureChangetoSeaOrLand(unit, land, true) : null;
        return ShipFor(unit) is { } ship ? pureChangetoSeaOrLand(unit, ship, false) : null;
    }

    /// <summary>The best ship that science allows to a unit of its rank, else the simplest.</summary>
    static int? ShipFor(PiecesLogic unit)
    {
        var row = unit.ConfigData;
        if (row.mShipPieceId.Count == 0) return null;
        var rank = unit.TroopId >= 0 && row.mRankupPieceId == Global.invalid ? RankOfTroops : ScienceManager.getQualityRank(row.mType);
        for (var i = Math.Min(rank, row.mShipPieceId.Count) - 1; i > 0; i--)
            if (ScienceManager.IsUnlocked(row.mShipPieceId[i])) return row.mShipPieceId[i];
        return row.mShipPieceId[0];
    }

    public static PiecesLogic? pureChangetoSeaOrLand(PiecesLogic oldUnit, int piecesId, bool toLand)
    {
        var (board, tile) = (oldUnit.mBoardLogic, oldUnit.mBoardTileLogic!);
        if (PiecesLogic.createByPiecesData(piecesId, oldUnit.CountryIdx, oldUnit.PlayerId, tile, board, oldUnit.TroopId) is not { } newUnit) return null;
        newUnit.TakeOver(oldUnit, toLand);
        HandOverSight(oldUnit, newUnit);
        board.removeFromUnUsedPieces(oldUnit);

        PiecesEventManager.onPiecesEvent(PEvent.PEvent_SeaLandChange, DataBundle.getDefaultBundle().setValue(EventKey.UnitAfter, newUnit).setValue(EventKey.UnitBefore, oldUnit));

        oldUnit.LeaveTo(newUnit);
        if (!newUnit.IsAi()) board.setPlayerPopulationVal();
        newUnit.TryCapture();
        PieceManager.mInstance?.removePiece(oldUnit, 0);
        newUnit.flushPieceState();
        return newUnit;
    }

    static void HandOverSight(PiecesLogic oldUnit, PiecesLogic newUnit)
    {
        var (board, tile) = (newUnit.mBoardLogic, newUnit.mBoardTileLogic!);
        if (newUnit.PieceCampId == board.getUserCamp())
        {
            // While troops are set up nobody sees anything yet.
            if (board.mCurrentState == gameState.gameState_deploy) return;
            board.RemoveSightOfGone(oldUnit.Sight.From!, oldUnit);
            board.AddSight(tile, newUnit);
        }
        else if (tile.isInFog())
        {
            newUnit.hide();
        }
        newUnit.checkSelfStealth();
    }
}
