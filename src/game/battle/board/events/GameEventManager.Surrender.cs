using static GameEvent.GameEventType;

/// <summary>
/// Ends a battle that is won before its objectives are reached: the last enemies give up, and the player need not walk to what nobody defends any more.
/// </summary>
public sealed partial class GameEventManager
{
    /// <summary>The seconds in which the player reads over the last enemies that they give up, sees them leave, and then what has become his.</summary>
    const float ReadSeconds = 0.4f, LeaveSeconds = 0.3f, TakeSeconds = 0.6f;

    const string Scene = "cinemaIdx", GivesUp = "givesUp";

    IEnumerable<GameTaskData> Aims => Board.mBoardData.m_GameTask.Where(static task => !task.m_isFailCondition);

    /// <summary>The enemies and buildings that the main objectives still name.</summary>
    IEnumerable<PiecesLogic> StillTheirs => Aims.SelectMany(aim => MainObjective.Of(aim.m_taskType)?.StillTheirs?.Invoke(Board, aim) ?? []);

    /// <summary>The buildings that the objectives name, side objectives included, and that are not the player's yet.</summary>
    IEnumerable<PiecesLogic> Promised => StillTheirs.Concat(Board.mBoardData.mBranchTask.SelectMany(static task => task.m_objList.OfType<PiecesLogic>()))
        .Where(unit => unit.Lives() && unit.CanBeCaptured() && !IsOurs(unit)).Distinct();

    /// <summary>
    /// Shows the last enemies, also those in the fog, and lets somebody speak. Then they leave the field, and the rest is handed over: these are actions of their
    /// own, because each of them takes its time.
    /// </summary>
    internal void Surrender(GameEventData action)
    {
        if (action.getValue<int[]?>(Targets, null) != null)
        {
            LetRead(Chosen(action));
            return;
        }
        if (action.getValue(Scene, -1) is not (>= 0 and var scene))
        {
            var last = action.getValue(GivesUp, false) ? FindGate() : null;
            HandOver(last);
            if (last == null) return;
            // An objective that is met without this place decides the battle now.
            if (Board.checkGameEnd() == BoardLogic.Open) Open(last);
            else HandOver();
            return;
        }
        if (mCurrentEventPool.Exists(static next => next.m_eventType != GameEventType_Surrender))
        {
            // What else has just happened is told first.
            mCurrentEventPool.Add(action);
            return;
        }
        PiecesLogic[] places = [.. Promised];
        // Whoever has to be beaten is shown first, then who is nearest to what he gives up.
        var enemies = LastEnemies.Soldiers(Board).OrderByDescending(unit => Aims.Any(aim => aim.m_objList.Contains(unit))).ThenBy(FromPlaces).ToList();
        var next = places.Select(static place => place.mBoardTileLogic).Concat(Aims.SelectMany(aim => Awaited(aim).Select(unit => GoalOf(unit, aim)))).FirstOrDefault(static tile => tile != null);
        var leaving = enemies.Select(static unit => unit.m_guid).ToArray();
        mCurrentEventPool.InsertRange(1,
        [
            Step(GameEventType_Cinema, 0, (Scene, scene)),
            Step(GameEventType_Surrender, 0, (Selector, (byte)GameEventPieceSelect.target_pieces), (Targets, leaving)),
            Step(GameEventType_removePieces, enemies.Count > 0 ? LeaveSeconds : 0, (Selector, (byte)GameEventPieceSelect.target_pieces), (Targets, leaving), (GivesUp, true)),
            Step(GameEventType_MoveCamera, 0, ("targetTileId", next?.mTile.mIdx ?? Global.invalid)),
            Step(GameEventType_Surrender, next != null ? TakeSeconds : 0, (GivesUp, enemies.Count > 0)),
        ]);
        // The words may also speak of what is given up, or of who gets through.
        var spokenOf = enemies.Take(1).Concat(enemies.Count > 0 ? [] : Aims.SelectMany(Awaited)).Concat(places).Concat(enemies);
        ShowAll([.. spokenOf.Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>().Distinct()]);

        int FromPlaces(PiecesLogic unit) => places.Select(place => Way(unit, place)).DefaultIfEmpty().Min();

        static GameEventData Step(GameEvent.GameEventType kind, float seconds, params ReadOnlySpan<(string Name, object Value)> values)
        {
            var step = new GameEventData { m_eventType = kind, m_waitTime = seconds };
            foreach (var (name, value) in values) step.addValue(name, value);
            return step;
        }
    }

