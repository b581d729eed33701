namespace vorn;

/// <summary>Plays the turn of a computer player. Its units act one after the other; each begins when the one before has finished.</summary>
public sealed class AILogic : Component
{
    static AILogic? s_instance;

    /// <summary>The seconds between two units whose actions the player has watched.</summary>
    public float m_excuteDelta = 0.5f;

    /// <summary>True to leave out waiting and animations, so that the turn is over as fast as possible.</summary>
    public bool m_skipAIEft;

    /// <summary>True while the turn must wait for something else, such as a fight that follows from another.</summary>
    public bool pause;

    /// <summary>
    /// The seconds after which a unit's action counts as stuck. Even long actions with ambushes and second attacks take only half of this time.
    /// </summary>
    const float LongestStep = 30;

    /// <summary>
    /// The factor by which the turns of other players run faster. They can still be followed, but the player does not wait long for his own turn.
    /// </summary>
    public static float Haste(OthersTurns speed) => speed == OthersTurns.Fast ? 4.5f : 1.9f;

    BoardLogic mBoardLogic = null!;

    /// <summary>The list of units in the registry itself, not a copy, so that units which appear or vanish during the turn are noticed.</summary>
    List<PiecesLogic> mAiPieces = [];

    PiecesLogic? m_curPl;
    int m_curPiecesAiIdx = -1;
    bool m_curPiecesAiIsEnding;
    float m_waiteTime;
    float stepTime;

    /// <summary>
    /// True when the player has chosen to skip the animations. <see cref="m_skipAIEft"/> can differ for a single unit, such as one that moves in the
    /// fog.
    /// </summary>
    bool m_skipAIEftRecode;

    /// <summary>The component that plays the computer's turns in the running battle; null without a battle.</summary>
    public static AILogic? Instance => s_instance.Alive() ? s_instance : null;

    public static PiecesLogic? getCurrentActivePieces() => Instance?.m_curPl;

    public bool SkipAIEft { get => m_skipAIEft; set => m_skipAIEft = value; }
    public int CurPiecesAiIdx => m_curPiecesAiIdx;

    /// <summary>True when the present unit has finished and the next one may begin.</summary>
    public bool CurPiecesAiIsEnding { get => m_curPiecesAiIsEnding; set => m_curPiecesAiIsEnding = value; }

    [Outside] public bool CurrentPiecesAiIsEnding() => m_curPiecesAiIsEnding;

    protected override void WakeStep()
    {
        s_instance = this;
        m_skipAIEftRecode = m_skipAIEft;
        m_waiteTime = m_excuteDelta;
        mBoardLogic = Get<BoardLogic>()!;
    }

    protected override void DestroyStep()
    {
        if (Object.World is { } world) world.Clock.Scale = 1;
        if (s_instance == this) s_instance = null;
    }

    public void startControl(int playerId, float delay)
    {
        if (delay <= 0)
        {
            aiStart(playerId);
            return;
        }
        m_curPiecesAiIsEnding = false;
        After(delay, () => aiStart(playerId));
    }

    public void aiStart(int playerId)
    {
        mAiPieces = PieceManager.mInstance?.getPiecesByPlayerId(playerId) ?? [];
        m_curPl = null;
        m_curPiecesAiIdx = -1;
        m_curPiecesAiIsEnding = true;
        m_skipAIEftRecode = m_skipAIEft;
    }

    /// <summary>Ends the action of the present unit, so that the next one can begin.</summary>
    public void toNextAi()
    {
        m_curPiecesAiIsEnding = true;
        ReturnToChosenSkip();
        if (m_curPl.Alive()) m_curPl.unSelected(m_curPl.mBoardTileLogic);
    }

    [Outside] public void toNextAi(float delay) => After(delay, toNextAi);

    public void recodeSkipAiState() => m_skipAIEftRecode = m_skipAIEft;

    /// <summary>Ends the skipping of animations that was only meant for one unit.</summary>
    public void ReturnToChosenSkip() => m_skipAIEft = m_skipAIEftRecode;

