/// <summary>
/// Replaces the player's army by another one, from a backup or from the kept armies. First the present army is kept with all its saved battles, unless
/// the other one contains all of it. Everything happens in one step; if anything fails, the present army stays as it was.
/// </summary>
public static class Restore
{
    const string Waiting = ".waiting";

    /// <summary>The key of a text that says why the army in a file cannot be brought here; null if it can.</summary>
    public static string? WhyNot(byte[] save) => WhyNot(save, PlayerData.CheckAccountID);

    /// <summary>The key of a text that says why a kept army cannot come back; null if it can. There is no other copy of it, so it may be damaged as long as it can be read.</summary>
    public static string? WhyNot(KeptArmy army) => WhyNot(army.Save, static save => PlayerData.CheckAccountID(save) || PlayerData.CanRead(save));

    /// <summary>True when the file of a kept army is damaged, so that some of its values may be wrong.</summary>
    public static bool IsDamaged(KeptArmy army) => !PlayerData.CheckAccountID(army.Save);

    static string? WhyNot(byte[] save, Func<byte[], bool> isGood)
    {
        try
        {
            return PlayerData.IsOfLaterGame(save) ? "key_backupLater" : isGood(save) ? null : "key_backupDamaged";
        }
        catch (InvalidDataException)
        {
            return "key_backupDamaged";
        }
    }

    /// <summary>The past of the army in a file; null if this version of the game cannot read it.</summary>
    public static ArmyPast? PastOf(byte[] save) => WhyNot(save) == null ? PlayerData.LookInto(save, static () => ArmyMarks.Present) : null;

    /// <summary>True when the present army will be kept before this one replaces it. That is always so with saved battles, since no other army contains them.</summary>
    public static bool KeepsPresent(ArmyPast next) => PendingBattle.Files().Any() || !ArmyMarks.Present.HasGoneInto(next);

    /// <param name="save">The content of a player's file. <see cref="WhyNot"/> must be null for it.</param>
    /// <param name="end">Called with null when the army is here now, or with words that tell the player why it is not.</param>
    public static void Bring(byte[] save, Action<string?> end) => Bring(save, null, end);

    /// <summary>Brings back a kept army with its saved battles.</summary>
    /// <param name="end">Called with null when the army is here now, or with words that tell the player why it is not.</param>
    public static void Bring(KeptArmy army, Action<string?> end) => Bring(army.Save, army.Name, end);

    /// <param name="from">The name of the folder of a kept army; null for an army from a backup.</param>
    static void Bring(byte[] save, string? from, Action<string?> end) => PlayerData.StoreAgain(fault =>
    {
        // What the disk has refused so far must be done first: a turn is kept with its battle, a battle that is over is not, and one that still returns belongs to the present army.
        if (fault == null && !PlayerData.IsBehind) Exchange(save, from, end);
        else end(WhyFailed(isHeld: fault is not { IsHeld: false }));
    });

    static string WhyFailed(bool isHeld) => isHeld ? Msg.WithPath("key_backupFolderHeld", Folders.InWords(Global.mWritePath)) : Msg.getMsgByKey("key_restoreFailed");

    static void Exchange(byte[] save, string? from, Action<string?> end)
    {
        var world = World.Current;
        var (data, present, pending, battles) = (Global.mWritePath, PlayerData.ToImage(), PendingBattle.Remembered, PendingBattle.Files().ToArray());
        var past = PastOf(save);
        var name = past == null || KeepsPresent(past) ? KeptArmy.NewName(world.Clock.Source(), KeptWhy.Here) : null;
        var beside = name == null ? null : name + SafeFile.NewEnding;
        (string File, int Level) next = ("", Global.invalid);
        string[] returning = [];
        world.Files.Run(() => Prepare(Copy), fault =>
        {
            if (fault != null)
            {
                GiveUp(data, beside);
                end(WhyFailed(fault.IsHeld));
                return;
            }
            // A saved battle is replaced if the other army has one with the same name. All others are deleted here, since they are kept with their army.
            var ended = battles.Where(battle => !returning.Contains(Path.GetFileName(battle)));
            List<Sequel> steps = [.. Sequel.End(ended)];
            if (beside != null) steps.Insert(0, new(beside, name));
            // The order matters: when a battle gets its name, an older save with the ending for the turn before is deleted, so that save must follow.
            steps.AddRange(returning.Select(static battle => new Sequel(battle + Waiting, battle)));
            // A damaged army stays, since somebody may still mend its file.
            if (from != null && past != null) steps.Add(new(from));
            PlayerData.Exchange(save, returning.Length == 0 ? AwayInBattle.ReleaseAll : null, [.. steps], refused =>
            {
                if (refused == null) HasCome(data, next);
                else GiveUp(data, beside);
                end(refused == null ? null : WhyFailed(refused.IsHeld));
            });
        });

        void Copy()
        {
            if (beside != null) KeptArmy.Write(data + beside, present, battles, pending);
            if (from != null) next = KeptArmy.PendingIn(data + from);
            string[] found = from == null ? [] : [.. KeptArmy.BattlesIn(data + from).Order(StringComparer.Ordinal)];
            // The battles are copied now. The last step then only renames them, which needs no room on the disk.
            foreach (var battle in found) SafeFile.Write(data + battle + Waiting, HeldFile.Read(Path.Combine(data + from, battle)));
            returning = found;
        }
    }

    /// <summary>Does something with files on the worker thread. Returns why it failed; null when all is well.</summary>
    static SaveFault? Prepare(Action copy)
    {
        try
        {
            copy();
            return null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning("an army could not be brought here: " + exception.Message);
            return SaveFault.Of(exception);
        }
    }

    static void HasCome(string data, (string File, int Level) pending)
    {
        PendingBattle.Remember(pending.File.Length > 0 ? data + pending.File : "", pending.Level);
        PendingBattle.LookUp();
        MapMemory.Forget();
        // No popup may open today: the player has come for his army, and wants to see whether all of it is there.
        Global.WantNothingToday();
    }

    /// <summary>Deletes what was prepared for the other army, because it could not be brought here.</summary>
    static void GiveUp(string data, string? beside) => World.Current.Files.Run(() =>
    {
        if (beside != null) KeptArmy.Drop(data + beside);
        CleanUp(data);
    });

    /// <summary>Deletes copies of battles that were made for an army which never came.</summary>
    internal static void CleanUp(string data)
    {
        foreach (var battle in Directory.EnumerateFiles(data, $"*{Waiting}*")) File.Delete(battle);
    }
}
