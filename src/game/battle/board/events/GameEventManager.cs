/// <summary>
/// The scripts of a battle. What happens sets them off at once; what they do waits until nothing else is under way on the board,
/// so that a script finds the same battle whether somebody watches or not. <see cref="BoardLogic"/> calls <see cref="Work"/> each frame.
/// </summary>
public sealed partial class GameEventManager
{
    /// <summary>So long nobody waits for a camera or for bars.</summary>
    const float LongestWait = 5;

    readonly BoardLogic mBoardLogic;
    readonly GameEvent[] mEventList;

    /// <summary>Those that count as triggered. Of a group only the first one runs.</summary>
    readonly List<GameEvent> mTriggeredEvent;

    /// <summary>What is still to be done; the first is under way.</summary>
    readonly List<GameEventData> mCurrentEventPool = [];

    /// <summary>Marks that the present action shows.</summary>
    readonly List<SceneObject> mTileTipObject = [];

    /// <summary>A script opened the black bars, and nobody has closed them.</summary>
    bool mBlackEdgeOpened;

    /// <summary>What the present action waits for, how long it may take, and whether the player may have seen enough of it.</summary>
    (Func<bool> IsOver, float Seconds, bool CanBeCut)? waitsFor;
    float pause;

    /// <summary>The player has clicked on the board: he has seen enough, and his click shall count there. Whoever speaks is heard all the same.</summary>
    bool isHurried;

    /// <summary>The state of the battle before the scripts had their say.</summary>
    gameState? before;

    GameEventManager(BoardLogic board)
    {
        mBoardLogic = board;
        mEventList = board.mBoardData.mGameEvents;
        mTriggeredEvent = [.. mEventList.Where(static scripted => scripted.m_isTrigger)];
    }

    /// <summary>That of the running battle, or none.</summary>
    public static GameEventManager? mInstance { get; private set; }

    public static void init(BoardLogic board) => mInstance = new(board);
    public static void Destroy() => mInstance = null;
    static void Reset() => mInstance = null;

    /// <summary>A script runs or is about to. Nobody else begins anything then.</summary>
    public static bool isEventActive() => mInstance is { } scripts && (scripts.mCurrentEventPool.Count > 0 || scripts.before != null);

    /// <summary>The player sees what scripts show. Otherwise they only do what changes the battle, without waiting.</summary>
    bool IsWatched => mBoardLogic.IsPlayedByHand;

    static Log Log => World.Current.Log;

    /// <summary>Goes on with the actions as far as possible. The battle stands still meanwhile.</summary>
    internal void Work()
    {
        if (mBoardLogic.IsDecided) return;
        if (before == null)
        {
            if (mCurrentEventPool.Count == 0 || !mBoardLogic.IsAtRest) return;
            before = mBoardLogic.mCurrentState;
            isHurried = false;
            mBoardLogic.BeginScripts();
        }
        if (IsWatched && World.Current.Input.Touches is [{ Phase: TouchPhase.Began }] && !BoardLogic.IsTouchedUI())
        {
            isHurried = true;
            MianCamera.Main?.StandStill();
        }
        while (mCurrentEventPool.Count > 0 && !mBoardLogic.IsDecided)
        {
            if (IsWaiting()) return;
            var action = mCurrentEventPool[0];
            HideMarks();
            try
            {
                handlerEvent(action);
            }
            catch (Exception exception)
            {
                // The story is worth more than one of its steps.
                Log.Error($"a script's {action.m_eventType} failed", exception);
            }
            mCurrentEventPool.Remove(action);
            pause = IsWatched ? action.m_waitTime : 0;
        }
        if (!mBoardLogic.IsDecided && !IsWaiting()) allEventCompleted();
    }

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

    void WaitFor(Func<bool> isOver, float seconds = LongestWait, bool canBeCut = false) => waitsFor = (isOver, seconds, canBeCut);

    /// <summary>Does one action. What it cannot find it leaves out.</summary>
    public void handlerEvent(GameEventData action) => ScriptAction.Of(action.m_eventType)?.Do(this, action);

    void allEventCompleted()
    {
        HideMarks();
        if (mBlackEdgeOpened) CloseBars();
        waitsFor = null;
        var state = before!.Value;
        before = null;
        mBoardLogic.EndScripts(state);
    }

    void HideMarks()
    {
        foreach (var mark in mTileTipObject)
            if (mark.Alive()) mark.Destroy();
        mTileTipObject.Clear();
    }
}
