/// <summary>Restores the player's state from a backup. A damaged backup never replaces the present state.</summary>
public static partial class PlayerData
{
    const string FetchedName = "gamedata_new.assets";

    /// <summary>The account to which a file belongs. Only reads the file; the player's state does not change.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static string GetAccountInfoWithReader(BinaryReader reader)
    {
        var (isWhole, account, _) = Check(Rest(reader));
        if (!isWhole) throw new InvalidDataException("it is not as it was written");
        return account.Length > 0 ? account : NoAccount;
    }

    /// <summary>True when a backup is whole and can be restored. Despite the name, it does not matter to which account it belongs.</summary>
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

    /// <summary>Replaces the player's state by that of a backup. Saved battles belong to the old state, and are deleted with it.</summary>
    /// <exception cref="InvalidDataException">The backup is damaged. Nothing has changed.</exception>
    [Outside] public static void loadFromBackup(byte[] backup)
    {
        GetAccountInfoWithReader(ReaderOf(backup));
        Become(backup);
        CatchUp();
        clearLeveSavedData();
    }

    /// <summary>Stores a backup beside the player's file, so that it can be sent to a server later.</summary>
    [Outside] public static void loadFromBackup_new(byte[] backup) => SafeFile.Write(Global.mWritePath + FetchedName, backup);

    /// <summary>Ends every saved battle. Its troops and generals are free again, and its file is deleted as soon as that is safely stored.</summary>
    [Outside] public static void clearLeveSavedData()
    {
        PendingBattle.Remember("", Global.invalid);
        AwayInBattle.ReleaseAll();
        saveToFile(whenStored: null, endedBattles: PendingBattle.Files());
    }
}
