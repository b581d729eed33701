/// <summary>The battle that waits to be taken up again. There is one at most: who begins another gives it up.</summary>
public static class PendingBattle
{
    static Preferences Preferences => World.Current.Preferences;

    /// <summary>Of what is stored only the name counts: battles lie in the player's own folder and nowhere else.</summary>
    static string File => Path.GetFileName(Preferences.Get(ConstantData.recentRecodeFileSaveKey, "")) is { Length: > 0 } name ? Global.mWritePath + name : "";

    /// <summary>
    /// At the start of a run, or when an army has come back. Where the settings name no battle that is there, the folder tells: they were lost, or the game
    /// was ended after they had been saved, and before the battle had gone.
    /// </summary>
    public static void LookUp()
    {
        if (!Exists && Files().MaxBy(System.IO.File.GetLastWriteTimeUtc) is { } file) Remember(file, BattleStart.SavedIn(file)?.Id ?? Global.invalid);
    }

    /// <summary>As the map names it; empty without one.</summary>
    public static string Name => BattleStart.SavedIn(File)?.Name ?? "";

    /// <summary>Every saved battle that lies in the player's folder.</summary>
    public static IEnumerable<string> Files(string ending = "") => Directory.EnumerateFiles(Global.mWritePath, $"Level_*{ending}.assets");

    public static bool Exists => File.Length > 0 && FileUtils.fileExists(File);

    /// <summary>What <see cref="Remember"/> was told last.</summary>
    public static (string File, int Level) Remembered => (File, Preferences.Get(ConstantData.recentRecodeFileSaveIdKey, Global.invalid));

    public static void Remember(string file, int level)
    {
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, file);
        Preferences.Set(ConstantData.recentRecodeFileSaveIdKey, level);
        Preferences.Save();
    }

    /// <summary>Whoever fights in it is free again.</summary>
    public static void GiveUp()
    {
        End(File.Length > 0 ? [File] : []);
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
            End([.. Files(Global.ChallengeModeFilePath)]);
        }
        else End([file]);
    }

    /// <summary>Who comes home and the battle's file are stored in one step: nobody stays away in a battle that is gone.</summary>
    static void End(string[] files)
    {
        if (files.Length > 0) Global.OnEventTDU("level_deldata", "param," + Preferences.Get(ConstantData.recentRecodeFileSaveIdKey, Global.invalid));
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile(whenStored: null, endedBattles: files);
    }
}
