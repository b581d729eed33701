using vorn.ai;

/// <summary>The beginning and end of a battle. Its data is read when the board object is created; the battle begins when its scene is open.</summary>
public sealed partial class BoardLogic
{
    /// <summary>False for boards that tests build by hand, without a level file.</summary>
    public bool needInit = true;

    /// <summary>The description with which this battle was opened.</summary>
    public BattleStart Start { get; internal set; } = Battles.Chosen;

    /// <summary>Why the level cannot be played; null if it can. The code that creates the board must check it.</summary>
    public Exception? Fault { get; private set; }

    bool hasEnded;

    /// <summary>True when the battle was loaded from a saved state, until its first turn begins.</summary>
    public bool isfirstTrunLoadFromFile { get; private set; }

    protected override void WakeStep()
    {
        if (!needInit) return;
        if (GameConfigData.mPiecesConfig.Count == 0) GameLoader.initData();
        World.Current.SceneLoaded += sceneLoaded;
        FillPools();
        // These values belonged to the last battle. Windows and reports use them for this one from now on.
        (Global.mIsFirstFlushLevel, Global.mProducePiecesCount) = (false, 0);
        try
        {
            AIManager.init();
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

    /// <summary>Called when the battle's scene is open: shows the battle screen and tells the camera the edges of the map.</summary>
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
        // The objectives must know their units already now, because the player can read them while he places his troops.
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

    /// <summary>Ends the battle and frees everything that it shares with other battles, before the next one begins.</summary>
    internal void End()
    {
        if (!needInit || hasEnded) return;
        hasEnded = true;
        if (IsPlayedByHand && mGameFirstSaved && !IsDecided) View.Keep();
        World.Current.SceneLoaded -= sceneLoaded;
        GameobjectPool.getIntance().clearCall();
        TeachManager.exitGame();
        // Enemies beaten in the first lesson must not count for the daily tasks.
        if (Start.IsLesson) DailyTaskManager.Instance.clearWillSaveInBoardTaskData();
        EndManagers();
        AIManager.clear();
        PiecesLogic.clearFormulaChains();
        if (m_tmpEffect.Alive()) m_tmpEffect.Destroy();
    }
}
