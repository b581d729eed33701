/// <summary>Creates the tile and its units at the start of a battle.</summary>
public sealed partial class BoardTileLogic
{
    public const string Template = "Prefabs/6bianxing";

    public static BoardTileLogic createTileLogic(BoardTile record, BoardLogic board, ObjectTemplate template)
    {
        var made = World.Current.Create(template, board.Object);
        made.Name = "point:" + record.mIdx;
        var tile = made.Add<BoardTileLogic>();
        (tile.mTile, tile.mBoardLogic) = (record, board);
        record.MiWuCount = 0;
        return tile;
    }

    /// <summary>Creates the units on this tile from their records. All tiles must exist already.</summary>
    public void initPieces()
    {
        foreach (var record in mTile.mPieces.ToArray())
        {
            var row = GameConfigData.mPiecesConfig[record.mPiecesIdx];
            if (GameConfigData.isPieceTypeOf(pieces_type.pieces_type_troop, row))
            {
                mBoardLogic.addDeployTile(mTile.mIdx, record.m_guid);
                mTile.removePieceData(record);
                continue;
            }
            if (IsOfMap(record)) continue;
            if (this.IsSea() && PiecesExtendSeaLandChange.ShipFor(record, mBoardLogic) is { } ship) (record.mLandPiecesIdx, record.mPiecesIdx) = (record.mPiecesIdx, ship);
            if (PiecesLogic.createByPiecesData(record, this, mBoardLogic) is not { } unit) continue;
            mPiecesLogic.Add(unit);
            if (mBoardLogic.isfirstTrunLoadFromFile) TakeUp(unit);
            else Prepare(unit);
        }
        flushRender();
    }

    /// <summary>Tells the ground picture what kind of ground lies here, and whether a building stands on it, so that no trees are drawn there.</summary>
    public void ShowGround(GroundView ground)
    {
        var isBuilt = mTile.mPieces.Exists(static record => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_building, GameConfigData.mPiecesConfig[record.mPiecesIdx]));
        ground.SetTile(mTile.Column, mTile.Row, mTile.mPieces[^1].mPiecesIdx, isBuilt);
    }

    /// <summary>Prepares a unit of a saved battle: the player's troop and general in it count as away.</summary>
    void TakeUp(PiecesLogic unit)
    {
        if (unit.getTroopData() is { } troop)
        {
            // The experience of a troop may be stored from its present level on, or in total. The battle needs the total.
            var (exp, reached) = (troop.getExp(), PiecesLogic.expByJunJieLevel(troop.getLevel()));
            mBoardLogic.troopTmpDic[unit.TroopId] = new(unit.TroopId, troop.getLevel(), exp < reached ? exp + reached : exp, unit.getCurHp() / unit.getMaxHp());
            if (SpecialTroopManager.Instance.addUsedTroop(unit.TroopId)) mBoardLogic.setPlayerNeedSave();
        }
        if (unit.GeneralIdx >= 0 && !unit.IsAi() && GeneralManager.Instance.addUsedGeneral(unit.GeneralIdx)) mBoardLogic.setPlayerNeedSave();
    }

    /// <summary>
    /// Prepares a unit when a battle begins: discoveries raise the ranks of the user's units, and a ship gets the strength of the troop on board.
    /// </summary>
    static void Prepare(PiecesLogic unit)
    {
        var land = unit.mPiecesData.mLandPiecesIdx is >= 0 and var id ? GameConfigData.mPiecesConfig[id] : null;
        if (!unit.IsAi() && unit.TroopId < 0 && ScienceManager.getScienceLevelVal(land?.mType ?? unit.getPieceType()) is > 0 and var rank) unit.setRank(rank);
        if (land != null) unit.dealScienceHpAdd(land);
    }
}
