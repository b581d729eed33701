/// <summary>The battle that waits to be taken up again. There is one at most: who begins another gives it up.</summary>
public static class PendingBattle
{
    static Preferences Preferences => World.Current.Preferences;

    static string File => Preferences.Get(ConstantData.recentRecodeFileSaveKey, "");

    public static bool Exists => File.Length > 0 && FileUtils.fileExists(File);

    public static void Remember(string file, int level)
    {
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, file);
        Preferences.Set(ConstantData.recentRecodeFileSaveIdKey, level);
        Preferences.Save();
    }

    /// <summary>Whoever fights in it is free again.</summary>
    public static void GiveUp()
    {
        // A name that leads elsewhere was not written by the game.
        if (Path.GetFullPath(File).StartsWith(Path.GetFullPath(Global.mWritePath), StringComparison.Ordinal)) Delete(File);
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile();
        Remember("", Global.invalid);
    }

    /// <summary>Begins a level's battle anew.</summary>
    /// <param name="level">Its place in the list of its chapter.</param>
    public static void GiveUp(game_ChapterState chapter, int level)
    {
        Delete(Global.MissionFile(level, chapter));
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile();
    }

    static void Delete(string file)
    {
        Global.OnEventTDU("level_deldata", "param," + Preferences.Get(ConstantData.recentRecodeFileSaveIdKey, Global.invalid));
        World.Current.Files.Run(() => SafeFile.Delete(file));
    }
}
