/// <summary>
/// Plays the lessons of a battle, one after the other, while the player leads his side himself. Each lesson begins in its round. A step points at something and
/// is over when the player has done it. While a script runs, a unit moves or a question is open, the step waits.
/// </summary>
public sealed partial class TeachManager
{
    /// <summary>The most seconds that the thing to point at may be missing before the step is skipped. A panel may still be opening.</summary>
    const float Patience = 1;

    static TeachManager? mInstance;

    readonly BoardLogic mBoardLogic;
    readonly GameUI mGameView;

    /// <summary>The lessons of this battle, in the order of the level's file.</summary>
    GameTeachData[] mGameTeachDataList;

    /// <summary>The number of the present or last lesson, and of its step. The lesson is -1 before the first one.</summary>
    int mCurGameTeachIndex = -1, mTeachIndex;

    /// <summary>Seconds until the present step of the lesson begins.</summary>
    float pause;

    /// <summary>
    /// hasBegun: the step has begun. isShown: it is on the screen. A step is hidden while a unit moves, and shown again if the player has not yet done what it
    /// asks for.
    /// </summary>
    bool hasBegun, isShown;

    /// <summary>True when the lesson has hidden the commands of the chosen unit, and they must still be shown again. The picture comes back then, too.</summary>
    bool owesCommands;

    TeachManager(BoardLogic board, GameUI screen)
    {
        (mBoardLogic, mGameView, mGameTeachDataList) = (board, screen, board.mBoardData.mGameTeachs);
        Listen(PiecesEventManager.addListener);
    }

    [Outside] public static TeachManager? Instance => mInstance;

    static void Reset() => mInstance = null;

    /// <summary>Called when a battle begins in which lessons may run.</summary>
    public static void init(BoardLogic board, GameUI screen)
    {
        if (mInstance != null) World.Current.Log.Warning("the lessons of a battle are there already");
        else mInstance = new(board, screen);
    }

    /// <summary>Called when the player leaves the battle. Ends its lessons.</summary>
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

    /// <summary>True while a step of a lesson is under way. Other hints of the screen stay away then.</summary>
    public static bool isActive() => mInstance?.Current != null;

    /// <summary>True from the beginning of a step that is only read until the player has read it. The board takes no orders then.</summary>
    internal static bool IsTelling => mInstance?.Current is { mStep: teach_step.teach_none };

    /// <summary>The kind of the present step, or <c>teach_none</c> if no lesson is running.</summary>
    public static teach_step getCurrentStep() => mInstance?.Current?.mStep ?? teach_step.teach_none;

    /// <summary>
    /// How far the lessons of this battle are, for the saved battle. It is the number of the present or last finished step, counted through all lessons; -1
    /// before the first.
    /// </summary>
    public static int getTeachIndex() => mInstance is not { } lessons ? -1 : lessons.mCurGameTeachIndex < 0 ? lessons.mBoardLogic.mBoardData.mRecordTeachIndex
        : lessons.mGameTeachDataList.Take(lessons.mCurGameTeachIndex).Sum(static before => before.mTeachDatas.Length) + Math.Min(lessons.mTeachIndex, lessons.Steps.Length - 1);

    /// <summary>What the lessons of this battle teach, and whether the player has done it: the steps whose text has a short form with the ending ".taught".</summary>
    internal static IEnumerable<(string Words, bool IsDone)> Taught => mInstance is not { } lessons ? [] :
        from lesson in lessons.mGameTeachDataList.Index()
        where IsFor(lesson.Item)
        from step in lesson.Item.mTeachDatas.Index()
        let key = step.Item.mTips.Split('|')[0] + ".taught"
        where Msg.hasKey(key)
        select (Msg.getMsgByKey(key), (lesson.Index, step.Index).CompareTo((lessons.mCurGameTeachIndex, lessons.mTeachIndex)) < 0);

    /// <summary>Called when the player's turn has begun.</summary>
    internal static void OnTurnBegun()
    {
        if (getCurrentStep() == teach_step.teach_changeTurn && mInstance!.isTurnOver) toNextTeach();
        else mInstance?.start(mInstance.mBoardLogic.mBoardData.mRecordTeachIndex);
    }

    /// <summary>Begins the next lesson that is due, unless one is running.</summary>
    /// <param name="recorded">The step at which a saved battle goes on, as <see cref="getTeachIndex"/> returned it; -1 in a new battle.</param>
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

    /// <summary>Puts the lesson off until the player's next turn, because it cannot begin yet. Later lessons wait for it.</summary>
    void PutOff()
    {
        PutAway();
        mTeachIndex = --mCurGameTeachIndex < 0 ? 0 : Steps.Length;
        LeaveLead();
    }

    /// <summary>Goes on with the lessons of a saved battle. The step that was running when the battle was saved counts as done.</summary>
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

    /// <summary>Goes on to the next step, because the player has done what this one asks.</summary>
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

    /// <summary>Ends all lessons of this battle, because the player wants to go on alone.</summary>
    internal void End()
    {
        PutAway();
        foreach (var pages in UIManager.findViewAndDialogById(View_Id.ui_teachInstruction)) UIManager.DestoryView(pages);
        if (mGameTeachDataList.Length > 0) (mCurGameTeachIndex, mTeachIndex) = (mGameTeachDataList.Length - 1, mGameTeachDataList[^1].mTeachDatas.Length);
        LeaveLead();
    }

    /// <summary>Lets the player move the map again, and shows the commands of the chosen unit.</summary>
    void LeaveLead()
    {
        owesCommands = FingerContral.mEnable = true;
        mGameView.flushTeachTaskPanel();
    }

    /// <summary>
    /// Asks whether to end the lesson, when Escape is pressed. Out of the first lesson the way leads to the title screen; any other battle goes on without
    /// lessons.
    /// </summary>
    internal static void AskToEnd()
    {
        if (mInstance is not { } lessons || MsgDialog.showDialog() is not { } question) return;
        var isTutorial = lessons.mBoardLogic.Start.IsLesson;
        question.m_showMessage = Msg.getMsgByKey(isTutorial ? "lesson.leaveTutorial" : "lesson.leaveBattle");
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_ClickYes = isTutorial ? () => Battles.Leave() : lessons.End;
    }

    /// <summary>Takes over changed lessons, when a developer has edited the level's file during the battle.</summary>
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
