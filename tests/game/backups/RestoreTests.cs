using System.Security.Cryptography;

namespace Game.Tests.Backups;

[Collection(Worlds.Name)]
public sealed class RestoreTests : IDisposable
{
    readonly Headless game = new();
    readonly byte[] backup, present;
    readonly string[] battles;

    /// <summary>Prepares one army in a backup and another one on this computer, with some troops away in a battle.</summary>
    public RestoreTests()
    {
        GameLoader.initData();
        PlayerData.Money = 300;
        PlayerData.accountId = "somebody";
        GeneralManager.Instance.addGeneral(101);
        SpecialTroopManager.Instance.addSpecialTroop(1001);
        backup = PlayerData.ToImage();

        PlayerData.Money = 5;
        PlayerData.addTeachPoint(7);
        SpecialTroopManager.Instance.addSpecialTroop(1501);
        SpecialTroopManager.Instance.addUsedTroop(1);
        battles = [.. ((string[])["Level_101.assets", "Level_101_game_DiffcultMode_hard.assets"]).Select(static name => Global.mWritePath + name)];
        foreach (var battle in battles) File.WriteAllText(battle, battle);
        File.WriteAllText(battles[0] + SafeFile.PreviousEnding, "the turn before");
        PendingBattle.Remember(battles[0], 101);
        PlayerData.saveToFile();
        present = Timeless(PlayerData.ToImage());
    }

    /// <summary>The player's file without the time played, which goes on while a backup is brought back.</summary>
    static byte[] Timeless(byte[] image) => PlayerData.LookInto(image, static () =>
    {
        PlayerData.m_playTime = 0;
        return PlayerData.ToImage();
    });

    public void Dispose() => game.Dispose();

    bool End(Action<Action<string?>> deed)
    {
        bool? end = null;
        deed(whyNot => end = whyNot == null);
        game.RunUntil(() => end != null);
        return end!.Value;
    }

    static IReadOnlyList<KeptArmy> Kept => KeptArmy.AllIn(Global.mWritePath);

    void AllIsAsBefore()
    {
        Assert.Equal(present, Timeless(PlayerData.ToImage()));
        Assert.Equal(present, Timeless(File.ReadAllBytes(Global.mWritePath + "gamedata.assets")));
        Assert.Equal(battles[0], PendingBattle.Remembered.File);
        Assert.All(battles, static battle => Assert.Equal(battle, File.ReadAllText(battle)));
        Assert.Equal("the turn before", File.ReadAllText(battles[0] + SafeFile.PreviousEnding));
    }

    [Fact]
    public void An_army_that_gave_way_comes_back_with_its_battles_and_the_other_is_kept_in_its_turn()
    {
        Assert.Null(Restore.WhyNot(backup));
        Assert.True(End(end => Restore.Bring(backup, end)));

        Assert.Equal((300, 1, 1), (PlayerData.Money, SpecialTroopManager.Instance.GetTroopDataCount(), GeneralManager.Instance.getGeneralCount()));
        Assert.False(PlayerData.isTeachPointChecked(7));
        Assert.False(PendingBattle.Exists);
        Assert.All(battles, static battle => Assert.False(File.Exists(battle)));
        Assert.Empty(SpecialTroopManager.Instance.GetUseTroops());

        // The player goes on playing before he wants his old army back.
        SafeFile.Write(battles[0], "another"u8.ToArray());
        SafeFile.Write(battles[0], "another"u8.ToArray());
        File.WriteAllText(Global.mWritePath + "Level_102.assets", "another");
        PlayerData.Money = 1;
        PlayerData.saveToFile();
        var first = Assert.Single(Kept);
        Assert.True(End(end => Restore.Bring(first, end)));
        AllIsAsBefore();
        Assert.False(File.Exists(Global.mWritePath + "Level_102.assets"));

        var second = Assert.Single(Kept);
        Assert.True(End(end => Restore.Bring(second, end)));
        Assert.Equal((1, "another"), (PlayerData.Money, File.ReadAllText(Global.mWritePath + "Level_102.assets")));
        Assert.Equal("another", File.ReadAllText(battles[0]));
    }

