/// <summary>Goes on with another army, which lies in a folder of its own.</summary>
public static partial class PlayerData
{
    /// <summary>True when a later version of the game wrote the file, so that this version would lose a part of it.</summary>
    /// <exception cref="InvalidDataException">The file does not say which version wrote it.</exception>
    public static bool IsOfLaterGame(byte[] image)
    {
        try
        {
            return !IsAtLeast(VersionOf(OwnVersion), VersionOf(ReaderOf(image).ReadString()));
        }
        catch (Exception exception) when (exception is IOException or FormatException or ArgumentException)
        {
            throw new InvalidDataException(exception.Message, exception);
        }
    }

    /// <summary>True when a file can be read to its end, though it may be damaged and have some wrong values.</summary>
    public static bool CanRead(byte[] image)
    {
        try
        {
            return LookInto(image, static () => true);
        }
        catch (Exception exception)
        {
            World.Current.Log.Warning("an army cannot be read: " + exception.Message);
            return false;
        }
    }

    /// <summary>Looks at the content of a file, by reading it for a moment. The present state is back when the call returns.</summary>
    /// <exception cref="InvalidDataException">The file cannot be read.</exception>
    public static T LookInto<T>(byte[] image, Func<T> look)
    {
        Check(image);
        var present = ToImage();
        try
        {
            Become(image);
            return look();
        }
        finally
        {
            Become(present);
        }
    }

    /// <summary>Saves all of the present army as it is.</summary>
    /// <param name="then">Runs on the worker thread when everything is saved. It may fail like a save.</param>
    /// <param name="tell">Called on the main thread with the reason why something has failed; null when all is well.</param>
    internal static void StoreAll(Action then, Action<SaveFault?> tell)
    {
        if (Storage.IsClosed)
        {
            tell(new("nothing is saved in this run", IsHeld: World.Current.HeldFile != null));
            return;
        }
        Storage.StoreAll(ToImage(), over, then, tell);
    }

    /// <summary>Goes on with the army in another folder. How somebody likes to play stays with the computer.</summary>
    /// <exception cref="IOException">The army cannot be read. Everything is as it was.</exception>
    internal static void GoOnIn(string folder)
    {
        var (present, before, habits) = (ToImage(), (storage, Global.mWritePath), HabitsInFile);
        try
        {
            Global.mWritePath = folder;
            storage = new(World.Current, SavePath);
            if (storage.Open(IsWhole).Image is not { } image || storage.IsClosed) throw new IOException($"{SavePath} cannot be opened");
            GoOnWith(image, habits);
            // The army was stored on another day, so it still has to get what today brings.
            if (Global.IsDateKnown) Global.DailyRewardInit();
        }
        catch
        {
            World.Current.HeldFile = null;
            (storage, Global.mWritePath) = before;
            Become(present);
            throw;
        }
    }

    /// <summary>Replaces the player's state by that of a file, brings it up to date, and saves it.</summary>
    /// <param name="habits">How the player likes to play; null to take it from the file.</param>
    static void GoOnWith(byte[] image, (bool, bool, bool)? habits = null)
    {
        var written = File.GetLastWriteTimeUtc(SavePath);
        Become(image);
        HabitsInFile = habits ?? HabitsInFile;
        CatchUp();
        refreshChapter();
        ArmyMarks.Overlook(AwayInBattle.ReleaseStranded);
        ArmyMarks.ChangedAt(written);
        saveToFile();
    }

    /// <summary>Reads a whole file into the player's state. Collections to which reading only adds are emptied first.</summary>
    static void Become(byte[] image)
    {
        startNum.Clear();
        ScienceManager.clearAllScience();
        m_learnSkillIds.Clear();
        mReceivedInviteReward.Clear();
        mGeneralPromoteSkillDatas.Clear();
        mGeneralPromoteSkillLevel.Clear();
        mTroopPromoteSkillID.Clear();
        mTroopEffectPercent.Clear();
        Read(ReaderOf(image));
    }
}
