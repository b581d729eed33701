/*
 * Checks that loading a backup image swaps the player's state and drops the battles in progress,
 * while a damaged image is refused with the state and the remembered battle untouched.
 */
namespace Game.Tests.PlayerState;

[Collection(Worlds.Name)]
public sealed class BackupTests
{
    [Fact]
    public void A_backup_replaces_everything_or_nothing()
    {
        using var game = new Headless();
        GameLoader.initData();
        PlayerData.Money = 300;
        PlayerData.accountId = "somebody";
        GeneralManager.Instance.addGeneral(101);
        SpecialTroopManager.Instance.addSpecialTroop(1001);
        var backup = PlayerData.ToImage();

        PlayerData.Money = 5;
        PlayerData.addTeachPoint(7);
        SpecialTroopManager.Instance.addSpecialTroop(1501);
        var battles = new[] { "Level_101.assets", "Level_101_game_DiffcultMode_hard.assets" }.Select(name => Global.mWritePath + name).ToArray();
        foreach (var battle in battles) File.WriteAllText(battle, "");
        PendingBattle.Remember(battles[0], 101);
        // Taken after the changes above, so it differs from the backup and would reveal even a
        // partly loaded image.
        var present = PlayerData.ToImage();

        // Three kinds of damage: no bytes, only the first 60, and a gap where bytes 40 to 89 are
        // cut out.
        foreach (var damaged in (byte[][])[[], backup[..^1][..60], [.. backup[..40], .. backup[90..]]])
        {
            Assert.False(PlayerData.CheckAccountID(damaged));
            Assert.Throws<InvalidDataException>(() => PlayerData.loadFromBackup(damaged));
            Assert.Equal(present, PlayerData.ToImage());
            Assert.True(PendingBattle.Exists);
        }

        Assert.True(PlayerData.CheckAccountID(backup));
        PlayerData.loadFromBackup(backup);
        Assert.Equal((300, 1, 1), (PlayerData.Money, SpecialTroopManager.Instance.GetTroopDataCount(), GeneralManager.Instance.getGeneralCount()));
        // Point 7 was added after the backup was made, yet it stays checked, unlike money and
        // troops, which go back.
        Assert.True(PlayerData.isTeachPointChecked(7));
        Assert.False(PendingBattle.Exists);
        Assert.All(battles, static battle => Assert.False(File.Exists(battle)));
    }
}
