/// <summary>
/// Changes land units that end a move at sea into ships, and back on land. A new unit replaces the old one and keeps its identity. It does not count
/// as recruited: sight, room and the right to act pass from the old unit to the new one.
/// </summary>
public static class PiecesExtendSeaLandChange
{
    const int RankOfTroops = 3;

    /// <summary>True when the unit would become a ship, or land, by standing on this tile.</summary>
    public static bool IsWillSeaLandChange(PiecesLogic unit, BoardTileLogic tile) => tile.IsSea() != unit.isNavy();

    /// <summary>Changes a unit into a ship, or back, if its tile requires it.</summary>
    /// <returns>The new unit; null if nothing has changed.</returns>
    public static PiecesLogic? changeToNavyOrLand(PiecesLogic unit)
    {
        if (unit.mBoardTileLogic is not { } tile || unit.mState == pieces_state.die || !IsWillSeaLandChange(unit, tile)) return null;
        if (unit.isNavy()) return unit.mPiecesData.mLandPiecesIdx is >= 0 and var land ? pureChangetoSeaOrLand(unit, land, true) : null;
        return ShipFor(unit.mPiecesData, unit.mBoardLogic) is { } ship ? pureChangetoSeaOrLand(unit, ship, false) : null;
    }

    /// <summary>
    /// The kind of ship for soldiers: the best that the user's discoveries and their rank allow. His allies and enemies have the simplest, because
    /// his discoveries do not serve them. Null if there is none.
    /// </summary>
    internal static int? ShipFor(PiecesData soldiers, BoardLogic board)
    {
        var row = GameConfigData.mPiecesConfig[soldiers.mPiecesIdx];
        if (row.mShipPieceId is not { Count: > 0 } ships) return null;
        var rank = soldiers.mPlayerId != board.getUserPlayerId() ? 1 : soldiers.m_troopId >= 0 && row.mRankupPieceId == Global.invalid ? RankOfTroops : ScienceManager.getQualityRank(row.mType);
        return ships.Take(rank).LastOrDefault(ScienceManager.IsUnlocked, ships[0]);
    }

    /// <summary>Replaces the unit by a new one: soldiers by their ship, or a ship by its soldiers. Null if the new unit cannot be created.</summary>
    public static PiecesLogic? pureChangetoSeaOrLand(PiecesLogic oldUnit, int piecesId, bool toLand)
    {
        var (board, tile) = (oldUnit.mBoardLogic, oldUnit.mBoardTileLogic!);
        if (PiecesLogic.createByPiecesData(piecesId, oldUnit.CountryIdx, oldUnit.PlayerId, tile, board, oldUnit.TroopId) is not { } newUnit) return null;
        newUnit.TakeOver(oldUnit, toLand);
        HandOverSight(oldUnit, newUnit);

        PiecesEventManager.onPiecesEvent(PEvent.PEvent_SeaLandChange, DataBundle.getDefaultBundle().setValue(EventKey.UnitAfter, newUnit).setValue(EventKey.UnitBefore, oldUnit));

        oldUnit.LeaveTo(newUnit);
        // Only now, because what the change sets off may still have counted the old unit among those that can act.
        board.removeFromUnUsedPieces(oldUnit);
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
            // While troops are deployed, they do not clear any fog yet.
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
