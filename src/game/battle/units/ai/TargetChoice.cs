using vorn.ai;

/// <summary>Whom the computer goes for with a unit: a plan's filters gather enemies and choose among them; without one the weakest or the nearest counts.</summary>
/// <param name="before">What the unit did in its last turn.</param>
sealed class TargetChoice(PiecesLogic unit, ai_action before)
{
    /// <summary>Within how many steps of itself a unit meets those who come near its post.</summary>
    const int DefendReach = 3;

    readonly MoveChoice moves = new(unit);

    /// <summary>Looked for once in a turn, and only by who stands before walls.</summary>
    (bool IsKnown, PiecesLogic? Wall) wallBeforeIt;

    /// <summary>Those whom the filters have found.</summary>
    public List<PiecesLogic> Found { get; private set; } = [];

    BoardLogic Board => unit.mBoardLogic;

    public void Find(AiFilterData step)
    {
        Found.Clear();
        foreach (var filter in step.m_curFilter) Apply(filter.mFilter, filter.mParam);
    }

    /// <summary>One of those who were found.</summary>
    public PiecesLogic? Pick(ExtraAction choice) =>
        Found.Count == 0 ? null : choice == ExtraAction.extraAction_findLowestHp ? Found.MinBy(static enemy => enemy.getCurHp()) : Nearest(Found);

