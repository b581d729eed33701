/// <summary>
/// Moving. The unit changes tiles at once; only its figure walks. With effects skipped the whole move is over when the call returns.
/// </summary>
public sealed partial class PiecesLogic
{
    const float MoveBackSeconds = 0.6f;

    /// <summary>How far it went in this turn.</summary>
    int m_movedDistance;
    bool mCanMoveBack;

    /// <summary>What the move uses up and taking it back restores.</summary>
    (bool IsAttacked, int SkillPoints) beforeMove;

    /// <summary>The player cannot act until its figure has arrived.</summary>
    bool holdsTouch;

    /// <summary>The step that it walks.</summary>
    Tween? step;
    SceneObject? mMoveEffect;
    Action<PiecesLogic>? m_moveEndCallback;

    public int MovedDistance => m_movedDistance;

    /// <summary>The last move can be taken back: it showed nothing that the player did not know.</summary>
    public bool CanMoveBack { get => mCanMoveBack; set => mCanMoveBack = value; }

    public void addMoveEndCallback(Action<PiecesLogic> callback) => m_moveEndCallback += callback;
    public void removeMoveEndCallback(Action<PiecesLogic> callback) => m_moveEndCallback -= callback;
    public void clearAllMoveEndCallback() => m_moveEndCallback = null;

    /// <summary>Goes to <see cref="mDecisionMoveTarget"/>, or as far as an ambush lets it.</summary>
    public void moveToTarget()
    {
        if (mBoardTileLogic is not { } from || mDecisionMoveTarget is not { } destination)
        {
            // Whoever waits for the end of this move gets it.
            moveEnd();
            return;
        }
        // It may not get there, but nobody is to know that before it has set out.
        var chosen = destination;
        mState = pieces_state.move;
        ShowActionFlag(false);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_readyMove, DataBundle.getDefaultBundle().setValue("Pieces", this).setValue("destination", destination));
        IsMoved = true;
        mCanMoveBack = true;
        beforeMove = (IsAttacked, mSkillMoveDistance);

        if (mBoardLogic.isAiContral) m_aloneMovePath.Clear();
        if (m_aloneMovePath.Count == 0) SearchPath(destination);
        disAddHpFlag();
        showMoveAlonePath();
        if (isNavy()) ShowWake();

        mDecisionMoveTarget = destination = EndOfWay(destination);
        // By the way that it goes, for who watches and who does not.
        m_movedDistance = m_aloneMovePath.IndexOf(destination) is >= 0 and var place ? m_aloneMovePath.Count - 1 - place : mBoardLogic.getDistanceByTile(destination.mTile, from.mTile);
        ChangeTile(from, destination);

