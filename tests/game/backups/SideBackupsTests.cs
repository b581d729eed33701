namespace Game.Tests.Backups;

/// <summary>Backups that two computers make without seeing each other, and what is left of those that were cut off.</summary>
[Collection(Worlds.Name)]
public sealed class SideBackupsTests : IDisposable
{
    static readonly string place = BackupStore.PlaceOf(BackupAccount.Local, "K7QM3XRA9DTH", "vorn");
    readonly string folder = Directory.CreateTempSubdirectory("vorn-side-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static KeptBackup Backup(byte[] save) => new(new(60, DateTimeOffset.UnixEpoch, "Livia"), "K7QM3XRA9DTH", new BackupPayload(save, "version,").ToBytes());

    /// <summary>Games of today and before take the highest whole number between the dash and the ending.</summary>
    [Fact]
    public void A_number_belongs_to_its_computer_and_grows()
    {
        File.WriteAllBytes(Path.Combine(folder, $"{place}-1000004.backup"), Backup([0]).ToBytes());
        foreach (var (computer, number) in new[] { (7, 1001007), (512, 1002512), (7, 1003007), (0, 1004000) })
        {
            new BackupStore(folder, computer).Store(place, Backup([(byte)computer]));
            Assert.Equal($"{place}-{number}.backup", Path.GetFileName(Directory.GetFiles(folder).Max()));
            Assert.Equal([(byte)computer], new BackupStore(folder).Newest(place)!.Save);
        }
    }

    [Fact]
    public void What_was_cut_off_goes_and_what_is_being_written_stays()
    {
        string[] left = [$"{place}-1000004.backup.K7QM3XRA9DTH", $"{place}-1000004.backup.K7QM3XRA9DTH.new", $"{place}-1000004.backup.taken"];
        string[] staying = [$"{place}-1000004.backup", $"{place}-1000005.backup.K7QM3XRA9DTH.new", $"{place}-1000006.backup.taken", $"{place}-1000004.backup.txt", "letter.backup.taken"];
        foreach (var name in left.Concat(staying)) File.WriteAllText(Path.Combine(folder, name), "x");
        var now = new DateTimeOffset(File.GetLastWriteTimeUtc(Path.Combine(folder, staying[0])));
        new BackupStore(folder).CleanUp(now);
        Assert.Equal(left.Length + staying.Length, Directory.GetFiles(folder).Length);

        // A slow disk lets another game write one file for long. It is open there, and not shared.
        File.SetLastWriteTimeUtc(Path.Combine(folder, staying[2]), now.UtcDateTime.AddMinutes(1));
        using (new FileStream(Path.Combine(folder, staying[1]), FileMode.Open, FileAccess.ReadWrite, FileShare.None)) new BackupStore(folder).CleanUp(now.AddMinutes(1));
        Assert.Equal(staying.Order(), Directory.GetFiles(folder).Select(Path.GetFileName).Order());
    }

    /// <summary>Games before this one gave the same number twice. A program that synchronises folders has renamed one of the two backups.</summary>
    [Fact]
    public void An_army_beside_the_newest_backup_is_listed_and_kept_before_its_file_goes()
    {
        using var game = new Headless();
        GameLoader.initData();
        BackupPlace.Choose(folder);
        BackupPlace.Open();
        var account = new BackupAccount(BackupAccount.Local, "K7QM3XRA9DTH", "Livia");
        File.WriteAllBytes(Path.Combine(folder, $"{place}-1000001 (Livia's copy).backup"), Backup(ArmyWith(777)).ToBytes());
        // A program that synchronises folders names a file before it has brought it. Nobody knows yet what is in it, so it stays and hides no other.
        var comes = Path.Combine(folder, $"{place}-1000002 (Livia's copy).backup");
        if (!OperatingSystem.IsWindows()) File.CreateSymbolicLink(comes, "not here yet");
        for (var backup = 1; backup <= BackupStore.Kept; backup++)
        {
            PlayerData.Money = backup;
            Save();
            var kept = Kept();
            Assert.Equal((777, backup == BackupStore.Kept), (kept.State!.Purse.Silver, kept.Kept.Name.Length > 0));
        }
        Assert.Equal(BackupStore.Kept, Directory.GetFiles(folder).Count(file => file != comes));
        Assert.True(OperatingSystem.IsWindows() || Directory.GetFiles(folder).Contains(comes));

        bool? isGone = null;
        KeptList.Disband(Kept(), end => isGone = end);
        game.RunUntil(() => isGone != null);
        Assert.Empty(List());

        static byte[] ArmyWith(int silver) => PlayerData.LookInto(PlayerData.ToImage(), () =>
        {
            PlayerData.Money = silver;
            ArmyMarks.Set();
            return PlayerData.ToImage();
        });

        void Save()
        {
            bool? isStored = null;
            game.World.New("computer").Add<FadeGroup>().Run(BackupRequests.Replace(account, end => isStored = end));
            game.RunUntil(() => isStored != null);
            Assert.True(isStored);
        }

        ListedArmy Kept() => Assert.Single(List());

        IReadOnlyList<ListedArmy> List()
        {
            IReadOnlyList<ListedArmy>? list = null;
            game.World.New("reader").Add<FadeGroup>().Run(KeptList.Read(account, found => list = found));
            game.RunUntil(() => list != null);
            return list!;
        }
    }
}
