using System.Text;

/// <summary>How the player's state comes from the disk and goes there.</summary>
public static partial class PlayerData
{
    const string FileName = "gamedata.assets";

    /// <summary>Where the player's file lies.</summary>
    public static string SavePath => Global.mWritePath + FileName;

    static PlayerFile? storage;

    static PlayerFile Storage => storage ??= new(World.Current, SavePath);

    /// <summary>What the player has not been told yet about the state in which his file was found.</summary>
    static string? notice;

    static void ResetStorage() => (storage, notice) = (null, null);

    /// <summary>The text that tells him; none when all was well, or when he has heard it.</summary>
    public static string? TakeNotice()
    {
        var key = notice;
        notice = null;
        return key;
    }

    /// <summary>Takes up the player's state at the start of a run.</summary>
    public static void loadFromFile()
    {
        LoadPreferences(World.Current.Preferences);
        mLastPurchasTime = mRecivedInviteStartTime = World.Current.Clock.Now;
        storage = new(World.Current, Global.mWritePath + FileName);
        var (image, state) = storage.Open(IsWhole);
        World.Current.StoreAgain = StoreAgain;
        PendingBattle.LookUp();
        notice = state switch
        {
            PlayerFileState.Restored => "key_campaignRestored",
            PlayerFileState.Lost => "key_campaignLost",
            // Of a held file the title asks what to do.
            PlayerFileState.Untouchable when World.Current.HeldFile == null => "key_campaignUntouchable",
            _ => null,
        };
        if (image != null) GoOnWith(storage, image);
        else
        {
            initData();
            // Only where there has never been a file: a lost one must not be replaced by what was before it.
            if (state == PlayerFileState.Missing) TakeOverPreferences(World.Current.Preferences);
        }
        if (!storage.IsBehind && !storage.IsClosed) KeptArmies.TakeUp();
    }

    static void GoOnWith(PlayerFile storage, byte[] image)
    {
        KeepOfLaterGame(storage, image);
        // The entries of older games have done their part, even if the file should ever be gone.
        World.Current.Preferences.Set(TakenOver, 1);
        var written = File.GetLastWriteTimeUtc(SavePath);
        setPlayerdataWithReader(ReaderOf(image));
        refreshChapter();
        AwayInBattle.ReleaseStranded();
        if (ArmyMarks.Changed != null) return;
        ArmyMarks.ChangedAt(written);
        saveToFile();
    }

    /// <summary>A later game knows more than this one can keep: its file stays beside the one that takes its place.</summary>
    static void KeepOfLaterGame(PlayerFile storage, byte[] image)
    {
        var writtenBy = Check(image).WrittenBy;
        if (IsAtLeast(VersionOf(OwnVersion), writtenBy)) return;
        notice = storage.KeepBeside(image, string.Join('.', writtenBy)) ? "key_campaignLater" : "key_campaignUntouchable";
    }

    /// <summary>The state becomes that of a new player. It is stored as soon as something changes.</summary>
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

    /// <summary>Stores everything. The state as it is now is copied at once; the disk's time is not the player's.</summary>
    public static void saveToFile() => saveToFile(null);

    /// <param name="whenStored">Runs beside the game when the state is safe on the disk, and not before.</param>
    /// <param name="endedBattles">The files of saved battles whose end the state holds. Whenever the game is ended, the next run finds either them or their end.</param>
    public static void saveToFile(Action? whenStored, IEnumerable<string>? endedBattles = null)
    {
        World.Current.Preferences.Save();
        Storage.Store(ToImage(), TellOfFault, whenStored, Sequel.End(endedBattles ?? []));
    }

    /// <inheritdoc cref="PlayerFile.StoreBattle"/>
    internal static void StoreBattle(string file, byte[] battle, Action<string?> tell) => Storage.StoreBattle(file, battle, tell);

    /// <inheritdoc cref="PlayerFile.ChangeBattle"/>
    internal static void ChangeBattle(string file, Func<byte[], byte[]> change, Action<string?> tell) => Storage.ChangeBattle(file, change, tell);

    /// <summary>Stores what the disk has refused so far.</summary>
    /// <param name="then">Told on the main thread whether everything is safe now. It is, too, where the player has chosen to store nothing.</param>
    internal static void StoreAgain(Action<bool> then) => Storage.StoreAgain(fault =>
    {
        if (fault != null) World.Current.Log.Warning("the disk refuses still: " + fault);
        then(World.Current.HeldFile != null || World.Current.Preferences.Save() && fault == null);
    });

    static void TellOfFault(string fault)
    {
        World.Current.Log.Warning("the player's file was not stored: " + fault);
        mobileMethd.showMobileToast(Msg.getMsgByKey("key_campaignNotStored"));
    }

    /// <summary>The file as it would be written now.</summary>
    public static byte[] ToImage()
    {
        using var memory = new MemoryStream(16 * 1024);
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        Walk(PlayerFileWalk.Writing(writer));
        writer.Flush();
        return Checksum.Close(memory.ToArray());
    }

    static BinaryReader ReaderOf(byte[] image) => new(new MemoryStream(image), Encoding.UTF8);

    /// <summary>Whether a file is as its version wrote it.</summary>
    /// <exception cref="InvalidDataException">It cannot be read at all.</exception>
    static bool IsWhole(byte[] image) => Check(image).IsWhole;

    /// <summary>Goes through a whole file and touches nothing.</summary>
    /// <returns>Whether it is as its version wrote it; one that is not can still be better than none.</returns>
    /// <exception cref="InvalidDataException">It cannot be read at all.</exception>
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

    /// <summary>What a reader has not read yet.</summary>
    static byte[] Rest(BinaryReader reader)
    {
        using (reader) return reader.ReadBytes((int)(reader.BaseStream.Length - reader.BaseStream.Position));
    }

    /// <summary>Reads a whole file over the present state, and stores it in the present layout.</summary>
    /// <exception cref="InvalidDataException">The file is damaged. Nothing has changed.</exception>
    public static void setPlayerdataWithReader(BinaryReader reader)
    {
        Read(reader);
        CatchUp();
        saveToFile();
    }

    /// <summary>Brings what older games left behind up to date. Of a new player's state it leaves nothing to do for his next start, which then changes nothing.</summary>
    static void CatchUp() => ArmyMarks.Overlook(static () =>
    {
        NovicePlayerTaskManager.RetraceTask();
        ResetAnnStarNum();
        flushSevenDaySpin();
        ResetTeachedPoint();
    });

    internal static void Read(BinaryReader reader)
    {
        var image = Rest(reader);
        Check(image);
        Checksum.Open(ref image);
        // An army brings its own lessons, and only those: they are also the receipts for what a new player is given.
        ResetLessons();
        Walk(PlayerFileWalk.Reading(ReaderOf(image)));
        BringIntoRange();
        ArmyMarks.HasBeenRead();
    }
}
