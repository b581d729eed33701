/// <summary>A backup in the folder.</summary>
/// <param name="IsRenamed">
/// True when a program that synchronises folders gave it another name, because older games on two computers gave the same number to different backups. It never counts as
/// the newest one, since older games do not see it.
/// </param>
/// <param name="Backup">What is in it; null if it is damaged or cannot be read now.</param>
/// <param name="Fault">Why it cannot be read now; null if it was read. Such a file may be a good backup.</param>
public sealed record BackupFile(string Path, bool IsRenamed, KeptBackup? Backup, IOException? Fault = null)
{
    public static BackupFile Read(string path, bool isRenamed = false)
    {
        try
        {
            return new(path, isRenamed, KeptBackup.Read(HeldFile.Read(path)));
        }
        catch (IOException exception)
        {
            return new(path, isRenamed, null, exception);
        }
        catch (Exception exception) when (exception is InvalidDataException or ArgumentException or FormatException)
        {
            return new(path, isRenamed, null);
        }
    }
}