    /// <summary>Sets whether animations are skipped. A unit that is acting now is not affected.</summary>
    public void ChooseSkip(bool skip)
    {
        m_skipAIEftRecode = skip;
        if (m_curPl == null || m_curPiecesAiIsEnding) m_skipAIEft = skip;
    }

    [Outside] public void AIControlEnd()
    {
        m_curPiecesAiIdx = -1;
        m_curPiecesAiIsEnding = true;
    }

    public void currentAIListComplete()
    {
        ReturnToChosenSkip();
        mBoardLogic.setNextPlayerTurn();
    }

    protected override void FrameStep()
    {
        // A unit that has become a ship or has fallen in an ambush cannot report that it has finished.
        if (!m_curPiecesAiIsEnding && m_curPl != null && !m_curPl.Alive() && !mBoardLogic.Ambush.IsUnderWay) toNextAi();
        var isPlaying = mBoardLogic.mCurrentState == gameState.gameState_runing && mBoardLogic.IsComputersTurn;
        World.Current.Clock.Scale = isPlaying && !pause ? Haste(PlayerData.m_othersTurns) : 1;
        if (!isPlaying) return;
        if (!m_curPiecesAiIsEnding || pause)
        {
            GoOnInTheEnd();
            return;
        }
        // The next unit waits for scripts that the last one has triggered, and for a player who reads or decides something.
        if (GameEventManager.isEventActive() || mBoardLogic.IsPlayerBusy) return;
        m_waiteTime = m_skipAIEft ? m_excuteDelta : m_waiteTime + World.Current.Clock.FrameSeconds;
        if (m_waiteTime < m_excuteDelta || GameEventManager.LetGiveUp()) return;
        if (NextUnit() is not { } unit)
        {
            currentAIListComplete();
            return;
        }
        if (!unit.canBattleAble() && unit.canProductAble())
        {
            unit.Get<ProductAI>()!.excuteProduct();
            return;
        }
        m_curPiecesAiIsEnding = false;
        m_waiteTime = stepTime = 0;
        unit.excuteAi();
        // The unit did nothing that could be watched, so no pause is needed.
        if (m_curPiecesAiIsEnding) m_waiteTime = m_excuteDelta;
    }

    /// <summary>
    /// Ends an action that takes too long, because an error may have prevented the unit from reporting its end. Otherwise the battle would be stuck.
    /// </summary>
    void GoOnInTheEnd()
    {
        if (m_curPl == null || (stepTime += World.Current.Clock.RealFrameSeconds) < LongestStep) return;
        World.Current.Log.Error("a computer's unit never ended its step: " + mBoardLogic.WaitsFor());
        stepTime = 0;
        pause = false;
        toNextAi();
    }

    /// <summary>The next unit that can act; null when all are done. Units that cannot act count as done for this turn.</summary>
    PiecesLogic? NextUnit()
    {
        while (true)
        {
            if (m_curPl is { } last)
            {
                last.IsMoved = last.IsAttacked = true;
                // If the last unit has died, it is no longer in the list. The search then starts from the beginning and skips all units that have
                // acted.
                m_curPiecesAiIdx = mAiPieces.IndexOf(last) + 1;
                m_curPl = null;
            }
            else m_curPiecesAiIdx = Math.Max(m_curPiecesAiIdx, 0);

            while (m_curPiecesAiIdx < mAiPieces.Count && !mAiPieces[m_curPiecesAiIdx].Alive()) m_curPiecesAiIdx++;
            if (m_curPiecesAiIdx >= mAiPieces.Count) return null;
            var unit = m_curPl = mAiPieces[m_curPiecesAiIdx];
            if (CanAct(unit)) return unit;
        }
    }

    static bool CanAct(PiecesLogic unit)
    {
        // A town that has recruited counts as moved. Without this check it would recruit twice when the search starts again after a unit has died.
        if (unit.IsMoved || unit.IsAttacked) return false;
        return unit.canBattleAble() || unit.canProductAble() || unit.CanBeAttacked() && unit.getMoveDistance() >= 1;
    }

    static void Reset() => s_instance = null;
}
