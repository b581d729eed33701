using System.Numerics;
using vorn.ai;

/// <summary>How a plan picks enemies: it gathers some, chooses among them, and may take one as the target.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Within how many steps of itself a unit meets those who come near its post.</summary>
    const int DefendReach = 3;

    readonly List<PiecesLogic> mAiTmpList = [], tmplist = [];

    bool FindsEnemies(AiFilterData step)
    {
        mAiTmpList.Clear();
        foreach (var filter in step.m_curFilter) Apply(filter.mFilter, filter.mParam);
        handleAIExtraAction(step.mExtraAction);
        return mAiTmpList.Count > 0;
    }

    void Apply(ai_filter filter, int number)
    {
        switch (filter)
        {
            case ai_filter.ai_filter_suppressEnemyInMap: Gather(PieceManager.mInstance!.getPieceDatasWithSupress(this, PieceCampId), IsWorthGoing); break;
            case ai_filter.ai_filter_allEnemy: Gather(Enemies(), IsWorthGoing); break;
            case ai_filter.ai_filter_targetTypeEnemyInMap: Gather(Enemies(), unit => unit.typeOf((pieces_type)number) && unit.getCurHp() > 0); break;
            case ai_filter.ai_filter_targetBuildEnemyInMap: Gather(Enemies(), unit => unit.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_targetTypeEnemyAround: Gather(TargetsOn(Beside()), unit => unit.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_suppressEnemyAround: Gather(TargetsOn(Beside())); break;
            case ai_filter.ai_filter_killedEnemyArround: Gather(TargetsOn(Beside()), unit => unit.canBeKilledImmediately(this)); break;
            case ai_filter.ai_filter_curAttackAbleEnemy: Gather(TargetsOn(getAttackAbleList(true))); break;
            case ai_filter.ai_filter_attackAbleEnemyAround: Gather(TargetsOn(Beside().Intersect(getAttackAbleList(true)))); break;
            case ai_filter.ai_filter_unFightBackEnemy: Gather(TargetsOn(getAttackAbleList(true)), unit => NeedNotFear(unit, ignoresDistance: number > 0)); break;
            case ai_filter.ai_filter_enemyInMovePath: Gather(TargetsAfterMove()); break;
            case ai_filter.ai_filter_killedEnemyInMovePath: Gather(TargetsAfterMove(), unit => unit.canBeKilledImmediately(this)); break;
            case ai_filter.ai_filter_suppressEnemyInMovePath: Gather(TargetsAfterMove(), unit => isSuppress(unit.getPieceType())); break;
            case ai_filter.ai_filter_targetTypeEnemyInMovePath: Gather(OthersAlongMoves(), unit => unit.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_allEnemyInDefendRange: Gather(TargetsNearPost()); break;
            case ai_filter.ai_filter_allEnemyInDefendTile when mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is { } post: Gather(TargetsFrom(post)); break;

            case ai_filter.ai_filter_supportAtkEnemyInKillList: Choose(CanBringSupport); break;
            case ai_filter.ai_filter_AliveOnFightbackInKillList: Choose(unit => canBeKilledAtFigtbackImmediately(unit)); break;
            case ai_filter.ai_filter_killedEnemyInKillList: Choose(unit => unit.canBeKilledImmediately(this)); break;
            case ai_filter.ai_filter_supressedInKillList: Choose(unit => isSuppress(unit.getPieceType())); break;
            case ai_filter.ai_filter_targetTypeInKillList: Choose(unit => unit.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_targetTypeHasGeneral: Choose(static unit => unit.GeneralIdx >= 0); break;
            case ai_filter.ai_filter_unFightBackInKillList: Choose(unit => NeedNotFear(unit, ignoresDistance: number > 0)); break;
        }
    }

    void Gather(IEnumerable<PiecesLogic> found, Predicate<PiecesLogic>? wanted = null)
    {
        foreach (var unit in found)
            if (!mAiTmpList.Contains(unit) && wanted?.Invoke(unit) != false) mAiTmpList.Add(unit);
    }

    /// <summary>When nobody passes, all stay.</summary>
    void Choose(Predicate<PiecesLogic> wanted)
    {
        tmplist.Clear();
        tmplist.AddRange(mAiTmpList.FindAll(wanted));
        if (tmplist.Count == 0) return;
        mAiTmpList.Clear();
        mAiTmpList.AddRange(tmplist);
    }

    public void handleAIExtraAction(ExtraAction choice)
    {
        if (choice is not (ExtraAction.extraAction_findLowestHp or ExtraAction.extraAction_findNeareast)) return;
        m_aiTempObject = null;
        if (mAiTmpList.Count == 0) return;
        m_aiAttackTarget = choice == ExtraAction.extraAction_findLowestHp ? mAiTmpList.MinBy(static unit => unit.getCurHp()) : Nearest(mAiTmpList);
        m_aiTempObject = m_aiAttackTarget!.Object;
    }

    /// <summary>Whoever is reached first, by the way that the unit would take. Of equal ones the nearest through the air.</summary>
    PiecesLogic? Nearest(IReadOnlyCollection<PiecesLogic> units)
    {
        if (units.Count < 2) return units.FirstOrDefault();
        // From tile to tile: figures may still be on their way.
        var tiles = units.Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>().Distinct().ToArray();
        return mBoardLogic.Ways.First(this, tiles) is { } first ? units.First(unit => unit.mBoardTileLogic == first) : units.First();
    }

    List<PiecesLogic> Enemies() => PieceManager.mInstance!.getPieceDatasByMismatchCamp(PieceCampId);

    bool CanHarm(PiecesLogic unit) =>
        unit.attackedAble() && this.hasFunction(Pfunction.Pfunction_atkLand) && (!unit.isNavy() || this.hasFunction(Pfunction.Pfunction_atkNavy));

    /// <summary>Round the unit: of equals the first one counts.</summary>
    IEnumerable<BoardTileLogic> Beside() => mBoardTileLogic?.Around.OfType<BoardTileLogic>() ?? [];

    IEnumerable<PiecesLogic> TargetsOn(IEnumerable<BoardTileLogic> tiles) => tiles.Select(tile => tile.getAttackAblePieces(this)).OfType<PiecesLogic>().Where(IsWorthABlow);

    /// <summary>Walls and fences harm nobody. Whoever can go round them does so.</summary>
    bool IsWorthABlow(PiecesLogic unit) => !IsMereWall(unit) || unit == WallBeforeIt();

    bool IsWorthGoing(PiecesLogic unit) => CanHarm(unit) && !IsMereWall(unit);

    static bool IsMereWall(PiecesLogic unit) =>
        unit.isBuildPiece() && unit.ConfigData.mAttackDistance <= 0 && !unit.hasFunction(Pfunction.Pfunction_product) && !unit.hasFunction(Pfunction.Pfunction_cure);

    /// <summary>The wall on its way to where it is sent, or else to the nearest enemy who matters.</summary>
    PiecesLogic? WallBeforeIt()
    {
        if (wallBeforeIt is { } known) return known.Wall;
        var wall = mBoardLogic.getTileDataByIdx(mPiecesData.m_MoveTargetTileId) is { } goal && m_curAiAction is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt
            ? mBoardLogic.Ways.WallOnTheWay(this, goal)
            : Nearest(Enemies().FindAll(unit => CanTake(unit) || IsWorthGoing(unit)))?.mBoardTileLogic is { } there ? mBoardLogic.Ways.WallOnTheWay(this, there, Reach) : null;
        wallBeforeIt = new(wall);
        return wall;
    }

    /// <summary>Looked for once in a turn, and only by who stands before walls.</summary>
    sealed record WallInTheWay(PiecesLogic? Wall);

    WallInTheWay? wallBeforeIt;

    /// <summary>Whom it could attack if it stood there.</summary>
    IEnumerable<PiecesLogic> TargetsFrom(BoardTileLogic tile)
    {
        getAttackAbleListAtOtherTile(tile, false);
        return TargetsOn(attackAbleTile);
    }

    /// <summary>From its own tile and from all to which it can go, if it could still strike there.</summary>
    IEnumerable<PiecesLogic> TargetsAfterMove()
    {
        var fromHere = mBoardTileLogic is { } own ? TargetsFrom(own) : [];
        if (!canAttackAfterMove()) return fromHere;
        KnowMoves();
        return fromHere.Concat(moveAblePath.SelectMany(TargetsFrom));
    }

    IEnumerable<PiecesLogic> OthersAlongMoves()
    {
        KnowMoves();
        return moveAblePath.SelectMany(tile => mBoardLogic.getSurroundTiles(tile.mTile).Prepend(tile))
            .Select(static tile => tile.getTopPieces()).OfType<PiecesLogic>().Where(unit => unit.PieceCampId != PieceCampId);
    }

    /// <summary>Whom it could attack from around its post without going far from where it is.</summary>
    IEnumerable<PiecesLogic> TargetsNearPost()
    {
        if (mBoardTileLogic is not { } own || mBoardLogic.getTileDataByIdx(mPiecesData.mDefendTileId) is not { } post) return [];
        var (passed, reached) = (new List<BoardTileLogic>(), new List<BoardTileLogic>());
        mBoardLogic.getMoveAbleTile(passed, reached, this, post.mTile, Math.Min(getMoveDistance(), 4 * Global.mDefaultMoveCost));
        if (passed.Contains(own) && !reached.Contains(own)) reached.Add(own);
        return reached.SelectMany(TargetsFrom).Where(unit => mBoardLogic.getDistanceByTile(own.mTile, unit.mBoardTileLogic!.mTile) <= DefendReach);
    }

    bool CanBringSupport(PiecesLogic unit)
    {
        KnowMoves();
        return unit.Neighbours().Exists(tile => moveAblePath.Contains(tile) && willMakeSuppoetAtkIfMoveTo(tile, unit));
    }

    /// <summary>It cannot strike back, would do no harm, or would not live to do it.</summary>
    bool NeedNotFear(PiecesLogic unit, bool ignoresDistance) =>
        !unit.fightBackAble(this, mBoardTileLogic?.mTile, unit.mBoardTileLogic?.mTile, ignoresDistance)
        || unit.getDamage(this) <= 0
        || unit.getCurHp() <= getDamage(unit);
}
