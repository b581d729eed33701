/// <summary>
/// Plays the lessons of a battle, one after the other, as long as the player leads his side himself. Each has its own first step and begins in its round.
/// A step points at something and is over when the player has done it; while a script runs, somebody moves or a question is open, it waits.
/// </summary>
public sealed partial class TeachManager
{
    /// <summary>So long something may be missing before its step is passed over: a panel may still be on its way.</summary>
    const float Patience = 1;

    static TeachManager? mInstance;

    readonly BoardLogic mBoardLogic;
    readonly GameUI mGameView;

    /// <summary>The lessons in the order of the level's file.</summary>
    GameTeachData[] mGameTeachDataList;

    /// <summary>The lesson that is under way or was the last one, and its step; -1 before the first.</summary>
    int mCurGameTeachIndex = -1, mTeachIndex;

    /// <summary>Seconds until the step begins.</summary>
    float pause;

    /// <summary>The step has begun. It may be hidden while somebody walks, and is shown again if that was not what it asked for.</summary>
    bool hasBegun, isShown;

    /// <summary>The lesson kept the chosen unit's commands back, and they are not there again yet.</summary>
    bool owesCommands;

    TeachManager(BoardLogic board, GameUI screen)
    {
        (mBoardLogic, mGameView, mGameTeachDataList) = (board, screen, board.mBoardData.mGameTeachs);
        Listen(PiecesEventManager.addListener);
    }

    [Outside] public static TeachManager? Instance => mInstance;

    static void Reset() => mInstance = null;

    /// <summary>Called when a battle begins that may teach.</summary>
    public static void init(BoardLogic board, GameUI screen)
    {
        if (mInstance != null) World.Current.Log.Warning("the lessons of a battle are there already");
        else mInstance = new(board, screen);
    }

    /// <summary>The battle is gone.</summary>
    public static void exitGame()
    {
        mInstance?.Listen(PiecesEventManager.removeListener);
        mInstance = null;
    }

    void Listen(Action<PEvent, Action<PEvent, DataBundle>> change)
    {
        foreach (var heard in (ReadOnlySpan<PEvent>)[PEvent.PEvent_moveEnd, PEvent.PEvent_AttackTaregtEnd, PEvent.PEvent_HelpBuild, PEvent.PEvent_Build]) change(heard, Hear);
    }

    TeachData[] Steps => mCurGameTeachIndex < 0 ? [] : mGameTeachDataList[mCurGameTeachIndex].mTeachDatas;

    TeachData? Current => Steps.ElementAtOrDefault(mTeachIndex);

    /// <summary>Whether a step is under way: then the screen leaves the lead to the lesson.</summary>
    public static bool isActive() => mInstance?.Current != null;

    /// <summary>Its kind; none without one.</summary>
    public static teach_step getCurrentStep() => mInstance?.Current?.mStep ?? teach_step.teach_none;

    /// <summary>
    /// How far the lessons of this battle are, for its file: the number of the present step, or of the last one that is over, counted through all lessons.
    /// -1 before the first.
    /// </summary>
    public static int getTeachIndex() => mInstance is not { } lessons ? -1 : lessons.mCurGameTeachIndex < 0 ? lessons.mBoardLogic.mBoardData.mRecordTeachIndex
        : lessons.StepsBefore(lessons.mCurGameTeachIndex) + Math.Min(lessons.mTeachIndex, lessons.Steps.Length - 1);

    int StepsBefore(int lesson) => mGameTeachDataList.Take(lesson).Sum(static before => before.mTeachDatas.Length);

    /// <summary>The player's turn has begun, and he has read who fell meanwhile.</summary>
    internal static void OnTurnBegun()
    {
        if (getCurrentStep() == teach_step.teach_changeTurn && mInstance!.isTurnOver) toNextTeach();
        else mInstance?.start(mInstance.mBoardLogic.mBoardData.mRecordTeachIndex);
    }

