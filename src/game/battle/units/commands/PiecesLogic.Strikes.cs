/// <summary>Enemies that the unit can go to and strike in one turn. They are marked as soon as it is selected, and one tap does both.</summary>
public sealed partial class PiecesLogic
{
    readonly List<SceneObject> mStrikeFlag = [];
    readonly List<BoardTileLogic> strikes = [];

    /// <summary>The places of all whom it could strike in this turn, from where it stands or after a move, while they are marked. Walls wait: nobody has to see each of them.</summary>
    internal IEnumerable<BoardTileLogic> MarkedTargets => strikes.Concat(IsAttacked ? [] : attackAbleTile).Where(static tile => tile.SeenTop is { } top && (!top.isBuildPiece() || top.canBattleAble()));

    /// <summary>Where it would go to strike these.</summary>
    internal IEnumerable<BoardTileLogic> PlacesToStrike(IEnumerable<BoardTileLogic> enemies) => enemies.Intersect(strikes).Select(enemy => PlaceToStrike(enemy)).OfType<BoardTileLogic>().Distinct();

    /// <summary>A forced march ends without a blow.</summary>
    bool HasBreathToStrike => !IsMoved && !IsAttacked && mSkillMoveDistance == 0 && canBattleAble() && canAttackAfterMove();

    /// <summary>What awaits it around, as long as its range is known.</summary>
    Threats? threats;

    /// <summary>
    /// The tile of its range from which the blow pays best: the exchange with the target against what all others whom the player sees could do to it there.
    /// Where that is nearly the same, it beats the target if it can, keeps its feet dry and stands beside as few enemies as possible; shooters stay farthest and behind their
    /// own line, foot keeps beside its general and behind its own fence, and then the nearest counts. None when no tile serves. With whom the battle is lost never goes by one tap where he could fall in their next turn; the player can still lead him there step by step.
    /// </summary>
    /// <param name="side">The neighbour of the target from whose side the player wants it to strike; where that is impossible it chooses itself.</param>
    public BoardTileLogic? PlaceToStrike(BoardTileLogic enemy, BoardTileLogic? side = null)
    {
        if (!HasBreathToStrike || mBoardTileLogic == null || enemy.SeenTop == null || enemy.getAttackAblePieces(this) is not { } target) return null;
        var places = moveAblePath.FindAll(tile => CanStrikeFrom(tile, enemy)).ConvertAll(tile => Weigh(target, tile));
        if (places.Count > 0 && mBoardLogic.AimSigns.IsLostWith(this)) places.RemoveAll(place => place.Blow.Answer + place.Danger.Feared >= getCurHp());
        if (side != null && places.FindAll(place => IsOnSide(place.Tile, enemy, side)) is { Count: > 0 } wanted) places = wanted;
        if (places.Count < 2) return places.FirstOrDefault().Tile;
        var best = places.Max(static place => place.Worth);
        // Where it is hot everywhere, small differences are guesses.
        var least = best - Math.Max(Trifle, -best / 10);
        var line = new BattleLine(this, enemy);
        return places.FindAll(place => place.Worth >= least).MinBy(place => (place.Beats ? 0 : 1, line.StandsIll(place.Tile) ? 1 : 0, place.Danger.Pressing, line.Faults(place.Tile), line.StepsTo(place.Tile))).Tile;
    }

    /// <summary>
    /// Who shoots steps back from an enemy beside him before he strikes, unless he holds a place or would come off worse there. Nobody holds a place by falling in it.
    /// Whoever points at his own side of the enemy wants him to strike from where he stands.
    /// </summary>
    internal bool StepsBackFrom(BoardTileLogic enemy, BoardTileLogic? side) =>
        getAttackDistance() > 1 && HasBreathToStrike && mBoardTileLogic is { } own && own != side && own.Around.Contains(enemy) && enemy.getAttackAblePieces(this) is { } target
        && (!new BattleLine(this, enemy).HoldsItsPlace || previewAttack(target, own).Answer >= getCurHp())
        && PlaceToStrike(enemy, side) is { } place && !place.Around.Contains(enemy) && Weigh(target, place).Worth >= Weigh(target, own).Worth - Trifle;

    /// <summary>Where it would strike from by a tap on the enemy: the goal that the player has chosen for it, or the best place if the enemy is out of reach there.</summary>
    internal BoardTileLogic? PlaceOfBlow(BoardTileLogic enemy, BoardTileLogic? side) =>
        mState == pieces_state.decisionMove && attackAbleTile.Contains(enemy) ? mDecisionMoveTarget : PlaceToStrike(enemy, side);

    /// <summary>A goal is chosen from which the enemy is out of reach, but where the unit stands it could strike him.</summary>
    internal bool CanStrikeInstead(BoardTileLogic enemy) =>
        mState == pieces_state.decisionMove && HasBreathToStrike && !attackAbleTile.Contains(enemy) && enemy.getAttackAblePieces(this) is { } target && Reaches(target);

    /// <summary>For so little strength nobody walks away from his own side.</summary>
    const float Trifle = 5;

    /// <summary>A place to strike from. A target that falls neither answers nor comes.</summary>
    readonly record struct Stand(BoardTileLogic Tile, BlowPreview Blow, Danger Danger, float Worth, bool Beats);

    Stand Weigh(PiecesLogic target, BoardTileLogic tile)
    {
        var (blow, left) = (previewAttack(target, tile), target.getCurHp());
        var beats = blow.Damage >= left;
        var danger = (threats ??= new(this)).On(tile, except: beats ? target : null);
        return new(tile, blow, danger, Math.Min(blow.Damage, left) - blow.Answer - danger.Likely, beats);
    }

    static bool IsOnSide(BoardTileLogic tile, BoardTileLogic enemy, BoardTileLogic side)
    {
        const float near = 0.87f;
        return Vector3.Dot(Way(tile), Way(side)) > near;

        Vector3 Way(BoardTileLogic to) => Vector3.Normalize(to.Place.Position - enemy.Place.Position);
    }

    bool CanStrikeFrom(BoardTileLogic tile, BoardTileLogic enemy) =>
        mBoardLogic.getDistanceByTile(tile.mTile, enemy.mTile) is var distance && distance >= ConfigData.m_minAtkDis && distance <= getAttackDistance()
        && !PiecesExtendSeaLandChange.IsWillSeaLandChange(this, tile);

    /// <summary>Marks whom it could strike after a move, besides those in reach of the place that it looks from.</summary>
    internal void MarkStrikes()
    {
        if (IsAi() || !HasBreathToStrike) return;
        var isPrecious = mBoardLogic.AimSigns.IsLostWith(this);
        foreach (var enemy in mBoardLogic.mDicBoard.Values)
            if (enemy.SeenTop is { } top && !top.isMapData() && top.PieceCampId != PieceCampId && !attackAbleTile.Contains(enemy)
                && enemy.getAttackAblePieces(this) != null && (CanStrikeInstead(enemy) || (isPrecious ? PlaceToStrike(enemy) != null : moveAblePath.Exists(tile => CanStrikeFrom(tile, enemy)))))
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
