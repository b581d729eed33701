/// <summary>
/// Replaces the player's army by another one, from a backup or from the kept armies. First the present army is kept with all its saved battles, unless
/// the other one contains all of it. Everything happens in one step; if anything fails, the present army stays as it was.
/// </summary>
public static class Restore
{
    const string Waiting = ".waiting";

    /// <summary>The key of a text that says why the army in a file cannot be brought here; null if it can.</summary>
    public static string? WhyNot(byte[] save)
    {
        try
        {
            return PlayerData.IsOfLaterGame(save) ? "key_backupLater" : PlayerData.CheckAccountID(save) ? null : "key_backupDamaged";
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
    /// <param name="end">Called with true when the army is here now.</param>
    public static void Bring(byte[] save, Action<bool> end) => Bring(save, null, end);

    /// <summary>Brings back a kept army with its saved battles.</summary>
    /// <param name="end">Called with true when the army is here now.</param>
    public static void Bring(KeptArmy army, Action<bool> end) => Bring(army.Save, army.Name, end);

    /// <param name="from">The name of the folder of a kept army; null for an army from a backup.</param>
    static void Bring(byte[] save, string? from, Action<bool> end) => PlayerData.StoreAgain(isSafe =>
    {
        // A turn that the disk has refused so far must be saved first, so that it is kept with its battle.
        if (isSafe) Exchange(save, from, end);
        else end(false);
    });

    static void Exchange(byte[] save, string? from, Action<bool> end)
    {
        var world = World.Current;
        var (data, present, pending, battles) = (Global.mWritePath, PlayerData.ToImage(), PendingBattle.Remembered, PendingBattle.Files().ToArray());
        var name = KeepsPresent(PastOf(save)!) ? KeptArmy.NewName(world.Clock.Source()) : null;
        var beside = name == null ? null : name + SafeFile.NewEnding;
        (string File, int Level) next = ("", Global.invalid);
        string[]? returning = null;
        world.Files.Run(() =>
        {
            if (beside != null) KeptArmy.Write(data + beside, present, battles, pending);
            if (from != null) next = KeptArmy.PendingIn(data + from);
            string[] found = from == null ? [] : [.. KeptArmy.BattlesIn(data + from).Order(StringComparer.Ordinal)];
            // The battles are copied now. The last step then only renames them, which needs no room on the disk.
            foreach (var battle in found) SafeFile.Write(data + battle + Waiting, HeldFile.Read(Path.Combine(data + from, battle)));
            returning = found;
        }, () =>
        {
            if (returning == null)
            {
                GiveUp(data, beside);
                end(false);
                return;
            }
            // A saved battle is replaced if the other army has one with the same name. All others are deleted here, since they are kept with their army.
            var ended = battles.Where(battle => !returning.Contains(Path.GetFileName(battle)));
            List<Sequel> steps = [.. Sequel.End(ended)];
            if (beside != null) steps.Insert(0, new(beside, name));
            // The order matters: when a battle gets its name, an older save with the ending for the turn before is deleted, so that save must follow.
            steps.AddRange(returning.Select(static battle => new Sequel(battle + Waiting, battle)));
            if (from != null) steps.Add(new(from));
            PlayerData.Exchange(save, returning.Length == 0 ? AwayInBattle.ReleaseAll : null, [.. steps], isStored =>
            {
                if (isStored) HasCome(data, next);
                else GiveUp(data, beside);
                end(isStored);
            });
        });
    }

    static void HasCome(string data, (string File, int Level) pending)
    {
        PendingBattle.Remember(pending.File.Length > 0 ? data + pending.File : "", pending.Level);
        PendingBattle.LookUp();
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
