namespace vorn;

/// <summary>
/// Plays the turn of a computer player: its units act one after the other, each when the one before has said that it is done.
/// </summary>
public sealed class AILogic : Component
{
    static AILogic? s_instance;

    /// <summary>The pause between two units that were watched.</summary>
    public float m_excuteDelta = 0.5f;

    /// <summary>No waiting, no animation: a whole turn as fast as it can be computed.</summary>
    public bool m_skipAIEft;

    /// <summary>Holds the turn while something else plays.</summary>
    public bool pause;

    /// <summary>Seconds after which a unit's step must be over. The longest that players watch, with ambushes and second attacks, takes half of it.</summary>
    const float LongestStep = 30;

    /// <summary>So much faster runs what others do: it still reads well, and nobody waits long for his turn.</summary>
    public static float Haste(OthersTurns speed) => speed == OthersTurns.Fast ? 4.5f : 1.9f;

    BoardLogic mBoardLogic = null!;

    /// <summary>The registry's own list, so that units which appear or vanish during the turn are seen.</summary>
    List<PiecesLogic> mAiPieces = [];

    PiecesLogic? m_curPl;
    int m_curPiecesAiIdx = -1;
    bool m_curPiecesAiIsEnding;
    float m_waiteTime;
    float stepTime;

    /// <summary>The player's choice. A single unit may skip its effects, such as one that moves in the fog.</summary>
    bool m_skipAIEftRecode;

    /// <summary>The sequencer of the running battle, or none.</summary>
    public static AILogic? Instance => s_instance.Alive() ? s_instance : null;

    public static PiecesLogic? getCurrentActivePieces() => Instance?.m_curPl;

    public bool SkipAIEft { get => m_skipAIEft; set => m_skipAIEft = value; }
    public int CurPiecesAiIdx => m_curPiecesAiIdx;

    /// <summary>The present unit is done, and the next one may begin.</summary>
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

    /// <summary>The present unit is done.</summary>
    public void toNextAi()
    {
        m_curPiecesAiIsEnding = true;
        ReturnToChosenSkip();
        if (m_curPl.Alive()) m_curPl.unSelected(m_curPl.mBoardTileLogic);
    }

    [Outside] public void toNextAi(float delay) => After(delay, toNextAi);

    public void recodeSkipAiState() => m_skipAIEftRecode = m_skipAIEft;

    /// <summary>Ends what a unit skipped for itself alone.</summary>
    public void ReturnToChosenSkip() => m_skipAIEft = m_skipAIEftRecode;

    /// <summary>The player wants to watch, or not. A unit that acts goes on as it began.</summary>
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
        // A unit that became a ship, or fell in an ambush, can no longer say that it is done.
        if (!m_curPiecesAiIsEnding && m_curPl != null && !m_curPl.Alive() && !mBoardLogic.InZaoyuzhan) toNextAi();
        var isPlaying = mBoardLogic.mCurrentState == gameState.gameState_runing && mBoardLogic.IsComputersTurn;
        World.Current.Clock.Scale = isPlaying && !pause ? Haste(PlayerData.m_othersTurns) : 1;
        if (!isPlaying) return;
        if (!m_curPiecesAiIsEnding || pause)
        {
            GoOnInTheEnd();
            return;
        }
        // What was set off runs before the next unit begins.
        if (GameEventManager.isEventActive()) return;
        m_waiteTime = m_skipAIEft ? m_excuteDelta : m_waiteTime + World.Current.Clock.FrameSeconds;
        if (m_waiteTime < m_excuteDelta) return;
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
        // Nothing was to be seen, so nobody needs a pause.
        if (m_curPiecesAiIsEnding) m_waiteTime = m_excuteDelta;
    }

    /// <summary>A fault may have swallowed the word that the unit is done. The battle is worth more than its move.</summary>
    void GoOnInTheEnd()
    {
        if (m_curPl == null || (stepTime += World.Current.Clock.RealFrameSeconds) < LongestStep) return;
        World.Current.Log.Error("a computer's unit never ended its step: " + mBoardLogic.WaitsFor());
        stepTime = 0;
        pause = false;
        toNextAi();
    }

    /// <summary>The next unit that can do something. Those that cannot are done for this turn, too.</summary>
    PiecesLogic? NextUnit()
    {
        while (true)
        {
            if (m_curPl is { } last)
            {
                last.IsMoved = last.IsAttacked = true;
                // Somebody who died is gone from the list; those who have acted are passed over.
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
        // Towns, too: after a loss the row begins anew.
        if (unit.IsMoved || unit.IsAttacked) return false;
        return unit.canBattleAble() || unit.canProductAble() || unit.CanBeAttacked() && unit.getMoveDistance() >= 1;
    }

    static void Reset() => s_instance = null;
}
