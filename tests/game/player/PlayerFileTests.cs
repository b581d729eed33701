using System.Reflection;
using System.Text;

namespace Game.Tests.PlayerState;

/// <summary>The player's file keeps everything, and whatever happens to it, the player does not lose his campaign.</summary>
[Collection(Worlds.Name)]
public sealed class PlayerFileTests : IDisposable
{
    const string Name = "/gamedata.assets", Previous = Name + ".previous";

    readonly string folder = Directory.CreateTempSubdirectory("vorn-player-").FullName;
    Headless game;

    public PlayerFileTests() => game = Start();

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    Headless Start()
    {
        var started = new Headless(data: folder);
        GameLoader.initData();
        return started;
    }

    void StartAgain()
    {
        game.Dispose();
        game = Start();
    }

    /// <summary>The player's file changes only when he has done something, not by starting the game.</summary>
    [Fact]
    public void Starting_the_game_changes_nothing()
    {
        var image = PlayerData.ToImage();
        PlayerData.saveToFile();
        StartAgain();
        Assert.Equal(image, PlayerData.ToImage());
    }

    /// <summary>
    /// Every field gets a value of its own. If the file lacks a field, or a value is read into another field, the next image differs.
    /// </summary>
    [Fact]
    public void Whatever_is_written_is_read_back()
    {
        var number = 1;
        foreach (var field in typeof(PlayerData).GetFields())
        {
            if (field is { IsInitOnly: false, IsLiteral: false }) field.SetValue(null, ValueFor(field.GetValue(null)));
            else if (field.GetValue(null) is List<int> list) list.AddRange([number++, number++]);
            else if (field.GetValue(null) is OrderedDictionary<int, int> map) map[number++] = number++;
            else if (field.GetValue(null) is OrderedDictionary<int, List<int>> lists) lists[number++] = [number++, number++, number++];
            else if (field.GetValue(null) is int[] places) places[^1] = number++;
        }
        // Some numbers point at rows of tables, and only numbers of existing rows are kept.
        (PlayerData.m_curAnnLevel, PlayerData.m_curChirLevel, PlayerData.m_dailySignNum, PlayerData.m_curDailySignDay) = (2, 1, 1, 9);
        (PlayerData.mCurEndlessFightLevel, PlayerData.mPlayerHeadIconId, PlayerData.m_curOpenLevelIdx[^1]) = (1004, 201, 3);
        PlayerData.RouletteNumList.Clear();
        PlayerData.RouletteNumList.AddRange([7, 6, 9]);
        PlayerData.SpinRouletteCount = 3;
        foreach (var map in (OrderedDictionary<int, int>[])[PlayerData.mGeneralPromoteSkillDatas, PlayerData.mGeneralPromoteSkillLevel, PlayerData.mTroopPromoteSkillID]) map.Clear();
        (PlayerData.mGeneralPromoteSkillDatas[201], PlayerData.mGeneralPromoteSkillLevel[201],
            PlayerData.mTroopPromoteSkillID[1]) = (GameConfigData.mSkillConfig.First(static row => row.Value.m_maxLv > 2).Key, 2, 50002);
        PlayerData.mTroopEffectPercent[1] = 0.15f;
        var image = PlayerData.ToImage();
        StartAgain();
        Assert.NotEqual(image, PlayerData.ToImage());
        PlayerData.Read(new(new MemoryStream(image), Encoding.UTF8));
        Assert.Equal(image, PlayerData.ToImage());

        object? ValueFor(object? present) => present switch
        {
            int => number++,
            long => (long)number++ << 32,
            byte => (byte)number++,
            float => number++ + 0.5f,
            bool => ++number % 2 == 0,
            DateTime => new DateTime(2020, 1, 1, 13, 0, 0).AddDays(number++),
            string => "text " + number++,
            _ => present,
        };
    }

