using System.Security.Cryptography;

namespace Game.Tests.Backups;

[Collection(Worlds.Name)]
public sealed class RestoreTests : IDisposable
{
    readonly Headless game = new();
    readonly byte[] backup, present;
    readonly string[] battles;

    /// <summary>An army in a backup, and another one here, of whom some are away in a battle.</summary>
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
        battles = [.. new[] { "Level_101.assets", "Level_101_game_DiffcultMode_hard.assets" }.Select(static name => Global.mWritePath + name)];
        foreach (var battle in battles) File.WriteAllText(battle, battle);
        File.WriteAllText(battles[0] + SafeFile.PreviousEnding, "the turn before");
        PendingBattle.Remember(battles[0], 101);
        PlayerData.saveToFile();
        present = Timeless(PlayerData.ToImage());
    }

    /// <summary>Time goes on while something is restored.</summary>
    static byte[] Timeless(byte[] image) => PlayerData.LookInto(image, static () =>
    {
        PlayerData.m_playTime = 0;
        return PlayerData.ToImage();
    });

    public void Dispose() => game.Dispose();

    bool End(Action<Action<bool>> deed)
    {
        bool? end = null;
        deed(isDone => end = isDone);
        game.RunUntil(() => end != null);
        return end!.Value;
    }

    void AllIsAsBefore()
    {
        Assert.Equal(present, Timeless(PlayerData.ToImage()));
        Assert.Equal(present, Timeless(File.ReadAllBytes(Global.mWritePath + "gamedata.assets")));
        Assert.Equal(battles[0], PendingBattle.Remembered.File);
        Assert.All(battles, static battle => Assert.Equal(battle, File.ReadAllText(battle)));
        Assert.Equal("the turn before", File.ReadAllText(battles[0] + SafeFile.PreviousEnding));
    }

    [Fact]
    public void An_army_from_a_backup_takes_the_place_of_the_other_until_that_is_taken_back()
    {
        Assert.Null(Restore.WhyNot(backup));
        Assert.True(End(end => Restore.Bring(backup, end)));

        Assert.Equal((300, 1, 1), (PlayerData.Money, SpecialTroopManager.Instance.GetTroopDataCount(), GeneralManager.Instance.getGeneralCount()));
        Assert.False(PendingBattle.Exists);
        Assert.All(battles, static battle => Assert.False(File.Exists(battle)));
        Assert.Empty(SpecialTroopManager.Instance.GetUseTroops());

        // He goes on playing before he thinks better of it.
        SafeFile.Write(battles[0], "another"u8.ToArray());
        SafeFile.Write(battles[0], "another"u8.ToArray());
        File.WriteAllText(Global.mWritePath + "Level_102.assets", "another");
        PlayerData.Money = 1;
        PlayerData.saveToFile();
        Assert.True(Restore.CanUndo);
        Assert.True(End(Restore.Undo));
        AllIsAsBefore();
        Assert.False(File.Exists(Global.mWritePath + "Level_102.assets"));
        Assert.False(Restore.CanUndo);
    }

    /// <summary>An army that was put away yesterday still has all of today before it. The one that comes back has had it.</summary>
    [Fact]
    public void An_army_comes_into_the_present_day()
    {
        Claim(1);
        var yesterdays = PlayerData.ToImage();
        Claim(2);
        Assert.True(End(end => Restore.Bring(yesterdays, end)));
        Assert.False(PlayerData.m_isGetDailySignRew);
        Assert.True(End(Restore.Undo));
        Assert.True(PlayerData.m_isGetDailySignRew);

        void Claim(int day)
        {
            game.World.Clock.Source = () => new DateTimeOffset(2026, 3, day, 9, 0, 0, TimeSpan.Zero);
            Global.UseDateOfMachine();
            DailyVisit.Claim();
        }
    }

    /// <summary>The game is killed when the other army is stored, but the way back not yet in its place, where an older one lies; or a moment before.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_way_back_is_there_after_a_kill(bool hasArrived)
    {
        var (data, file) = (Global.mWritePath, PlayerData.SavePath);
        Assert.True(End(end => Restore.Bring(backup, end)));
        Directory.Move(data + "before-restore", data + "before-restore.new");
        Directory.CreateDirectory(data + "before-restore");
        File.WriteAllText(data + "before-restore/army", "an older one");
        // A damaged note about the battle that waited does not keep the army away either.
        File.WriteAllText(data + "before-restore.new/pending", "");
        foreach (var battle in battles) File.WriteAllText(battle, battle);
        if (!hasArrived) File.Move(file + SafeFile.PreviousEnding, file, overwrite: true);
        var stored = SHA256.HashData(hasArrived ? File.ReadAllBytes(file) : backup);
        File.WriteAllLines(file + ".battles", [Convert.ToHexString(stored), "before-restore.new|before-restore", .. battles.Select(Path.GetFileName)!]);

        PlayerData.loadFromFile();

        Assert.Equal((hasArrived, !hasArrived), (PlayerData.Money == 300, PendingBattle.Exists));
        Assert.False(Path.Exists(data + "before-restore.new"));
        if (hasArrived) Assert.True(End(Restore.Undo));
        Assert.Equal(present, Timeless(PlayerData.ToImage()));
        Assert.All(battles, static battle => Assert.Equal(battle, File.ReadAllText(battle)));
        Assert.True(PendingBattle.Exists);
    }

    /// <summary>The disk is full in the middle of it.</summary>
    [Fact]
    public void An_army_that_cannot_be_stored_does_not_come()
    {
        if (!File.Exists("/dev/full")) return;
        File.CreateSymbolicLink(Global.mWritePath + "gamedata.assets" + SafeFile.NewEnding, "/dev/full");

        Assert.False(End(end => Restore.Bring(backup, end)));

        game.Run(0.1f);
        AllIsAsBefore();
        Assert.False(Restore.CanUndo);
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
