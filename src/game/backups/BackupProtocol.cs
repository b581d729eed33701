using System.Globalization;
using System.Security.Cryptography;
using System.Text;

/// <summary>The words that the game and the backup service use to talk to each other. Both sides take them from here.</summary>
public static class BackupProtocol
{
    public const string Query = "/vornWeb/servlet/GameBackUpData", Upload = "/vornWeb/servlet/UploadFile", Download = "/vornWeb/servlet/DownLoadUpFile",
        Gift = "/vornWeb/servlet/getCodeReward", Date = "/FileServerTest/servlet/getServerTime";

    /// <summary>The name of the form field that contains the backup.</summary>
    public const string File = "gamedata";

    /// <summary>Is part of every answer to an upload that was stored.</summary>
    public const string Stored = "success";

    /// <summary>The answers for three cases: there is no backup; the request is wrong; the service cannot answer now.</summary>
    public const string None = "null", Wrong = "error0", Busy = "error1";

    /// <summary>The answer for a gift code that has been used. Older versions of the game do not know this word, and take the code for a wrong one.</summary>
    public const string Used = "used";

    /// <summary>The most bytes in a backup. A player's file can never grow so large.</summary>
    public const int LargestBackup = 256 * 1024;

    /// <summary>The most letters in a name or an id.</summary>
    public const int LongestText = 100;

    /// <summary>A digest of the account's id, by which the service notices a damaged request. It is no protection.</summary>
    public static string DigestOf(string accountId, string game) =>
        Convert.ToBase64String(MD5.HashData(Encoding.UTF8.GetBytes(accountId + game))).Replace("/", "").Replace("\\", "");

    /// <summary>The service's answer to a query when there is a backup. Older versions of the game do not know the name at its end, and ignore it.</summary>
    public static string Tell(BackupFacts facts) =>
        string.Create(CultureInfo.InvariantCulture, $"playTime={facts.PlayTime}|saveTime={facts.Saved.ToUnixTimeMilliseconds()}|name={Uri.EscapeDataString(facts.Name)}");

    /// <exception cref="FormatException">The answer does not describe a backup.</exception>
    public static BackupFacts Read(string answer)
    {
        var parts = answer.Split('|');
        if (parts.Length < 2) throw new FormatException("the answer has one part only");
        var saved = double.Parse(ValueOf(parts[1]), CultureInfo.InvariantCulture);
        if (saved is not (>= 0 and < 1e14)) throw new FormatException("the backup was saved at no time");
        // Other services may end their answer with anything.
        var name = parts.Length > 2 && parts[2].StartsWith("name=", StringComparison.Ordinal) ? Uri.UnescapeDataString(ValueOf(parts[2])) : "";
        return new(int.Parse(ValueOf(parts[0]), CultureInfo.InvariantCulture), DateTimeOffset.FromUnixTimeMilliseconds((long)saved), name.Length > LongestText ? "" : name);
    }

    static string ValueOf(string part) => part.Split('=') is [_, var value, ..] ? value.Trim() : throw new FormatException("a part has no value");
}

/// <summary>What the service tells about a backup.</summary>
/// <param name="PlayTime">The time that the army was played, in seconds.</param>
/// <param name="Name">The name of the account; empty if the service does not tell it.</param>
public sealed record BackupFacts(int PlayTime, DateTimeOffset Saved, string Name = "");
