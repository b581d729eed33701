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
    /// Where that is nearly the same, it beats the target if it can and keeps its feet dry, shooters stay farthest, and then the nearest counts. None when no
    /// tile serves. With whom the battle is lost never goes by one tap where he could fall in their next turn; the player can still lead him there step by step.
    /// </summary>
    /// <param name="side">The neighbour of the target from whose side the player wants it to strike; where that is impossible it chooses itself.</param>
    public BoardTileLogic? PlaceToStrike(BoardTileLogic enemy, BoardTileLogic? side = null)
    {
        if (!HasBreathToStrike || mBoardTileLogic == null || enemy.SeenTop == null || enemy.getAttackAblePieces(this) is not { } target) return null;
        var places = moveAblePath.FindAll(tile => CanStrikeFrom(tile, enemy));
        if (places.Count > 0 && mBoardLogic.IsLostWith(this)) places.RemoveAll(tile => FearOn(tile, target, previewAttack(target, tile)) >= getCurHp());
        if (side != null && places.FindAll(tile => IsOnSide(tile, enemy, side)) is { Count: > 0 } wanted) places = wanted;
        if (places.Count < 2) return places.FirstOrDefault();
        var worth = places.ToDictionary(static tile => tile, tile => WorthOf(target, tile));
        var least = worth.Values.Max() - Trifle;
        return places.FindAll(tile => worth[tile] >= least).MinBy(tile => (Beats(tile) ? 0 : 1, StandsIll(tile) ? 1 : 0, getAttackDistance() > 1 ? -Steps(enemy, tile) : 0, Steps(mBoardTileLogic, tile)));

        bool Beats(BoardTileLogic from) => previewAttack(target, from).Damage >= target.getCurHp();

        // In a river or a marsh.
        bool StandsIll(BoardTileLogic tile) => tile.getPecentTerrain(this, isAttack: true) < 1 && tile.getPecentTerrain(this, isAttack: false) < 1;

        int Steps(BoardTileLogic from, BoardTileLogic to) => mBoardLogic.getDistanceByTile(from.mTile, to.mTile);
    }

    /// <summary>For so little strength nobody walks away from his own side.</summary>
    const float Trifle = 5;

    float WorthOf(PiecesLogic target, BoardTileLogic tile)
    {
        var blow = previewAttack(target, tile);
        return Math.Min(blow.Damage, target.getCurHp()) - FearOn(tile, target, blow);
    }

    /// <summary>What the answer costs, and what may follow in their turn. A target that falls does neither.</summary>
    float FearOn(BoardTileLogic tile, PiecesLogic target, in BlowPreview blow) =>
        blow.Answer + (threats ??= new(this)).On(tile, except: blow.Damage >= target.getCurHp() ? target : null);

    static bool IsOnSide(BoardTileLogic tile, BoardTileLogic enemy, BoardTileLogic side)
    {
        const float near = 0.87f;
        return Vector3.Dot(Way(tile), Way(side)) > near;

        Vector3 Way(BoardTileLogic to) => Vector3.Normalize(to.Place.Position - enemy.Place.Position);
    }

    bool CanStrikeFrom(BoardTileLogic tile, BoardTileLogic enemy) =>
        mBoardLogic.getDistanceByTile(tile.mTile, enemy.mTile) is var distance && distance >= ConfigData.m_minAtkDis && distance <= getAttackDistance()
        && !PiecesExtendSeaLandChange.IsWillSeaLandChange(this, tile);

    void MarkStrikes()
    {
        if (IsAi() || !HasBreathToStrike) return;
        var isPrecious = mBoardLogic.IsLostWith(this);
        foreach (var enemy in mBoardLogic.mDicBoard.Values)
            if (enemy.SeenTop is { } top && !top.isMapData() && top.PieceCampId != PieceCampId && !attackAbleTile.Contains(enemy)
                && enemy.getAttackAblePieces(this) != null && (isPrecious ? PlaceToStrike(enemy) != null : moveAblePath.Exists(tile => CanStrikeFrom(tile, enemy))))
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