    /// <summary>Begins the lesson that is due, unless one is under way.</summary>
    /// <param name="recorded">Where a battle that is taken up was; -1 in a new one.</param>
    public void start(int recorded)
    {
        if (mCurGameTeachIndex < 0 && recorded >= 0) Resume(recorded);
        if (Current != null) return;
        for (var next = mCurGameTeachIndex + 1; next < mGameTeachDataList.Length; next++)
        {
            var lesson = mGameTeachDataList[next];
            if (!IsFor(lesson) || IsKnown(lesson) || lesson.mTurn > mBoardLogic.RoundCount || lesson.mTeachDatas.Length == 0) continue;
            (mCurGameTeachIndex, mTeachIndex) = (next, 0);
            Begin(0);
            return;
        }
    }

    static bool IsFor(GameTeachData lesson) => lesson.m_TriggerType switch
    {
        gameTeachTrigger_type.gameTeachTrigger_type_roundNum => true,
        gameTeachTrigger_type.gameTeachTrigger_type_roundNumForBeginners => !PlayerData.mCompleteTeachLevel,
        _ => false,
    };

    /// <summary>
    /// It cannot begin yet, and is tried again in the player's next turn. Those after it wait as well.
    /// </summary>
    void PutOff()
    {
        PutAway();
        mTeachIndex = --mCurGameTeachIndex < 0 ? 0 : Steps.Length;
        LeaveLead();
    }

    /// <summary>The step that was under way when the battle was saved counts as done.</summary>
    void Resume(int recorded)
    {
        for (var lesson = 0; lesson < mGameTeachDataList.Length; recorded -= mGameTeachDataList[lesson++].mTeachDatas.Length)
        {
            if (recorded >= mGameTeachDataList[lesson].mTeachDatas.Length) continue;
            (mCurGameTeachIndex, mTeachIndex) = (lesson, recorded + 1);
            if (Current != null) Begin(0);
            return;
        }
    }

    void Begin(float after)
    {
        (pause, hasBegun, isShown, missing, isTurnOver) = (after, false, false, 0, false);
        FingerContral.mEnable = false;
        mGameView.flushTeachTaskPanel();
    }

    /// <summary>The player has done what the step asks.</summary>
    public static void toNextTeach() => mInstance?.nextTeach();

    void nextTeach()
    {
        if (Current is not { } done) return;
        if (done.mStep != teach_step.teach_moveCamera) Global.OnEventTDU($"guidNew_{mTeachIndex}_{done.mStep}_{Global.m_curFightLevel}_{mCurGameTeachIndex}", "param,1");
        PutAway();
        mTeachIndex++;
        if (Current != null) Begin(done.mNextDelta);
        else
        {
            LeaveLead();
            start(Global.invalid);
        }
    }

    /// <summary>The player goes on alone: nothing in this battle teaches any more.</summary>
    internal void End()
    {
        PutAway();
        foreach (var pages in UIManager.findViewAndDialogById(View_Id.ui_teachInstruction)) UIManager.DestoryView(pages);
        if (mGameTeachDataList.Length > 0) (mCurGameTeachIndex, mTeachIndex) = (mGameTeachDataList.Length - 1, mGameTeachDataList[^1].mTeachDatas.Length);
        LeaveLead();
    }

    /// <summary>The player leads again, and has the commands of whom he chose.</summary>
    void LeaveLead()
    {
        owesCommands = FingerContral.mEnable = true;
        mGameView.flushTeachTaskPanel();
    }

    /// <summary>Escape in a lesson. The first lesson leads back to the title, any other battle goes on without one.</summary>
    internal static void AskToEnd()
    {
        if (mInstance is not { } lessons || MsgDialog.showDialog() is not { } question) return;
        var isTutorial = lessons.mBoardLogic.Start.IsLesson;
        question.m_showMessage = Msg.getMsgByKey(isTutorial ? "lesson.leaveTutorial" : "lesson.leaveBattle");
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_ClickYes = isTutorial ? () => Battles.Leave() : lessons.End;
    }

    /// <summary>A developer has changed the level's file.</summary>
    internal static void ReadAgain(GameTeachData[] lessons)
    {
        if (mInstance is not { } now) return;
        now.PutAway();
        now.mGameTeachDataList = lessons;
        if (now.mCurGameTeachIndex >= lessons.Length) now.mCurGameTeachIndex = lessons.Length - 1;
        if (now.Current != null) now.Begin(0);
        else now.start(Global.invalid);
    }
}
