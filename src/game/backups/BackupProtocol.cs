using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>What the game and the service that keeps backups say to each other. Both sides take their words from here.</summary>
public static class BackupProtocol
{
    public const string Query = "/vornWeb/servlet/GameBackUpData", Upload = "/vornWeb/servlet/UploadFile", Download = "/vornWeb/servlet/DownLoadUpFile",
        Gift = "/vornWeb/servlet/getCodeReward", Date = "/FileServerTest/servlet/getServerTime";

    /// <summary>The form field with the backup.</summary>
    public const string File = "gamedata";

    /// <summary>Part of every answer to an upload that was stored.</summary>
    public const string Stored = "success";

    /// <summary>There is no backup; the request is wrong; the service cannot answer now.</summary>
    public const string None = "null", Wrong = "error0", Busy = "error1";

    /// <summary>A gift code that has brought its gift already. Games that don't know the word take it for a wrong one.</summary>
    public const string Used = "used";

    /// <summary>Far more than a player's file can grow to.</summary>
    public const int LargestBackup = 256 * 1024;

    /// <summary>No name and no id is longer.</summary>
    public const int LongestText = 100;

    /// <summary>Tells that the account belongs to the id, so that a mangled request is noticed. It protects nothing.</summary>
    public static string DigestOf(string accountId, string game) =>
        Convert.ToBase64String(MD5.HashData(Encoding.UTF8.GetBytes(accountId + game))).Replace("/", "").Replace("\\", "");

    /// <summary>The answer to a query that found a backup. Games that don't know the name pass it over.</summary>
    public static string Tell(BackupFacts facts) =>
        string.Create(CultureInfo.InvariantCulture, $"playTime={facts.PlayTime}|saveTime={facts.Saved.ToUnixTimeMilliseconds()}|name={Uri.EscapeDataString(facts.Name)}");

    /// <exception cref="FormatException">The answer tells of no backup.</exception>
    public static BackupFacts Read(string answer)
    {
        var parts = answer.Split('|');
        if (parts.Length < 2) throw new FormatException("the answer has one part only");
        var saved = double.Parse(ValueOf(parts[1]), CultureInfo.InvariantCulture);
        if (saved is not (>= 0 and < 1e14)) throw new FormatException("the backup was saved at no time");
        var name = parts.Length > 2 ? Uri.UnescapeDataString(ValueOf(parts[2])) : "";
        if (name.Length > LongestText) throw new FormatException("nobody has such a name");
        return new(int.Parse(ValueOf(parts[0]), CultureInfo.InvariantCulture), DateTimeOffset.FromUnixTimeMilliseconds((long)saved), name);
    }

    static string ValueOf(string part) => part.Split('=') is [_, var value, ..] ? value.Trim() : throw new FormatException("a part has no value");
}

/// <summary>What a query tells of a backup.</summary>
/// <param name="PlayTime">In seconds.</param>
/// <param name="Name">Of the account; empty where the service does not tell it.</param>
public sealed record BackupFacts(int PlayTime, DateTimeOffset Saved, string Name = "");
