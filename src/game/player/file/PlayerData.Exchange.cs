/// <summary>Replaces the player's army by another one, in memory and on the disk. If the disk refuses, everything stays as it was.</summary>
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

    /// <summary>Replaces the player's state by that of a file.</summary>
    /// <param name="change">Changes something in the new state before it is stored; null for nothing.</param>
    /// <param name="next">What has to happen with other files once the new state is safely stored.</param>
    /// <param name="end">Called on the main thread: with null when the new state is stored, or with the reason why everything is as it was.</param>
    internal static void Exchange(byte[] image, Action? change, Sequel[] next, Action<SaveFault?> end)
    {
        var world = World.Current;
        storage ??= new(world, Global.mWritePath + FileName);
        if (storage.IsClosed)
        {
            end(new("nothing is saved in this run", IsHeld: world.HeldFile != null));
            return;
        }
        var present = ToImage();
        var habits = HabitsInFile;
        try
        {
            Become(image);
            HabitsInFile = habits;
            CatchUp();
            refreshChapter();
            if (change != null) ArmyMarks.Overlook(change);
        }
        catch (Exception exception)
        {
            world.Log.Error("an army could not take the place of another", exception);
            Become(present);
            saveToFile();
            end(new(exception.Message, IsHeld: false));
            return;
        }
        // When the first attempt to store the image has failed, a later one may still succeed. Whichever is reported first decides.
        var isDecided = 0;
        storage.Store(ToImage(), fault =>
        {
            if (Interlocked.Exchange(ref isDecided, 1) != 0) return;
            Become(present);
            storage.Forget(next);
            saveToFile();
            TellOfFault(fault);
            end(fault);
        }, () =>
        {
            if (Interlocked.Exchange(ref isDecided, 1) != 0) return;
            world.OnMainThread(() =>
            {
                // The new army was stored on another day, so it still has to get what today brings.
                if (Global.IsDateKnown) Global.DailyRewardInit();
                // This empty job runs after all others that still have to be done with files.
                world.Files.Run(static () => { }, () => end(null));
            });
        }, next);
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
