/// <summary>Takes the unit off the board when it dies or leaves the battle.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Lets the unit die, only once. Its object is removed after the figure has fallen.</summary>
    public void piecesDie(PiecesLogic? killer)
    {
        if (mState == pieces_state.die) return;
        mState = pieces_state.die;
        TakeBackHurtEffect();
        var values = DataBundle.getDefaultBundle().setValue(EventKey.Dead, this);
        var delay = 0f;
        if (mBoardTileLogic is { } tile)
        {
            checkBuildStateOnPiecesRemove();
            LeaveTile(tile);
            if (IsWatched)
            {
                delay = PlayOnce(ConstantData.dieAnimation);
                tile.FallEnds = World.Current.Clock.Time + delay;
                if (ConfigData.m_bombAudio is { Length: > 0 } sound) AudioManager.playAudio(sound);
            }
            if (m_shiqiHighEft.Alive()) m_shiqiHighEft.Destroy();
            if (m_shiqiCrashEft.Alive()) m_shiqiCrashEft.Destroy();
            if (killer != null)
            {
                killer.addKillNum();
                if (PieceCampId != mBoardLogic.getUserCamp() && !killer.IsAi()) DailyTaskManager.Instance.collectWillSaveKilledEnemy(getPieceType());
            }
            values.setValue(EventKey.Killer, killer).setValue(EventKey.SecondsToStay, delay);
        }
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_piecesDie, values);
        PieceManager.mInstance?.removePiece(this, Gestures.FadeAway(delay));
    }

    /// <summary>Takes the unit out of the battle alive. Its figure fades, after an animation if one is named.</summary>
    public void removeWithoutDie(string exitAnimation)
    {
        if (mState == pieces_state.die || mBoardTileLogic is not { } tile) return;
        var isOnItsWay = mState == pieces_state.move;
        mState = pieces_state.die;
        LeaveTile(tile);
        TakeBackHurtEffect();
        checkBuildStateOnPiecesRemove();
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesRemove, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this).setValue(EventKey.Tile, tile.mTile.mIdx));
        PieceManager.mInstance?.removePiece(this, isOnItsWay ? 0 : Gestures.FadeAway(exitAnimation.Length > 0 ? PlayOnce(exitAnimation) : 0));
    }

    [Outside] public void planeDrop()
    {
        setHp(0);
        piecesDie(null);
    }

    /// <summary>Ends a construction in which this unit takes part, and frees the other unit: the builder or the unfinished building.</summary>
    public void checkBuildStateOnPiecesRemove()
    {
        if (mPiecesData.BuildData is not { } building) return;
        PieceManager.mInstance?.getPieceLogicByGuid(building.mBuilderId == m_guid ? building.mBuildId : building.mBuilderId)?.clearBuildState();
        clearBuildState();
    }

    void LeaveTile(BoardTileLogic tile)
    {
        tile.mTile.removePieceData(mPiecesData);
        tile.flushPieces();
        Curtains.TakeDown();
        Curtains.Join(tile);
    }

    /// <summary>Plays an animation once, and returns its length in seconds.</summary>
    float PlayOnce(string animation)
    {
        foreach (var figure in m_spineAnimation) (figure.Player.Happened, figure.Player.Completed) = (null, null);
        Play(animation, loop: false);
        return m_spineAnimation.Count == 0 ? 0 : m_spineAnimation.Max(static figure => figure.Player.Data?.Length(figure.Player.Clip) ?? 0);
    }
}