        if (SkipsEffects)
        {
            LookAt(destination.Object);
            moveEnd();
            return;
        }
        if (ConfigData.m_moveAudio is { Length: > 0 } sound && IsWatched) Run(playsoundDelay(0.1f, sound));
        if (mBoardLogic.CurSelectedTile == from) mBoardLogic.MarkSelected(chosen);
        HoldTouch(true);
        doTweener(m_aloneMovePath.Count - 1, destination);
    }

    /// <summary>The destination, unless an ambush or somebody unseen in the way ends the move before. Then nothing follows it, and it cannot be taken back.</summary>
    BoardTileLogic EndOfWay(BoardTileLogic destination)
    {
        var ambush = mBoardLogic.checkAmbrushList(this, m_aloneMovePath).FirstOrDefault();
        // Whoever stands unseen in the way does so before the ambush behind him: nobody walks over him.
        if (StopBeforeHidden() is { } stop && (ambush == null || m_aloneMovePath.IndexOf(stop) > m_aloneMovePath.IndexOf(ambush))) (ambush, destination) = (null, stop);
        else if (ambush != null) destination = ambush;
        else return destination;
        mCanMoveBack = false;
        clearAllMoveEndCallback();
        if (ambush != null) IsAttacked = true;
        else if (mBoardLogic.isAiContral) addMoveEndCallback(GoOnAfterInterruption);
        return destination;
    }

    void ChangeTile(BoardTileLogic from, BoardTileLogic to)
    {
        mPiecesData.mPreTileId = from.mTile.mIdx;
        if (to.MiWuCount <= 0) mCanMoveBack = false;
        if (to == from) return;
        leftTile = from;
        Stand(default);
        from.MoveTopTo(to);
        from.getTopPieces()?.flushHpState();
    }

    /// <summary>
    /// The player's range does not know of enemies that he does not see. A unit that runs into one stops on the last tile before it.
    /// </summary>
    BoardTileLogic? StopBeforeHidden()
    {
        if (IsAi()) return null;
        var stop = m_aloneMovePath.Count > 0 ? m_aloneMovePath[^1] : null;
        for (var i = m_aloneMovePath.Count - 2; i >= 0; i--)
        {
            var tile = m_aloneMovePath[i];
            if (tile.getTopPieces() is { } other && other.PieceCampId != PieceCampId && !other.isShow() && other.attackedAble()) return stop;
            if (tile.targetStandAble(this)) stop = tile;
        }
        return null;
    }

    /// <summary>Walks to a tile of the path and from there on, until the last one.</summary>
    void doTweener(int index, BoardTileLogic end)
    {
        if (index < 0)
        {
            moveEnd();
            return;
        }
        var tile = m_aloneMovePath[index];
        FollowFog(tile);
        // It begins where it stands, perhaps beside the middle of a town.
        var goal = index == m_aloneMovePath.Count - 1 ? Place.Position : tile.Place.Position;
        if (!IsSeenByPlayer)
        {
            // Nobody waits for a step that he does not see.
            Place.Position = goal;
            WalkOn();
            return;
        }
        var way = goal - Place.Position;
        if (way.LengthSquared() >= 1e-10f)
        {
            SetAnimation(ConstantData.moveAnimation, loop: true);
            LookAt(goal);
        }
        var speed = ConfigData.mMoveSpeed > 0 ? ConfigData.mMoveSpeed : ConstantData.m_unitAnimaMoveSpd;
        step = this.Tween(way.Length() / speed, Ease.Linear).Position(goal).Then(WalkOn);

        void WalkOn()
        {
            if (tile == end) moveEnd();
            else doTweener(index - 1, end);
        }
    }

    /// <summary>The rest of its way takes no time.</summary>
    internal void Hurry()
    {
        for (var left = m_aloneMovePath.Count; left > 0 && mState == pieces_state.move; left--) step?.Finish();
    }

    /// <summary>
    /// The player sees others only on the tiles that his side sees, also in the middle of their way. His own units walk above the mist,
    /// and it gives way to them.
    /// </summary>
    void FollowFog(BoardTileLogic tile)
    {
        const int amongUnits = 2, aboveMist = 14;
        if (PieceCampId == mBoardLogic.getUserCamp())
        {
            setRenderSorting(tile.isInFog() ? aboveMist : amongUnits);
            mBoardLogic.PartMist(tile);
            return;
        }
        if (tile.isInFog()) hide();
        else show();
    }

    void moveEnd()
    {
        EndMove();
        computerTurn?.GoOnAfterMove();
    }

    void EndMove()
    {
        mState = pieces_state.free;
        mSkillMoveDistance = 0;
        IsMoved = true;
        if (!canAttackAfterMove()) IsAttacked = true;
        if (mMoveEffect != null) Markers.TakeBack(ConstantData.m_eft_wavemov, ref mMoveEffect);
        disMoveAblePath();
        m_aloneMovePath.Clear();
        if (!mBoardLogic.isAiContral) HoldTouch(false);
        holdsTouch = false;
        disAddHpFlag();
        m_moveEndCallback?.Invoke(this);

        mBoardLogic.getTileDataByIdx(PreTileId)?.flushRender();
        if (mBoardTileLogic is { } tile)
        {
            setTileId(tile.mTile.mIdx);
            StandOn(tile);
            if (mState is pieces_state.free or pieces_state.selected) Play(ConstantData.standbyAnimation, loop: true);
        }
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_moveEnd, DataBundle.getDefaultBundle().setValue("pieces", this).setValue("PreTileId", PreTileId));

        mBoardLogic.CloseMist();

        // The unit may have become a ship, or have died in an ambush.
        if (mBoardTileLogic == null || mState == pieces_state.die) return;
        if (this.checkOccupy()) mCanMoveBack = false;
        if (mBoardTileLogic != null) checkSelfStealth();
    }

    /// <summary>In the middle of the tile; a town has a place of its own for the unit that stands in it.</summary>
    void StandOn(BoardTileLogic tile)
    {
        tile.flushRender();
        if (tile.PiecesCount < 2 || tile.getPiecesLogic(1)?.Object.Find("pos_flag") is not { } spot) return;
        Place.Position = spot.Place.Position with { Z = Place.Position.Z };
    }

    public void moveBack()
    {
        if (!mCanMoveBack || mBoardTileLogic is not { } here || mBoardLogic.getTileDataByIdx(PreTileId) is not { } start) return;
        mCanMoveBack = false;
        mBoardLogic.onPiecesMoveBack(this);
        HoldTouch(true);
        this.Tween(MoveBackSeconds).Position(start.Place.Position).Then(() =>
        {
            HoldTouch(false);
            IsMoved = false;
            (IsAttacked, mSkillMoveDistance) = beforeMove;
            m_movedDistance = 0;
            setTileId(start.mTile.mIdx);
            StandOn(start);
            mBoardLogic.setCurSelectTile(start, false);
            mBoardLogic.updateMiWu(start, here);
        });
    }

    void ShowWake()
    {
        disMoveAblePath();
        const float waterline = -0.22f;
        mMoveEffect ??= Markers.Show(ConstantData.m_eft_wavemov, Object);
        if (mMoveEffect != null) mMoveEffect.Place.LocalPosition = new(0, waterline, 0);
    }

    IEnumerator<Wait> playsoundDelay(float seconds, string sound)
    {
        yield return Wait.Seconds(seconds);
        AudioManager.playAudio(sound);
    }

    void GoOnAfterInterruption(PiecesLogic unit)
    {
        removeMoveEndCallback(GoOnAfterInterruption);
        AILogic.Instance?.toNextAi();
    }

    void HoldTouch(bool held)
    {
        holdsTouch = held;
        mBoardLogic.setTouchFuntion(!held);
    }

    protected override void DestroyStep()
    {
        // A unit that is taken away while it walks lets the player, or the computer, go on.
        if (!holdsTouch || !mBoardLogic.Alive()) return;
        if (mBoardLogic.isAiContral) AILogic.Instance?.toNextAi();
        else HoldTouch(false);
    }
}
