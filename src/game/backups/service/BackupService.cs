using System.Globalization;
using System.Text;

/// <summary>
/// The other side of the requests: tells the date, keeps backups, knows gift codes. The game asks it directly for what lies in a folder,
/// and the server puts it behind an address. Safe to be asked by many at once.
/// </summary>
/// <param name="isShared">Several people come here: codes of accounts are not kept beside their backups.</param>
/// <param name="isNamed">The folder was named by the player, and made then. If it is missing its drive is, too, so no new one is made.</param>
public sealed class BackupService(string folder, Func<DateTimeOffset> clock, bool isShared, bool isNamed)
{
    public BackupStore Backups { get; } = new(folder);
    public GiftCodeStore Gifts { get; } = new(folder);

    /// <summary>What cannot be done now.</summary>
    public static WebAnswer Refused => Text(BackupProtocol.Busy);

    /// <summary>Whether the request's account has a backup here.</summary>
    public bool Knows(OwnRequest request)
    {
        try
        {
            return PlaceOf(request) is { } place && Backups.Newest(place) != null;
        }
        catch (HeldFileException)
        {
            return true;
        }
    }

    public WebAnswer Answer(OwnRequest request)
    {
        try
        {
            if (isNamed && !Directory.Exists(folder)) throw new DirectoryNotFoundException(folder);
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
            return request.Path == BackupProtocol.Download ? Nothing(BackupProtocol.Busy) : Text(BackupProtocol.Busy);
        }
    }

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
            // One that was cut off on its way takes no other's place.
            BackupPayload.Read(body);
        }
        catch (InvalidDataException)
        {
            return BackupProtocol.Wrong;
        }
        // A folder that a game keeps and a server serves goes on knowing the codes that it knew.
        var code = isShared ? Backups.Newest(place)?.Code ?? "" : id;
        Backups.Store(place, new(new(playTime, clock(), name), code, body));
        return BackupProtocol.Stored;
    }

    WebAnswer Fetch(OwnRequest request) => PlaceOf(request) is { } place && Backups.Newest(place) is { } backup ? new(200, backup.Body, "", HasLength: true) : Nothing(BackupProtocol.None);

    static string? PlaceOf(OwnRequest request)
    {
        var (type, id, game) = (request.Query.GetValueOrDefault("accountType", ""), request.Query.GetValueOrDefault("accountid", ""), request.Query.GetValueOrDefault("game", ""));
        return new[] { type, id, game }.All(static text => text.Length is > 0 and <= BackupProtocol.LongestText) ? BackupStore.PlaceOf(type, id, game) : null;
    }

    /// <summary>Year, month from 0, day, where the player is.</summary>
    string Today(OwnRequest request)
    {
        var asked = request.Query.GetValueOrDefault("offsetMill", "0");
        if (!long.TryParse(asked, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var offset)) return BackupProtocol.Wrong;
        if (offset is < -TimeSpan.MillisecondsPerDay or > TimeSpan.MillisecondsPerDay) return BackupProtocol.Wrong;
        var date = clock().UtcDateTime.AddMilliseconds(offset);
        return string.Create(CultureInfo.InvariantCulture, $"{date.Year},{date.Month - 1},{date.Day}");
    }

    static WebAnswer Text(string text) => new(200, Encoding.UTF8.GetBytes(text), "", HasLength: true);

    /// <summary>Without a length, which tells the game that this is no backup.</summary>
    static WebAnswer Nothing(string text) => new(404, Encoding.UTF8.GetBytes(text), "there is nothing", HasLength: false);
}
