using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

/// <summary>
/// Answers the game's requests: it tells the date, stores backups and knows gift codes. For a folder the game calls it directly;
/// the server makes it available at an address. Safe to call from many threads.
/// </summary>
/// <param name="isShared">
/// True when several players use it. The codes of their accounts are then not stored beside the backups. It deletes old backups by itself, because the games keep
/// them before they replace them. In the player's own folder the game does that (<see cref="SideBackups"/>).
/// </param>
/// <param name="isNamed">True when the player has named the folder, which was then made. If it is missing now, its drive is not connected, so it is not made again.</param>
/// <param name="computer">The last three digits of the numbers that this computer gives to backups.</param>
/// <param name="tell">Gets one line for the owner of the folder when the service cannot do something: once for each reason, until a backup is stored again.</param>
public sealed partial class BackupService(string folder, Func<DateTimeOffset> clock, bool isShared, bool isNamed, int computer = BackupStore.Server, Action<string>? tell = null)
{
    readonly ConcurrentDictionary<string, bool> told = [];

    public BackupStore Backups { get; } = new(folder, computer);
    public GiftCodeStore Gifts { get; } = new(folder);

    /// <summary>The answer when the service cannot do something now.</summary>
    public static WebAnswer Refused => Text(BackupProtocol.Busy);

    /// <summary>Called when the game or the server starts. Deletes what was left of backups that were cut off.</summary>
    public void CleanUp()
    {
        try
        {
            Backups.CleanUp(clock());
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The folder cannot be read now. The files only take some room in it.
        }
    }

    /// <summary>True when the account of the request has a backup here, or when that cannot be seen now.</summary>
    public bool Knows(OwnRequest request)
    {
        try
        {
            return PlaceOf(request) is { } place && Backups.Newest(place) != null;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    public WebAnswer Answer(OwnRequest request)
    {
        try
        {
            if (isNamed && !Directory.Exists(folder)) throw new DirectoryNotFoundException($"{Folders.InWords(folder)} is missing");
            return request.Path switch
            {
                BackupProtocol.Query => Text(Find(request)),
                BackupProtocol.Upload => Text(Keep(request)),
                BackupProtocol.Download => Fetch(request),
                BackupProtocol.Gift => Text(Gifts.Take(request.Query.GetValueOrDefault("code", ""), request.Query.GetValueOrDefault("mark", "")) switch
                {
                    null => BackupProtocol.Wrong,
                    GiftCodeStore.Used => BackupProtocol.Used,
                    var rewardClass => rewardClass.Value.ToString(CultureInfo.InvariantCulture),
                }),
                BackupProtocol.Date => Text(Today(request)),
                _ => Nothing("there is nothing here"),
            };
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Tell(exception.Message);
            return request.Path == BackupProtocol.Download ? Nothing(BackupProtocol.Busy) : Text(BackupProtocol.Busy);
        }
    }

    /// <summary>Tells the owner of the folder a reason that he has not heard. A file is only named if it is there: the names of others are those of a request.</summary>
    void Tell(string reason)
    {
        var line = FileName.Replace(reason, name => Path.Exists(folder + name.Value) ? name.Value : "");
        if (told.TryAdd(line, true)) tell?.Invoke(line);
    }

    /// <summary>The name of a backup or a gift in a message of the system, with the separator before it.</summary>
    [GeneratedRegex(@"[/\\][0-9a-f]{32}[^'\s]*")]
    private static partial Regex FileName { get; }

    string Find(OwnRequest request) =>
        PlaceOf(request) is not { } place ? BackupProtocol.Wrong : Backups.Newest(place) is { } backup ? BackupProtocol.Tell(backup.Facts) : BackupProtocol.None;

    string Keep(OwnRequest request)
    {
        var (id, name) = (request.Query.GetValueOrDefault("accountid", ""), request.Query.GetValueOrDefault("playerName", ""));
        if (PlaceOf(request) is not { } place || name.Length > BackupProtocol.LongestText || request.File is not { Length: <= BackupProtocol.LargestBackup } body
            || request.Query.GetValueOrDefault("md5") != BackupProtocol.DigestOf(id, request.Query["game"])
            || !int.TryParse(request.Query.GetValueOrDefault("playTime"), NumberStyles.None, CultureInfo.InvariantCulture, out var playTime)) return BackupProtocol.Wrong;
        try
        {
            // A backup of which only a part has arrived must not replace a whole one.
            BackupPayload.Read(body);
        }
        catch (InvalidDataException)
        {
            return BackupProtocol.Wrong;
        }
        // A folder may be used by a game at first and by a server later. The server then keeps the codes that are already there.
        var code = isShared ? Backups.Newest(place)?.Code ?? "" : id;
        Backups.Store(place, new(new(playTime, clock(), name), code, body));
        told.Clear();
        if (isShared) Backups.DropOld(place);
        return BackupProtocol.Stored;
    }

    WebAnswer Fetch(OwnRequest request) => PlaceOf(request) is { } place && Backups.Newest(place) is { } backup ? new(200, backup.Body, "", HasLength: true) : Nothing(BackupProtocol.None);

    static string? PlaceOf(OwnRequest request)
    {
        var (type, id, game) = (request.Query.GetValueOrDefault("accountType", ""), request.Query.GetValueOrDefault("accountid", ""), request.Query.GetValueOrDefault("game", ""));
        return new[] { type, id, game }.All(static text => text.Length is > 0 and <= BackupProtocol.LongestText) ? BackupStore.PlaceOf(type, id, game) : null;
    }

    /// <summary>The date where the player is: year, month from 0, day.</summary>
    string Today(OwnRequest request)
    {
        var asked = request.Query.GetValueOrDefault("offsetMill", "0");
        if (!long.TryParse(asked, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var offset)) return BackupProtocol.Wrong;
        if (offset is < -TimeSpan.MillisecondsPerDay or > TimeSpan.MillisecondsPerDay) return BackupProtocol.Wrong;
        var date = clock().UtcDateTime.AddMilliseconds(offset);
        return string.Create(CultureInfo.InvariantCulture, $"{date.Year},{date.Month - 1},{date.Day}");
    }

    static WebAnswer Text(string text) => new(200, Encoding.UTF8.GetBytes(text), "", HasLength: true);

    /// <summary>An answer without a length. By this the game knows that the bytes are no backup.</summary>
    static WebAnswer Nothing(string text) => new(404, Encoding.UTF8.GetBytes(text), "there is nothing", HasLength: false);
}
