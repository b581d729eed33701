/// <summary>How a tile and those who stand on it come into the battle.</summary>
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

    /// <summary>Makes the living units of the records. All tiles exist by then.</summary>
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
            if (this.IsSea() && !GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, row)) GoToSea(record, row);
            if (PiecesLogic.createByPiecesData(record, this, mBoardLogic) is not { } unit) continue;
            mPiecesLogic.Add(unit);
            if (mBoardLogic.isfirstTrunLoadFromFile) TakeUp(unit);
            else Prepare(unit);
        }
        flushRender();
    }

    /// <summary>Tells the painter what lies here, and whether a building keeps trees away.</summary>
    public void ShowGround(GroundView ground)
    {
        var isBuilt = mTile.mPieces.Exists(static record => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_building, GameConfigData.mPiecesConfig[record.mPiecesIdx]));
        ground.SetTile(mTile.Column, mTile.Row, mTile.mPieces[^1].mPiecesIdx, isBuilt);
    }

    /// <summary>A land unit that the level puts on the sea begins as a ship: the best one that science has unlocked.</summary>
    static void GoToSea(PiecesData record, PiecesConfig row)
    {
        if (row.mShipPieceId is not { Count: > 0 } ships) return;
        var ship = ships[0];
        for (var rank = Math.Min(ScienceManager.getQualityRank(row.mType), ships.Count); rank > 0; rank--)
        {
            if (!ScienceManager.IsUnlocked(ships[rank - 1])) continue;
            ship = ships[rank - 1];
            break;
        }
        (record.mLandPiecesIdx, record.mPiecesIdx) = (record.mPiecesIdx, ship);
    }

    /// <summary>A battle goes on: the player's own troops and generals in it are taken.</summary>
    void TakeUp(PiecesLogic unit)
    {
        if (unit.getTroopData() is { } troop)
        {
            // The experience of a troop counts from its level or from the beginning; here it counts from the beginning.
            var (exp, reached) = (troop.getExp(), PiecesLogic.expByJunJieLevel(troop.getLevel()));
            mBoardLogic.troopTmpDic[unit.TroopId] = new(unit.TroopId, troop.getLevel(), exp < reached ? exp + reached : exp, unit.getCurHp() / unit.getMaxHp());
            if (SpecialTroopManager.Instance.addUsedTroop(unit.TroopId)) mBoardLogic.setPlayerNeedSave();
        }
        if (unit.GeneralIdx >= 0 && !unit.IsAi() && GeneralManager.Instance.addUsedGeneral(unit.GeneralIdx)) mBoardLogic.setPlayerNeedSave();
    }

    /// <summary>A battle begins: science raises the ranks of the user's units, and ships are as strong as the troop on board.</summary>
    static void Prepare(PiecesLogic unit)
    {
        var land = unit.mPiecesData.mLandPiecesIdx is >= 0 and var id ? GameConfigData.mPiecesConfig[id] : null;
        if (!unit.IsAi() && unit.TroopId < 0 && ScienceManager.getScienceLevelVal(land?.mType ?? unit.getPieceType()) is > 0 and var rank) unit.setRank(rank);
        if (land != null) unit.dealScienceHpAdd(land);
    }
}
