using System.Globalization;

/// <summary>The requests about backups. Each is a task of the screen that makes it: if the screen closes, the request ends and nothing is called back.</summary>
public static class BackupRequests
{
    /// <summary>The seconds after which an upload without an answer counts as failed.</summary>
    const float UploadLimit = 10;

    /// <summary>Asks whether there is a backup for an account.</summary>
    public static IEnumerator<Wait> Query(BackupAccount account, Action<BackupReply> answer) =>
        HttpUtils.GET(BackupPlace.Address + BackupProtocol.Query, FieldsOf(account), (state, data) => answer(ReplyOf(state, data)));

    /// <summary>Asks for the backup of an account and downloads it, since only the backup itself tells which army is in it.</summary>
    /// <param name="answer">Called with the player's file in the backup, which is not checked yet; with null if there is none or it did not arrive.</param>
    public static IEnumerator<Wait> LookUp(BackupAccount account, Action<BackupReply, byte[]?> answer)
    {
        BackupReply? reply = null;
        byte[]? save = null;
        for (var query = Query(account, found => reply = found); query.MoveNext();) yield return query.Current;
        if (reply!.Finding == BackupFinding.Found)
            for (var download = Download(account, found => save = found); download.MoveNext();) yield return download.Current;
        answer(reply, save);
    }

    /// <summary>
    /// Replaces the backup by the player's present army. First it examines the old backup, since another computer may have stored one: an army that is
    /// not contained in the present one is kept on this computer. If that fails, the old backup stays.
    /// </summary>
    /// <param name="answer">Called with true when the new backup is stored.</param>
    public static IEnumerator<Wait> Replace(BackupAccount account, Action<bool> answer)
    {
        // The new mark must be on the disk before the backup has it. If the army lost it, it would no longer be recognised as that of the backup.
        ArmyMarks.Set();
        BackupTraces.NoteMade(account);
        PlayerData.saveToFile();
        // This takes the army in memory and not the file, which contains an older army if the disk is full.
        var (save, here, isTried) = (PlayerData.ToImage(), ArmyMarks.Present, false);
        World.Current.Files.Run(static () => { }, () => isTried = true);
        yield return Wait.Until(() => isTried);

        // Repeats this until no other computer has stored a new backup while the last one was being kept.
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
        var isStored = false;
        for (var upload = Upload(account, save, PlayerData.m_playTime, isDone => isStored = isDone); upload.MoveNext();) yield return upload.Current;
        if (isStored)
            for (var dropping = SideBackups.DropOld(account); dropping.MoveNext();) yield return dropping.Current;
        answer(isStored);
    }

    /// <summary>Keeps the army in the backup on this computer, unless the present army contains all of it.</summary>
    static IEnumerator<Wait> Keep(BackupAccount account, ArmyPast here, Action<bool> answer)
    {
        byte[]? present = null;
        for (var download = Download(account, found => present = found); download.MoveNext();) yield return download.Current;
        if (present == null) answer(false);
        else if (Restore.PastOf(present)?.HasGoneInto(here) == true) answer(true);
        else
            for (var keeping = KeptArmies.Keep(present, answer); keeping.MoveNext();) yield return keeping.Current;
    }

    /// <param name="save">The content of the player's file.</param>
    /// <param name="playTime">How long this army was played, in seconds.</param>
    /// <param name="answer">Called with true when the backup is stored.</param>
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

    /// <param name="answer">Called with the player's file in the backup, which is not checked yet; with null if none arrived.</param>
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
            // The server at this address is no backup service.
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

/// <param name="Facts">Describes the backup; null if none was found.</param>
public sealed record BackupReply(BackupFinding Finding, BackupFacts? Facts = null);
