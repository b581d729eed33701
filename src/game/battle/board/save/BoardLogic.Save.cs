/// <summary>Reads the level or a saved battle, and saves the battle each turn.</summary>
public sealed partial class BoardLogic
{
    /// <summary>True when the battle has been saved before. Its start need not be reported again then.</summary>
    bool mGameFirstSaved;

    /// <summary>True when the player's own file has to be saved together with the battle.</summary>
    public bool needSavePlayerData { get; private set; }
    public void setPlayerNeedSave() => needSavePlayerData = true;

    /// <summary>Tells the player why the battle goes on from the turn before; null when it does not.</summary>
    public string? WhySetBack { get; private set; }

    string LevelFile => BattleStart.LevelFile(Start.IsLesson ? BattleStart.TutorialBoard : Object.Name.Replace("(Clone)", ""));

    /// <summary>Begins the level from its file.</summary>
    void loadGameData()
    {
        mGameFirstSaved = false;
        mBoardData = BoardData.loadFromFile(LevelFile, Object);
        mBoardData.mDifficulty = Start.Difficulty;
        LentLegions.Form(mBoardData);
        for (var slot = 0; slot < Start.Troops.Count; slot++) mBoardData.addSpecialTroop(slot, Start.Troops[slot]);
    }

    /// <summary>
    /// Continues the saved battle. If its file is damaged, or the player has no right to read it, the file is kept under another name, and the battle
    /// goes on from the save of the turn before.
    /// </summary>
    /// <exception cref="InvalidDataException">The file of the level is damaged, or another program has it open. The saved battle stays as it is.</exception>
    /// <exception cref="HeldFileException">Another program has the saved battle open, which stays as it is.</exception>
    /// <exception cref="LostBattleException">Neither file can be read. All troops and generals of the battle are available again.</exception>
    void loadDataFromFile()
    {
        var path = Start.SaveFile;
        // The level is read first: if its own file is damaged, nothing is wrong with the saved battle.
        var level = Start.IsOnAnyGround ? null : BoardData.loadFromFile(LevelFile, new SceneObject("level"));
        var forbidden = PlayerData.SetAsideForbidden(path);
        if (forbidden != null) WhySetBack = Msg.WithPath("key_saveForbidden", Path.GetFileName(forbidden));
        List<string> damaged = [];
        foreach (var file in (ReadOnlySpan<string>)[path, path + SafeFile.PreviousEnding])
        {
            if (!File.Exists(file)) continue;
            try
            {
                mBoardData = BoardData.loadFromFile(file, Object);
                if (level != null && !mBoardData.LiesOn(level)) throw new InvalidDataException($"{Path.GetFileName(file)} is the battle of another level");
                mBoardData.Code = PlayerData.CodeOf(file, mBoardData.Code);
                // A new battle has replaced one that is over, and that one must not come back.
                if (PlayerData.IsOver(mBoardData.Code)) continue;
                mGameFirstSaved = isfirstTrunLoadFromFile = true;
                // The difficulty of the saved battle holds, even if the player has chosen another one since.
                Battles.Chosen = Start = Start with { Difficulty = mBoardData.mDifficulty };
                if (Start.Mode == GameMode.GAME_MODE_CHALLENGE) Global.CurGameDifficulty = Start.Difficulty;
                damaged.ForEach(SetAside);
                if (file != path) TakePlace(file, path);
                return;
            }
            catch (InvalidDataException exception)
            {
                // A file that another program has open may be undamaged, so no older save replaces it. The damaged one before it stays, too: without it there would be no saved battle.
                if (exception.InnerException is HeldFileException held) throw held;
                World.Current.Log.Warning(exception.Message);
                WhySetBack = Msg.getMsgByKey("key_saveDamaged");
                damaged.Add(file);
                foreach (var lesson in Object.GetAll<GameTeachData>()) lesson.Remove();
            }
        }
        damaged.ForEach(SetAside);
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile();
        throw new LostBattleException(path, forbidden);
    }

    /// <summary>Renames a damaged file so that it is kept. If that is impossible, it stays where it is until the next save replaces it.</summary>
    static void SetAside(string file) => WhereFilesCanBeMoved(() => World.Current.Log.Warning($"{Path.GetFileName(file)} is kept as {Path.GetFileName(SafeFile.SetAside(file))}"));

    /// <summary>
    /// Moves the older save to the place of the damaged one, so that the battle can be continued even if the player leaves before the next save.
    /// </summary>
    static void TakePlace(string previous, string path) => WhereFilesCanBeMoved(() =>
    {
        if (!File.Exists(path)) SafeFile.Move(previous, path);
    });

