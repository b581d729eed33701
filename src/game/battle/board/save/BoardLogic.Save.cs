/// <summary>The battle in its file: the level from which it begins, and the saved battle that is written each turn.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The battle was saved before, so its start is no news.</summary>
    bool mGameFirstSaved;

    /// <summary>The player's file has to be saved with the battle.</summary>
    public bool needSavePlayerData { get; private set; }
    public void setPlayerNeedSave() => needSavePlayerData = true;

    /// <summary>The saved battle could not be read; the battle goes on from the one before it.</summary>
    public bool SaveWasDamaged { get; private set; }

    string LevelFile => BattleStart.LevelFile(Start.IsLesson ? BattleStart.TutorialBoard : Object.Name.Replace("(Clone)", ""));

    /// <summary>Begins the level.</summary>
    void loadGameData()
    {
        mGameFirstSaved = false;
        mBoardData = BoardData.loadFromFile(LevelFile, Object);
        mBoardData.mDifficulty = Start.Difficulty;
        LentLegions.Form(mBoardData);
        for (var slot = 0; slot < Start.Troops.Count; slot++) mBoardData.addSpecialTroop(slot, Start.Troops[slot]);
    }

    /// <summary>
    /// Goes on with the saved battle. One that cannot be read is set aside, and the battle goes on a turn earlier, from the file before it.
    /// </summary>
    /// <exception cref="HeldFileException">Another program holds it.</exception>
    /// <exception cref="LostBattleException">That is damaged, too. Whoever fought there is free again.</exception>
    void loadDataFromFile()
    {
        var path = Start.SaveFile;
        foreach (var file in (ReadOnlySpan<string>)[path, path + SafeFile.PreviousEnding])
        {
            if (!File.Exists(file)) continue;
            try
            {
                mBoardData = BoardData.loadFromFile(file, Object);
                var isOfThisLevel = Start.IsOnAnyGround || mBoardData.LiesOn(BoardData.loadFromFile(LevelFile, new SceneObject("level")));
                if (!isOfThisLevel) throw new InvalidDataException($"{Path.GetFileName(file)} is the battle of another level");
                mGameFirstSaved = isfirstTrunLoadFromFile = true;
                // The battle goes on as hard as it was, whatever was chosen since.
                Battles.Chosen = Start = Start with { Difficulty = mBoardData.mDifficulty };
                if (file != path) TakePlace(file, path);
                return;
            }
            catch (InvalidDataException exception)
            {
                // It may be whole: no earlier turn takes its place.
                if (exception.InnerException is HeldFileException held) throw held;
                World.Current.Log.Warning($"{exception.Message}; it is kept as {SetAside(file)}");
                SaveWasDamaged = true;
                foreach (var lesson in Object.GetAll<GameTeachData>()) lesson.Remove();
            }
        }
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile();
        throw new LostBattleException(path);
    }

    /// <summary>A file that cannot be moved stays where it is, until the next save takes its place.</summary>
    static string SetAside(string file)
    {
        WhereFilesCanBeMoved(() => file = SafeFile.SetAside(file));
        return Path.GetFileName(file);
    }

    /// <summary>Whoever leaves before the next save finds the battle again.</summary>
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

    /// <summary>Where the present level's battle is saved.</summary>
    [Outside] public static string getSaveFileName() => Battles.Chosen.SaveFile;

    /// <summary>At the start of each of the user's turns, from the second round on.</summary>
    public void saveToFile()
    {
        if (IsDecided || RoundCount <= 1 || Start.IsLesson || !needInit || Start.Id == Global.invalid) return;
        if (!mGameFirstSaved)
        {
            // Who fights is away before there is a battle to take up. Should the game be ended between the two, everybody is at home.
            ReportStart();
            SavePlayer();
        }
        mGameFirstSaved = true;
        SettleAsSaved();
        // Beside the game: a slow disk is not felt, and a full one leaves the save of the turn before whole.
        PlayerData.StoreBattle(Start.SaveFile, mBoardData.ToSavedBattle(), TellOfFault);
        PendingBattle.Remember(Start.SaveFile, Start.Id);
        if (needSavePlayerData || DailyTaskManager.Instance.isWillSaveInBoardTaskValue()) SavePlayer();
    }

    /// <summary>
    /// The player has paid for a recruit. The saved battle learns of it at once: whoever leaves now goes on from the start of his turn, and must not be offered more than his two.
    /// </summary>
    void SaveKept()
    {
        if (!mGameFirstSaved || SavedBattle is not { } path) return;
        int[] kept = [.. mBoardData.mKept];
        PlayerData.ChangeBattle(path, battle =>
        {
            var saved = BoardData.Read(battle, new SceneObject("saved"));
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
    /// Whoever takes the battle up finds everybody in the order of the board, looks round anew, and those hidden again who had shown themselves in a fight.
    /// All that happens now, so that the battle goes on alike, taken up or not.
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

    /// <summary>The player may still make room before he leaves.</summary>
    void TellOfFault(string? fault)
    {
        if (fault == null) return;
        World.Current.Log.Warning("the battle was not saved: " + fault);
        if (mGameUI.Alive()) mGameUI.showMessage(Msg.getMsgByKey("key_saveFailed"));
    }

    /// <summary>The player's troops and generals in this battle are taken until it ends.</summary>
    void ReportStart()
    {
        foreach (var troop in mBoardData.m_troopIdxInGame)
            if (troop >= 0 && SpecialTroopManager.Instance.addUsedTroop(troop)) setPlayerNeedSave();
        foreach (var general in mBoardData.mUsedGeneral)
            if (general >= 0 && GeneralManager.Instance.addUsedGeneral(general)) setPlayerNeedSave();
        Global.OnEventTDU("level_start", "levelId," + Start.Id);
        if (Start.Id is >= 10001 and <= 10003) Global.OnEventTDU($"eventlevel_{Start.Id - 10000}_start", "param,1");
    }

    /// <summary>True when the battle can be taken up again later. While another program holds a file of the player's nothing is saved, and an older save stays as it is.</summary>
    internal bool IsSaved => World.Current.HeldFile == null && FileUtils.fileExists(Start.SaveFile);

    /// <summary>The file in which the present battle is saved; none for battles that are never saved.</summary>
    internal string? SavedBattle => needInit && !Start.IsLesson && Start.Id != Global.invalid ? Start.SaveFile : null;
}