    /// <summary>A file that ends where the oldest games ended it. Everything that was added later begins anew.</summary>
    [Theory]
    [InlineData("2.9.5", false)]
    [InlineData("2.9.4", true)]
    [InlineData("2.10", false)]
    public void A_file_of_an_old_game_is_read_and_completed(string version, bool hasStarsByPlace)
    {
        var memory = new MemoryStream();
        using var writer = new BinaryWriter(memory, Encoding.UTF8);
        writer.Write(version);
        Write(12, 3, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0);
        Write(1);
        if (hasStarsByPlace) writer.Write((byte)1);
        else Write(GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][0].mId);
        if (hasStarsByPlace) Write(1);
        Write(0b101);
        Write(0, 0, 0); // no troops
        Write(0, 0); // no generals
        Write(2, 11, 12); // two sciences, without the mark that newer files have
        Write(500, 20, 0);
        Write(12);
        writer.Write(new byte[12 + 3]);
        Write(0, 0, 0, 0, 5);
        writer.Write(true);
        writer.Write("3/9/2024 11:59:00 PM");
        Write(0);
        writer.Write(new byte[6]);
        writer.Write(12.5f);
        Write(0);
        writer.Write("1/1/2000 12:00:00 AM");
        File.WriteAllBytes(folder + Name, memory.ToArray());

