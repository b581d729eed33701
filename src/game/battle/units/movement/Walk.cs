/// <summary>
/// One move of a unit, from its beginning to its end. For the rules the unit changes its tile at once; only its figure moves step by step. If
/// animations are skipped, the whole move is over when <see cref="Begin"/> returns.
/// </summary>
sealed class Walk(PiecesLogic unit)
{
    /// <summary>How long the figure needs for the way back. It is short, because the board takes no clicks until then.</summary>
    const float BackSeconds = 0.25f;

    /// <summary>Values that the move uses up. They are restored when it is taken back.</summary>
    (bool IsAttacked, int SkillPoints) before;

    /// <summary>True while the player cannot act, because the figure is still moving.</summary>
    bool holdsTouch;

    /// <summary>The animation of the present step; null before the first.</summary>
    Tween? step;

    SceneObject? wake;

    /// <summary>How many tiles the unit has moved.</summary>
    public int Tiles { get; private set; }

    /// <summary>Why the player cannot take the move back; null if he can.</summary>
    public WhyKept? Kept { get; set; }

    /// <summary>The wave behind a moving ship; null for units on land.</summary>
    public SceneObject? Wake => wake;

    BoardLogic Board => unit.mBoardLogic;

    /// <summary>Moves the unit to <see cref="PiecesLogic.mDecisionMoveTarget"/>, or up to an ambush on the way.</summary>
    public void Begin()
    {
        if (unit.mBoardTileLogic is not { } from || unit.mDecisionMoveTarget is not { } destination)
        {
            // Code that waits for the end of this move must still be called.
            End();
            return;
        }
        // The selection mark goes to the chosen tile even if the unit will be stopped before, because the player must not know that yet.
        var chosen = destination;
        unit.mState = pieces_state.move;
        unit.ShowActionFlag(false);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_readyMove, DataBundle.getDefaultBundle().setValue(EventKey.MovingUnit, unit).setValue(EventKey.Destination, destination));
        unit.IsMoved = true;
        before = (unit.IsAttacked, unit.mSkillMoveDistance);

        var way = unit.m_aloneMovePath;
        if (Board.IsComputersTurn) way.Clear();
        if (way.Count == 0) unit.SearchPath(destination);
        unit.showMoveAlonePath();
        if (unit.isNavy()) ShowWake();

        unit.mDecisionMoveTarget = destination = EndOfWay(destination);
        // The distance is counted along the path, so that it is the same whether the move is watched or not.
        Tiles = way.IndexOf(destination) is >= 0 and var place ? way.Count - 1 - place : Board.getDistanceByTile(destination.mTile, from.mTile);
        Board.LastSeen.Follow(unit, way[Math.Max(way.IndexOf(destination), 0)..]);
        ChangeTile(from, destination);

