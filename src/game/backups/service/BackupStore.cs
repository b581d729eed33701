using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Stores backups in a folder. Each is a file of its own that is never changed: if a new one fails, the one before it is still whole.
/// </summary>
/// <param name="computer">
/// The last three digits of the numbers that this computer gives, so that two computers which cannot see each other's backups never use the same number.
/// </param>
public sealed class BackupStore(string folder, int computer = BackupStore.Server)
{
    /// <summary>How many computers have digits of their own, and the digits of a server. A game has any others.</summary>
    public const int Computers = 1000, Server = 0;

    /// <summary>How many backups of an account stay when a new one is stored.</summary>
    public const int Kept = 3;

    const int FirstNumber = 1_000_000;
    const string Ending = ".backup", Taken = ".taken";

    /// <summary>A file that nobody has written for so long, and that no program holds, was left behind by a backup that was cut off.</summary>
    static readonly TimeSpan cutOff = TimeSpan.FromSeconds(10);

    /// <summary>How many file numbers are tried for a new backup. After that it counts as not stored.</summary>
    const int MostTries = 20;

    /// <summary>Locks that make two uploads of one account wait for each other. Uploads of other accounts seldom share a lock.</summary>
    readonly Lock[] gates = [.. Enumerable.Range(0, 64).Select(static _ => new Lock())];

    /// <summary>The beginning of the file names for an account's backups. It is a digest, so that nothing in a request can name another file.</summary>
    public static string PlaceOf(string type, string id, string game) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{type}\n{id}\n{game}")))[..32];

    /// <summary>The newest backup of an account that is whole; null if there is none.</summary>
    /// <exception cref="HeldFileException">Another program holds a backup that may be newer.</exception>
    public KeptBackup? Newest(string place) => FilesOf(place).Select(static file => Open(file.Path)).FirstOrDefault(static backup => backup != null);

    /// <summary>All backups of an account, the newest first. Those that cannot be read now are among them.</summary>
    /// <param name="place">The beginning of the account's file names; "*" for all accounts.</param>
    public IReadOnlyList<BackupFile> AllOf(string place) =>
        [.. from file in Files(place) orderby file.Number descending, file.IsRenamed select BackupFile.Read(file.Path, file.IsRenamed)];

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
            var highest = FilesOf(place).Select(static file => file.Number).FirstOrDefault(FirstNumber);
            var next = (highest / Computers + 1) * Computers + computer;
            var beside = $"{PathOf(place, next)}.{TypedCode.New()}";
            SafeFile.Write(beside, backup.ToBytes());
            TakeNumber(beside, place, next);
        }
    }

    /// <summary>Gives a new backup the next free number. If two programs with the same digits save at the same moment, the second one gets a higher number and replaces nothing.</summary>
    void TakeNumber(string file, string place, int first)
    {
        for (var number = first; ; number += Computers)
            try
            {
                var path = PathOf(place, number);
                // Renaming a file may replace another one that appears at that moment. So a mark is made first, which only one computer can do.
                using var mark = new FileStream(path + Taken, FileMode.CreateNew, FileAccess.Write, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose);
                if (File.Exists(path)) continue;
                SafeFile.Move(file, path);
                return;
            }
            catch (Exception exception) when ((exception is IOException or UnauthorizedAccessException) && number < first + MostTries * Computers)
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
            SafeFile.Move(whole[0].Path, PathOf(place, whole[^1].Number - Computers));
            return Newest(place);
        }
    }

    /// <summary>
    /// Deletes backups beyond the last three. Damaged ones are not counted, so that they do not cause the deletion of good ones. Those of other computers stay, because
    /// each game looks whether their armies are kept before it deletes them.
    /// </summary>
    public void DropOld(string place)
    {
        lock (GateOf(place))
        {
            var whole = 0;
            foreach (var (number, path) in FilesOf(place))
                if (whole < Kept) whole += BackupFile.Read(path).Backup != null ? 1 : 0;
                else if (number % Computers == computer) SafeFile.Forget(path);
        }
    }

    /// <summary>Deletes what was left of backups that were cut off, because a program was ended or a computer lost its power.</summary>
    public void CleanUp(DateTimeOffset now)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var path in Directory.EnumerateFiles(folder, $"*{Ending}.*").Where(IsUnfinished).ToArray())
            try
            {
                if (now - File.GetLastWriteTimeUtc(path) < cutOff) continue;
                // Another game that is writing this file does not share it, so it cannot be opened here.
                using var unused = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None, bufferSize: 1, FileOptions.DeleteOnClose);
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                // The file is in use or gone already.
            }
    }

    /// <summary>True for the names of files that exist only while a backup is being stored.</summary>
    static bool IsUnfinished(string path)
    {
        var name = Path.GetFileName(path);
        var (backup, rest) = (name[..name.IndexOf(Ending, StringComparison.Ordinal)], name[(name.IndexOf(Ending, StringComparison.Ordinal) + Ending.Length)..]);
        var code = rest.EndsWith(SafeFile.NewEnding, StringComparison.Ordinal) ? rest[..^SafeFile.NewEnding.Length] : rest;
        return NumberIn(backup) is (_, _, false) && (rest == Taken || code.Length > 0 && TypedCode.Read(code[1..]) == code[1..]);
    }

    Lock GateOf(string place) => gates[Convert.ToInt32(place[..2], 16) % gates.Length];

    string PathOf(string place, int number) => Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{place}-{number:D7}{Ending}"));

    (int Number, string Path)[] FilesOf(string place) =>
        [.. from file in Files(place) where !file.IsRenamed orderby file.Number descending select (file.Number, file.Path)];

    IEnumerable<(string Place, int Number, bool IsRenamed, string Path)> Files(string place)
    {
        if (!Directory.Exists(folder)) yield break;
        foreach (var path in Directory.EnumerateFiles(folder, $"{place}-*{Ending}"))
            if (NumberIn(Path.GetFileNameWithoutExtension(path)) is var (found, number, isRenamed)) yield return (found, number, isRenamed, path);
    }

    /// <summary>Reads the name of a backup: the account and the number. Programs that synchronise folders add words of their own when two files have the same name.</summary>
    static (string Place, int Number, bool IsRenamed)? NumberIn(string name)
    {
        const int length = 32;
        if (name.Length <= length || name[length] != '-') return null;
        var rest = name[(length + 1)..];
        var digits = string.Concat(rest.TakeWhile(char.IsAsciiDigit));
        return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? (name[..length], number, digits.Length < rest.Length) : null;
    }

    /// <returns>The backup; null when it is damaged or gone.</returns>
    /// <exception cref="HeldFileException">Another program holds the file. It may be the newest backup, so an older one must not be taken for it.</exception>
    static KeptBackup? Open(string path) => BackupFile.Read(path) is var file && file.Fault is HeldFileException held ? throw held : file.Backup;
}
