using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// A folder of backups, the last three of each account. Each is a file of its own that is never written again: whatever happens to a new one,
/// the one before it is whole.
/// </summary>
public sealed class BackupStore(string folder)
{
    const int Kept = 3, FirstNumber = 1_000_000;
    const string Ending = ".backup";

    /// <summary>So many numbers are tried before a backup counts as not stored.</summary>
    const int MostTries = 20;

    /// <summary>Two uploads of one account follow each other; others need not wait for them.</summary>
    readonly Lock[] gates = [.. Enumerable.Range(0, 64).Select(static _ => new Lock())];

    /// <summary>Where an account's backups lie: a digest, so that nothing in a request can name a file.</summary>
    public static string PlaceOf(string type, string id, string game) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{type}\n{id}\n{game}")))[..32];

    /// <summary>The newest backup that is whole.</summary>
    /// <exception cref="HeldFileException">Another program holds one that may be newer.</exception>
    public KeptBackup? Newest(string place) => FilesOf(place).Select(static file => Open(file.Path)).FirstOrDefault(static backup => backup != null);

    /// <summary>The newest backup of every account.</summary>
    public IEnumerable<(string Place, KeptBackup Backup)> All() =>
        from place in Files("*").Select(static file => file.Place).Distinct()
        let backup = Newest(place)
        where backup != null
        select (place, backup);

    /// <exception cref="IOException">It could not be stored; the earlier ones are as they were.</exception>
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

    /// <summary>Gives a file the next free number. Two computers may save in the same moment: the second one replaces nothing, it comes after the first.</summary>
    void TakeNumber(string file, string place, int first)
    {
        for (var number = first; ; number++)
            try
            {
                var path = PathOf(place, number);
                // A file that appears in the moment of a move may be replaced by it. This mark only one computer can make.
                using var mark = new FileStream(path + ".taken", FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose);
                if (File.Exists(path)) continue;
                SafeFile.Move(file, path);
                return;
            }
            catch (Exception exception) when ((exception is IOException or UnauthorizedAccessException) && number < first + MostTries)
            {
                // Another computer takes this number, or was ended while it did.
            }
            catch
            {
                SafeFile.Forget(file);
                throw;
            }
    }

    /// <summary>The newest backup steps back behind the others, so that the one before it counts again. Done three times, all is as it was.</summary>
    /// <returns>The one that counts now; none when there is no earlier one.</returns>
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

    /// <summary>A damaged one counts for nothing, so it pushes none out.</summary>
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
            // What a synchronising program names otherwise is a copy of its own.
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
            // It is there, and an older one must not pass for the newest.
            throw;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException or ArgumentException or FormatException)
        {
            return null;
        }
    }
}
