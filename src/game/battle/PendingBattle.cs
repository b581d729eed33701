/// <summary>The battle that waits to be taken up again. There is one at most: who begins another gives it up.</summary>
public static class PendingBattle
{
    static Preferences Preferences => World.Current.Preferences;

    /// <summary>Of what is stored only the name counts: battles lie in the player's own folder and nowhere else.</summary>
    static string File => Path.GetFileName(Preferences.Get(ConstantData.recentRecodeFileSaveKey, "")) is { Length: > 0 } name ? Global.mWritePath + name : "";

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
        if (File.Length > 0) Delete(File);
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile();
        Remember("", Global.invalid);
    }

    /// <summary>Begins a level's battle anew.</summary>
    /// <param name="level">Its place in the list of its chapter.</param>
    public static void GiveUp(game_ChapterState chapter, int level)
    {
        var file = Global.MissionFile(level, chapter);
        if (chapter == game_ChapterState.game_ChallengeChapter && !FileUtils.fileExists(file))
        {
            // The challenges have changed since: whichever was saved is the one that is meant.
            foreach (var other in Directory.GetFiles(Global.mWritePath, "*" + Global.ChallengeModeFilePath + ".assets")) Delete(other);
        }
        else Delete(file);
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile();
    }

    static void Delete(string file)
    {
        Global.OnEventTDU("level_deldata", "param," + Preferences.Get(ConstantData.recentRecodeFileSaveIdKey, Global.invalid));
        World.Current.Files.Run(() => SafeFile.Delete(file));
    }
}
