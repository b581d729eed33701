using System.Globalization;

/// <summary>The three requests about backups. Each is a task of the screen that asks: when the screen goes, the request is given up and nobody is called back.</summary>
public static class BackupRequests
{
    /// <summary>After so many seconds without an answer a backup is not stored.</summary>
    const float UploadLimit = 10;

    /// <summary>Looks whether there is a backup.</summary>
    public static IEnumerator<Wait> Query(BackupAccount account, Action<BackupReply> answer) =>
        HttpUtils.GET(BackupPlace.Address + BackupProtocol.Query, FieldsOf(account), (state, data) => answer(ReplyOf(state, data)));

    /// <summary>
    /// Stores the army that stands here in the backup. Looks into the present backup first, since another computer may have stored one since: an army that has
    /// not gone into this one is kept here, and what cannot be kept is not replaced.
    /// </summary>
    /// <param name="answer">Whether the backup is stored.</param>
    public static IEnumerator<Wait> Replace(BackupAccount account, Action<bool> answer)
    {
        // The mark is on the disk before the backup has it: an army that lost it would be a stranger to its own backup.
        ArmyMarks.Set();
        PlayerData.saveToFile();
        // Not what lies on the disk: if that is full, it is an older army.
        var (save, here, isTried) = (PlayerData.ToImage(), ArmyMarks.Present, false);
        World.Current.Files.Run(static () => { }, () => isTried = true);
        yield return Wait.Until(() => isTried);

        // Until nobody has stored another one while the last was kept.
        for (BackupReply? last = null, present = null; ; last = present)
        {
            for (var query = Query(account, reply => present = reply); query.MoveNext();) yield return query.Current;
            if (present == last) break;
            var isKept = present!.Finding == BackupFinding.None;
            if (present.Finding == BackupFinding.Found)
                for (var keeping = Keep(account, here, isDone => isKept = isDone); keeping.MoveNext();) yield return keeping.Current;
            if (isKept) continue;
            answer(false);
            yield break;
        }
        for (var upload = Upload(account, save, PlayerData.m_playTime, answer); upload.MoveNext();) yield return upload.Current;
    }

    /// <summary>Keeps the army in the backup on this computer, unless the one here has all of it.</summary>
    static IEnumerator<Wait> Keep(BackupAccount account, ArmyPast here, Action<bool> answer)
    {
        byte[]? present = null;
        for (var download = Download(account, found => present = found); download.MoveNext();) yield return download.Current;
        if (present == null) answer(false);
        else if (Restore.PastOf(present)?.HasGoneInto(here) == true) answer(true);
        else
            for (var keeping = KeptArmies.Keep(present, answer); keeping.MoveNext();) yield return keeping.Current;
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
        var address = BackupPlace.Address + BackupProtocol.Upload;
        return HttpUtils.uploadFile(address, fields, body, digest + ".dat", (state, _, text) => answer(state == 1 && text.Contains(BackupProtocol.Stored)), UploadLimit);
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
