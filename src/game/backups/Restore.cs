/// <summary>
/// Brings another army here, from a backup or from the kept armies. The present one stays in its folder with its saved battles, and is a kept army from then on. If anything
/// fails, everything is as it was.
/// </summary>
public static class Restore
{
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

    /// <summary>True when the present army is kept if this one replaces it. That is always so with saved battles, since no other army contains them.</summary>
    public static bool KeepsPresent(ArmyPast next) => PendingBattle.Files().Any() || !ArmyMarks.Present.HasGoneInto(next);

    /// <param name="save">The content of a player's file. <see cref="WhyNot(byte[])"/> must be null for it.</param>
    /// <param name="end">Called with null when the army is here now, or with words that tell the player why it is not.</param>
    public static void Bring(byte[] save, Action<string?> end) => Bring(new KeptArmy("", World.Current.Clock.Source(), KeptWhy.Coming, save), end);

    /// <summary>Brings back a kept army with its saved battles.</summary>
    /// <param name="end">Called with null when the army is here now, or with words that tell the player why it is not.</param>
    public static void Bring(KeptArmy army, Action<string?> end)
    {
        var (world, isNew) = (World.Current, army.Name.Length == 0);
        var coming = KeptArmy.FolderOf(isNew ? KeptArmy.NewName(army.Since, KeptWhy.Coming) : army.Name);
        PlayerData.StoreAll(() =>
        {
            if (isNew) KeptArmy.Write(coming, army.Save);
            else if (KeptArmy.Read(coming) is not { IsHeld: false }) throw new HeldFileException(coming, new IOException("its army cannot be read"));
            ArmyHere.Become(coming);
        }, fault =>
        {
            // If the player has asked twice, another army may be here by now, or this one already.
            var going = Global.mWritePath;
            if (going == coming)
            {
                end(null);
                return;
            }
            var isKept = PastOf(army.Save) is not { } past || KeepsPresent(past);
            fault ??= GoOn(coming);
            if (fault != null) world.Log.Warning("an army could not be brought here: " + fault.Reason);
            // This job runs after all others that still have to be done with files.
            world.Files.Run(() =>
            {
                if (fault != null && isNew) KeptArmy.Drop(coming);
                else if (fault == null && !isKept && KeptArmy.HoldsOnlyItself(going)) KeptArmy.Drop(going);
            }, () => end(fault == null ? null : fault.IsHeld ? Msg.WithPath("key_backupFolderHeld", Folders.InWords(world.Folders.Data)) : Msg.getMsgByKey("key_restoreFailed")));
        });
    }

    /// <returns>Why the army that was to come cannot be read, so that the other one stays; null when it is here.</returns>
    static SaveFault? GoOn(string coming)
    {
        try
        {
            PlayerData.GoOnIn(coming);
        }
        catch (Exception exception)
        {
            World.Current.Log.Error("an army could not take the place of another", exception);
            return SaveFault.Of(exception);
        }
        finally
        {
            // The note may name an army that could not come, or another one for which the player has asked meanwhile.
            var here = Global.mWritePath;
            World.Current.Files.Run(() => ArmyHere.Become(here));
        }
        PendingBattle.Remember("", Global.invalid);
        PendingBattle.LookUp();
        MapMemory.Forget();
        // No popup may open today: the player has come for his army, and wants to see whether all of it is there.
        Global.WantNothingToday();
        return null;
    }
}
