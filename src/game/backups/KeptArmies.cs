/// <summary>Keeps armies on this computer. Their number is not limited, because each takes only some kilobytes.</summary>
public static class KeptArmies
{
    /// <summary>Keeps the army of a backup on this computer, before another one replaces it there. This is a task, because the army must first be on the disk.</summary>
    /// <param name="end">Called with true when the army is kept.</param>
    public static IEnumerator<Wait> Keep(byte[] save, Action<bool> end)
    {
        var (folder, isKept, isOver) = (KeptArmy.FolderOf(KeptArmy.NewName(World.Current.Clock.Source(), KeptWhy.Backup)), false, false);
        World.Current.Files.Run(() =>
        {
            Keep(folder, save);
            isKept = true;
        }, () => isOver = true);
        yield return Wait.Until(() => isOver);
        end(isKept);
    }

    /// <summary>Keeps an army in a new folder, unless it is already kept: an earlier attempt to replace its backup may have failed.</summary>
    public static void Keep(string folder, byte[] save)
    {
        if (!KeptArmy.All().Any(army => army.Save.AsSpan().SequenceEqual(save))) KeptArmy.Write(folder, save);
    }

    /// <summary>Called at the start of the game. It deletes armies that were on their way here, but never came, and takes over those that older versions of the game kept.</summary>
    public static void TakeUp()
    {
        foreach (var folder in KeptArmy.Folders().Where(static folder => folder != Global.mWritePath && folder.EndsWith($"-{KeptWhy.Coming}/", StringComparison.Ordinal)).ToArray())
            if (KeptArmy.CopiesIn(folder).First().EndsWith(KeptArmy.SaveName, StringComparison.Ordinal)) KeptArmy.Drop(folder);
        OlderGames.TakeUp();
    }
}
