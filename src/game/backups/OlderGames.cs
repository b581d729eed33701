using System.Security.Cryptography;
using System.Text;

/// <summary>Finishes what older versions of the game have begun with armies and battles, and takes over the armies that they kept.</summary>
static class OlderGames
{
    /// <summary>Names in the data folder: the army before a backup was restored, and the backup that was replaced last.</summary>
    const string BeforeRestore = "before-restore", Replaced = "replaced.backup";

    /// <summary>
    /// Does what a note beside the first army's file says, if it belongs to that file: a line with one name deletes a battle or an army, and one with two names gives the first
    /// the name of the second. Older games know only this army, whichever is here now.
    /// </summary>
    public static void FinishNote()
    {
        var data = World.Current.Folders.Data;
        var note = data + PlayerData.FileName + ".battles";
        if (!File.Exists(note)) return;
        try
        {
            var parts = Encoding.UTF8.GetString(HeldFile.Read(note)).Split("\n\n").Select(static part => part.Split('\n'));
            var mark = KeptArmy.CopiesIn(data).Select(static copy => Convert.ToHexString(SHA256.HashData(HeldFile.Read(copy)))).FirstOrDefault();
            foreach (var line in parts.LastOrDefault(part => part[0] == mark)?.Skip(1) ?? [])
                if (line.Split('|') is [{ Length: > 0 }, ..] and [.., { Length: > 0 }] names) HeldFile.Wait(() => Do(data, names[0], names[^1]));
            File.Delete(note);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The note counts only together with this file, so nothing may be saved before all of it is done.
            World.Current.HeldFile ??= note;
            World.Current.Log.Warning("what belongs to the player's file is not done yet: " + exception.Message);
        }
    }

    static void Do(string data, string name, string becomes)
    {
        var (from, target) = (data + Path.GetFileName(name), data + Path.GetFileName(becomes));
        if (from != target && !Path.Exists(from)) return;
        if (Directory.Exists(target)) Directory.Delete(target, recursive: true);
        else SafeFile.Delete(target);
        if (from != target) SafeFile.Move(from, target);
    }

    public static void TakeUp()
    {
        var data = World.Current.Folders.Data;
        foreach (var step in (ReadOnlySpan<Action>)[() => FinishBegun(data), () => TakeOverBeforeRestore(data), () => TakeOverReplaced(data), () => DropCopies(data)])
            try
            {
                step();
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                World.Current.Log.Warning("not every army that gave way is in its place: " + exception.Message);
            }
    }

    /// <summary>Finishes the keeping of an army when the game was ended in the middle of it. The copy is deleted if the army is still the present one; otherwise it is kept.</summary>
    static void FinishBegun(string data)
    {
        foreach (var folder in Directory.GetDirectories(data, "*" + SafeFile.NewEnding))
            if (!KeptArmy.IsFolder(Path.GetFileName(folder)) && folder != data + BeforeRestore + SafeFile.NewEnding) continue;
            else if (!KeptArmy.CopiesIn(folder + "/").Any()) KeptArmy.Drop(folder + "/");
            else if (KeptArmy.Read(folder + "/") is not { IsHeld: false } army) continue;
            else if (IsHere(army, folder, data)) KeptArmy.Drop(folder + "/");
            else SafeFile.Move(folder, data + KeptArmy.NewName(army.Since));
    }

    static bool IsHere(KeptArmy army, string folder, string data) =>
        PlayerFile.BattlesIn(folder).All(battle => File.Exists(data + Path.GetFileName(battle))) && Restore.PastOf(army.Save)?.HasGoneInto(ArmyMarks.Present) == true;

    static void TakeOverBeforeRestore(string data)
    {
        var folder = data + BeforeRestore;
        if (KeptArmy.Read(folder + "/") is { IsHeld: false } army) SafeFile.Move(folder, data + KeptArmy.NewName(army.Since));
    }

    static void TakeOverReplaced(string data)
    {
        var file = data + Replaced;
        if (!File.Exists(file)) return;
        try
        {
            KeptArmies.Keep(KeptArmy.FolderOf(KeptArmy.NewName(File.GetLastWriteTimeUtc(file))), BackupPayload.Read(KeptBackup.Read(HeldFile.Read(file)).Body).Save);
            SafeFile.Delete(file);
        }
        catch (InvalidDataException exception)
        {
            World.Current.Log.Warning($"{file} is damaged: {exception.Message}");
        }
    }

    /// <summary>Deletes copies of battles that were made for an army which never came.</summary>
    static void DropCopies(string data)
    {
        foreach (var battle in Directory.GetFiles(data, "*.waiting*")) File.Delete(battle);
    }
}