    /// <summary>Shows over each of the last enemies that he gives up. Whoever hurries sees it, too: otherwise they would vanish without a word.</summary>
    void LetRead(List<PiecesLogic> leaving)
    {
        if (!IsWatched || leaving.Count == 0) return;
        foreach (var unit in leaving) unit.ShowGivingUp();
        var end = World.Current.Clock.Time + ReadSeconds;
        WaitFor(() => World.Current.Clock.Time >= end);
    }

    /// <summary>Clears the fog around these tiles for good, and shows as many of them as fit on the screen, the first one in any case.</summary>
    void ShowAll(BoardTileLogic[] tiles)
    {
        if (tiles.Length == 0) return;
        Board.Ending.HappenedAt(tiles[0]);
        foreach (var tile in tiles.SelectMany(tile => Board.getShiyeList(tile, 1))) tile.closeMiWu(openStealth: true);
        if (!IsWatched) return;
        // Whoever was hidden wears his sign himself now.
        Board.ObjectiveSigns.Renew();
        if (MayShow && Board.View.ShowAll(tiles) is { } move) WaitFor(() => !move.Running, canBeCut: true);
    }

    /// <summary>Makes everything that the objectives still ask for the player's, and sets off what waits for it. All of them are reached then, whatever follows.</summary>
    /// <param name="left">The place that the player enters himself, so that its objectives stay open; null for none.</param>
    void HandOver(PiecesLogic? left = null)
    {
        var user = Board.mBoardData.getPlayerById(Board.getUserPlayerId())!;
        PiecesLogic[] places = [.. Promised.Where(place => place != left)];
        // The end of the story is told where the camera already is: at an objective, which comes before what only stars ask for.
        if (places.Length > 0) Board.Ending.HappenedAt(places[0].mBoardTileLogic);
        foreach (var place in places)
        {
            var side = place.PieceCampId;
            Give(place, user);
            // As after a capture. A town whose gates were only opened would burn.
            place.setHp(place.ConfigData.mHp);
            checkEventTrigger(gameEventTrigger_type.gameEventTrigger_type_Occop, Board.RoundCount, place, place.mBoardTileLogic, side);
        }
        foreach (var aim in Aims)
        {
            foreach (var unit in Awaited(aim).ToArray()) LeadToGoal(unit, aim);
            if (left == null || MainObjective.Of(aim.m_taskType)?.StillTheirs?.Invoke(Board, aim).Contains(left) != true) aim.m_TurnNum = GameTaskData.MetInTime;
        }
    }

    /// <summary>The units that an objective still wants at its places: as many as are missing, the nearest first.</summary>
    IEnumerable<PiecesLogic> Awaited(GameTaskData aim)
    {
        if (aim.m_taskType != GameMianTask.GameMianTask_ReachToTargetPoint) return [];
        var (done, goal, _) = MainObjective.Of(aim.m_taskType)!.Count(Board, aim);
        return aim.m_objList.OfType<PiecesLogic>().Where(unit => unit.Lives() && !aim.m_tileList.Contains(unit.mBoardTileLogic))
            .OrderBy(unit => aim.m_tileList.OfType<BoardTileLogic>().Min(tile => Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, tile.mTile))).Take(goal - done);
    }

    /// <summary>The nearest place of an objective on which the unit can stand; null if there is none.</summary>
    BoardTileLogic? GoalOf(PiecesLogic unit, GameTaskData aim) => aim.m_tileList.OfType<BoardTileLogic>().Where(tile => tile.targetStandAble(unit))
        .MinBy(tile => Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, tile.mTile));

    void LeadToGoal(PiecesLogic unit, GameTaskData aim)
    {
        if (GoalOf(unit, aim) is not { } goal) return;
        var from = unit.mBoardTileLogic!;
        from.MoveTopTo(goal);
        unit.setTileId(goal.mTile.mIdx);
        Board.updateMiWu(goal, from);
        goal.flushRender();
        unit = PiecesExtendSeaLandChange.changeToNavyOrLand(unit) ?? unit;
        if (IsWatched && goal.Around.OfType<BoardTileLogic>().MinBy(Far) is { } last) WalkIn(unit, last, goal);
        Board.Arrive(unit);

        int Far(BoardTileLogic tile) => Board.getDistanceByTile(from.mTile, tile.mTile);
    }
}
