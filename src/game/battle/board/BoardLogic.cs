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

    public int RoundCount => throw new NotImplementedException();
    public bool isAiContral => throw new NotImplementedException();
    public bool InZaoyuzhan => throw new NotImplementedException();

    public int getCampIdByPlayerId(int playerId) => throw new NotImplementedException();
    public int getUserCamp() => throw new NotImplementedException();
    public int getUserPlayerId() => throw new NotImplementedException();

    public ResumableTask ProcessWork(IEnumerator<Wait> steps) => Run(steps);
    public void setTouchFuntion(bool enable) => throw new NotImplementedException();
    public void setNextPlayerTurn() => throw new NotImplementedException();
    public void setPlayerNeedSave() => throw new NotImplementedException();

    // Units and materials.
    public PiecesLogic? BuildPieces(int piecesId, int country, int playerId, BoardTileLogic tile, int troopId) => throw new NotImplementedException();
    public void addMaterial(materials material, int amount) => throw new NotImplementedException();
    public int getMaterialNum(materials material) => throw new NotImplementedException();
    public void flushMaterial() => throw new NotImplementedException();
    public void addUnUsedPieces(PiecesLogic unit) => throw new NotImplementedException();
    public void removeFromUnUsedPieces(PiecesLogic unit) => throw new NotImplementedException();
    public bool isContainsPieces(PiecesLogic unit) => throw new NotImplementedException();

    // Geometry.
    public BoardTileLogic? getTileDataByIdx(int tileId) => mDicBoard.GetValueOrDefault(tileId);
    public int[] getSurroundTileIdxs(BoardTile tile) => throw new NotImplementedException();
    public void getSurroundTileIdxs(List<BoardTileLogic> found, BoardTile tile, int range) => throw new NotImplementedException();
    public List<BoardTileLogic> getSurroundTiles(BoardTile tile) => throw new NotImplementedException();
    public int getDistanceByTile(BoardTile from, BoardTile to) => throw new NotImplementedException();
    public void getAttackAbleTile(List<BoardTileLogic> found, BoardTile tile, int distance) => throw new NotImplementedException();
    public void getMoveAbleTile(List<BoardTileLogic>? canMove, List<BoardTileLogic> reachable, PiecesLogic unit, BoardTile tile, int movePoints, int[]? ignore, bool isFirstStep) => throw new NotImplementedException();

    // Moves, ambushes, selection, fog.
    public List<BoardTileLogic> checkAmbrushList(PiecesLogic unit, List<BoardTileLogic> path) => throw new NotImplementedException();
    public void onPiecesMoveBack(PiecesLogic unit) => throw new NotImplementedException();
    public void setCurSelectTile(BoardTileLogic? tile, bool isSelected) => throw new NotImplementedException();
    public void calcuCrossMorale(PiecesLogic attacker, BoardTileLogic? target) => throw new NotImplementedException();
    public void updateMiWu(BoardTileLogic? to, BoardTileLogic? from) => throw new NotImplementedException();
    public void updateXieXiaMiwu(BoardTileLogic tile, PiecesLogic unit, int sight) => throw new NotImplementedException();
    public void updateZhuangzaiMiwu(BoardTileLogic tile, PiecesLogic unit, int sight) => throw new NotImplementedException();
}
