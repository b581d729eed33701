/// <summary>The saved battle that the player can continue. There is at most one: starting another battle gives this one up.</summary>
public static class PendingBattle
{
    static Preferences Preferences => World.Current.Preferences;

    /// <summary>
    /// The path of the saved battle; empty if there is none. Only the file name is taken from the settings, so that no file outside the player's
    /// folder is ever opened.
    /// </summary>
    internal static string File => Path.GetFileName(Preferences.Get(ConstantData.recentRecodeFileSaveKey, "")) is { Length: > 0 } name ? Global.mWritePath + name : "";

    /// <summary>
    /// Looks for a saved battle that the settings do not name, when the game starts or an army was restored. The settings can be lost, or the game
    /// can end before a finished battle was deleted.
    /// </summary>
    public static void LookUp()
    {
        if (!Exists && Files().MaxBy(System.IO.File.GetLastWriteTimeUtc) is { } file) Remember(file, BattleStart.SavedIn(file)?.Id ?? Global.invalid);
    }

    /// <summary>The name of the saved battle's level; empty if there is no saved battle.</summary>
    public static string Name => BattleStart.SavedIn(File)?.Name ?? "";

    /// <summary>The paths of all saved battles that are not over.</summary>
    public static IEnumerable<string> Files(string ending = "") => PlayerData.SavedBattles().Where(file => file.EndsWith(ending + ".assets", StringComparison.Ordinal));

    public static bool Exists => File.Length > 0 && PlayerData.HasBattle(File);

    /// <summary>
    /// Tells the player when no saved battle can be given up for another one. Either the new one cannot begin, because the file of its level cannot be read. Or the file of a saved one
    /// could not be read since the start, so that its end could not be noted. If he has no right to read it, it makes way, and his next attempt succeeds.
    /// </summary>
    /// <param name="page">The screen on which he waits for that.</param>
    /// <param name="board">The board of the battle that is to begin, such as "Level_101".</param>
    /// <param name="freed">Called when a battle has made way, and its troops are at home.</param>
    /// <returns>True when the player is told, so that no other battle may begin.</returns>
    public static bool MustStay(BaseUI page, string board, Action? freed = null)
    {
        if (Files().Any() && Battles.WhyClosed(board) is { } why)
        {
            mobileMethd.showMobileToast(why);
            return true;
        }
        if (Files().FirstOrDefault(static file => PlayerData.CodeOf(file) == null) is not { } closed) return false;
        Errand.Run(page, Msg.getMsgByKey("key_loading"), done => MakeWay(closed, done, freed), mayGiveUp: false);
        return true;
    }

    static IEnumerator<Wait> MakeWay(string closed, Action done, Action? freed)
    {
        yield return PlayerData.UntilAllowed(closed);
        done();
        if (PlayerData.SetAsideForbidden(closed) is { } aside) TellOfForbidden(closed, aside);
        else mobileMethd.showMobileToast(Msg.WithPath("key_battleHeld", Path.GetFileName(closed)));
        if (!Exists) freed?.Invoke();
    }

    /// <summary>Tells the player that a saved battle has got another name. If the turn before has not taken its place, its troops come home.</summary>
    static void TellOfForbidden(string battle, string aside)
    {
        Remember("", Global.invalid);
        LookUp();
        AwayInBattle.ReleaseStranded();
        PlayerData.saveToFile();
        MsgDialog.Tell(Msg.WithPath(PlayerData.HasBattle(battle) ? "key_saveForbidden" : "key_battleForbidden", Path.GetFileName(aside)));
    }

    /// <summary>Where the player left the camera in the saved battle, and with which zoom. Null if it is not known.</summary>
    internal static (Vector3 Place, float Height)? View => Preferences.Get(ConstantData.PictureHeight, 0f) is > 0 and var height
        ? (new(Preferences.Get(ConstantData.PictureX, 0f), 0, Preferences.Get(ConstantData.PictureZ, 0f)), height) : null;

    internal static void KeepView(Vector3 place, float height)
    {
        Preferences.Set(ConstantData.PictureX, place.X);
        Preferences.Set(ConstantData.PictureZ, place.Z);
        Preferences.Set(ConstantData.PictureHeight, height);
        Preferences.Save();
    }

    public static void Remember(string file, int level)
    {
        Preferences.Set(ConstantData.recentRecodeFileSaveKey, file);
        Preferences.Set(ConstantData.recentRecodeFileSaveIdKey, level);
        Preferences.Save();
    }

    /// <summary>Deletes the saved battle. Troops and generals that fight in it can be used again.</summary>
    public static void GiveUp()
    {
        End(File.Length > 0 ? [File] : []);
        Remember("", Global.invalid);
    }

    /// <summary>Deletes the saved battle of a level, so that the level begins anew.</summary>
    /// <param name="level">The level's index in the list of its chapter.</param>
    public static void GiveUp(game_ChapterState chapter, int level)
    {
        var file = Global.MissionFile(level, chapter);
        if (chapter == game_ChapterState.game_ChallengeChapter && !PlayerData.HasBattle(file))
        {
            // The challenges have changed since this battle was saved, so its file has another name. Only one challenge is saved at a time.
            End([.. Files(Global.ChallengeModeFilePath)]);
        }
        else End([file]);
    }

    /// <summary>
    /// Brings the troops home and deletes the saved battles in one step. Otherwise, after a crash, troops could stay away in a battle that no longer
    /// exists.
    /// </summary>
    static void End(string[] files)
    {
        if (files.Length > 0) Global.OnEventTDU("level_deldata", "param," + Preferences.Get(ConstantData.recentRecodeFileSaveIdKey, Global.invalid));
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile(whenStored: null, endedBattles: files);
    }
}
