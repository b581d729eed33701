/// <summary>The player's state comes back from a backup. The present one gives way only to a whole one.</summary>
public static partial class PlayerData
{
    const string FetchedName = "gamedata_new.assets";

    /// <summary>The account to which a file belongs. Nothing of it takes effect.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static string GetAccountInfoWithReader(BinaryReader reader)
    {
        var (isWhole, account, _) = Check(Rest(reader));
        if (!isWhole) throw new InvalidDataException("it is not as it was written");
        return account.Length > 0 ? account : NoAccount;
    }

    /// <summary>Whether a backup can be restored.</summary>
    public static bool CheckAccountID(byte[] backup)
    {
        try
        {
            GetAccountInfoWithReader(ReaderOf(backup));
            return true;
        }
        catch (InvalidDataException exception)
        {
            World.Current.Log.Warning("the backup is damaged: " + exception.Message);
            return false;
        }
    }

    /// <summary>Replaces the player's state by that of a backup. Saved battles belong to the state before and go with it.</summary>
    /// <exception cref="InvalidDataException">The backup is damaged. Nothing has changed.</exception>
    [Outside] public static void loadFromBackup(byte[] backup)
    {
        GetAccountInfoWithReader(ReaderOf(backup));
        Become(backup);
        CatchUp();
        clearLeveSavedData();
    }

    /// <summary>Keeps a backup beside the player's file, to be sent elsewhere later.</summary>
    [Outside] public static void loadFromBackup_new(byte[] backup) => SafeFile.Write(Global.mWritePath + FetchedName, backup);

    /// <summary>Ends every saved battle. Everybody comes home, and the files go when that is safe on the disk.</summary>
    [Outside] public static void clearLeveSavedData()
    {
        PendingBattle.Remember("", Global.invalid);
        AwayInBattle.ReleaseAll();
        saveToFile(whenStored: null, endedBattles: PendingBattle.Files());
    }
}
