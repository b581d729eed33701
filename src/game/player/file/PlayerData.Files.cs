using System.Text;

/// <summary>Reads the player's state from the disk, and writes it there.</summary>
public static partial class PlayerData
{
    internal const string FileName = "gamedata.assets";

    /// <summary>The path of the player's file.</summary>
    public static string SavePath => Global.mWritePath + FileName;

    /// <summary>True when a folder contains files of a player, whole or damaged.</summary>
    public static bool LiesIn(string folder)
    {
        return Directory.Exists(folder) && Directory.EnumerateFileSystemEntries(folder).Select(Path.GetFileName).Any(static name => IsOfPlayer(name!));

        static bool IsOfPlayer(string name) => name.StartsWith(FileName, StringComparison.Ordinal) || KeptArmy.IsFolder(name);
    }

    static PlayerFile? storage;

    static PlayerFile Storage => storage ??= new(World.Current, SavePath);

    /// <summary>The key of a text that tells the player in what state his file was found; null if there is nothing to tell.</summary>
    static string? notice;

    static void ResetStorage() => (storage, notice, over) = (null, null, []);

    /// <summary>Returns the key of the text that tells the player in what state his file was found, but only once. Null when all was well.</summary>
    public static string? TakeNotice()
    {
        var key = notice;
        notice = null;
        return key;
    }

    /// <summary>Loads the player's state at the start of the game.</summary>
    public static void loadFromFile()
    {
        var world = World.Current;
        LoadPreferences(world.Preferences);
        mLastPurchasTime = mRecivedInviteStartTime = world.Clock.Now;
        Global.mWritePath = ArmyHere.Find();
        storage = new(world, SavePath);
        var (image, state) = storage.Open(IsWhole);
        world.StoreAgain = static () => StoreAgain(static _ => { });
        notice = state switch
        {
            PlayerFileState.Restored => "key_campaignRestored",
            PlayerFileState.Damaged => "key_campaignDamaged",
            PlayerFileState.Lost => "key_campaignLost",
            // If another program holds the file, the title screen asks the player what to do.
            PlayerFileState.Untouchable when world.HeldFile == null => "key_campaignUntouchable",
            _ => null,
        };
        if (image != null)
        {
            if (!storage.IsClosed) OlderGames.FinishNote();
            KeepOfLaterGame(storage, image);
            // The entries of older games in the preferences are no longer needed, even if the file should be lost one day.
            world.Preferences.Set(TakenOver, 1);
            GoOnWith(image);
        }
        else
        {
            initData();
            // Older games had no file and kept their progress in the preferences. That counts only if there never was a file: a lost one must not be replaced by it.
            if (state == PlayerFileState.Missing) TakeOverPreferences(world.Preferences);
        }
        PendingBattle.LookUp();
        if (!storage.IsClosed) KeptArmies.TakeUp();
    }

    /// <summary>Keeps a copy of a file that a later version of the game wrote, because this version would lose a part of it.</summary>
    static void KeepOfLaterGame(PlayerFile storage, byte[] image)
    {
        var writtenBy = Check(image).WrittenBy;
        if (IsAtLeast(VersionOf(OwnVersion), writtenBy)) return;
        notice = storage.KeepBeside(image, string.Join('.', writtenBy)) ? "key_campaignLater" : "key_campaignUntouchable";
    }

    /// <summary>Gives the player the state of a new one. It is saved as soon as something changes.</summary>
    public static void initData()
    {
        mIsNewPlayer = true;
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
            foreach (var level in GameConfigData.mLevelDatas.GetValueOrDefault(chapter) ?? []) startNum.TryAdd(level.mId, 0);
        addChapter(1);
        ChapterTales.Open(1);
        MapSign.Begin();
        SevenDayActivityManager.initData();
        DailyTaskManager.Instance.initData();
        ScienceManager.AddStartSciences();
        CatchUp();
        ArmyMarks.Begin();
    }

    /// <summary>Saves the player's state. It is copied at once and written on a worker thread, so that the game does not wait for the disk.</summary>
    public static void saveToFile() => saveToFile(null);

    /// <param name="whenStored">Runs on a worker thread as soon as the state is safely on the disk.</param>
    /// <param name="endedBattles">The files of saved battles that have ended in this state. Even if the game is cut off, the next run finds either these battles or their end, never both.</param>
    public static void saveToFile(Action? whenStored, IEnumerable<string>? endedBattles = null)
    {
        if (!World.Current.Preferences.Save() && World.Current.HeldFile == null) LateSaves.Begin();
        End(endedBattles ?? []);
        Storage.Store(ToImage(), over, TellOfFault, whenStored);
    }

