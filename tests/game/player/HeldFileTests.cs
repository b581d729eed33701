using Game.Tests.Screens;

namespace Game.Tests.PlayerState;

/// <summary>
/// Another program holds a file of the player's, or the disk is full. The player loses nothing by that, and decides himself what to do.
/// </summary>
[Collection(Worlds.Name)]
public sealed class HeldFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorn-held-").FullName + "/";

    public void Dispose() => Directory.Delete(folder, recursive: true);

    Headless Title()
    {
        var game = new Headless(data: folder);
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        game.Run(0.6f);
        return game;
    }

    static FileStream Hold(string path) => new(path, FileMode.Open, FileAccess.Read, FileShare.None);

    void Store(params int[] balances)
    {
        using var game = Title();
        foreach (var money in balances)
        {
            PlayerData.Money = money;
            PlayerData.saveToFile();
        }
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(2f)]
    public async Task A_campaign_that_is_held_for_a_moment_is_waited_for(float seconds)
    {
        Store(100, 200);
        var scanner = Hold(PlayerData.SavePath);
        var release = Task.Delay(TimeSpan.FromSeconds(seconds)).ContinueWith(_ => scanner.Dispose(), TaskScheduler.Default);
        using (var game = Title())
        {
            Assert.Equal((200, null), (PlayerData.Money, game.World.HeldFile));
            Assert.Null(UIManager.getCurActiveDialog());
        }
        await release;
    }

    [Theory]
    [InlineData("gamedata.assets", "btnok_long", true)]
    [InlineData("gamedata.assets", "btncancle_long", false)]
    [InlineData("army-here", "btncancle_long", false)]
    public void A_campaign_that_stays_held_is_neither_replaced_nor_written_over(string held, string answer, bool startsAgain)
    {
        Store(100, 200);
        File.WriteAllText(folder + "army-here", ".");
        var files = Directory.GetFileSystemEntries(folder).Order().ToArray();
        using (Hold(folder + held))
        using (var game = Title())
        {
            Assert.Contains(Folders.InWords(folder + held), Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog()).m_showMessage);
            game.Click(answer, wait: 0.5f);
            Assert.Equal(startsAgain, game.World.StartsAgain);
            PlayerData.Money = 5;
            PlayerData.saveToFile();
            game.World.Close();
            game.Run(0.1f);
            Assert.True(game.World.Quitting);
        }
        Assert.Equal(files, Directory.GetFileSystemEntries(folder).Order());
        using var next = Title();
        Assert.Equal(200, PlayerData.Money);
    }

    /// <summary>
    /// The disk is full when the player closes the window. He makes room before he closes it, or while the game asks him, or he closes it
    /// all the same.
    /// </summary>
    [Theory]
    [InlineData("room at once", 300)]
    [InlineData("room while he is asked", 300)]
    [InlineData("no room", 200)]
    [InlineData("no room, closed twice", 200)]
    [InlineData("no room, closed twice at once", 200)]
    public void What_a_full_disk_refused_is_stored_on_the_way_out(string course, int money)
    {
        if (!File.Exists("/dev/full")) return;
        Store(200);
        using (var game = new Headless(data: folder))
        {
            game.OpenMap();
            Fill();
            PlayerData.Money = 300;
            PlayerData.saveToFile();
            game.Run(0.1f);
            if (course != "room at once") Fill();
            game.World.Close();
            if (course == "no room, closed twice at once") game.World.Close();
            game.Run(0.6f);
            if (course != "room at once")
            {
                Assert.False(game.World.Quitting);
                Assert.Single(game.World.FindAll<MsgDialog>());
                Assert.Equal(Msg.getMsgByKey("key_closeUnsaved"), Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog()).m_showMessage);
                if (course == "room while he is asked") game.Press(Key.Enter);
                else Fill();
                if (course is "no room" or "no room, closed twice at once") game.Click("btncancle_long");
                if (course == "no room, closed twice")
                {
                    // The second click of a double click is no answer to a question that nobody can have read.
                    game.World.Close();
                    Assert.False(game.World.Quitting);
                    game.Run(1);
                    game.World.Close();
                }
                game.Run(0.5f);
            }
            Assert.True(game.World.Quitting);
        }
        using var next = Title();
        Assert.Equal(money, PlayerData.Money);

        static void Fill() => FillDisk(PlayerData.SavePath);
    }

    /// <summary>
    /// A turn could not be saved because the disk was full, so it is saved when the player leaves. If its battle is over by then, the save
    /// must not come back.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_battle_that_a_full_disk_refused_is_saved_on_the_way_out(bool isOver)
    {
        if (!File.Exists("/dev/full")) return;
        using var game = Title();
        var (battle, faults) = (folder + "Level_101.assets", 0);
        foreach (byte turn in (ReadOnlySpan<byte>)[2, 3])
        {
            if (turn == 3) FillDisk(battle);
            PlayerData.StoreBattle(battle, [turn], fault => faults += fault == null ? 0 : 1);
            game.Run(0.1f);
        }
        Assert.Equal((1, 2), (faults, File.ReadAllBytes(battle)[0]));
        if (isOver) PlayerData.saveToFile(whenStored: null, endedBattles: [battle]);
        game.World.Close();
        game.Run(0.1f);
        Assert.True(game.World.Quitting);
        Assert.Equal(isOver ? [] : [3], PlayerData.HasBattle(battle) ? File.ReadAllBytes(battle) : []);
    }

    /// <summary>
    /// A battle is won while another program holds one of the files, or the disk is full. It is over at once for everybody who asks, though its file is still there.
    /// As soon as the disk can be written, all is stored without another reason.
    /// </summary>
    [Theory]
    [InlineData("key_campaignHeld")]
    [InlineData("key_campaignNotStored")]
    public void A_battle_whose_end_waits_for_the_disk_is_over(string told)
    {
        if (!File.Exists("/dev/full")) return;
        Store(200);
        using (var game = new Headless(data: folder))
        {
            game.OpenMap();
            var battle = Global.MissionFile(0, Campaign.One);
            File.WriteAllText(battle, "its last round");
            PendingBattle.LookUp();
            Assert.Equal((true, true), (PendingBattle.Exists, Global.HasMissionFile(0, Campaign.One)));

            using (told == "key_campaignHeld" ? new FileStream(PlayerData.SavePath + SafeFile.NewEnding, FileMode.Create, FileAccess.Write, FileShare.None) : null)
            {
                if (told == "key_campaignNotStored") FillDisk(PlayerData.SavePath);
                PlayerData.Money = 480;
                PlayerData.saveToFile(whenStored: null, endedBattles: [battle]);
                game.Run(0.1f);
                Assert.Contains(game.World.FindAll<Text>(), text => text.Content == Msg.getMsgByKey(told));
                Assert.True(File.Exists(battle));
                Assert.Equal((false, false), (PendingBattle.Exists, Global.HasMissionFile(0, Campaign.One)));
                Assert.Empty(PendingBattle.Files());
            }
            game.Run(6);
            PlayerData.saveToFile();
            Assert.False(File.Exists(battle));
            Assert.Empty(game.World.Log.Errors);
        }
        using var next = Title();
        Assert.Equal(480, PlayerData.Money);
    }

    /// <summary>While a save waits for its turn, the game meets the held file of another army. The save must be done all the same when it is reported as done.</summary>
    [Fact]
    public void A_save_does_not_depend_on_the_held_file_of_another_army()
    {
        using var world = new World(new WorldSettings { Folders = new(Folders.OfThisMachine().Resources, folder), Host = new Host { Language = "en" } });
        using var turn = new ManualResetEventSlim();
        bool? isStored = null;
        world.Files.Run(turn.Wait);
        new PlayerFile(world, folder + "army").StoreAll([1], [], static () => { }, fault => isStored = fault == null && File.Exists(folder + "army"));
        world.HeldFile = folder + "another army";
        turn.Set();
        while (isStored == null) world.Frame(0.01f);
        Assert.True(isStored);
    }

    /// <summary>A victory cannot be stored yet when the next battle of the same level is saved. Until it is, the disk must keep the battle that was won.</summary>
    [Fact]
    public void A_new_battle_waits_until_the_end_of_the_one_before_is_stored()
    {
        using var game = Title();
        var (battle, obstacle) = (folder + "Level_101.assets", PlayerData.SavePath + SafeFile.NewEnding);
        File.WriteAllText(battle, "its last round");
        Directory.CreateDirectory(obstacle);
        PlayerData.saveToFile(whenStored: null, endedBattles: [battle]);
        PlayerData.StoreBattle(battle, "a new one"u8.ToArray(), static _ => { });
        Assert.Equal("its last round", File.ReadAllText(battle));
        Directory.Delete(obstacle);
        game.Run(6);
        Assert.Equal((true, "a new one"), (PlayerData.HasBattle(battle), File.ReadAllText(battle)));
    }

    /// <summary>A battle that is over lay where the new one is now. While another program holds the new one, nobody can tell which of them it is, so it stays.</summary>
    [Fact]
    public void A_held_battle_is_not_deleted_in_place_of_the_one_before()
    {
        using var game = Title();
        var (battle, before) = (folder + "Level_101.assets", folder + "Level_101.assets.previous");
        Fight(1);
        PlayerData.saveToFile(whenStored: null, endedBattles: [battle]);
        PlayerData.saveToFile();
        Assert.False(File.Exists(before));
        Fight(3);
        using (Hold(before)) PlayerData.saveToFile();
        Assert.Equal([3], File.ReadAllBytes(before));

        void Fight(byte turn)
        {
            PlayerData.StoreBattle(battle, [turn], static _ => { });
            PlayerData.StoreBattle(battle, [++turn], static _ => { });
        }
    }

    /// <summary>Lets the next attempt to write this file meet a full disk. The attempt removes the link to the full disk again.</summary>
    static void FillDisk(string path) => File.CreateSymbolicLink(path + SafeFile.NewEnding, "/dev/full");
}
