/// <summary>The battle: its tiles, turns, commands and rules. So far only what units ask of it.</summary>
public sealed partial class BoardLogic : Component
{
    public BoardData mBoardData = null!;
    public gameState mCurrentState = gameState.gameState_none;
    public readonly Dictionary<int, BoardTileLogic> mDicBoard = [];

    /// <summary>The player's own troops as they went into the battle, by troop id.</summary>
    public readonly Dictionary<int, SpecialTroopTempData> troopTmpDic = [];

    /// <summary>The unit whose path is being searched.</summary>
    public PiecesLogic? mFindAlonePathPiece;

    /// <summary>What the user's units take from his population limit.</summary>
    public int mPlayerPopulaceNum;

    readonly List<PiecesLogic> mUserUnusedPieces = [];

    public int RoundCount => mBoardData.m_trunData.m_RoundCount;
    public bool isAiContral => mBoardData.m_trunData.m_curRoundPlayerId != mBoardData.m_UserPlayerId;

    /// <summary>Ambushers strike.</summary>
    public bool InZaoyuzhan => false;

    public int getCampIdByPlayerId(int playerId) => mBoardData.getCampIdByPlayerId(playerId);
    public int getUserCamp() => mBoardData.getUserCampId();
    public int getUserPlayerId() => mBoardData.m_UserPlayerId;

    public ResumableTask ProcessWork(IEnumerator<Wait> steps) => Run(steps);

    /// <summary>Whether the player can touch the board.</summary>
    public bool isTouchEnable { get; private set; } = true;
    public void setTouchFuntion(bool enable) => isTouchEnable = enable;

    public bool needSavePlayerData { get; private set; }
    public void setPlayerNeedSave() => needSavePlayerData = true;

    public void setNextPlayerTurn() => throw new NotImplementedException();

    // Units and materials.
    public PiecesLogic? BuildPieces(int piecesId, int country, int playerId, BoardTileLogic tile, int troopId) => throw new NotImplementedException();
    public void addMaterial(materials material, int amount) => mBoardData.m_trunData.m_userData.m_materials[(int)material] += amount;
    public int getMaterialNum(materials material) => mBoardData.m_trunData.m_userData.m_materials[(int)material];
    public void flushMaterial() { }

    public void addUnUsedPieces(PiecesLogic unit)
    {
        if (!unit.isBuildPiece() && !mUserUnusedPieces.Contains(unit)) mUserUnusedPieces.Add(unit);
    }

    public void removeFromUnUsedPieces(PiecesLogic unit) => mUserUnusedPieces.Remove(unit);
    public bool isContainsPieces(PiecesLogic unit) => mUserUnusedPieces.Contains(unit);

    // Moves, selection, fog.
    public void onPiecesMoveBack(PiecesLogic unit) => throw new NotImplementedException();
    public void setCurSelectTile(BoardTileLogic? tile, bool isSelected) => throw new NotImplementedException();
    public void updateMiWu(BoardTileLogic? to, BoardTileLogic? from) => throw new NotImplementedException();
}
