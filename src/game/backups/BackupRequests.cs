using System.Globalization;

/// <summary>The three requests about backups. Each is a task of the screen that asks: when the screen goes, the request is given up and nobody is called back.</summary>
public static class BackupRequests
{
    /// <summary>After so many seconds without an answer a backup is not stored.</summary>
    const float UploadLimit = 10;

    /// <summary>Looks whether there is a backup.</summary>
    public static IEnumerator<Wait> Query(BackupAccount account, Action<BackupReply> answer) =>
        HttpUtils.GET(BackupPlace.Address + BackupProtocol.Query, FieldsOf(account), (state, data) => answer(ReplyOf(state, data)));

    /// <summary>Keeps the present backup here, since it may be another army's, and stores this army in its place. Another army that cannot be kept keeps its place.</summary>
    /// <param name="known">The facts of the present one; none when there is none.</param>
    public static IEnumerator<Wait> Replace(BackupAccount account, BackupFacts? known, byte[] save, Action<bool> answer)
    {
        var isKept = false;
        if (known != null)
        {
            // As it is now: another computer may have stored one since the player looked.
            byte[]? present = null;
            for (var download = Download(account, found => present = found); download.MoveNext();) yield return download.Current;
            if (present != null) known = ReplacedBackup.Examine(known, present);
            if (Parting.MayBeAnother(account, known.PlayTime))
            {
                if (present != null)
                    for (var keeping = ReplacedBackup.Keep(account, known, present, () => isKept = true); keeping.MoveNext();) yield return keeping.Current;
                if (!isKept && !Parting.IsBehind(account, known.PlayTime))
                {
                    answer(false);
                    yield break;
                }
            }
        }
        for (var upload = Upload(account, save, PlayerData.m_playTime, isStored =>
        {
            // One from before that is older still goes only now: until here it was the way back.
            if (isStored && !isKept) ReplacedBackup.Forget();
            answer(isStored);
        }); upload.MoveNext();) yield return upload.Current;
    }

    /// <param name="save">The player's file as it is stored.</param>
    /// <param name="playTime">Of this army, in seconds.</param>
    /// <param name="answer">Whether the backup is stored.</param>
    public static IEnumerator<Wait> Upload(BackupAccount account, byte[] save, double playTime, Action<bool> answer)
    {
        var digest = BackupProtocol.DigestOf(account.Id, Game);
        var fields = new OrderedDictionary<string, string>
        {
            ["accountType"] = account.Type,
            ["accountid"] = account.Id,
            ["game"] = Game,
            ["platom"] = "editor",
            ["md5"] = digest,
            ["playerName"] = account.Name,
            ["playTime"] = ((long)playTime).ToString(CultureInfo.InvariantCulture),
            ["appversion"] = World.Current.Host.Version,
        };
        var body = new BackupPayload(save, "version," + World.Current.Preferences.Get("version", "")).ToBytes();
        return HttpUtils.uploadFile(BackupPlace.Address + BackupProtocol.Upload, fields, body, digest + ".dat", (state, _, text) => answer(state == 1 && text.Contains(BackupProtocol.Stored)), UploadLimit);
    }

    /// <param name="answer">The player's file in the backup, unchecked; none when none was delivered.</param>
    public static IEnumerator<Wait> Download(BackupAccount account, Action<byte[]?> answer) =>
        HttpUtils.DownLoadFile(BackupPlace.Address + BackupProtocol.Download, FieldsOf(account), (state, data, _) => answer(state == 1 ? SaveIn(data!) : null));

    static string Game => World.Current.Host.PackageName;

    static OrderedDictionary<string, string> FieldsOf(BackupAccount account) => new()
    {
        ["platom"] = "Editor",
        ["accountType"] = account.Type,
        ["accountid"] = account.Id,
        ["game"] = Game,
    };

    static BackupReply ReplyOf(int state, string data)
    {
        if (state != 1) return new(BackupFinding.Unreached);
        switch (string.Concat(data.Where(static letter => letter is not ('\n' or '\r' or '\t' or ' '))))
        {
            case BackupProtocol.None: return new(BackupFinding.None);
            case BackupProtocol.Wrong: return new(BackupFinding.Refused);
            case BackupProtocol.Busy: return new(BackupFinding.Busy);
        }
        try
        {
            return new(BackupFinding.Found, BackupProtocol.Read(data));
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            // Whoever answers at this address is no service for backups.
            return new(BackupFinding.Unreached);
        }
    }

    static byte[]? SaveIn(byte[] body)
    {
        try
        {
            return BackupPayload.Read(body).Save;
        }
        catch (InvalidDataException exception)
        {
            World.Current.Log.Warning("the backup did not arrive whole: " + exception.Message);
            return null;
        }
    }
}

public enum BackupFinding { None, Found, Refused, Busy, Unreached }

/// <param name="Facts">Of a backup that was found.</param>
public sealed record BackupReply(BackupFinding Finding, BackupFacts? Facts = null);