        StartAgain();
        Assert.Null(PlayerData.TakeNotice());
        Assert.Equal((500, 20, 3, 2), (PlayerData.Money, PlayerData.Medal, PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne),
            PlayerData.getCurLevelStarNum(game_ChapterState.game_ChapterOne, 0)));
        Assert.Equal([11, 12], ScienceManager.getPlayScience());
        Assert.Equal((5, new DateTime(2024, 3, 9, 23, 59, 0)), (PlayerData.m_curDailySignDay, PlayerData.m_lastGetDailySignTime));
        Assert.True(File.ReadAllBytes(folder + Name).Length > memory.Length);

        void Write(params int[] numbers)
        {
            foreach (var each in numbers) writer.Write(each);
        }
    }

    /// <summary>The player's file without its checksum, as if another version of the game had written it.</summary>
    static byte[] WrittenBy(ReadOnlySpan<byte> version)
    {
        var image = PlayerData.ToImage();
        return [(byte)version.Length, .. version, .. image[(1 + image[0])..^24]];
    }

    /// <summary>A damaged file is refused before it changes anything, or it can be read to its end.</summary>
    [Fact]
    public void Twenty_thousand_damaged_files_are_refused_or_read()
    {
        // Files of older games have no checksum, so the damage reaches the code that reads them.
        var (whole, dice, refused) = (WrittenBy("3.0.0"u8), new Dice(7), 0);
        for (var i = 0; i < 20_000; i++)
        {
            var image = whole.ToArray();
            for (var hits = dice.Within(1, 4); hits > 0; hits--) image[dice.Below(0, image.Length)] = (byte)dice.Below(0, 256);
            if (i % 3 == 0) Array.Resize(ref image, dice.Below(0, image.Length));
            if (i % 3 == 1) image.AsSpan(dice.Below(0, image.Length)).Fill((byte)dice.Pick([0, 255]));
            PlayerData.Money = 4711;
            try
            {
                PlayerData.Read(new(new MemoryStream(image), Encoding.UTF8));
            }
            catch (InvalidDataException)
            {
                refused++;
                Assert.Equal(4711, PlayerData.Money);
            }
            PlayerData.getHighOpenLevel();
            PlayerData.getAllStarNum();
            PlayerData.getPlayerLevel();
        }
        Assert.InRange(refused, 5_000, 19_999);
    }

    [Fact]
    public void One_turned_bit_is_enough_to_go_on_from_the_copy_before()
    {
        var image = PlayerData.ToImage();
        Assert.True(PlayerData.CheckAccountID(image));
        for (var place = 0; place < image.Length; place++)
        {
            image[place] ^= (byte)(1 << place % 8);
            Assert.False(PlayerData.CheckAccountID(image), $"byte {place}");
            image[place] ^= (byte)(1 << place % 8);
        }
    }

    /// <summary>Values that no game writes are corrected when the file is read: they would break the pages of healing, legions and skills.</summary>
    [Fact]
    public void What_no_game_writes_is_brought_into_range()
    {
        var (troops, legions) = (SpecialTroopManager.Instance, LegionManager.Instance);
        GeneralManager.Instance.addGeneral(101);
        var general = GeneralManager.Instance.getGeneralById(101)!;
        general.setSkillLevel(general.getSkillIdxBySortIdx(0), -3);
        troops.addSpecialTroop(1001).troopData.m_hpPercent = 7;
        troops.addSpecialTroop(1001).troopData.m_hpPercent = -7;
        foreach (var legion in (LegionData[])[legions.GetLegionByIdx(0), legions.GetLegionByIdx(1)]) (legion.mMainArmy.mGeneralId, legion.mMainArmy.mSpecialTroopId) = (101, 0);
        PlayerData.Money = PlayerData.ProMedal = -5;
        PlayerData.Read(new(new MemoryStream(PlayerData.ToImage()), Encoding.UTF8));
        Assert.Equal((0, 0), (PlayerData.Money, PlayerData.ProMedal));
        Assert.Equal([1f, 0f], troops.getAllTroopList().Select(static troop => troop.getHpPercent()));
        Assert.Equal([(101, 0), (-1, -1)], legions.GetLegions().Select(static legion => (legion.mMainArmy.mGeneralId, legion.mMainArmy.mSpecialTroopId)));
        Assert.Equal(0, GeneralManager.Instance.getGeneralById(101)!.getSkillLevelBySortIdxDirectly(0));
    }

    /// <summary>Tables of a later version let generals join at a higher level. Whoever has such a general already finds him there, with his skills, and the tasks count it.</summary>
    [Fact]
    public void Generals_of_an_older_file_rise_to_the_level_at_which_they_join()
    {
        const int cincinnatus = 102, telesilla = 103, camillus = 201;
        var firstSkill = GameConfigData.mGeneralDatas[cincinnatus].getInitSkillId();
        foreach (var id in (ReadOnlySpan<int>)[cincinnatus, telesilla, camillus])
        {
            GeneralManager.Instance.addGeneral(id);
            var general = GeneralManager.Instance.getGeneralById(id)!;
            (general.Level, general.Exp) = (3, 40);
            foreach (var skill in general.getSkillIndex().Skip(1).ToArray()) general.resetSkill(skill);
        }
        GeneralManager.Instance.getGeneralById(cincinnatus)!.setSkillLevel(firstSkill, 2);
        var task = GameConfigData.mNovicePlayerTask.Values.Single(static task => task.mType == NovicePlayerTaskType.ownGeneralToTheLevel);
        NovicePlayerTaskManager.AddTaskValue(task.mId, 0);

        PlayerData.setPlayerdataWithReader(new(new MemoryStream(PlayerData.ToImage()), Encoding.UTF8));
        var raised = GeneralManager.Instance.getGeneralById(cincinnatus)!;
        Assert.Equal((10, 40, 2, 2), (raised.Level, raised.Exp, raised.getSkillNum(), raised.getSkillLevelBySkillId(firstSkill)));
        Assert.Equal(3, GeneralManager.Instance.getGeneralById(camillus)!.Level);
        Assert.Equal(2, NovicePlayerTaskManager.GetTaskShowValue(task.mId));
        var after = PlayerData.ToImage();
        PlayerData.setPlayerdataWithReader(new(new MemoryStream(after), Encoding.UTF8));
        Assert.Equal(after, PlayerData.ToImage());
    }

    /// <summary>This game does not know the last parts of a newer game's file, and would lose them with its first save.</summary>
    [Fact]
    public void The_file_of_a_later_game_is_kept()
    {
        PlayerData.Money = 300;
        byte[] later = [.. WrittenBy("9.8.7"u8), 1, 2, 3];
        later = Checksum.Close(later);
        File.WriteAllBytes(folder + Name, later);
        StartAgain();
        Assert.Equal((300, "key_campaignLater"), (PlayerData.Money, PlayerData.TakeNotice()));
        PlayerData.saveToFile();
        StartAgain();
        Assert.Equal((300, null), (PlayerData.Money, PlayerData.TakeNotice()));
        Assert.Equal(later, File.ReadAllBytes(folder + Name + ".9.8.7"));
    }

    [Fact]
    public void Who_was_won_in_the_endless_war_marches_on_after_a_restart()
    {
        var troops = SpecialTroopManager.Instance;
        foreach (var isWon in (bool[])[false, true]) troops.addSpecialTroop(1001).mIsForEndLess = isWon;
        PlayerData.saveToFile();
        StartAgain();
        Assert.Equal([1], SpecialTroopManager.Instance.WonInEndlessWar.Select(static troop => troop.m_idx));
    }

    /// <summary>What is on the disk when a game was killed at some moment of a save, and what a damaged disk leaves.</summary>
    [Theory]
    [InlineData("killed while it wrote", 200, null)]
    [InlineData("killed before the swap", 200, null)]
    [InlineData("killed within the swap", 200, null)]
    [InlineData("gone", 100, "key_campaignRestored")]
    [InlineData("cut", 100, "key_campaignRestored")]
    [InlineData("cut between two groups", 100, "key_campaignRestored")]
    [InlineData("emptied", 100, "key_campaignRestored")]
    [InlineData("a folder", 100, "key_campaignRestored")]
    [InlineData("one bit, and no copy before", 200, "key_campaignDamaged")]
    [InlineData("both folders", 0, "key_campaignLost")]
    [InlineData("both emptied", 0, "key_campaignLost")]
    public void The_campaign_outlives(string damage, int money, string? notice)
    {
        foreach (var balance in (int[])[100, 200])
        {
            PlayerData.Money = balance;
            PlayerData.saveToFile();
        }
        var image = File.ReadAllBytes(folder + Name);
        switch (damage)
        {
            case "killed while it wrote": File.WriteAllBytes(folder + Name + ".new", image[..50]); break;
            case "killed before the swap": File.WriteAllBytes(folder + Name + ".new", image); break;
            case "killed within the swap": File.Move(folder + Name, folder + Name + ".new"); break;
            case "gone": File.Delete(folder + Name); break;
            case "cut": File.WriteAllBytes(folder + Name, image[..^20]); break;
            case "cut between two groups": File.WriteAllBytes(folder + Name, image[..^1]); break;
            case "one bit, and no copy before":
                image[^1] ^= 1;
                File.WriteAllBytes(folder + Name, image);
                File.Delete(folder + Previous);
                break;
            case "both folders":
                File.Delete(folder + Previous);
                Directory.CreateDirectory(folder + Previous);
                goto case "a folder";
            case "a folder":
                File.Delete(folder + Name);
                Directory.CreateDirectory(folder + Name);
                break;
            case "both emptied":
                File.WriteAllBytes(folder + Previous, []);
                goto case "emptied";
            case "emptied": File.WriteAllBytes(folder + Name, []); break;
        }
        var files = Kept();

        StartAgain();
        Assert.Equal((money, notice), (PlayerData.Money, PlayerData.TakeNotice()));
        Assert.Null(PlayerData.TakeNotice());
        // No file was thrown away, and the next start finds everything in order.
        Assert.True(Kept() >= files);
        PlayerData.saveToFile();
        StartAgain();
        Assert.Equal((money, null), (PlayerData.Money, PlayerData.TakeNotice()));

        // What a killed game was writing gives way to the next save.
        int Kept() => Directory.GetFileSystemEntries(folder).Count(static file => !file.EndsWith(".new", StringComparison.Ordinal));
    }

    /// <summary>Windows first gives the old save another name. A game that is killed then leaves none under the battle's own name.</summary>
    [Fact]
    public void A_battle_outlives_a_kill_within_the_swap()
    {
        var (battle, turn) = (Global.mWritePath + "Level_101.assets", Checksum.Close([2]));
        PlayerData.saveToFile();
        File.WriteAllBytes(battle + ".previous", Checksum.Close([1]));
        File.WriteAllBytes(battle + ".new", turn);
        StartAgain();
        Assert.Equal([battle], PendingBattle.Files());
        Assert.Equal(turn, File.ReadAllBytes(battle));
    }

    /// <summary>The game is killed just before a victory is stored, or after it. Should the file with the victory be damaged, the one before it still finds the battle.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void A_battle_is_paid_or_can_be_taken_up_and_never_both(bool isStored, bool isDamaged)
    {
        var (battle, killed) = ("/Level_101.assets", folder + "/killed");
        PlayerData.saveToFile();
        File.WriteAllText(folder + battle, "");
        PlayerData.Money = 700;
        PlayerData.saveToFile(whenStored: () =>
        {
            Directory.CreateDirectory(killed);
            foreach (var file in Directory.GetFiles(folder)) File.Copy(file, killed + "/" + Path.GetFileName(file));
        }, endedBattles: [folder + battle]);
        Assert.False(PlayerData.HasBattle(folder + battle));
        Assert.True(File.Exists(killed + battle));
        if (!isStored) File.Move(killed + Previous, killed + Name, overwrite: true);
        if (isDamaged) File.WriteAllBytes(killed + Name, []);

        game.Dispose();
        game = new(data: killed);
        GameLoader.initData();
        var isPaid = isStored && !isDamaged;
        Assert.Equal((isPaid ? 700 : 0, !isPaid), (PlayerData.Money, PlayerData.HasBattle(killed + battle)));
    }

    /// <summary>Somebody restores the file of a battle that is over, from a copy of his folder. Only a new battle of the same level counts.</summary>
    [Fact]
    public void A_battle_that_is_over_stays_over()
    {
        var battle = Global.mWritePath + "Level_101.assets";
        File.WriteAllText(battle, "the last turn");
        PlayerData.saveToFile(whenStored: null, endedBattles: [battle]);
        PlayerData.saveToFile();
        Assert.False(File.Exists(battle));
        File.WriteAllText(battle, "the last turn");
        StartAgain();
        Assert.False(PlayerData.HasBattle(battle));
        PlayerData.StoreBattle(battle, "a new one"u8.ToArray(), static _ => { });
        Assert.True(PlayerData.HasBattle(battle));
    }

    /// <summary>A battle is saved from its second round on. If it never got that far, its generals and troops are at home.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_away_in_a_battle_that_is_gone(bool isSaved)
    {
        SpecialTroopManager.Instance.addSpecialTroop(1001);
        SpecialTroopManager.Instance.addUsedTroop(0);
        LegionManager.Instance.AddUseLegion(0, game_ChapterState.game_ChapterOne, 0);
        PlayerData.saveToFile();
        if (isSaved) File.WriteAllText(folder + "/Level_101.assets", "");
        StartAgain();
        Assert.Equal((isSaved, isSaved), (SpecialTroopManager.Instance.isTroopUsed(0), LegionManager.Instance.JudgeLegionIsUsed(0)));
    }

    [Fact]
    public void What_older_games_kept_in_the_preferences_moves_into_the_file_once()
    {
        foreach (var file in Directory.GetFiles(folder, "gamedata*")) File.Delete(file);
        File.WriteAllText(folder + "/preferences.txt", "mIsNewPlayer=0\nMoney=900\nm_curOpenLevelIdx0=2\nm_curOpenLevelIdx5=2147483647\n");
        StartAgain();
        Assert.Equal((900, 2, false), (PlayerData.Money, PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne), PlayerData.mIsNewPlayer));
        StartAgain();
        Assert.Equal(900, PlayerData.Money);

        // A player who deletes the files of his campaign gets a new one.
        foreach (var file in Directory.GetFiles(folder, "gamedata*")) File.Delete(file);
        StartAgain();
        Assert.Equal((0, true), (PlayerData.Money, PlayerData.mIsNewPlayer));
    }
}