    /// <summary>Saves what the disk has refused so far.</summary>
    /// <param name="then">Called on the main thread with the reason why something is still not saved. Null when everything is saved, or when the player has chosen not to save.</param>
    internal static void StoreAgain(Action<SaveFault?> then) => Storage.StoreAgain(fault =>
    {
        if (fault != null) World.Current.Log.Warning("the disk refuses still: " + fault.Reason);
        if (!World.Current.Preferences.Save()) fault ??= new("the settings were not saved", IsHeld: false);
        then(World.Current.HeldFile != null ? null : fault);
    });

    /// <summary>Saves what the disk has refused so far, without a word if it still refuses.</summary>
    /// <param name="then">Called on the main thread. True when nothing is left to try again.</param>
    internal static void StoreLate(Action<bool> then) => Storage.StoreAgain(fault =>
        then(Storage.IsClosed || fault == null && World.Current.Preferences.Save()));

    static void TellOfFault(SaveFault fault)
    {
        World.Current.Log.Warning("the player's file was not stored: " + fault.Reason);
        mobileMethd.showMobileToast(Msg.getMsgByKey(fault.IsHeld ? "key_campaignHeld" : "key_campaignNotStored"));
    }

    /// <summary>The content of the player's file as it would be written now.</summary>
    public static byte[] ToImage()
    {
        using var memory = new MemoryStream(16 * 1024);
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        Walk(PlayerFileWalk.Writing(writer));
        writer.Flush();
        return Checksum.Close(memory.ToArray());
    }

    static BinaryReader ReaderOf(byte[] image) => new(new MemoryStream(image), Encoding.UTF8);

    /// <summary>True when a file is exactly as its version of the game wrote it.</summary>
    /// <exception cref="InvalidDataException">The file cannot be read at all.</exception>
    static bool IsWhole(byte[] image) => Check(image).IsWhole;

    /// <summary>Reads through a whole file without changing the player's state.</summary>
    /// <returns>IsWhole is true when the file is exactly as its version wrote it. A file that is not can still be better than none.</returns>
    /// <exception cref="InvalidDataException">The file cannot be read at all.</exception>
    static (bool IsWhole, string Account, int[] WrittenBy) Check(byte[] image)
    {
        try
        {
            var state = Checksum.Open(ref image);
            var walk = PlayerFileWalk.Checking(ReaderOf(image));
            Walk(walk);
            return (!walk.IsCut && state != ChecksumState.Wrong && (state == ChecksumState.Right || !IsAtLeast(walk.WrittenBy, sealedFrom)), walk.Account, walk.WrittenBy);
        }
        catch (Exception exception) when (exception is IOException or FormatException or ArgumentException or OverflowException)
        {
            throw new InvalidDataException(exception.Message, exception);
        }
    }

    /// <summary>All bytes that a reader has not read yet.</summary>
    static byte[] Rest(BinaryReader reader)
    {
        using (reader) return reader.ReadBytes((int)(reader.BaseStream.Length - reader.BaseStream.Position));
    }

    /// <summary>Reads a whole file into the player's state, and saves it in the present layout.</summary>
    /// <exception cref="InvalidDataException">The file is damaged. Nothing has changed.</exception>
    [Outside] public static void setPlayerdataWithReader(BinaryReader reader)
    {
        Read(reader);
        CatchUp();
        saveToFile();
    }

    /// <summary>Brings values from older versions of the game up to date. For a new player, too, so that his next start has nothing left to change.</summary>
    static void CatchUp() => ArmyMarks.Overlook(static () =>
    {
        NovicePlayerTaskManager.RetraceTask();
        // The file may be older than the lowest level of a general, to whom it has just raised him.
        NovicePlayerTaskManager.OnGeneralUpgrade(byClick: false);
        ResetAnnStarNum();
        flushSevenDaySpin();
        ResetTeachedPoint();
    });

    internal static void Read(BinaryReader reader)
    {
        var image = Rest(reader);
        Check(image);
        Checksum.Open(ref image);
        // The lessons that were seen belong to the army in the file. They also say which gifts for new players it has already got.
        ResetLessons();
        Walk(PlayerFileWalk.Reading(ReaderOf(image)));
        BringIntoRange();
        ArmyMarks.HasBeenRead();
    }
}