    static void WhereFilesCanBeMoved(Action move)
    {
        try
        {
            move();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning(exception.Message);
        }
    }

    /// <summary>The file in which the present battle is saved.</summary>
    [Outside] public static string getSaveFileName() => Battles.Chosen.SaveFile;

    /// <summary>Saves the battle. Called at the start of each of the user's turns, from the second round on.</summary>
    public void saveToFile()
    {
        if (IsDecided || RoundCount <= 1 || Start.IsLesson || !needInit || Start.Id == Global.invalid) return;
        MarkAsAway();
        if (!mGameFirstSaved)
        {
            // The player's file is saved first, with all fighting troops marked as away. If the game ends before the battle is saved, they are set
            // free at the next start.
            ReportStart();
            SavePlayer();
        }
        mGameFirstSaved = true;
        SettleAsSaved();
        // The file is written in the background, so that a slow disk does not stop the game. If the disk is full, the save of the turn before
        // remains.
        PlayerData.StoreBattle(Start.SaveFile, mBoardData.ToSavedBattle(), TellOfFault);
        View.Keep();
        PendingBattle.Remember(Start.SaveFile, Start.Id);
        if (needSavePlayerData || DailyTaskManager.Instance.isWillSaveInBoardTaskValue()) SavePlayer();
    }

    /// <summary>
    /// Adds a recruit that the player has paid for to the saved battle at once. Otherwise he could leave, continue from the start of his turn, and
    /// get more recruits than he may keep.
    /// </summary>
    void SaveKept()
    {
        if (!mGameFirstSaved || SavedBattle is not { } path) return;
        var (kept, code) = (mBoardData.mKept.ToArray(), mBoardData.Code);
        PlayerData.ChangeBattle(path, battle =>
        {
            var saved = BoardData.Read(battle, new SceneObject("saved"));
            // A new battle of the same level may have been saved meanwhile.
            if ((saved.Code ??= code) != code) return battle;
            saved.mKept.Clear();
            saved.mKept.AddRange(kept);
            return saved.ToSavedBattle();
        }, TellOfFault);
    }

    void SavePlayer()
    {
        needSavePlayerData = false;
        DailyTaskManager.Instance.updateInBoardTaskValue();
        PlayerData.saveToFile();
    }

    /// <summary>
    /// Brings the units into the state that they would have after loading: in the order of the board, with their sight counted anew, and with hidden
    /// units hidden again. So the battle goes on in the same way, whether it is loaded or not.
    /// </summary>
    static void SettleAsSaved()
    {
        var registry = PieceManager.mInstance!;
        registry.Arrange();
        var units = registry.Pieces.Values.SelectMany(static units => units).ToArray();
        foreach (var unit in units) unit.Sight.MayHaveChanged();
        foreach (var unit in units)
            if (unit.isInMiwu() && !unit.mPiecesData.mInStealth) unit.checkSelfStealth();
    }

    /// <summary>Warns the player that the battle could not be saved. He can still free disk space before he leaves.</summary>
    void TellOfFault(SaveFault? fault)
    {
        if (fault == null) return;
        World.Current.Log.Warning("the battle was not saved: " + fault.Reason);
        if (mGameUI.Alive()) mGameUI.showMessage(Msg.getMsgByKey(fault.IsHeld ? "key_saveHeld" : "key_saveFailed"));
    }

    /// <summary>Marks the player's troops and generals in this battle as away until it ends. A unit may have got its general only in the last round.</summary>
    void MarkAsAway()
    {
        foreach (var troop in mBoardData.m_troopIdxInGame)
            if (troop >= 0 && SpecialTroopManager.Instance.addUsedTroop(troop)) setPlayerNeedSave();
        foreach (var general in mBoardData.mUsedGeneral)
            if (general >= 0 && GeneralManager.Instance.addUsedGeneral(general)) setPlayerNeedSave();
    }

    void ReportStart()
    {
        Global.OnEventTDU("level_start", "levelId," + Start.Id);
        if (Start.Id is >= 10001 and <= 10003) Global.OnEventTDU($"eventlevel_{Start.Id - 10000}_start", "param,1");
    }

    /// <summary>
    /// True when the player can continue this battle later. False while another program has one of the player's files open, because nothing is saved
    /// then.
    /// </summary>
    internal bool IsSaved => World.Current.HeldFile == null && PlayerData.HasBattle(Start.SaveFile);

    /// <summary>The path of this battle's saved file; null for battles that are never saved.</summary>
    internal string? SavedBattle => needInit && !Start.IsLesson && Start.Id != Global.invalid ? Start.SaveFile : null;
}
