using System.Text;

namespace Game.Tests.Backups;

/// <summary>
/// The folder with the backups cannot be used for a while, because its drive is missing. Its backups must not count as lost, and no new
/// folder may take its place.
/// </summary>
[Collection(Worlds.Name)]
public sealed class BackupFolderTests : IDisposable
{
    readonly string drive = Directory.CreateTempSubdirectory("vorn-drive-").FullName;
    readonly Headless game = new();

    string Named => Path.Combine(drive, "backups");

    public BackupFolderTests() => GameLoader.initData();

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(drive, recursive: true);
    }

    /// <summary>What the service answers to a request about Livia's backup.</summary>
    string Ask(string path, byte[]? file = null, string code = "")
    {
        var answer = game.World.OwnService!(new(path, new Dictionary<string, string>
        {
            ["accountType"] = BackupAccount.Local, ["accountid"] = "Livia", ["game"] = "vorn", ["playTime"] = "60", ["md5"] = BackupProtocol.DigestOf("Livia", "vorn"), ["code"] = code, ["mark"] = "1",
        }, file));
        return Encoding.UTF8.GetString(answer.Bytes);
    }

    static byte[] Backup(byte content) => new BackupPayload([content], "version,").ToBytes();

    [Fact]
    public void A_folder_that_the_player_named_is_made_once()
    {
        BackupPlace.Choose(Named);
        BackupPlace.Open();
        Assert.Equal((BackupProtocol.None, BackupProtocol.Stored), (Ask(BackupProtocol.Query), Ask(BackupProtocol.Upload, Backup(1))));
        var code = new GiftCodeStore(Named).Make(5);

        // The drive is unplugged, and the game is started with the same arguments as before.
        Directory.Move(Named, drive + "/unplugged");
        BackupPlace.Choose(Named);
        BackupPlace.Open();
        string[] answers = [Ask(BackupProtocol.Query), Ask(BackupProtocol.Upload, Backup(2)), Ask(BackupProtocol.Download), Ask(BackupProtocol.Gift, code: code)];
        Assert.All(answers, static answer => Assert.Equal(BackupProtocol.Busy, answer));
        Assert.Contains(Named[^20..], BackupPlace.WhyNotStored());
        Assert.False(Directory.Exists(Named));

        Directory.Move(drive + "/unplugged", Named);
        Assert.Equal((Encoding.UTF8.GetString(Backup(1)), "5"), (Ask(BackupProtocol.Download), Ask(BackupProtocol.Gift, code: code)));
    }

    [Fact]
    public void An_older_backup_does_not_pass_for_one_that_another_program_holds()
    {
        BackupPlace.Choose(Named);
        BackupPlace.Open();
        foreach (byte content in (ReadOnlySpan<byte>)[1, 2]) Ask(BackupProtocol.Upload, Backup(content));
        using (new FileStream(Directory.GetFiles(Named).Max()!, FileMode.Open, FileAccess.Read, FileShare.None)) Assert.Equal(BackupProtocol.Busy, Ask(BackupProtocol.Query));
        Assert.Equal(Encoding.UTF8.GetString(Backup(2)), Ask(BackupProtocol.Download));
    }
}
