/// <summary>Who and what is around the unit.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Units of its side that can be attacked, within so many tiles. From 2 tiles on its own tile counts too.</summary>
    public List<PiecesLogic> getSurroundFriend(int range, bool flag = false) => mBoardTileLogic?.getSurroundAttackAblePiecesWithCamp(PieceCampId, range, flag) ?? [];

    /// <summary>Only those of this very kind.</summary>
    public List<PiecesLogic> getSurroundFriend(pieces_type type, int range) => getSurroundFriend(range).FindAll(unit => unit.getPieceType() == type);

    public List<PiecesLogic> getSurroundEnemy(int range) => mBoardTileLogic?.getSurroundAttackAblePiecesMismatchCamp(PieceCampId, range) ?? [];

    public void getSurrodTile(List<BoardTileLogic> found) => found.AddRange(TilesAround());

    /// <summary>The units of its player and legion, itself included.</summary>
    public List<PiecesLogic> getSelfLegionTroop(PiecesLogic unit) => PieceManager.mInstance?.getPiecesByPlayerId(unit.PlayerId).FindAll(other => other.LegionId == unit.LegionId) ?? [];

    internal List<BoardTileLogic> TilesAround() => mBoardTileLogic is { } tile ? mBoardLogic.getSurroundTiles(tile.mTile) : [];
}
