/// <summary>Finds units and tiles around this unit.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Units of the same side within so many tiles that can be attacked. With a range of 2 or more, the unit itself is included.</summary>
    public List<PiecesLogic> getSurroundFriend(int range, bool flag = false) => mBoardTileLogic?.getSurroundAttackAblePiecesWithCamp(PieceCampId, range, flag) ?? [];

    /// <summary>Friends within so many tiles that are of exactly this kind.</summary>
    [Outside] public List<PiecesLogic> getSurroundFriend(pieces_type type, int range) => getSurroundFriend(range).FindAll(unit => unit.getPieceType() == type);

    public List<PiecesLogic> getSurroundEnemy(int range) => mBoardTileLogic?.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, range) ?? [];

    public void getSurrodTile(List<BoardTileLogic> found) => found.AddRange(TilesAround());

    /// <summary>All units of the same player and legion as this unit, which is included.</summary>
    public List<PiecesLogic> getSelfLegionTroop(PiecesLogic unit) => PieceManager.mInstance?.getPiecesByPlayerId(unit.PlayerId).FindAll(other => other.LegionId == unit.LegionId) ?? [];

    internal List<BoardTileLogic> TilesAround() => mBoardTileLogic is { } tile ? mBoardLogic.getSurroundTiles(tile.mTile) : [];
}
