namespace vorn;

/// <summary>Plays the turn of a computer player, unit by unit. So far such a player passes.</summary>
public sealed partial class AILogic : Component
{
    static AILogic? s_instance;

    BoardLogic? mBoardLogic;

    /// <summary>No waiting, no animation: a whole turn as fast as it can be computed.</summary>
    public bool m_skipAIEft;

    /// <summary>The present unit is done, and the next one may begin.</summary>
    public bool m_curPiecesAiIsEnding = true;

    /// <summary>Holds the turn while something else plays.</summary>
    public bool pause;

    /// <summary>The sequencer of the running battle, or none.</summary>
    public static AILogic? Instance => s_instance.Alive() ? s_instance : null;

    public bool SkipAIEft { get => m_skipAIEft; set => m_skipAIEft = value; }

    public void startControl(int playerId, float delay) => After(delay, () =>
    {
        if (mBoardLogic is { isAiContral: true }) mBoardLogic.setNextPlayerTurn();
    });

    /// <summary>The present unit is done.</summary>
    public void toNextAi() => m_curPiecesAiIsEnding = true;

    protected override void WakeStep()
    {
        s_instance = this;
        mBoardLogic = Get<BoardLogic>();
    }

    protected override void DestroyStep()
    {
        if (s_instance == this) s_instance = null;
    }

    static void Reset() => s_instance = null;
}