        if (unit.SkipsEffects)
        {
            unit.LookAt(destination.Object);
            End();
            return;
        }
        if (unit.ConfigData.m_moveAudio is { Length: > 0 } sound && unit.IsWatched) unit.Run(PiecesLogic.playsoundDelay(0.1f, sound));
        if (Board.CurSelectedTile == from) Board.MarkSelected(chosen);
        HoldTouch(true);
        StepTo(way.Count - 1, destination);
    }

    /// <summary>
    /// The tile where the move really ends: the destination, or an earlier tile if an ambush or a hidden enemy stops the unit. In that case the move
    /// cannot be taken back, and a planned attack is cancelled.
    /// </summary>
    BoardTileLogic EndOfWay(BoardTileLogic destination)
    {
        var way = unit.m_aloneMovePath;
        var ambush = Board.checkAmbrushList(unit, way).FirstOrDefault();
        // If a hidden enemy blocks the path before the ambush, he stops the unit first.
        if (StopBeforeHidden() is { } stop && (ambush == null || way.IndexOf(stop) > way.IndexOf(ambush))) (ambush, destination) = (null, stop);
        else if (ambush != null) destination = ambush;
        else return destination;
        Kept ??= WhyKept.ShowedNew;
        unit.clearAllMoveEndCallback();
        if (ambush != null) unit.IsAttacked = true;
        else if (Board.IsComputersTurn) unit.addMoveEndCallback(GoOnAfterInterruption);
        return destination;
    }

    void ChangeTile(BoardTileLogic from, BoardTileLogic to)
    {
        unit.PreTileId = from.mTile.mIdx;
        if (to.MiWuCount <= 0) Kept ??= WhyKept.ShowedNew;
        if (to == from) return;
        unit.Sight.HasLeft(from);
        unit.Gestures.Stand(default);
        from.MoveTopTo(to);
        from.getTopPieces()?.flushHpState();
    }

    /// <summary>
    /// The last tile before a hidden enemy on the path; null if there is none. The player can choose such a path because he does not see the enemy.
    /// </summary>
    BoardTileLogic? StopBeforeHidden()
    {
        if (unit.IsAi()) return null;
        var way = unit.m_aloneMovePath;
        var stop = way.Count > 0 ? way[^1] : null;
        for (var i = way.Count - 2; i >= 0; i--)
        {
            var tile = way[i];
            if (tile.getTopPieces() is { } other && other.PieceCampId != unit.PieceCampId && !other.isShow() && other.CanBeAttacked()) return stop;
            if (tile.targetStandAble(unit)) stop = tile;
        }
        return null;
    }

    /// <summary>Moves the figure to this tile of the path, and then on to the last one.</summary>
    void StepTo(int index, BoardTileLogic end)
    {
        if (index < 0)
        {
            End();
            return;
        }
        var tile = unit.m_aloneMovePath[index];
        FollowFog(tile);
        // The first step begins where the figure stands, which in a town is not the middle of the tile.
        var goal = index == unit.m_aloneMovePath.Count - 1 ? unit.Place.Position : tile.Place.Position;
        if (!unit.IsSeenByPlayer)
        {
            // The player cannot see this step, so the unit moves at once, without animation.
            unit.Place.Position = goal;
            GoOn();
            return;
        }
        var way = goal - unit.Place.Position;
        if (way.LengthSquared() >= 1e-10f)
        {
            unit.SetAnimation(ConstantData.moveAnimation, loop: true);
            unit.LookAt(goal);
        }
        var speed = unit.ConfigData.mMoveSpeed > 0 ? unit.ConfigData.mMoveSpeed : ConstantData.m_unitAnimaMoveSpd;
        step = unit.Tween(way.Length() / speed, Ease.Linear).Position(goal).Then(GoOn);

        void GoOn()
        {
            if (tile == end) End();
            else StepTo(index - 1, end);
        }
    }

    /// <summary>Completes the rest of the way at once.</summary>
    public void Hurry()
    {
        for (var left = unit.m_aloneMovePath.Count; left > 0 && unit.mState == pieces_state.move; left--) step?.Finish();
    }

    /// <summary>
    /// Shows or hides the figure at each step. Enemies are visible only on tiles that the user's side sees. His own units are drawn above the fog,
    /// which clears around them.
    /// </summary>
    void FollowFog(BoardTileLogic tile)
    {
        const int amongUnits = 2, aboveMist = 14;
        if (unit.PieceCampId == Board.getUserCamp())
        {
            unit.setRenderSorting(tile.isInFog() ? aboveMist : amongUnits);
            Board.PartedMist.Part(tile);
            return;
        }
        if (tile.isInFog()) unit.hide();
        else unit.show();
    }

    void End()
    {
        Arrive();
        unit.GoOnAfterMove();
    }

    void Arrive()
    {
        unit.mState = pieces_state.free;
        unit.mSkillMoveDistance = 0;
        unit.IsMoved = true;
        if (!unit.canAttackAfterMove()) unit.IsAttacked = true;
        if (wake != null) Markers.TakeBack(ConstantData.m_eft_wavemov, ref wake);
        unit.disMoveAblePath();
        unit.m_aloneMovePath.Clear();
        if (!Board.IsComputersTurn) HoldTouch(false);
        holdsTouch = false;
        unit.TellMoveEnd();

        Board.getTileDataByIdx(unit.PreTileId)?.flushRender();
        if (unit.mBoardTileLogic is { } tile)
        {
            unit.setTileId(tile.mTile.mIdx);
            StandOn(tile);
            if (unit.mState is pieces_state.free or pieces_state.selected) unit.Play(ConstantData.standbyAnimation, loop: true);
        }
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_moveEnd, DataBundle.getDefaultBundle().setValue(EventKey.Unit, unit).setValue(EventKey.TileLeft, unit.PreTileId));

        Board.PartedMist.Close();

        // The unit may have boarded a ship, or died in an ambush.
        if (unit.mBoardTileLogic == null || unit.mState == pieces_state.die) return;
        if (unit.TryCapture()) Kept ??= WhyKept.TookPlace;
        if (unit.mBoardTileLogic != null) unit.checkSelfStealth();
    }

    /// <summary>Places the figure in the middle of the tile. In a town it has a special place.</summary>
    void StandOn(BoardTileLogic tile)
    {
        tile.flushRender();
        if (tile.PiecesCount < 2 || tile.getPiecesLogic(1)?.Object.Find("pos_flag") is not { } spot) return;
        unit.Place.Position = spot.Place.Position with { Z = unit.Place.Position.Z };
    }

    public void TakeBack()
    {
        if (Kept != null || unit.mBoardTileLogic is not { } here || Board.getTileDataByIdx(unit.PreTileId) is not { } start) return;
        Board.onPiecesMoveBack(unit);
        unit.IsMoved = false;
        (unit.IsAttacked, unit.mSkillMoveDistance) = before;
        Tiles = 0;
        unit.setTileId(start.mTile.mIdx);
        // The unit is chosen before its figure is back, so that its card and its commands stay in the bar.
        Board.setCurSelectTile(start, false);
        HoldTouch(true);
        unit.Tween(BackSeconds).Position(start.Place.Position).Then(() =>
        {
            HoldTouch(false);
            StandOn(start);
            Board.updateMiWu(start, here);
        });
    }

    void ShowWake()
    {
        unit.disMoveAblePath();
        const float waterline = -0.22f;
        wake ??= Markers.Show(ConstantData.m_eft_wavemov, unit.Object);
        if (wake != null) wake.Place.LocalPosition = new(0, waterline, 0);
    }

    static void GoOnAfterInterruption(PiecesLogic unit)
    {
        unit.removeMoveEndCallback(GoOnAfterInterruption);
        AILogic.Instance?.toNextAi();
    }

    void HoldTouch(bool held)
    {
        holdsTouch = held;
        Board.setTouchFuntion(!held);
    }

    /// <summary>Lets the player or the computer go on if the unit is removed during its move.</summary>
    public void BreakOff()
    {
        if (!holdsTouch || !Board.Alive()) return;
        if (Board.IsComputersTurn) AILogic.Instance?.toNextAi();
        else HoldTouch(false);
    }
}