    /// <summary>
    /// An army comes back while another program holds the file that its battle replaces. Until it lets go, that battle can be neither continued nor begun anew; if a new one
    /// is saved all the same, the army's own battle stays in its folder.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_that_cannot_return_yet_is_not_lost(bool isReplaced)
    {
        Assert.True(End(end => Restore.Bring(backup, end)));
        File.WriteAllText(battles[0], "a battle of the other army");
        // A folder cannot be replaced by a file either, on any system.
        var obstacle = Directory.CreateDirectory(battles[0] + SafeFile.PreviousEnding);
        var folder = Global.mWritePath + Assert.Single(Kept).Name;

        Assert.True(End(end => Restore.Bring(Kept[0], end)));

        Assert.Equal((5, true, true), (PlayerData.Money, PendingBattle.Exists, PendingBattle.IsHeldBack(battles[0])));
        Assert.Equal(battles[0], File.ReadAllText(PlayerData.FindBattle(battles[0])!));
        Assert.False(End(end => Restore.Bring(backup, end)));
        if (isReplaced) PlayerData.StoreBattle(battles[0], "a new one"u8.ToArray(), static _ => { });
        if (Directory.Exists(obstacle.FullName)) obstacle.Delete();
        game.Run(6);
        Assert.Equal((isReplaced ? "a new one" : battles[0], isReplaced), (File.ReadAllText(battles[0]), Directory.Exists(folder)));
        Assert.False(PendingBattle.IsHeldBack(battles[0]));
        if (isReplaced) Assert.Equal(battles[0], File.ReadAllText(Path.Combine(folder, Path.GetFileName(battles[0]))));
        Assert.Empty(game.World.Log.Errors);
    }

    /// <summary>A battle waits for its return when the next save meets a full disk and the game is killed. The next run still knows which battle is the army's own.</summary>
    [Fact]
    public void A_battle_that_waits_for_its_return_outlives_a_save_that_was_cut_off()
    {
        if (!File.Exists("/dev/full")) return;
        Assert.True(End(end => Restore.Bring(backup, end)));
        File.WriteAllText(battles[0], "a battle of the other army");
        var obstacle = Directory.CreateDirectory(battles[0] + SafeFile.PreviousEnding);
        Assert.True(End(end => Restore.Bring(Kept[0], end)));

        File.CreateSymbolicLink(PlayerData.SavePath + SafeFile.NewEnding, "/dev/full");
        PlayerData.Money = 6;
        PlayerData.saveToFile();
        game.Run(0.1f);
        PlayerData.loadFromFile();

        Assert.Equal((5, battles[0]), (PlayerData.Money, File.ReadAllText(PlayerData.FindBattle(battles[0])!)));
        obstacle.Delete();
        game.Run(6);
        Assert.Equal(battles[0], File.ReadAllText(battles[0]));
    }

    /// <summary>One bit of a kept army has turned. There is no other copy, so it can come back all the same, and its file stays.</summary>
    [Fact]
    public void A_kept_army_with_a_turned_bit_comes_back()
    {
        Assert.True(End(end => Restore.Bring(backup, end)));
        var file = Path.Combine(Global.mWritePath + Assert.Single(Kept).Name, "army");
        var damaged = File.ReadAllBytes(file);
        damaged[^1] ^= 1;
        File.WriteAllBytes(file, damaged);

        var army = Kept[0];
        Assert.Equal(("key_backupDamaged", null, true), (Restore.WhyNot(army.Save), Restore.WhyNot(army), Restore.IsDamaged(army)));
        Assert.True(End(end => Restore.Bring(army, end)));
        Assert.Equal((5, battles[0]), (PlayerData.Money, File.ReadAllText(battles[0])));
        Assert.Equal(damaged, File.ReadAllBytes(file));
    }

    /// <summary>An army that was put away yesterday can still take today's gifts. The army that comes back has taken them already.</summary>
    [Fact]
    public void An_army_comes_into_the_present_day()
    {
        Claim(1);
        var yesterdays = PlayerData.ToImage();
        Claim(2);
        Assert.True(End(end => Restore.Bring(yesterdays, end)));
        Assert.False(PlayerData.m_isGetDailySignRew);
        var kept = Assert.Single(Kept);
        Assert.True(End(end => Restore.Bring(kept, end)));
        Assert.True(PlayerData.m_isGetDailySignRew);

        void Claim(int day)
        {
            game.World.Clock.Source = () => new DateTimeOffset(2026, 3, day, 9, 0, 0, TimeSpan.Zero);
            Global.UseDateOfMachine();
            DailyVisit.Claim();
        }
    }