    void Apply(ai_filter filter, int number)
    {
        switch (filter)
        {
            case ai_filter.ai_filter_suppressEnemyInMap: Gather(PieceManager.mInstance!.getPieceDatasWithSupress(unit, unit.PieceCampId), IsWorthGoing); break;
            case ai_filter.ai_filter_allEnemy: Gather(Enemies(), IsWorthGoing); break;
            case ai_filter.ai_filter_targetTypeEnemyInMap: Gather(Enemies(), enemy => enemy.getCurHp() > 0 && IsOrWas(enemy, (pieces_type)number)); break;
            case ai_filter.ai_filter_targetBuildEnemyInMap: Gather(Enemies(), enemy => enemy.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_targetTypeEnemyAround: Gather(TargetsOn(Beside()), enemy => enemy.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_suppressEnemyAround: Gather(TargetsOn(Beside())); break;
            case ai_filter.ai_filter_killedEnemyArround: Gather(TargetsOn(Beside()), enemy => enemy.canBeKilledImmediately(unit)); break;
            case ai_filter.ai_filter_curAttackAbleEnemy: Gather(TargetsOn(unit.getAttackAbleList(true))); break;
            case ai_filter.ai_filter_attackAbleEnemyAround: Gather(TargetsOn(Beside().Intersect(unit.getAttackAbleList(true)))); break;
            case ai_filter.ai_filter_unFightBackEnemy: Gather(TargetsOn(unit.getAttackAbleList(true)), enemy => NeedNotFear(enemy, ignoresDistance: number > 0)); break;
            case ai_filter.ai_filter_enemyInMovePath: Gather(TargetsAfterMove()); break;
            case ai_filter.ai_filter_killedEnemyInMovePath: Gather(TargetsAfterMove(), enemy => enemy.canBeKilledImmediately(unit)); break;
            case ai_filter.ai_filter_suppressEnemyInMovePath: Gather(TargetsAfterMove(), enemy => unit.isSuppress(enemy.getPieceType())); break;
            case ai_filter.ai_filter_targetTypeEnemyInMovePath: Gather(OthersAlongMoves(), enemy => enemy.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_allEnemyInDefendRange: Gather(TargetsNearPost()); break;
            case ai_filter.ai_filter_allEnemyInDefendTile when Board.getTileDataByIdx(unit.mPiecesData.mDefendTileId) is { } post: Gather(TargetsFrom(post)); break;

            case ai_filter.ai_filter_supportAtkEnemyInKillList: Choose(CanBringSupport); break;
            case ai_filter.ai_filter_AliveOnFightbackInKillList: Choose(unit.canBeKilledAtFigtbackImmediately); break;
            case ai_filter.ai_filter_killedEnemyInKillList: Choose(enemy => enemy.canBeKilledImmediately(unit)); break;
            case ai_filter.ai_filter_supressedInKillList: Choose(enemy => unit.isSuppress(enemy.getPieceType())); break;
            case ai_filter.ai_filter_targetTypeInKillList: Choose(enemy => enemy.typeOf((pieces_type)number)); break;
            case ai_filter.ai_filter_targetTypeHasGeneral: Choose(static enemy => enemy.GeneralIdx >= 0); break;
            case ai_filter.ai_filter_unFightBackInKillList: Choose(enemy => NeedNotFear(enemy, ignoresDistance: number > 0)); break;
        }
    }

    /// <summary>An enemy of a kind, also when he has gone aboard a ship since.</summary>
    bool IsOrWas(PiecesLogic enemy, pieces_type kind) => enemy.typeOf(kind) || IsFollowedToSea(enemy, kind);

    void Gather(IEnumerable<PiecesLogic> found, Predicate<PiecesLogic>? wanted = null)
    {
        foreach (var enemy in found)
            if (!Found.Contains(enemy) && wanted?.Invoke(enemy) != false) Found.Add(enemy);
    }

    /// <summary>When nobody passes, all stay.</summary>
    void Choose(Predicate<PiecesLogic> wanted)
    {
        if (Found.FindAll(wanted) is { Count: > 0 } chosen) Found = chosen;
    }

    /// <summary>The weakest of those who can strike or run, else of the buildings that are worth it.</summary>
    public BoardTileLogic? getHPLowestAtkTarget() =>
        TargetsOn(unit.attackAbleTile).ToArray() is { Length: > 0 } targets ? targets.MinBy(static enemy => (enemy.isBuildPiece() && !enemy.canBattleAble(), enemy.getCurHp()))!.mBoardTileLogic : null;

    /// <summary>Of the soldiers whom it can reach in this turn.</summary>
    public PiecesLogic? WeakestSoldierToReach() => TargetsAfterMove().Where(static enemy => !enemy.isBuildPiece()).MinBy(static enemy => enemy.getCurHp());

    /// <summary>A place that harms nobody, recruits nobody and decides nothing can wait while soldiers are about.</summary>
    public bool CanWait(PiecesLogic enemy) => enemy.isBuildPiece() && !enemy.canBattleAble() && !enemy.canProductAble() && !LastEnemies.IsNamed(Board, enemy, null);

    /// <summary>When the battle is lost nobody leaves the user's last soldiers alone on their boat.</summary>
    bool IsFollowedToSea(PiecesLogic enemy, pieces_type wanted) =>
        enemy.isNavy() && GameConfigData.isPieceTypeOf(enemy.TrueKind.mType, wanted) && unit.TrueKind.mShipPieceId.Count > 0 && Board.IsOurs(enemy) && LostCause.IsHuntedAtSea(Board);

    public PiecesLogic? NearestSupply() => Nearest(Array.FindAll(OwnRecruiting(), static building => building.CanBeCaptured() && building.mBoardTileLogic?.getTopPieces() == building));

    /// <summary>The nearest building that heals and has room around it.</summary>
    public PiecesLogic? NearestRecruiting() => Nearest(Array.FindAll(OwnRecruiting(), building => Mends(building) && HasRoomAround(building.mBoardTileLogic!)));

    public PiecesLogic? NearestToTake() => Nearest(Enemies().FindAll(CanTake));

    /// <summary>Whoever is left, and else whatever stands in the way.</summary>
    public PiecesLogic? NearestLeft() => Nearest(Enemies().FindAll(IsWorthGoing)) ?? Nearest(Enemies().FindAll(unit.CanHarm));

    public PiecesLogic? NearestShip() => Nearest(Enemies().FindAll(static enemy => enemy.isNavy() && enemy.CanBeAttacked()));

    /// <summary>Of all whom it could attack or capture.</summary>
    public PiecesLogic? NearestOfAll() => Nearest(PieceManager.mInstance!.mPieces
        .Where(side => side.Key >= 0 && Board.getCampIdByPlayerId(side.Key) != unit.PieceCampId).SelectMany(static side => side.Value)
        .Where(enemy => enemy.mBoardTileLogic is { } tile && (tile.getAttackAblePieces(unit) == enemy || CanTake(enemy))).ToList());

    /// <summary>A town recruits and heals; barracks only recruit.</summary>
    public static bool Mends(PiecesLogic building) => building.canProductAble() && building.hasFunction(Pfunction.Pfunction_cure);

    PiecesLogic[] OwnRecruiting() => PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, unit.PieceCampId);

    bool HasRoomAround(BoardTileLogic tile)
    {
        var around = new List<BoardTileLogic>();
        Board.getSurroundTileIdxs(around, tile.mTile, 2);
        return around.Exists(static place => place.PiecesCount == 0 && place.mTile.getPiecesDataCount() <= 1);
    }

    /// <summary>Whoever is reached first, by the way that the unit would take. Of equal ones the nearest through the air.</summary>
    PiecesLogic? Nearest(IReadOnlyCollection<PiecesLogic> others)
    {
        if (others.Count < 2) return others.FirstOrDefault();
        // From tile to tile: figures may still be on their way.
        var tiles = others.Select(static other => other.mBoardTileLogic).OfType<BoardTileLogic>().Distinct().ToArray();
        return Board.Ways.First(unit, tiles) is { } first ? others.First(other => other.mBoardTileLogic == first) : others.First();
    }

    List<PiecesLogic> Enemies() => PieceManager.mInstance!.getPieceDatasByMismatchCamp(unit.PieceCampId);

    /// <summary>Round the unit: of equals the first one counts.</summary>
    IEnumerable<BoardTileLogic> Beside() => unit.mBoardTileLogic?.Around.OfType<BoardTileLogic>() ?? [];

    IEnumerable<PiecesLogic> TargetsOn(IEnumerable<BoardTileLogic> tiles) => tiles.Select(tile => tile.getAttackAblePieces(unit)).OfType<PiecesLogic>().Where(IsWorthABlow);

    /// <summary>Walls and fences harm nobody. Whoever can go round them does so.</summary>
    bool IsWorthABlow(PiecesLogic enemy) => !IsMereWall(enemy) || enemy == WallBeforeIt();

    bool IsWorthGoing(PiecesLogic enemy) => unit.CanHarm(enemy) && !IsMereWall(enemy);

    static bool IsMereWall(PiecesLogic enemy) =>
        enemy.isBuildPiece() && enemy.ConfigData.mAttackDistance <= 0 && !enemy.hasFunction(Pfunction.Pfunction_product) && !enemy.hasFunction(Pfunction.Pfunction_cure);

    /// <summary>The wall on its way to where it is sent, or else to the nearest enemy who matters.</summary>
    PiecesLogic? WallBeforeIt()
    {
        if (!wallBeforeIt.IsKnown) wallBeforeIt = (true, LookForWall());
        return wallBeforeIt.Wall;
    }

    PiecesLogic? LookForWall()
    {
        var isSent = before is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt;
        if (isSent && Board.getTileDataByIdx(unit.mPiecesData.m_MoveTargetTileId) is { } goal) return Board.Ways.WallOnTheWay(unit, goal);
        return Nearest(Enemies().FindAll(enemy => CanTake(enemy) || IsWorthGoing(enemy)))?.mBoardTileLogic is { } there ? Board.Ways.WallOnTheWay(unit, there, unit.Reach) : null;
    }

    /// <summary>
    /// Whether the unit could make the building its own: it knows how to, one can walk in, and it stands when it is beaten down. Barricades and
    /// camps of the enemy can only be destroyed.
    /// </summary>
    bool CanTake(PiecesLogic building) => unit.TakesPlaces && building.isBuildPiece() && building.CanBeCaptured() && building.ConfigData.mCostMove < PiecesConfig.Impassable
        && (!building.CanBeAttacked() || building.hasFunction(Pfunction.Pfunction_product));

    /// <summary>Whom it could attack if it stood there.</summary>
    IEnumerable<PiecesLogic> TargetsFrom(BoardTileLogic tile)
    {
        unit.getAttackAbleListAtOtherTile(tile, false);
        return TargetsOn(unit.attackAbleTile);
    }

    /// <summary>From its own tile and from all to which it can go, if it could still strike there.</summary>
    IEnumerable<PiecesLogic> TargetsAfterMove()
    {
        var fromHere = unit.mBoardTileLogic is { } own ? TargetsFrom(own) : [];
        if (!unit.canAttackAfterMove()) return fromHere;
        moves.Know();
        return fromHere.Concat(unit.moveAblePath.SelectMany(TargetsFrom));
    }

    IEnumerable<PiecesLogic> OthersAlongMoves()
    {
        moves.Know();
        return unit.moveAblePath.SelectMany(tile => Board.getSurroundTiles(tile.mTile).Prepend(tile))
            .Select(static tile => tile.getTopPieces()).OfType<PiecesLogic>().Where(other => other.PieceCampId != unit.PieceCampId);
    }

    /// <summary>Whom it could attack from around its post without going far from where it is.</summary>
    IEnumerable<PiecesLogic> TargetsNearPost()
    {
        if (unit.mBoardTileLogic is not { } own || Board.getTileDataByIdx(unit.mPiecesData.mDefendTileId) is not { } post) return [];
        var (passed, reached) = (new List<BoardTileLogic>(), new List<BoardTileLogic>());
        Board.getMoveAbleTile(passed, reached, unit, post.mTile, Math.Min(unit.getMoveDistance(), 4 * Global.mDefaultMoveCost));
        if (passed.Contains(own) && !reached.Contains(own)) reached.Add(own);
        return reached.SelectMany(TargetsFrom).Where(enemy => Board.getDistanceByTile(own.mTile, enemy.mBoardTileLogic!.mTile) <= DefendReach);
    }

    bool CanBringSupport(PiecesLogic enemy)
    {
        moves.Know();
        return enemy.TilesAround().Exists(tile => unit.moveAblePath.Contains(tile) && unit.willMakeSuppoetAtkIfMoveTo(tile, enemy));
    }

    /// <summary>It cannot strike back, would do no harm, or would not live to do it.</summary>
    bool NeedNotFear(PiecesLogic enemy, bool ignoresDistance) =>
        !enemy.fightBackAble(unit, unit.mBoardTileLogic?.mTile, enemy.mBoardTileLogic?.mTile, ignoresDistance)
        || enemy.getDamage(unit) <= 0
        || enemy.getCurHp() <= unit.getDamage(enemy);
}
