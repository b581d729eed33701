using vorn.ai;

/// <summary>
/// Chooses the enemy that a unit of the computer goes for. The filters of a plan collect enemies and choose among them; without a plan it is the
/// weakest or the nearest one.
/// </summary>
/// <param name="before">What the unit did in its last turn.</param>
sealed class TargetChoice(PiecesLogic unit, ai_action before)
{
    /// <summary>How many tiles a guard goes from where he stands to attack enemies near his post.</summary>
    const int DefendReach = 3;

    readonly MoveChoice moves = new(unit);

    /// <summary>
    /// The wall that blocks the unit's way, and whether it has been looked for already. This search is slow, so it is done at most once in a turn.
    /// </summary>
    (bool IsKnown, PiecesLogic? Wall) wallBeforeIt;

    /// <summary>The enemies that the filters have found.</summary>
    public List<PiecesLogic> Found { get; private set; } = [];

    BoardLogic Board => unit.mBoardLogic;

    public void Find(AiFilterData step)
    {
        Found.Clear();
        foreach (var filter in step.m_curFilter) Apply(filter.mFilter, filter.mParam);
    }

    /// <summary>Chooses one of the found enemies, the weakest or the nearest; null if there are none.</summary>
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

    /// <summary>True for an enemy of this kind, even if he has boarded a ship since.</summary>
    bool IsOrWas(PiecesLogic enemy, pieces_type kind) => enemy.typeOf(kind) || IsFollowedToSea(enemy, kind);

    void Gather(IEnumerable<PiecesLogic> found, Predicate<PiecesLogic>? wanted = null)
    {
        foreach (var enemy in found)
            if (!Found.Contains(enemy) && wanted?.Invoke(enemy) != false) Found.Add(enemy);
    }

    /// <summary>Keeps only the found enemies that meet a condition. If none does, all are kept.</summary>
    void Choose(Predicate<PiecesLogic> wanted)
    {
        if (Found.FindAll(wanted) is { Count: > 0 } chosen) Found = chosen;
    }

    /// <summary>The tile of the weakest enemy that can be attacked. Enemies that can fight come before buildings that cannot. Null if there is none.</summary>
    public BoardTileLogic? getHPLowestAtkTarget() =>
        TargetsOn(unit.attackAbleTile).ToArray() is { Length: > 0 } targets ? targets.MinBy(static enemy => (enemy.isBuildPiece() && !enemy.canBattleAble(), enemy.getCurHp()))!.mBoardTileLogic : null;

    /// <summary>The weakest enemy soldier that the unit can attack in this turn; null if there is none.</summary>
    public PiecesLogic? WeakestSoldierToReach() => TargetsAfterMove().Where(static enemy => !enemy.isBuildPiece()).MinBy(static enemy => enemy.getCurHp());

    /// <summary>True for a building that can be attacked later, because it neither fights nor recruits, and no objective needs it.</summary>
    public bool CanWait(PiecesLogic enemy) => enemy.isBuildPiece() && !enemy.canBattleAble() && !enemy.canProductAble() && !LastEnemies.IsNamed(Board, enemy, null);

    /// <summary>True when the unit should follow soldiers of the user who have fled onto a ship: his battle is lost, and these are his last units.</summary>
    bool IsFollowedToSea(PiecesLogic enemy, pieces_type wanted) =>
        enemy.isNavy() && GameConfigData.isPieceTypeOf(enemy.TrueKind.mType, wanted) && unit.TrueKind.mShipPieceId.Count > 0 && Board.IsOurs(enemy) && LostCause.IsHuntedAtSea(Board);

    public PiecesLogic? NearestSupply() => Nearest(Array.FindAll(OwnRecruiting(), static building => building.CanBeCaptured() && building.mBoardTileLogic?.getTopPieces() == building));

    /// <summary>The nearest building of the unit's side that heals and has a free tile near it; null if there is none.</summary>
    public PiecesLogic? NearestRecruiting() => Nearest(Array.FindAll(OwnRecruiting(), building => Mends(building) && HasRoomAround(building.mBoardTileLogic!)));

    public PiecesLogic? NearestToTake() => Nearest(Enemies().FindAll(CanTake));

    /// <summary>The nearest enemy that is worth an attack, or else anything that blocks the way; null if there is nothing.</summary>
    public PiecesLogic? NearestLeft() => Nearest(Enemies().FindAll(IsWorthGoing)) ?? Nearest(Enemies().FindAll(unit.CanHarm));

    public PiecesLogic? NearestShip() => Nearest(Enemies().FindAll(static enemy => enemy.isNavy() && enemy.CanBeAttacked()));