    /// <summary>
    /// The game is killed while one army replaces another: before or after the new one is stored, and with or without the note of what must
    /// follow.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void An_army_that_gave_way_is_there_after_a_kill(bool hasArrived, bool hasNote)
    {
        var (data, file) = (Global.mWritePath, PlayerData.SavePath);
        Assert.True(End(end => Restore.Bring(backup, end)));
        var name = Assert.Single(Kept).Name;
        Directory.Move(data + name, data + name + ".new");
        // A damaged note about the saved battle must not keep the army away either.
        File.WriteAllText($"{data}{name}.new/pending", "");
        foreach (var battle in battles) File.WriteAllText(battle, battle);
        File.WriteAllText(battles[0] + SafeFile.PreviousEnding, "the turn before");
        if (!hasArrived) File.Move(file + SafeFile.PreviousEnding, file, overwrite: true);
        var stored = SHA256.HashData(hasArrived ? File.ReadAllBytes(file) : backup);
        if (hasNote) File.WriteAllLines(file + ".battles", [Convert.ToHexString(stored), $"{name}.new|{name}", .. battles.Select(Path.GetFileName)!]);

        PlayerData.loadFromFile();

        Assert.Equal((hasArrived ? 300 : 5, !hasArrived || !hasNote), (PlayerData.Money, PendingBattle.Exists));
        Assert.Empty(Directory.EnumerateDirectories(data, "*.new"));
        Assert.Equal(hasArrived ? 1 : 0, Kept.Count);
        if (hasArrived) Assert.True(End(end => Restore.Bring(Kept[0], end)));
        // The game can only guess which of the saved battles was waiting, so the test sets it before comparing.
        PendingBattle.Remember(battles[0], 101);
        AllIsAsBefore();
    }

    /// <summary>Older games kept one army from before a restore, and one backup that was replaced. Both must appear in the list.</summary>
    [Fact]
    public void What_older_games_kept_is_in_the_list()
    {
        var data = Global.mWritePath;
        Assert.True(End(end => Restore.Bring(backup, end)));
        Directory.Move(data + Kept[0].Name, data + "before-restore");
        var other = PlayerData.LookInto(backup, static () =>
        {
            PlayerData.Money = 777;
            return PlayerData.ToImage();
        });
        File.WriteAllBytes(data + "replaced.backup", new KeptBackup(new(60, game.World.Clock.Source()), "", new BackupPayload(other, "version,").ToBytes()).ToBytes());

        PlayerData.loadFromFile();

        Assert.Equal([5, 777], Kept.Select(static army => PlayerData.LookInto(army.Save, static () => PlayerData.Money)).Order());
        Assert.False(Path.Exists(data + "before-restore") || Path.Exists(data + "replaced.backup"));
        Assert.True(End(end => Restore.Bring(Kept.Single(static army => PlayerData.LookInto(army.Save, static () => PlayerData.Money) == 5), end)));
        AllIsAsBefore();
    }

    /// <summary>The disk is full while an army from a backup is being stored.</summary>
    [Fact]
    public void An_army_that_cannot_be_stored_does_not_come()
    {
        if (!File.Exists("/dev/full")) return;
        File.CreateSymbolicLink(Global.mWritePath + "gamedata.assets" + SafeFile.NewEnding, "/dev/full");

        Assert.False(End(end => Restore.Bring(backup, end)));

        game.Run(0.1f);
        AllIsAsBefore();
        Assert.Empty(Kept);
    }

    [Fact]
    public void What_cannot_be_read_whole_says_so_and_changes_nothing()
    {
        foreach (var damaged in (byte[][])[[], backup[..^1][..60], [.. backup[..40], .. backup[90..]]])
        {
            Assert.Equal("key_backupDamaged", Restore.WhyNot(damaged));
            Assert.Throws<InvalidDataException>(() => PlayerData.loadFromBackup(damaged));
        }
        Assert.Equal((byte)5, backup[0]);
        Assert.Equal("key_backupLater", Restore.WhyNot([5, .. "9.0.0"u8, .. backup[6..]]));
        AllIsAsBefore();
    }
}
