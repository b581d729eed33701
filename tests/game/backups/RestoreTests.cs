using System.Security.Cryptography;

namespace Game.Tests.Backups;

[Collection(Worlds.Name)]
public sealed class RestoreTests : IDisposable
{
    static readonly string[] battles = ["Level_101.assets", "Level_101_game_DiffcultMode_hard.assets"];

    Headless game = new();
    readonly byte[] backup, present;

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
        WriteBattles(Global.mWritePath);
        PendingBattle.LookUp();
        PlayerData.saveToFile();
        present = Timeless(PlayerData.ToImage());
    }

    static void WriteBattles(string folder)
    {
        foreach (var battle in battles) File.WriteAllText(folder + battle, battle);
        File.WriteAllText(folder + battles[0] + SafeFile.PreviousEnding, "the turn before");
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

    static IReadOnlyList<KeptArmy> Kept => KeptArmy.All();

    static string Read(string battle) => File.ReadAllText(Global.mWritePath + battle);

    void AllIsAsBefore()
    {
        Assert.Equal(present, Timeless(PlayerData.ToImage()));
        Assert.Equal(present, Timeless(File.ReadAllBytes(PlayerData.SavePath)));
        Assert.True(PendingBattle.Exists);
        Assert.All(battles, static battle => Assert.Equal((true, battle), (PlayerData.HasBattle(Global.mWritePath + battle), Read(battle))));
        Assert.Equal("the turn before", Read(battles[0] + SafeFile.PreviousEnding));
    }

    [Fact]
    public void An_army_that_gave_way_comes_back_with_its_battles_and_the_other_is_kept_in_its_turn()
    {
        Assert.Null(Restore.WhyNot(backup));
        Assert.True(End(end => Restore.Bring(backup, end)));

        Assert.Equal((300, 1, 1), (PlayerData.Money, SpecialTroopManager.Instance.GetTroopDataCount(), GeneralManager.Instance.getGeneralCount()));
        Assert.False(PlayerData.isTeachPointChecked(7));
        Assert.False(PendingBattle.Exists);
        Assert.Empty(SpecialTroopManager.Instance.GetUseTroops());

        // The player goes on playing before he wants his old army back.
        File.WriteAllText(Global.mWritePath + battles[0], "another");
        PlayerData.Money = 1;
        PlayerData.saveToFile();
        for (var turn = 0; turn < 3; turn++)
        {
            Assert.True(End(static end => Restore.Bring(Assert.Single(Kept), end)));
            AllIsAsBefore();
            Assert.True(End(static end => Restore.Bring(Assert.Single(Kept), end)));
            Assert.Equal((1, "another", KeptWhy.Here), (PlayerData.Money, Read(battles[0]), Assert.Single(Kept).Why));
        }
    }

    /// <summary>The id of an account is its only key, so an army without one must not get that of another army.</summary>
    [Fact]
    public void Whoever_looks_into_another_army_does_not_get_its_account()
    {
        PlayerData.accountId = "";
        Assert.Equal(("somebody", false), (PlayerData.LookInto(backup, static () => PlayerData.accountId), PlayerData.HasAccount));
    }

    /// <summary>The game is killed as soon as another army is chosen. At the next start that army is here, and the one before is kept with its battles.</summary>
    [Fact]
    public void Both_armies_are_there_after_a_kill()
    {
        var killed = Directory.CreateTempSubdirectory("vorn-killed-").FullName;
        Restore.Bring(backup, static _ => { });
        foreach (var file in Directory.GetFiles(Global.mWritePath, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(killed, Path.GetRelativePath(Global.mWritePath, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        game.Dispose();
        game = new(data: killed);
        GameLoader.initData();

        Assert.Equal((300, null, false), (PlayerData.Money, PlayerData.TakeNotice(), PendingBattle.Exists));
        Assert.True(End(static end => Restore.Bring(Assert.Single(Kept), end)));
        AllIsAsBefore();
    }

    /// <summary>The player asks for an army again before it has come. The one that gave way the first time must stay.</summary>
    [Fact]
    public void An_army_that_is_asked_for_twice_deletes_no_other()
    {
        foreach (var money in (ReadOnlySpan<int>)[400, 500])
        {
            Assert.True(End(end => Restore.Bring(backup, end)));
            PlayerData.Money = money;
            PlayerData.saveToFile();
        }
        var asked = Kept.Single(static army => MoneyOf(army) == 400);
        Restore.Bring(asked, Assert.Null);
        Assert.True(End(end => Restore.Bring(asked, end)));
        Assert.Equal(400, PlayerData.Money);
        Assert.Equal([5, 500], Kept.Select(MoneyOf).Order());
    }

    /// <summary>The player asks for two armies at once, and the first cannot be read. The second one comes, and is still here after the next start.</summary>
    [Fact]
    public void The_army_that_came_is_here_at_the_next_start_although_another_one_could_not_come()
    {
        var unreadable = KeptArmy.FolderOf(KeptArmy.NewName(game.World.Clock.Source()));
        KeptArmy.Write(unreadable, [1, 2, 3]);
        Restore.Bring(KeptArmy.Read(unreadable)!, Assert.NotNull);
        Assert.True(End(end => Restore.Bring(backup, end)));
        Assert.Equal((300, Global.mWritePath), (PlayerData.Money, ArmyHere.Find()));
    }

    /// <summary>An army has come back since the list of kept armies was read.</summary>
    [Fact]
    public void The_present_army_cannot_be_disbanded()
    {
        Assert.True(End(end => Restore.Bring(backup, end)));
        var army = Assert.Single(Kept);
        Assert.True(End(end => Restore.Bring(army, end)));
        Assert.False(End(end => KeptList.Disband(new(army, null, []), isGone => end(isGone ? null : ""))));
        AllIsAsBefore();
    }

    static int MoneyOf(KeptArmy army) => PlayerData.LookInto(army.Save, static () => PlayerData.Money);

    /// <summary>One bit of a kept army has turned. There is no other copy, so it can come back all the same, and its file stays.</summary>
    [Fact]
    public void A_kept_army_with_a_turned_bit_comes_back()
    {
        Assert.True(End(end => Restore.Bring(backup, end)));
        var file = game.World.Folders.Data + "gamedata.assets";
        File.Delete(file + SafeFile.PreviousEnding);
        var damaged = File.ReadAllBytes(file);
        damaged[^1] ^= 1;
        File.WriteAllBytes(file, damaged);

        var army = Kept[0];
        Assert.Equal(("key_backupDamaged", null, true), (Restore.WhyNot(army.Save), Restore.WhyNot(army), Restore.IsDamaged(army)));
        Assert.True(End(end => Restore.Bring(army, end)));
        Assert.Equal((5, battles[0]), (PlayerData.Money, Read(battles[0])));
        Assert.Equal(damaged, File.ReadAllBytes(file + ".damaged"));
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
    /// An older game was killed while one army replaced another: before or after the new one was stored, and with or without the note of what had to follow.
    /// </summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void What_an_older_game_has_begun_is_finished(bool hasArrived, bool hasNote)
    {
        var (data, name) = (Global.mWritePath, KeptArmy.NewName(game.World.Clock.Source(), KeptWhy.Here));
        Directory.CreateDirectory(data + name + ".new");
        File.Copy(PlayerData.SavePath, $"{data}{name}.new/army");
        WriteBattles($"{data}{name}.new/");
        if (hasArrived) File.WriteAllBytes(PlayerData.SavePath, backup);
        if (hasNote) WriteNote(PlayerData.SavePath, backup, [$"{name}.new|{name}", .. battles]);

        PlayerData.loadFromFile();

        Assert.Equal((hasArrived ? 300 : 5, !hasArrived || !hasNote), (PlayerData.Money, PendingBattle.Exists));
        Assert.Empty(Directory.EnumerateDirectories(data, "*.new"));
        Assert.False(File.Exists(PlayerData.SavePath + ".battles"));
        Assert.Equal(hasArrived ? 1 : 0, Kept.Count);
        if (hasArrived) Assert.True(End(end => Restore.Bring(Kept[0], end)));
        AllIsAsBefore();
    }

    /// <summary>Writes a note as older games did: with the same ends of lines on every system.</summary>
    static void WriteNote(string file, byte[] army, params string[] lines) =>
        File.WriteAllText(file + ".battles", string.Join('\n', [Convert.ToHexString(SHA256.HashData(army)), .. lines]));

    /// <summary>While another army was here, an older game has won a battle of the first one, and was killed before it deleted the battle.</summary>
    [Fact]
    public void A_battle_that_an_older_game_has_won_does_not_come_back_with_its_army()
    {
        Assert.True(End(end => Restore.Bring(backup, end)));
        var file = game.World.Folders.Data + "gamedata.assets";
        WriteNote(file, File.ReadAllBytes(file), battles[0]);
        PlayerData.loadFromFile();
        Assert.Equal(300, PlayerData.Money);
        Assert.Equal(battles[1], Assert.Single(Assert.Single(Kept).Battles()));
    }

    /// <summary>Older games kept one army from before a restore, and one backup that was replaced. Both must appear in the list.</summary>
    [Fact]
    public void What_older_games_kept_is_in_the_list()
    {
        var data = Global.mWritePath;
        Directory.CreateDirectory(data + "before-restore");
        File.Copy(PlayerData.SavePath, data + "before-restore/army");
        WriteBattles(data + "before-restore/");
        foreach (var file in Directory.GetFiles(data, "Level_*")) File.Delete(file);
        File.WriteAllBytes(PlayerData.SavePath, backup);
        var other = PlayerData.LookInto(backup, static () =>
        {
            PlayerData.Money = 777;
            return PlayerData.ToImage();
        });
        File.WriteAllBytes(data + "replaced.backup", new KeptBackup(new(60, game.World.Clock.Source()), "", new BackupPayload(other, "version,").ToBytes()).ToBytes());

        PlayerData.loadFromFile();

        Assert.Equal([5, 777], Kept.Select(MoneyOf).Order());
        Assert.False(Path.Exists(data + "before-restore") || Path.Exists(data + "replaced.backup"));
        Assert.True(End(end => Restore.Bring(Kept.Single(static army => MoneyOf(army) == 5), end)));
        AllIsAsBefore();
    }

    /// <summary>What is left of an army that never came goes at the next start. So it does not count when the backup of the same army is replaced.</summary>
    [Fact]
    public void An_army_that_never_came_is_kept_before_its_backup_is_replaced()
    {
        KeptArmy.Write(KeptArmy.FolderOf(KeptArmy.NewName(game.World.Clock.Source(), KeptWhy.Coming)), backup);
        var keeping = KeptArmies.Keep(backup, Assert.True);
        while (keeping.MoveNext()) game.Run(0.1f);
        PlayerData.loadFromFile();
        Assert.Equal(backup, Assert.Single(Kept).Save);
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
        Assert.Equal("key_backupLater", Restore.WhyNot([5, .. "9.0.0"u8, .. backup[(1 + backup[0])..]]));
        AllIsAsBefore();
    }
}