    /// <summary>The nearest enemy or building that the unit could attack or capture; null if there is none.</summary>
    public PiecesLogic? NearestOfAll() => Nearest(PieceManager.mInstance!.mPieces
        .Where(side => side.Key >= 0 && Board.getCampIdByPlayerId(side.Key) != unit.PieceCampId).SelectMany(static side => side.Value)
        .Where(enemy => enemy.mBoardTileLogic is { } tile && (tile.getAttackAblePieces(unit) == enemy || CanTake(enemy))).ToList());

    /// <summary>True when a building both recruits and heals, as a town does. Barracks only recruit.</summary>
    public static bool Mends(PiecesLogic building) => building.canProductAble() && building.hasFunction(Pfunction.Pfunction_cure);

    PiecesLogic[] OwnRecruiting() => PieceManager.mInstance!.getPieceDatasWithType(pieces_type.pieces_type_productBuilding, unit.PieceCampId);

    bool HasRoomAround(BoardTileLogic tile)
    {
        var around = new List<BoardTileLogic>();
        Board.getSurroundTileIdxs(around, tile.mTile, 2);
        return around.Exists(static place => place.PiecesCount == 0 && place.mTile.getPiecesDataCount() <= 1);
    }

    /// <summary>The unit that can be reached first on the real way. If several are equal, the one nearest in a straight line.</summary>
    PiecesLogic? Nearest(IReadOnlyCollection<PiecesLogic> others)
    {
        if (others.Count < 2) return others.FirstOrDefault();
        // The search uses tiles, not the positions of figures, because figures may still be moving.
        var tiles = others.Select(static other => other.mBoardTileLogic).OfType<BoardTileLogic>().Distinct().ToArray();
        return Board.Ways.First(unit, tiles) is { } first ? others.First(other => other.mBoardTileLogic == first) : others.First();
    }

    List<PiecesLogic> Enemies() => PieceManager.mInstance!.getPieceDatasByMismatchCamp(unit.PieceCampId);

    /// <summary>The tiles next to the unit, clockwise. If several targets are equal, the first one is taken.</summary>
    IEnumerable<BoardTileLogic> Beside() => unit.mBoardTileLogic?.Around.OfType<BoardTileLogic>() ?? [];

    IEnumerable<PiecesLogic> TargetsOn(IEnumerable<BoardTileLogic> tiles) => tiles.Select(tile => tile.getAttackAblePieces(unit)).OfType<PiecesLogic>().Where(IsWorthABlow);

    /// <summary>True when an enemy is worth attacking. Walls and fences do no harm, so they are attacked only if they block the way.</summary>
    bool IsWorthABlow(PiecesLogic enemy) => !IsMereWall(enemy) || enemy == WallBeforeIt();

    bool IsWorthGoing(PiecesLogic enemy) => unit.CanHarm(enemy) && !IsMereWall(enemy);

    static bool IsMereWall(PiecesLogic enemy) =>
        enemy.isBuildPiece() && enemy.ConfigData.mAttackDistance <= 0 && !enemy.hasFunction(Pfunction.Pfunction_product) && !enemy.hasFunction(Pfunction.Pfunction_cure);

    /// <summary>The wall that blocks the unit's way to its goal, or else to the nearest important enemy; null if there is none.</summary>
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
    /// True when the unit can capture this building, either at once or after beating it down. Barricades and camps of the enemy can only be
    /// destroyed.
    /// </summary>
    bool CanTake(PiecesLogic building) => unit.TakesPlaces && building.isBuildPiece() && building.CanBeCaptured() && building.ConfigData.mCostMove < PiecesConfig.Impassable
        && (!building.CanBeAttacked() || building.hasFunction(Pfunction.Pfunction_product));

    /// <summary>The enemies that the unit could attack from this tile.</summary>
    IEnumerable<PiecesLogic> TargetsFrom(BoardTileLogic tile)
    {
        unit.getAttackAbleListAtOtherTile(tile, false);
        return TargetsOn(unit.attackAbleTile);
    }

    /// <summary>The enemies that the unit can attack in this turn, from its own tile or after a move.</summary>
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

    /// <summary>The enemies that the unit can attack from tiles around its post, without going far from where it stands now.</summary>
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

    /// <summary>True when an attack on this enemy is safe: he cannot strike back, would do no damage, or would fall first.</summary>
    bool NeedNotFear(PiecesLogic enemy, bool ignoresDistance) =>
        !enemy.fightBackAble(unit, unit.mBoardTileLogic?.mTile, enemy.mBoardTileLogic?.mTile, ignoresDistance)
        || enemy.getDamage(unit) <= 0
        || enemy.getCurHp() <= unit.getDamage(enemy);
}
