/// <summary>Finds the enemies that the unit can attack, from its own tile or from one to which it could move.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The tiles that the unit's weapons reach.</summary>
    public readonly List<BoardTileLogic> attackRangeTile = [];

    /// <summary>The tiles in reach on which an enemy stands that the unit can attack.</summary>
    public readonly List<BoardTileLogic> attackAbleTile = [];

    internal readonly List<SceneObject> mAttackFlag = [], mAssistFlag = [];
    internal readonly List<BoardTileLogic> mAssistTiles = [];

    [Outside] public IReadOnlyList<SceneObject> AttackFlag => mAttackFlag;
    [Outside] public IReadOnlyList<SceneObject> AssistFlag => mAssistFlag;
    public IReadOnlyList<BoardTileLogic> AssistTiles => mAssistTiles;

    /// <summary>
    /// Finds the tiles in reach and the targets on them, as seen from this tile. Both lists are empty if the unit cannot attack from there any more, or would
    /// board a ship or land there.
    /// </summary>
    public void getAttackAbleList(BoardTileLogic tile)
    {
        attackRangeTile.Clear();
        attackAbleTile.Clear();
        var distance = IsConstructing || IsAttacked || PiecesExtendSeaLandChange.IsWillSeaLandChange(this, tile) ? 0 : getAttackDistance();
        if (distance <= 0) return;
        mBoardLogic.getAttackAbleTile(attackRangeTile, tile.mTile, distance);
        var nearest = ConfigData.m_minAtkDis;
        attackRangeTile.RemoveAll(reached => mBoardLogic.getDistanceByTile(tile.mTile, reached.mTile) < nearest);
        foreach (var reached in attackRangeTile)
            if (reached.getAttackAblePieces(this) != null) attackAbleTile.Add(reached);
    }

    /// <param name="refind">True to search again even if targets are known already.</param>
    public List<BoardTileLogic> getAttackAbleList(bool refind)
    {
        if (refind) attackAbleTile.Clear();
        if (attackAbleTile.Count == 0 && mBoardTileLogic != null) getAttackAbleList(mBoardTileLogic);
        return attackAbleTile;
    }

    /// <summary>
    /// Finds the targets that the unit could attack after a move to this tile, and marks them if wanted. For siege engines, which cannot shoot after
    /// a move, it marks the targets from their present tile.
    /// </summary>
    public void getAttackAbleListAtOtherTile(BoardTileLogic tile, bool show)
    {
        if (show && !canAttackAfterMove() && mBoardTileLogic != null)
        {
            getAttackAbleList(refind: true);
            showAttackAblePath();
            return;
        }
        getAttackAbleList(tile);
        if (show) showAttackAblePath(tile);
    }

    public void clearAttackAbleList()
    {
        attackAbleTile.Clear();
        attackRangeTile.Clear();
        disAttackAblePath();
    }

    /// <summary>True when the unit may attack this tile now.</summary>
    [Outside] public bool attackAble(BoardTileLogic tile, bool refind)
    {
        if (IsAttacked || !canBattleAble()) return false;
        if (refind && attackAbleTile.Count == 0) getAttackAbleList(true);
        return attackAbleTile.Contains(tile);
    }

    /// <summary>The range of the unit's weapons, even if it cannot use them now.</summary>
    internal int Reach => Math.Max(ConfigData.mAttackDistance, 1);

    /// <summary>True when the unit's weapons can hurt this target at all, wherever both stand.</summary>
    internal bool CanHarm(PiecesLogic target) =>
        target.CanBeAttacked() && this.hasFunction(Pfunction.Pfunction_atkLand) && (!target.isNavy() || this.hasFunction(Pfunction.Pfunction_atkNavy));

    /// <summary>True when the unit's weapons reach the target from its present tile, whatever it has done in this turn.</summary>
    internal bool Reaches(PiecesLogic target) =>
        mBoardTileLogic is { } own && target.mBoardTileLogic is { } there && there.getAttackAblePieces(this) == target
        && IsInReach(own, there);

    /// <summary>True when the unit's weapons reach from one tile to the other. Some weapons cannot hit targets that are too near.</summary>
    internal bool IsInReach(BoardTileLogic from, BoardTileLogic to) =>
        mBoardLogic.getDistanceByTile(from.mTile, to.mTile) is var distance && distance >= ConfigData.m_minAtkDis && distance <= getAttackDistance();

    /// <summary>
    /// Tells the player why his unit can neither attack the enemy on this tile nor go there now. Null if it can, for a tile with units or buildings of his side, for
    /// the units of others, and for buildings without weapons. Places in the fog all get the same answer, whoever owns them.
    /// </summary>
    internal string? WhyNoBlow(BoardTileLogic tile)
    {
        if (IsAi() || isBuildPiece() && !Shoots || mBoardTileLogic is not { } own || PlaceToStrike(tile) != null) return null;
        var seen = tile.Seen is { IsOwnerKnown: true } known ? known : null;
        if (seen?.PieceCampId == PieceCampId) return null;
        if (seen == null && tile.isInFog() && CouldStrikeNowAt(tile)) return Msg.getMsgByKey("key_notInSight");
        if (seen?.CanBeAttacked() != true) return IsMoved || getMoveDistance() <= 0 ? null : Msg.getMsgByKey("key_outOfReach");
        if (!canBattleAble()) return Msg.getMsgByKey("key_cannotFight", ShownName);
        if (seen.isNavy() && !this.hasFunction(Pfunction.Pfunction_atkNavy)) return Msg.getMsgByKey("key_cannotStrikeShips", ShownName);
        return Msg.getMsgByKey(IsAttacked ? "key_noBlowLeft" : Steps(own, tile) < ConfigData.m_minAtkDis ? "key_tooNear" : "key_outOfReach");
    }

    /// <summary>True when the unit's weapons reach this tile now, or from the tile that the player has chosen for its move.</summary>
    bool CouldStrikeNowAt(BoardTileLogic tile) =>
        !IsAttacked && IsInReach(mState == pieces_state.decisionMove && canAttackAfterMove() ? mDecisionMoveTarget! : mBoardTileLogic!, tile);

    /// <summary>True when a visible enemy stands within reach of the unit's weapons now.</summary>
    internal bool HasTargetInReach
    {
        get
        {
            if (mBoardTileLogic is not { } own || IsConstructing || getAttackDistance() is not (> 0 and var distance)) return false;
            var around = new List<BoardTileLogic>();
            mBoardLogic.getSurroundTileIdxs(around, own.mTile, distance);
            return around.Exists(tile => tile.getAttackAblePieces(this) is { } target && Reaches(target));
        }
    }

    /// <summary>The nearest tile with a target; null if there is none.</summary>
    [Outside] public BoardTileLogic? getNearsetAtkTarget()
    {
        var own = Place.Position;
        return attackAbleTile.MinBy(tile => Vector3.DistanceSquared(own, tile.Place.Position));
    }

    /// <param name="from">The tile from which the unit would attack. Null for its present tile.</param>
    public void showAttackAblePath(BoardTileLogic? from = null)
    {
        disAttackAblePath();
        if (mBoardLogic.IsComputersTurn) return;
        foreach (var tile in attackAbleTile)
        {
            if (tile.SeenTop is not { } target) continue;
            var mark = Markers.Show(ConstantData.m_attackFlag, tile, mAttackFlag);
            var helped = PiecesExtendShow.ShowHelpers(this, tile, Foresee(target, from ?? mBoardTileLogic));
            if (mark?.Find("atkflag") is { } alone) alone.Active = !helped;
            if (mark?.Find("atk_assist_flag") is { } together) together.Active = helped;
        }
    }

    /// <summary>
    /// How a marked friend helps against the targets: true for a pincer, false for help from beside both fighters. A friend can help in both ways.
    /// </summary>
    internal IEnumerable<bool> HelpFrom(BoardTileLogic friend)
    {
        var strikesFrom = mState == pieces_state.decisionMove && canAttackAfterMove() ? mDecisionMoveTarget : mBoardTileLogic;
        var help =
            from target in attackAbleTile
            where target.SeenTop != null
            from helper in PiecesExtendShow.HelpersOf(this, target, Foresee(target.SeenTop!, strikesFrom))
            where target.Around[helper.Direction] == friend
            select helper.IsPincer;
        return help.Distinct();
    }

    public void disAttackAblePath()
    {
        PiecesExtendShow.clearAttackFlag(this);
        PiecesExtendShow.clearAssistFlag(this);
    }
}
