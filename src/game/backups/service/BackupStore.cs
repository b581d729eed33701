using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Stores backups in a folder, the last three of each account. Each is a file of its own that is never changed: if a new one fails,
/// the one before it is still whole.
/// </summary>
public sealed class BackupStore(string folder)
{
    const int Kept = 3, FirstNumber = 1_000_000;
    const string Ending = ".backup";

    /// <summary>How many file numbers are tried for a new backup. After that it counts as not stored.</summary>
    const int MostTries = 20;

    /// <summary>Locks that make two uploads of one account wait for each other. Uploads of other accounts seldom share a lock.</summary>
    readonly Lock[] gates = [.. Enumerable.Range(0, 64).Select(static _ => new Lock())];

    /// <summary>The beginning of the file names for an account's backups. It is a digest, so that nothing in a request can name another file.</summary>
    public static string PlaceOf(string type, string id, string game) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{type}\n{id}\n{game}")))[..32];

    /// <summary>The newest backup of an account that is whole; null if there is none.</summary>
    /// <exception cref="HeldFileException">Another program holds a backup that may be newer.</exception>
    public KeptBackup? Newest(string place) => FilesOf(place).Select(static file => Open(file.Path)).FirstOrDefault(static backup => backup != null);

    /// <summary>The newest whole backup of every account.</summary>
    public IEnumerable<(string Place, KeptBackup Backup)> All() =>
        from place in Files("*").Select(static file => file.Place).Distinct()
        let backup = Newest(place)
        where backup != null
        select (place, backup);

    /// <exception cref="IOException">The backup could not be stored. The earlier ones have not changed.</exception>
    public void Store(string place, KeptBackup backup)
    {
        lock (GateOf(place))
        {
            Directory.CreateDirectory(folder);
            var next = FilesOf(place).Select(static file => file.Number + 1).FirstOrDefault(FirstNumber);
            var beside = $"{PathOf(place, next)}.{TypedCode.New()}";
            SafeFile.Write(beside, backup.ToBytes());
            TakeNumber(beside, place, next);
            DropOld(place);
        }
    }

    /// <summary>Gives a new backup the next free number. If two computers save at the same moment, the second one gets a higher number and replaces nothing.</summary>
    void TakeNumber(string file, string place, int first)
    {
        for (var number = first; ; number++)
            try
            {
                var path = PathOf(place, number);
                // Renaming a file may replace another one that appears at that moment. So a mark is made first, which only one computer can do.
                using var mark = new FileStream(path + ".taken", FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose);
                if (File.Exists(path)) continue;
                SafeFile.Move(file, path);
                return;
            }
            catch (Exception exception) when ((exception is IOException or UnauthorizedAccessException) && number < first + MostTries)
            {
                // Another computer is using this number, or was ended while it did. The next number is tried.
            }
            catch
            {
                SafeFile.Forget(file);
                throw;
            }
    }

    /// <summary>Makes the backup before the newest one count again, by putting the newest behind all others. With three backups, a third call restores the first order.</summary>
    /// <returns>The backup that counts now; null when there is no earlier one.</returns>
    public KeptBackup? BringBackEarlier(string place)
    {
        lock (GateOf(place))
        {
            var whole = FilesOf(place).Where(static file => Open(file.Path) != null).ToArray();
            if (whole.Length < 2) return null;
            SafeFile.Move(whole[0].Path, PathOf(place, whole[^1].Number - 1));
            return Newest(place);
        }
    }

    /// <summary>Deletes backups beyond the last three. Damaged ones are not counted, so that they do not cause the deletion of good ones.</summary>
    void DropOld(string place)
    {
        var whole = 0;
        foreach (var (_, _, path) in FilesOf(place))
            if (whole >= Kept) SafeFile.Forget(path);
            else if (MayBeWhole(path)) whole++;
    }

    static bool MayBeWhole(string path)
    {
        try
        {
            return Open(path) != null;
        }
        catch (HeldFileException)
        {
            return true;
        }
    }

    Lock GateOf(string place) => gates[Convert.ToInt32(place[..2], 16) % gates.Length];

    string PathOf(string place, int number) => Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{place}-{number:D7}{Ending}"));

    (string Place, int Number, string Path)[] FilesOf(string place) => [.. Files(place).OrderByDescending(static file => file.Number)];

    IEnumerable<(string Place, int Number, string Path)> Files(string place)
    {
        if (!Directory.Exists(folder)) yield break;
        foreach (var path in Directory.EnumerateFiles(folder, $"{place}-*{Ending}"))
            // Programs that synchronise folders make copies with other names. Those are not backups of their own.
            if (Path.GetFileNameWithoutExtension(path).Split('-') is [{ Length: 32 } found, var number] && int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var value))
                yield return (found, value, path);
    }

    static KeptBackup? Open(string path)
    {
        try
        {
            return KeptBackup.Read(HeldFile.Read(path));
        }
        catch (HeldFileException)
        {
            // The file may be the newest backup, so an older one must not be taken for it.
            throw;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException or FormatException)
        {
            return null;
        }
    }
}
