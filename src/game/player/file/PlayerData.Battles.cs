/// <summary>The saved battles. The player's file alone says which of them are over: it lists their codes, so that a battle ends in the same moment as it pays.</summary>
public static partial class PlayerData
{
    /// <summary>How many battles that are over stay in the list, even when their files are gone: somebody may restore a file later.</summary>
    const int MostOver = 100;

    /// <summary>The codes of battles that are over, the last one at the end.</summary>
    static string[] over = [];

    /// <summary>True when a battle is saved in this file, and is not over.</summary>
    internal static bool HasBattle(string file) => File.Exists(file) && !IsOver(Storage.CodeOf(file));

    /// <summary>True when the battle with this code is over. One with an unknown code is not.</summary>
    internal static bool IsOver(string? code) => over.Contains(code);

    /// <summary>The code of a saved battle; null while another program has held its file since the start.</summary>
    /// <param name="read">The code that was just read together with the battle. It is noted, because the file may be held when the battle ends.</param>
    internal static string? CodeOf(string battle, string? read = null) => Storage.CodeOf(battle, read);

    /// <summary>The paths of all saved battles that are not over.</summary>
    internal static IEnumerable<string> SavedBattles() => PlayerFile.BattlesIn(Global.mWritePath).Where(HasBattle);

    /// <summary>Gives the player up to three seconds to get the right to read a saved battle, while the screen goes on moving.</summary>
    internal static Wait UntilAllowed(string battle)
    {
        var clock = World.Current.Clock;
        var end = clock.RealTime + 3;
        return Wait.Until(() => !HeldFile.IsForbidden(battle) || clock.RealTime >= end);
    }

    /// <summary>Renames a saved battle that the player has no right to read. The turn before takes its place, unless he may not read that either; then it is renamed, too.</summary>
    /// <returns>The new path of the battle; null if it stays, because it can be read now or later, or because nothing is saved in this run.</returns>
    internal static string? SetAsideForbidden(string battle)
    {
        if (Storage.IsClosed || !HeldFile.IsForbidden(battle)) return null;
        var before = battle + SafeFile.PreviousEnding;
        try
        {
            if (HeldFile.IsForbidden(before)) SafeFile.SetAside(before);
            var aside = SafeFile.SetAside(battle);
            if (File.Exists(before)) SafeFile.Move(before, battle);
            World.Current.Log.Warning($"nobody may read {battle}; it is kept as {aside}");
            return aside;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            World.Current.Log.Warning(exception.Message);
            return null;
        }
    }

    /// <inheritdoc cref="PlayerFile.StoreBattle"/>
    internal static void StoreBattle(string file, byte[] battle, Action<SaveFault?> tell) => Storage.StoreBattle(file, battle, tell);

    /// <inheritdoc cref="PlayerFile.ChangeBattle"/>
    internal static void ChangeBattle(string file, Func<byte[], byte[]> change, Action<SaveFault?> tell) => Storage.ChangeBattle(file, change, tell);

    /// <summary>Adds everything that is saved at these paths to the battles that are over. The next image of the player's file makes it final.</summary>
    static void End(IEnumerable<string> battles)
    {
        over = [.. over.Union(battles.SelectMany(Storage.CodesAt))];
        if (over.Length <= MostOver) return;
        string?[] there = [.. PlayerFile.BattlesIn(Global.mWritePath).Select(static battle => CodeOf(battle))];
        over = [.. over.SkipLast(MostOver).Where(there.Contains), .. over.TakeLast(MostOver)];
    }
}
