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
    public static void loadFromBackup(byte[] backup)
    {
        GetAccountInfoWithReader(ReaderOf(backup));
        startNum.Clear();
        ScienceManager.clearAllScience();
        m_learnSkillIds.Clear();
        mReceivedInviteReward.Clear();
        mGeneralPromoteSkillDatas.Clear();
        mGeneralPromoteSkillLevel.Clear();
        mTroopPromoteSkillID.Clear();
        mTroopEffectPercent.Clear();
        setPlayerdataWithReader(ReaderOf(backup));
        clearLeveSavedData();
    }

    /// <summary>Keeps a backup beside the player's file, to be sent elsewhere later.</summary>
    public static void loadFromBackup_new(byte[] backup) => SafeFile.Write(Global.mWritePath + FetchedName, backup);

    /// <summary>Deletes every saved battle, under the names of today and of older games.</summary>
    public static void clearLeveSavedData()
    {
        foreach (var board in GameConfigData.mLevelDatas.Values.Concat(GameConfigData.mChallengeLevelDatas.Values).SelectMany(static levels => levels).Select(static level => level.mPrefab)
                     .Concat(GameConfigData.mEndLessLevelDataConfig.Values.Select(static level => level.mPrefab)).Distinct())
            foreach (var ending in (ReadOnlySpan<string>)["", "_endless", Global.ChallengeModeFilePath, "_game_DiffcultMode_easy", "_game_DiffcultMode_normal", "_game_DiffcultMode_hard"])
                DeleteBattle(Global.mWritePath + board[(board.LastIndexOf('/') + 1)..] + ending + ".assets");
        PendingBattle.Remember("", Global.invalid);
    }

    static void DeleteBattle(string file) => World.Current.Files.Run(() =>
    {
        if (File.Exists(file)) SafeFile.Delete(file);
    });
}
