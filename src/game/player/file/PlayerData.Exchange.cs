/// <summary>One army takes the place of another, in memory and on the disk, or neither.</summary>
public static partial class PlayerData
{
    /// <summary>Whether a later game wrote a file: it has what this one would lose.</summary>
    /// <exception cref="InvalidDataException">It names no version.</exception>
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

    /// <summary>Looks at what is in a whole file. The present state is back when the call returns.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static T LookInto<T>(byte[] image, Func<T> look)
    {
        GetAccountInfoWithReader(ReaderOf(image));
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

    /// <summary>Puts the state of a whole file in place of the present one.</summary>
    /// <param name="change">What has to change with it before it is stored.</param>
    /// <param name="next">What happens beside the player's file when the new one is safe.</param>
    /// <param name="end">Told on the main thread whether it was stored. If not, everything is as it was.</param>
    internal static void Exchange(byte[] image, Action? change, Sequel[] next, Action<bool> end)
    {
        var world = World.Current;
        storage ??= new(world, Global.mWritePath + FileName);
        if (storage.IsClosed)
        {
            end(false);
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
            end(false);
            return;
        }
        // A later save may still bring the image to the disk when the first has failed: whichever comes first decides.
        var isDecided = 0;
        storage.Store(ToImage(), fault =>
        {
            if (Interlocked.Exchange(ref isDecided, 1) != 0) return;
            Become(present);
            storage.Forget(next);
            saveToFile();
            TellOfFault(fault);
            end(false);
        }, () =>
        {
            if (Interlocked.Exchange(ref isDecided, 1) != 0) return;
            world.OnMainThread(() =>
            {
                // It was put away on another day. Today is still to come for it.
                if (Global.IsDateKnown) Global.DailyRewardInit();
                // Behind what is still to be done beside the file.
                world.Files.Run(static () => { }, () => end(true));
            });
        }, next);
    }

    /// <summary>Reads a whole file over the present state. What its reader only adds to begins empty.</summary>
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
