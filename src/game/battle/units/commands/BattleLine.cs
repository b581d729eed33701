/// <summary>How a place to strike from fits into the own line.</summary>
sealed class BattleLine(PiecesLogic unit, BoardTileLogic enemy)
{
    readonly BoardTileLogic own = unit.mBoardTileLogic!;

    /// <summary>It stands in a building, where an aim wants somebody, or in a gap through which others would come.</summary>
    public bool HoldsItsPlace => own.mPiecesLogic.Exists(IsOwnWork) || unit.mBoardLogic.Tasks().Any(aim => aim.m_tileList.Contains(own)) || IsInGap;

    /// <summary>In a river or a marsh.</summary>
    public bool StandsIll(BoardTileLogic place) => place.getPecentTerrain(unit, isAttack: true) < 1 && place.getPecentTerrain(unit, isAttack: false) < 1;

    /// <summary>
    /// What speaks against a place where the fight would be the same; the fewest count. Shooters stay away from the enemy, behind those who hold him up.
    /// Foot leaves no hole beside its general, and uses the fence that stands there.
    /// </summary>
    public (int, int) Faults(BoardTileLogic place) =>
        unit.getAttackDistance() > 1 ? (-Steps(enemy, place), -FriendsBefore(place))
        : unit.typeOf(pieces_type.pieces_type_infantry) ? (LeavesGeneral(place) ? 1 : 0, place.mPiecesLogic.Exists(IsOwnWork) ? 0 : 1)
        : default;

    public int StepsTo(BoardTileLogic place) => Steps(own, place);

    int FriendsBefore(BoardTileLogic place) =>
        place.Around.Count(next => next != null && Steps(enemy, next) < Steps(enemy, place) && next != own && next.getTopPieces() is { } friend && IsFriend(friend) && friend.getAttackDistance() == 1);

    bool LeavesGeneral(BoardTileLogic place)
    {
        var generals = own.Around.Where(next => next?.getTopPieces() is { GeneralIdx: >= 0 } friend && IsFriend(friend)).ToArray();
        return generals.Length > 0 && !generals.Any(general => Steps(general!, place) == 1);
    }

    /// <summary>Friends, walls or water close the way on both sides of it.</summary>
    bool IsInGap
    {
        get
        {
            var openings = 0;
            for (var side = 0; side < own.Around.Length; side++)
                if (IsOpen(own.Around[side]) && !IsOpen(own.Around[(side + 1) % own.Around.Length])) openings++;
            return openings > 1;
        }
    }

    bool IsOpen(BoardTileLogic? next) =>
        next != null && next.IsSea() == own.IsSea() && next.mTile.Ground.mCostMove < PiecesConfig.Impassable && !next.mPiecesLogic.Exists(other => IsFriend(other) ? !other.isBuildPiece() : other.isBuildPiece() && other.attackedAble());

    bool IsOwnWork(PiecesLogic other) => other.isBuildPiece() && IsFriend(other);

    bool IsFriend(PiecesLogic other) => other.PieceCampId == unit.PieceCampId;

    int Steps(BoardTileLogic from, BoardTileLogic to) => unit.mBoardLogic.getDistanceByTile(from.mTile, to.mTile);
}
