/// <summary>
/// One move of a unit, from its announcement to its end. The unit changes tiles at once; only its figure walks. With effects skipped the whole move is
/// over when <see cref="Begin"/> returns.
/// </summary>
sealed class Walk(PiecesLogic unit)
{
    const float BackSeconds = 0.6f;

    /// <summary>What the move uses up and taking it back restores.</summary>
    (bool IsAttacked, int SkillPoints) before;

    /// <summary>The player cannot act until the figure has arrived.</summary>
    bool holdsTouch;

    /// <summary>The step that it walks.</summary>
    Tween? step;

    SceneObject? wake;

    /// <summary>How far it went.</summary>
    public int Tiles { get; private set; }

    /// <summary>Why the player cannot take the move back; null while he can.</summary>
    public WhyKept? Kept { get; set; }

    /// <summary>What a ship draws behind it.</summary>
    public SceneObject? Wake => wake;

    BoardLogic Board => unit.mBoardLogic;

    /// <summary>Goes to <see cref="PiecesLogic.mDecisionMoveTarget"/>, or as far as an ambush lets it.</summary>
    public void Begin()
    {
        if (unit.mBoardTileLogic is not { } from || unit.mDecisionMoveTarget is not { } destination)
        {
            // Whoever waits for the end of this move gets it.
            End();
            return;
        }
        // It may not get there, but nobody is to know that before it has set out.
        var chosen = destination;
        unit.mState = pieces_state.move;
        unit.ShowActionFlag(false);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_readyMove, DataBundle.getDefaultBundle().setValue(EventKey.MovingUnit, unit).setValue(EventKey.Destination, destination));
        unit.IsMoved = true;
        before = (unit.IsAttacked, unit.mSkillMoveDistance);

        var way = unit.m_aloneMovePath;
        if (Board.IsComputersTurn) way.Clear();
        if (way.Count == 0) unit.SearchPath(destination);
        unit.disAddHpFlag();
        unit.showMoveAlonePath();
        if (unit.isNavy()) ShowWake();

        unit.mDecisionMoveTarget = destination = EndOfWay(destination);
        // By the way that it goes, for who watches and who does not.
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

    /// <summary>The destination, unless an ambush or somebody unseen in the way ends the move before. Then nothing follows it, and it cannot be taken back.</summary>
    BoardTileLogic EndOfWay(BoardTileLogic destination)
    {
        var way = unit.m_aloneMovePath;
        var ambush = Board.checkAmbrushList(unit, way).FirstOrDefault();
        // Whoever stands unseen in the way does so before the ambush behind him: nobody walks over him.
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
    /// The player's range does not know of enemies that he does not see. A unit that runs into one stops on the last tile before it.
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

    /// <summary>Walks to a tile of the way and from there on, until the last one.</summary>
    void StepTo(int index, BoardTileLogic end)
    {
        if (index < 0)
        {
            End();
            return;
        }
        var tile = unit.m_aloneMovePath[index];
        FollowFog(tile);
        // It begins where it stands, perhaps beside the middle of a town.
        var goal = index == unit.m_aloneMovePath.Count - 1 ? unit.Place.Position : tile.Place.Position;
        if (!unit.IsSeenByPlayer)
        {
            // Nobody waits for a step that he does not see.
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

    /// <summary>The rest of the way takes no time.</summary>
    public void Hurry()
    {
        for (var left = unit.m_aloneMovePath.Count; left > 0 && unit.mState == pieces_state.move; left--) step?.Finish();
    }

    /// <summary>
    /// The player sees others only on the tiles that his side sees, also in the middle of their way. His own units walk above the mist,
    /// and it gives way to them.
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
        unit.disAddHpFlag();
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

        // The unit may have become a ship, or have died in an ambush.
        if (unit.mBoardTileLogic == null || unit.mState == pieces_state.die) return;
        if (unit.TryCapture()) Kept ??= WhyKept.TookPlace;
        if (unit.mBoardTileLogic != null) unit.checkSelfStealth();
    }

    /// <summary>In the middle of the tile; a town has a place of its own for the unit that stands in it.</summary>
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
        HoldTouch(true);
        unit.Tween(BackSeconds).Position(start.Place.Position).Then(() =>
        {
            HoldTouch(false);
            unit.IsMoved = false;
            (unit.IsAttacked, unit.mSkillMoveDistance) = before;
            Tiles = 0;
            unit.setTileId(start.mTile.mIdx);
            StandOn(start);
            Board.setCurSelectTile(start, false);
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

    /// <summary>A unit that is taken away while it walks lets the player, or the computer, go on.</summary>
    public void BreakOff()
    {
        if (!holdsTouch || !Board.Alive()) return;
        if (Board.IsComputersTurn) AILogic.Instance?.toNextAi();
        else HoldTouch(false);
    }
}
