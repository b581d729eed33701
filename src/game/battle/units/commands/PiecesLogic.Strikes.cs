/// <summary>
/// Enemies that the unit can reach and attack in one turn. They are marked when the unit is selected, and one tap on an enemy both moves the unit and
/// attacks.
/// </summary>
public sealed partial class PiecesLogic
{
    readonly List<SceneObject> mStrikeFlag = [];
    readonly List<BoardTileLogic> strikes = [];

    /// <summary>The tiles of all marked enemies that the unit could attack in this turn. Walls are left out, because the camera need not show them.</summary>
    internal IEnumerable<BoardTileLogic> MarkedTargets => strikes.Concat(IsAttacked ? [] : attackAbleTile).Where(HasFighter);

    static bool HasFighter(BoardTileLogic tile) => tile.SeenTop is { } top && (!top.isBuildPiece() || top.canBattleAble());

    /// <summary>True when the unit could attack an enemy or capture a building in this turn, with or without a move. It need not be selected.</summary>
    internal bool CouldStrikeOrCapture => CouldStrikeOrReach(HasFighter, WouldCapture);

    /// <summary>True when the unit could attack an enemy on one of the target tiles in this turn, with or without a move, or move to one of the goals.</summary>
    internal bool CouldStrikeOrReach(Predicate<BoardTileLogic> isTarget, Predicate<BoardTileLogic> isGoal) =>
        (IsMoved ? [] : PlacesOfWholeTurn) is var places && (places.Exists(isGoal) || !IsAttacked && CouldStrike(isTarget, places));

    bool CouldStrike(Predicate<BoardTileLogic> isMeant, List<BoardTileLogic> places) => mBoardLogic.mDicBoard.Values.Any(tile =>
        isMeant(tile) && tile.getAttackAblePieces(this) is { } enemy && (Reaches(enemy) || HasBreathToStrike && places.Exists(place => CanStrikeFrom(place, tile))));

    /// <summary>The tiles to which the unit could move in a whole turn, from where it stands.</summary>
    internal List<BoardTileLogic> PlacesOfWholeTurn
    {
        get
        {
            var places = new List<BoardTileLogic>();
            if (mBoardTileLogic is { } own) mBoardLogic.getMoveAbleTile(null, places, this, own.mTile, getMoveDistance());
            return places;
        }
    }

    /// <summary>True when the unit can attack after a move in this turn. After a forced march it cannot.</summary>
    bool HasBreathToStrike => !IsMoved && !IsAttacked && mSkillMoveDistance == 0 && canBattleAble() && canAttackAfterMove();

    /// <summary>
    /// The tile from which the unit attacks after one click on the enemy: the tile that the player has chosen for its move, or else its own tile. Only
    /// if its weapons do not reach him from there, it moves first. Null if it cannot attack him in this turn.
    /// </summary>
    /// <param name="side">The tile beside the enemy to which the player points, because the unit should move there. Null if he points at no side.</param>
    public BoardTileLogic? PlaceToStrike(BoardTileLogic enemy, BoardTileLogic? side = null)
    {
        if (IsAttacked || !canBattleAble() || mBoardTileLogic is not { } own || enemy.getAttackAblePieces(this) is not { } target) return null;
        if (mState == pieces_state.decisionMove)
        {
            if (mSkillMoveDistance > 0) return null;
            if (canAttackAfterMove() && attackAbleTile.Contains(enemy)) return mDecisionMoveTarget;
        }
        return Reaches(target) ? own : PlaceInRange(target, enemy, side);
    }

    /// <summary>
    /// The best tile to attack from after a move: one that the player sees, near the unit, away from water and from other enemies. Ranged units stay as far from
    /// the enemy as they can. Null if there is none.
    /// </summary>
    BoardTileLogic? PlaceInRange(PiecesLogic target, BoardTileLogic enemy, BoardTileLogic? side)
    {
        if (!HasBreathToStrike) return null;
        var places = moveAblePath.FindAll(tile => CanStrikeFrom(tile, enemy));
        if (side != null && places.FindAll(place => IsOnSide(place, enemy, side)) is { Count: > 0 } wanted) places = wanted;
        if (places.FindAll(place => mBoardLogic.View.IsWhole(place.Place.Position)) is { Count: > 0 } seen) places = seen;
        if (places.Count < 2) return places.FirstOrDefault();
        var farthest = places.Max(place => Steps(enemy, place));
        return places.FindAll(place => Steps(enemy, place) == farthest).MinBy(place =>
        {
            var (way, isBad, blow) = (WayTo(place).Count - 1, IsBadGround(place), previewAttack(target, place));
            var isOnThisSide = Steps(mBoardTileLogic!, place) <= Steps(mBoardTileLogic!, enemy) && way <= Steps(mBoardTileLogic!, enemy) + 1;
            return (isOnThisSide ? 0 : way, OthersInReach(place, target) + (isBad ? Beside : 0), isBad, way, blow.Answer - blow.Damage);
        });
    }

    /// <summary>How much an enemy beside a tile counts as a danger. An enemy who can attack the tile from a distance counts 1.</summary>
    const int Beside = 2;

    /// <summary>
    /// The danger on a tile: the number of visible enemies, besides the target, that could attack the unit there without moving. Enemies beside the
    /// tile count twice.
    /// </summary>
    int OthersInReach(BoardTileLogic place, PiecesLogic target) => PieceManager.mInstance!.getEnemy(PlayerId)
        .Where(enemy => enemy != target && enemy.isShow() && enemy.IsOwnerKnown && enemy.CanHarm(this) && enemy.mBoardTileLogic is { } own && enemy.IsInReach(own, place))
        .Sum(enemy => Steps(enemy.mBoardTileLogic!, place) == 1 ? Beside : 1);

    /// <summary>
    /// True for ground that is hard to enter and weakens the unit in attack and defence, such as rivers and marshes. For horsemen, forest and snow
    /// count, too.
    /// </summary>
    bool IsBadGround(BoardTileLogic place)
    {
        const int hard = 30;
        return place.mTile.Ground.mCostMove >= hard && place.getPecentTerrain(this, isAttack: true) < 1 && place.getPecentTerrain(this, isAttack: false) < 1;
    }

    int Steps(BoardTileLogic from, BoardTileLogic to) => mBoardLogic.getDistanceByTile(from.mTile, to.mTile);

    static bool IsOnSide(BoardTileLogic tile, BoardTileLogic enemy, BoardTileLogic side)
    {
        const float near = 0.87f;
        return Vector3.Dot(Way(tile), Way(side)) > near;

        Vector3 Way(BoardTileLogic to) => Vector3.Normalize(to.Place.Position - enemy.Place.Position);
    }

    bool CanStrikeFrom(BoardTileLogic tile, BoardTileLogic enemy) => IsInReach(tile, enemy) && !PiecesExtendSeaLandChange.IsWillSeaLandChange(this, tile);

    /// <summary>Marks the enemies that the unit can attack only after a move.</summary>
    internal void MarkStrikes()
    {
        if (IsAi() || !HasBreathToStrike) return;
        foreach (var enemy in mBoardLogic.mDicBoard.Values)
            if (!attackAbleTile.Contains(enemy) && enemy.getAttackAblePieces(this) is { } target && (Reaches(target) || moveAblePath.Exists(tile => CanStrikeFrom(tile, enemy))))
            {
                Markers.Show(ConstantData.m_attackFlag, enemy, mStrikeFlag);
                strikes.Add(enemy);
            }
    }

    internal void TakeBackStrikes()
    {
        Markers.TakeBack(ConstantData.m_attackFlag, mStrikeFlag);
        strikes.Clear();
    }
}
