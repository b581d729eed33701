using vorn.ai;

/// <summary>How a battle comes to life and ends: read when its object is made, begun when the battle's scene is open.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Off for boards that are laid by hand.</summary>
    public bool needInit = true;

    /// <summary>How the battle began, as it was described to whoever opened it.</summary>
    public BattleStart Start { get; internal set; } = Battles.Chosen;

    /// <summary>Why the level cannot be played. Whoever made the board asks.</summary>
    public Exception? Fault { get; private set; }

    bool hasEnded;

    /// <summary>The battle was taken up from its saved state, and its first turn has not begun yet.</summary>
    public bool isfirstTrunLoadFromFile { get; private set; }

    protected override void WakeStep()
    {
        if (!needInit) return;
        if (GameConfigData.mPiecesConfig.Count == 0) GameLoader.initData();
        World.Current.SceneLoaded += sceneLoaded;
        FillPools();
        AIManager.init();
        // What popups and reports ask about the last battle counts for this one from now on.
        (Global.mIsFirstFlushLevel, Global.mProducePiecesCount) = (false, 0);
        try
        {
            if (Start.GoesOn) loadDataFromFile();
            else loadGameData();
        }
        catch (Exception exception) when (exception is InvalidDataException or LostBattleException or HeldFileException)
        {
            Fault = exception;
            return;
        }
        Lessons = new(mBoardData);
        BeginManagers();
        if (isfirstTrunLoadFromFile) PieceManager.initLoadedPieces();
        createBoard();
        if (isfirstTrunLoadFromFile) PieceManager.mInstance!.Arrange();
        setGameState(gameState.gameState_init);
        FirstUpdateMiWuAndMine();
    }

    /// <summary>The battle's scene is open: its screen comes up, and the camera learns the edges of the map.</summary>
    void sceneLoaded(string scene)
    {
        if (!this.Alive() || scene != Battles.Scene) return;
        mGameUI = GameUI.showView();
        if (mGameUI != null) mGameUI.setBoardLogic = this;
        setCamerEdge();
    }

    protected override void StartStep()
    {
        if (!needInit || Fault != null) return;
        setCamerEdge();
        if (Object.Find("cameraPos") is { } view) MianCamera.Main?.setCameraPos(view.Place.Position);
        SkillManager.onGameStart();
        ListenToUnits();
        // Who sets up his troops already reads how far the objectives are.
        resumeTaskData();
        Ending.MarkGoals();
        if (!BeginDeployment()) Run(delayGameStart());
    }

    IEnumerator<Wait> delayGameStart()
    {
        yield return Wait.Seconds(0.1f);
        resumeTaskData();
        gameStart();
    }

    protected override void DestroyStep() => End();

    /// <summary>Takes back all that the battle shares with others, before the next one begins.</summary>
    internal void End()
    {
        if (!needInit || hasEnded) return;
        hasEnded = true;
        World.Current.SceneLoaded -= sceneLoaded;
        GameobjectPool.getIntance().clearCall();
        TeachManager.exitGame();
        // Whom the player beat in the first lesson does not count for the next battle.
        if (Start.IsLesson) DailyTaskManager.Instance.clearWillSaveInBoardTaskData();
        EndManagers();
        AIManager.clear();
        PiecesLogic.clearFormulaChains();
        if (m_tmpEffect.Alive()) m_tmpEffect.Destroy();
    }
}
