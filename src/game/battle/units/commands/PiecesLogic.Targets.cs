/// <summary>Whom the unit can attack, from its own tile or from one that it might go to.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Tiles that its weapons reach.</summary>
    public readonly List<BoardTileLogic> attackRangeTile = [];

    /// <summary>Those of them on which a target stands.</summary>
    public readonly List<BoardTileLogic> attackAbleTile = [];

    internal readonly List<SceneObject> mAttackFlag = [], mAssistFlag = [];
    internal readonly List<BoardTileLogic> mAssistTiles = [];

    [Outside] public IReadOnlyList<SceneObject> AttackFlag => mAttackFlag;
    [Outside] public IReadOnlyList<SceneObject> AssistFlag => mAssistFlag;
    public IReadOnlyList<BoardTileLogic> AssistTiles => mAssistTiles;

    /// <summary>Works out both lists as seen from a tile. Where the unit would change between land and sea it could attack nobody.</summary>
    public void getAttackAbleList(BoardTileLogic tile)
    {
        if (PiecesExtendSeaLandChange.IsWillSeaLandChange(this, tile))
        {
            clearAttackAbleList();
            return;
        }
        var distance = IsConstructing || IsAttacked ? 0 : getAttackDistance();
        if (distance <= 0) return;
        attackRangeTile.Clear();
        attackAbleTile.Clear();
        mBoardLogic.getAttackAbleTile(attackRangeTile, tile.mTile, distance);
        var nearest = ConfigData.m_minAtkDis;
        attackRangeTile.RemoveAll(reached => mBoardLogic.getDistanceByTile(tile.mTile, reached.mTile) < nearest);
        foreach (var reached in attackRangeTile)
            if (reached.getAttackAblePieces(this) != null) attackAbleTile.Add(reached);
    }

    /// <param name="refind">Forget what was found before.</param>
    public List<BoardTileLogic> getAttackAbleList(bool refind)
    {
        if (refind) attackAbleTile.Clear();
        if (attackAbleTile.Count == 0 && mBoardTileLogic != null) getAttackAbleList(mBoardTileLogic);
        return attackAbleTile;
    }

    /// <summary>Shows whom it could attack after a move to the tile; engines can only shoot instead of going there.</summary>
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

    /// <summary>Whether it may attack that tile now.</summary>
    [Outside] public bool attackAble(BoardTileLogic tile, bool refind)
    {
        if (IsAttacked || !canBattleAble()) return false;
        if (refind && attackAbleTile.Count == 0) getAttackAbleList(true);
        return attackAbleTile.Contains(tile);
    }

    /// <summary>How far its weapons carry, also when it cannot use them now.</summary>
    internal int Reach => Math.Max(ConfigData.mAttackDistance, 1);

    /// <summary>Its weapons can hurt the target, wherever both stand.</summary>
    internal bool CanHarm(PiecesLogic target) =>
        target.CanBeAttacked() && this.hasFunction(Pfunction.Pfunction_atkLand) && (!target.isNavy() || this.hasFunction(Pfunction.Pfunction_atkNavy));

    /// <summary>Whether its weapons reach a target from where both stand, whatever it did in this turn.</summary>
    internal bool Reaches(PiecesLogic target) =>
        mBoardTileLogic is { } own && target.mBoardTileLogic is { } there && there.getAttackAblePieces(this) == target
        && IsInReach(own, there);

    /// <summary>True when its weapons carry from one tile to the other, and the other is not too near for them.</summary>
    internal bool IsInReach(BoardTileLogic from, BoardTileLogic to) =>
        mBoardLogic.getDistanceByTile(from.mTile, to.mTile) is var distance && distance >= ConfigData.m_minAtkDis && distance <= getAttackDistance();

    /// <summary>An enemy on the water whom it could strike in this turn, if only its weapons did anything to ships.</summary>
    internal bool IsHelplessAgainst(PiecesLogic enemy) =>
        enemy.isNavy() && enemy.PieceCampId != PieceCampId && enemy.CanBeAttacked() && !this.hasFunction(Pfunction.Pfunction_atkNavy) && canBattleAble()
        && mBoardTileLogic is { } own && enemy.mBoardTileLogic is { } there && (CanStrikeFrom(own, there) || HasBreathToStrike && moveAblePath.Exists(tile => CanStrikeFrom(tile, there)));

    /// <summary>Somebody whom it sees stands where its weapons reach him now.</summary>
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

    /// <summary>The nearest target; of equally near ones the first.</summary>
    [Outside] public BoardTileLogic? getNearsetAtkTarget()
    {
        var own = Place.Position;
        return attackAbleTile.MinBy(tile => Vector3.DistanceSquared(own, tile.Place.Position));
    }

    /// <param name="from">Where it would strike from; its own tile when none is given.</param>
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

    /// <summary>How a friend in a green frame helps against those whom it could attack: true where he holds them in a pincer, false where he stands beside both.</summary>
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
