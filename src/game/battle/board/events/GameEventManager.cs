/// <summary>
/// Runs the scripts of a battle. An event triggers them at once, but their actions wait until nothing moves on the board, so that a script finds the
/// same battle whether it is watched or not. <see cref="BoardLogic"/> calls <see cref="Work"/> each frame.
/// </summary>
public sealed partial class GameEventManager
{
    /// <summary>The most seconds that a script waits for the camera or for the black bars.</summary>
    const float LongestWait = 5;

    readonly BoardLogic mBoardLogic;
    readonly GameEvent[] mEventList;

    /// <summary>The scripts that have run, and all others of their groups: of each group only the first one runs.</summary>
    readonly List<GameEvent> mTriggeredEvent;

    /// <summary>The actions that are still to be done. The first one is running.</summary>
    readonly List<GameEventData> mCurrentEventPool = [];

    /// <summary>The marks on tiles that the present action shows, or the one before it while somebody speaks.</summary>
    readonly List<SceneObject> mTileTipObject = [];

    /// <summary>True while black bars that a script opened are still on the screen.</summary>
    bool mBlackEdgeOpened;

    /// <summary>What the present action waits for, for how many seconds at most, and whether a click of the player may end it early.</summary>
    (Func<bool> IsOver, float Seconds, bool CanBeCut)? waitsFor;
    float pause;

    readonly BoardTap tap = new();

    /// <summary>
    /// True when the player has clicked on the board, or wants to go on in another way. Then nobody waits for pauses and camera moves. Dialogues are still shown, and
    /// so is what they speak of.
    /// </summary>
    bool isHurried;

    /// <summary>The state of the battle before the scripts began; null while none runs.</summary>
    gameState? before;

    GameEventManager(BoardLogic board)
    {
        mBoardLogic = board;
        mEventList = board.mBoardData.mGameEvents;
        // Up to version 3.5.0 a surrender could be saved as done before it had come. In a battle that goes on, it never has. One of a group stays done: something else
        // may have prevented it.
        foreach (var scripted in mEventList)
            if (scripted.m_groupIdx < 0 && IsSurrender(scripted)) scripted.m_isTrigger = false;
        mTriggeredEvent = [.. mEventList.Where(static scripted => scripted.m_isTrigger)];
    }

    /// <summary>The scripts of the running battle; null without a battle.</summary>
    public static GameEventManager? mInstance { get; private set; }

    public static void init(BoardLogic board) => mInstance = new(board);
    public static void Destroy() => mInstance = null;
    static void Reset() => mInstance = null;

    /// <summary>True while a script runs or is about to run. Nothing else may begin on the board then.</summary>
    public static bool isEventActive() => mInstance is { } scripts && (scripts.mCurrentEventPool.Count > 0 || scripts.before != null);

    /// <summary>True when the player watches the scripts. Otherwise they only do what changes the battle, without waiting.</summary>
    bool IsWatched => mBoardLogic.IsPlayedByHand;

    static Log Log => World.Current.Log;

    /// <summary>Carries out as many actions as possible in this frame. The battle stands still meanwhile.</summary>
    internal void Work()
    {
        if (mBoardLogic.IsDecided) return;
        if (before == null)
        {
            if (mCurrentEventPool.Count == 0) LookAfterDeeds();
            if (mCurrentEventPool.Count == 0 || !mBoardLogic.IsAtRest) return;
            before = mBoardLogic.mCurrentState;
            isHurried = mBoardLogic.mGameUI is { HasWish: true };
            speaking = null;
            mBoardLogic.BeginScripts();
            // Scripts that only count show nothing, so nobody waits for them.
            if (IsWatched && mCurrentEventPool.Exists(static next => next.m_eventType != GameEvent.GameEventType.GameEventType_Null)) WaitFor(IsBlowSeen, canBeCut: true);
        }
        if (IsWatched) isHurried |= tap.IsMade() || mBoardLogic.IsOpeningSkipped;
        if (mBoardLogic.IsPlayerBusy) return;
        while (mCurrentEventPool.Count > 0 && !mBoardLogic.IsDecided)
        {
            if (IsWaiting()) return;
            var action = mCurrentEventPool[0];
            // Whoever speaks next speaks of the marks.
            if (action.m_eventType != GameEvent.GameEventType.GameEventType_Cinema) HideMarks();
            try
            {
                handlerEvent(action);
            }
            catch (Exception exception)
            {
                // The script goes on, because losing one step is better than losing the rest of the story.
                Log.Error($"a script's {action.m_eventType} failed", exception);
            }
            mCurrentEventPool.Remove(action);
            pause = IsWatched ? action.m_waitTime : 0;
        }
        if (!mBoardLogic.IsDecided && !IsWaiting()) allEventCompleted();
    }

    /// <summary>True when the player has seen what the last blow has done, and who has fallen by it, so that somebody can speak of it.</summary>
    bool IsBlowSeen() => World.Current.Clock.Time is var now && now >= Board.NumbersFade && Board.mDicBoard.Values.All(tile => now >= tile.FallEnds);

    bool IsWaiting()
    {
        var passed = World.Current.Clock.FrameSeconds;
        if (isHurried) pause = 0;
        if (waitsFor is var (isOver, left, canBeCut))
        {
            if (!isOver() && !(isHurried && canBeCut))
            {
                waitsFor = (isOver, left - passed, canBeCut);
                if (left > passed) return true;
                Log.Warning("a script waited for something that does not come, and goes on");
            }
            waitsFor = null;
        }
        pause -= passed;
        return pause > 0;
    }

    /// <summary>Cuts the waiting of the present script short, as a click on the board does.</summary>
    internal void Hurry() => isHurried = true;

    void WaitFor(Func<bool> isOver, float seconds = LongestWait, bool canBeCut = false) => waitsFor = (isOver, seconds, canBeCut);

    /// <summary>Carries out one action. If it names a unit or tile that is gone, nothing happens.</summary>
    public void handlerEvent(GameEventData action) => ScriptAction.Of(action.m_eventType)?.Do(this, action);

    void allEventCompleted()
    {
        HideMarks();
        var state = before!.Value;
        before = null;
        mBoardLogic.EndScripts(state);
        // When this has decided the battle, the bars stay until the closing story: the controls would come back for a moment.
        if (mBlackEdgeOpened && !mBoardLogic.IsDecided) CloseBars();
        waitsFor = null;
    }

    void HideMarks()
    {
        foreach (var mark in mTileTipObject)
            if (mark.Alive()) mark.Destroy();
        mTileTipObject.Clear();
    }
}
