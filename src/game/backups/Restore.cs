/// <summary>
/// Brings an army here, from a backup or from those that are kept, whole or not at all. The present one is kept first with all its saved battles, unless
/// the other has all of it. Then the other takes its place in one step. When anything fails everything is as it was.
/// </summary>
public static class Restore
{
    const string Waiting = ".waiting";

    /// <summary>Why a file from a backup cannot come here, as the key of a text; none when it can.</summary>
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

    /// <summary>Where the army in a file comes from; none when this game cannot read it.</summary>
    public static ArmyPast? PastOf(byte[] save) => WhyNot(save) == null ? PlayerData.LookInto(save, static () => ArmyMarks.Present) : null;

    /// <summary>True when the present army is kept before this one takes its place. A saved battle lies beside the army's file, and in no other army.</summary>
    public static bool KeepsPresent(ArmyPast next) => PendingBattle.Files().Any() || !ArmyMarks.Present.HasGoneInto(next);

    /// <param name="save">A file of which <see cref="WhyNot"/> knows nothing bad.</param>
    /// <param name="end">Told whether the army stands here now.</param>
    public static void Bring(byte[] save, Action<bool> end) => Bring(save, null, end);

    /// <summary>A kept army comes back, and its battles wait for it.</summary>
    /// <param name="end">Told whether it stands here now.</param>
    public static void Bring(KeptArmy army, Action<bool> end) => Bring(army.Save, army.Name, end);

    /// <param name="from">The folder of a kept army; null for one from a backup.</param>
    static void Bring(byte[] save, string? from, Action<bool> end) => PlayerData.StoreAgain(isSafe =>
    {
        // A turn that the disk has refused so far has to leave with its battle.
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
            // Later they only get their names, for which there is always room.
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
            // A battle of the same name is replaced; the others leave with the army that fights them.
            var ended = battles.Where(battle => !returning.Contains(Path.GetFileName(battle)));
            List<Sequel> steps = [.. Sequel.End(ended)];
            if (beside != null) steps.Insert(0, new(beside, name));
            // A battle comes before the save of its turn before: whatever has its name goes together with that.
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
        // He has come for his army, and wants to see whether it is all there.
        Global.WantNothingToday();
    }

    /// <summary>The other army has not come: nothing stays of what was prepared for it.</summary>
    static void GiveUp(string data, string? beside) => World.Current.Files.Run(() =>
    {
        if (beside != null) KeptArmy.Drop(data + beside);
        CleanUp(data);
    });

    /// <summary>Deletes the copies of battles that waited for an army which never arrived.</summary>
    internal static void CleanUp(string data)
    {
        foreach (var battle in Directory.EnumerateFiles(data, $"*{Waiting}*")) File.Delete(battle);
    }
}
