using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Game.Tests.Battle;

/// <summary>The computer plays both sides of the first level of each chapter to the end. All others are fought out by "lab fight".</summary>
[Collection(Worlds.Name)]
public sealed class ShippedLevelTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("vorn-levels-").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    public static TheoryData<string> Levels => new(Directory.EnumerateFiles(Folders.OfThisMachine().Resources + "Levels")
        .Select(static file => Path.GetFileNameWithoutExtension(file)).Where(static level => level.EndsWith("01", StringComparison.Ordinal)).Order(StringComparer.Ordinal));

    [Theory]
    [MemberData(nameof(Levels))]
    public void EveryLevelIsFoughtOutAndCanBeSavedInEachTurn(string level)
    {
        for (var seed = 1; seed <= 3; seed++)
        {
            using var world = NewWorld(seed);
            var result = AutoBattle.Play(world, level, board =>
            {
                var saved = board.mBoardData.ToBytes();
                var scratch = world.New("scratch");
                Assert.Equal(saved, BoardData.Read(saved, scratch).ToBytes());
                scratch.Destroy();
            });
            Assert.True(result is { IsDecided: true, Rounds: > 1 and < 60 }, result.ToString());
            Assert.Empty(world.Log.Errors);
        }
    }

    /// <summary>Cut or with a few wrong bytes, a level loads or is refused with a sentence.</summary>
    [Theory]
    [MemberData(nameof(Levels))]
    public void NoDamagedLevelEndsTheGame(string level)
    {
        using var world = NewWorld(1);
        GameLoader.initData();
        var file = File.ReadAllBytes(world.Folders.Streaming + level + ".assets");
        Assert.InRange(DamagedFiles.Refused(world, file, copies: 300, flips: 4), 100, 299);
    }

    /// <summary>"Hold the camp to the end of round 6": the round stands in the sentence of the star and in the level itself.</summary>
    [Fact]
    public void AStarForASideTaskNamesTheRoundInWhichItEnds()
    {
        using var world = NewWorld(1);
        GameLoader.initData();
        var wrong = from sentences in Directory.EnumerateFiles(world.Folders.Resources + "xmlData", "levelTask.xml", SearchOption.AllDirectories)
                    from star in XElement.Load(sentences).Elements()
                    let id = (int)star.Attribute("id")!
                    let numbers = Regex.Matches(star.Attribute("describ")!.Value, "[0-9]+").Select(static number => int.Parse(number.Value))
                    where (level_task)(int)star.Attribute("type")! == level_task.level_completeTargetBranchTask && numbers.Any()
                    let task = Battles.Rehearse(world, $"Level_{id / 10}")!.mBranchTask[(int)star.Attribute("value")! - 1]
                    where !numbers.Contains(task.m_TurnNum)
                    select $"{star.Attribute("describ")!.Value}: the side task ends with round {task.m_TurnNum}";
        Assert.True(!wrong.Any(), string.Join('\n', wrong));
    }

    /// <summary>
    /// The card before a battle names as many enemies as stand on the board when it begins. It says "about" where more may come, and never names fewer than a star
    /// wants beaten.
    /// </summary>
    [Fact]
    public void TheCardBeforeABattleCountsTheEnemiesOnTheBoard()
    {
        using var world = NewWorld(1);
        GameLoader.initData();
        var (wrong, rough) = (new List<string>(), 0);
        foreach (var battle in Battles.Names(world).Select(BattleStart.On).ToArray())
        {
            var card = Outlook.Of(Battles.Rehearse(world, battle.Board)!, battle);
            Battles.Open(world, battle with { PlaysForUser = true, IsWatched = false });
            Run(world, static board => board is { mCurrentState: gameState.gameState_runing, RoundCount: 1 });
            var board = world.Find<BoardLogic>()!;
            var (there, moreCome) = (LastEnemies.Soldiers(board).Count, LastEnemies.MostToBeat(board) == short.MaxValue);
            var stars = (battle.Row?.mTaskIds ?? []).Select(static id => GameConfigData.mLevelTasks[id]).Where(static star => star.mType == level_task.level_task_killed);
            var number = stars.Select(static star => star.mValue[0]).Append(there).Max();
            var (says, expected) = ((card.IsRough, card.EnemiesNamed), (moreCome || number > there, number));
            if (says != expected) wrong.Add($"{battle.Board}: {says}, but {expected}");
            if (card.IsRough) rough++;
        }
        Assert.Equal([], wrong);
        Assert.NotEqual(0, rough);
        // Darius only rides away. A script brings his horse, and removes it at once.
        Assert.False(Outlook.Of(Battles.Rehearse(world, "Level_404")!).MoreCome);
    }

    /// <summary>Where the goal adds "or beat everybody", the player wins without a step towards it when nobody is left.</summary>
    [Fact]
    public void BeatingEverybodyWinsWhereTheGoalSaysSo()
    {
        using var world = NewWorld(1);
        GameLoader.initData();
        var levels = Array.FindAll([.. Battles.Names(world)], level => Rout.AlsoWins(Battles.Rehearse(world, level)!));
        Assert.NotEmpty(levels);
        Assert.Equal([], Array.FindAll(levels, level => !AutoBattle.Play(world, level, static board =>
        {
            foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(board.getUserPlayerId())) unit.changeAiMode(ai_mode.ai_mode_def);
            foreach (var enemy in LastEnemies.Soldiers(board).ToArray()) enemy.piecesDie(null);
        }).IsWon));
    }

    /// <summary>
    /// Heavy horse, elephants, engines and ships cannot enter a town. Whoever has nothing else left wins all the same when nobody defends it any more, unless he
    /// can recruit somebody who enters, or loses the battle with the one who can. Levels that leave time to go there do not take it from him: there the last enemy
    /// falls in the last round.
    /// </summary>
    [Fact]
    public void AnArmyThatCannotEnterATownNeedNotStandBeforeItForEver()
    {
        using var world = NewWorld(1);
        GameLoader.initData();
        var levels = Array.FindAll([.. Battles.Names(world)], level => !Rout.AlsoWins(Battles.Rehearse(world, level)!));
        foreach (var (_, kind) in GameConfigData.mPiecesConfig) kind.mFunction[0] &= ~(1 << (int)Pfunction.Pfunction_occupy);
        Assert.Equal([], Array.FindAll(levels, level =>
        {
            var helpsHimself = false;
            return !AutoBattle.Play(world, level, board =>
            {
                helpsHimself |= PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(BoardLogic.Recruits)
                    || Array.Exists(board.mBoardData.m_GameTask, static task => task.m_isFailCondition && Array.Exists(task.m_objList, static unit => unit?.isBuildPiece() == false));
                var leavesTime = Array.Exists(board.mBoardData.mGameEvents, static scripted =>
                    GameEventManager.IsSurrender(scripted) && scripted.m_TriggerType == gameEventTrigger_type.gameEventTrigger_type_previouActive);
                if (leavesTime) board.mBoardData.m_trunData.m_RoundCount = board.mBoardData.m_GameTask.Max(static task => Math.Max(task.LastRound, 1));
                foreach (var enemy in LastEnemies.Soldiers(board).ToArray()) enemy.piecesDie(null);
            }).IsWon && !helpsHimself;
        }));
    }

    /// <summary>While the vanguard fights for the bridge, the units that guard the hill behind it stay there.</summary>
    [Fact]
    public void WhoGuardsAPlaceWaitsForTheEnemy()
    {
        using var world = NewWorld(1);
        AutoBattle.Play(world, "Level_101", static board =>
        {
            if (board.RoundCount != 2) return;
            var (guards, others) = (new List<PiecesLogic>(), new List<PiecesLogic>());
            foreach (var unit in PieceManager.mInstance!.getPiecesWithoutBuild().Where(unit => unit.PieceCampId != board.getUserCamp()))
                (unit.mPiecesData.mCurAiMode == ai_mode.ai_mode_def ? guards : others).Add(unit);
            Assert.Equal((2, 4), (guards.Count, others.Count));
            Assert.All(guards, static unit => Assert.Equal(unit.mPiecesData.mDefendTileId, unit.getTileId()));
        });
    }

    [Fact]
    public void ASavedBattleGoesOnAsItWas()
    {
        var saved = PlayUntilRound(4);

        using var world = NewWorld(1);
        Battles.Open(world, BattleStart.On("Level_101") with { GoesOn = true });
        Run(world, static board => board.mCurrentState == gameState.gameState_runing);

        Assert.Equal(saved, world.Find<BoardLogic>()!.mBoardData.ToSavedBattle());
    }

    /// <summary>
    /// A battle that is continued from its save with the same random numbers must come out the same, byte for byte. So nothing that matters
    /// is missing in the save. All units have generals.
    /// </summary>
    [Theory]
    [InlineData("Level_102")] // has towns that recruit
    [InlineData("Level_10005")] // has ships, and generals who see far
    public void WhoTakesABattleUpFightsOnAsIfHeHadNeverLeft(string level)
    {
        const int saved = 4;
        var file = data + "/" + level + ".assets";
        byte[] save = [];
        var expected = Fight(goesOn: false);
        File.WriteAllBytes(file, save);
        Assert.Equal(expected, Fight(goesOn: true));

        byte[] Fight(bool goesOn)
        {
            using var world = NewWorld(1);
            Battles.Open(world, BattleStart.On(level) with { PlaysForUser = true, IsWatched = false, GoesOn = goesOn });
            if (!goesOn)
            {
                Run(world, static _ => true);
                BattleMeasure.LeadAll();
                Run(world, static board => board.RoundCount == saved);
                save = File.ReadAllBytes(file);
            }
            world.Dice.Begin(saved);
            Run(world, static board => board.RoundCount > saved);
            return world.Find<BoardLogic>()!.mBoardData.ToBytes();
        }
    }

    /// <summary>
    /// A save that is damaged, or that the player has no right to read, is put aside, and the battle goes on from the file of the turn before. That file
    /// stays for the next time, too.
    /// </summary>
    [Theory]
    [InlineData(false, "key_saveDamaged")]
    [InlineData(true, "key_saveForbidden")]
    public void ASaveThatCannotBeReadIsSetAsideAndTheBattleGoesOn(bool isForbidden, string told)
    {
        PlayUntilRound(4);
        var file = data + "/Level_101.assets";
        if (!isForbidden) File.WriteAllBytes(file, File.ReadAllBytes(file)[..999]);
        else if (!DamagedFiles.Forbid(file)) return;
        foreach (var isFirst in (ReadOnlySpan<bool>)[true, false])
        {
            using var world = NewWorld(1);
            Battles.Open(world, BattleStart.On("Level_101") with { GoesOn = true });
            Run(world, static board => board.mCurrentState == gameState.gameState_runing);
            Assert.Equal((3, isFirst ? Msg.WithPath(told, "Level_101.assets.broken") : null), (world.Find<BoardLogic>()!.RoundCount, world.Find<BoardLogic>()!.WhySetBack));
        }
        Assert.True(File.Exists(file + ".broken"));
    }

    /// <summary>
    /// Another program holds the save of a battle. The save may be undamaged, so the game tries again later instead of going back to the
    /// turn before. If the newest save is damaged and the one before it is held, the damaged one stays so long: it shows that there is a saved battle.
    /// </summary>
    [Theory]
    [InlineData("", 4)]
    [InlineData(".previous", 3)]
    public void ASaveThatAnotherProgramHoldsWaitsForTheNextTry(string held, int round)
    {
        PlayUntilRound(4);
        var file = data + "/Level_101.assets";
        if (held.Length > 0) File.WriteAllText(file, "damaged");
        using (new FileStream(file + held, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            using var world = NewWorld(1);
            Assert.Throws<HeldFileException>(() => Battles.Open(world, BattleStart.On("Level_101") with { GoesOn = true }));
            Assert.True(File.Exists(file));
        }
        using var next = NewWorld(1);
        Battles.Open(next, BattleStart.On("Level_101") with { GoesOn = true });
        Run(next, static board => board.mCurrentState == gameState.gameState_runing);
        Assert.Equal((round, round < 4), (next.Find<BoardLogic>()!.RoundCount, next.Find<BoardLogic>()!.WhySetBack != null));
    }

    [Fact]
    public void TheBattleOfAnotherLevelIsSetAside()
    {
        var saved = PlayUntilRound(4);
        File.WriteAllBytes(data + "/Level_103.assets", saved);
        using var world = NewWorld(1);
        Assert.Throws<LostBattleException>(() => Battles.Open(world, BattleStart.On("Level_103") with { GoesOn = true }));
    }

    /// <summary>The level's own file is damaged, as on a failing disk, or another program holds it. Nothing is wrong with the saved battle, so it waits until the level can be read.</summary>
    [Theory]
    [InlineData(false, "key_levelDamaged")]
    [InlineData(true, "key_battleHeld")]
    public void A_level_that_cannot_be_read_costs_no_saved_battle(bool isHeld, string told)
    {
        var saved = PlayUntilRound(4);
        using var world = NewWorld(1, WithDamaged("Level_101.assets", data + "/levels"));
        using var held = isHeld ? new FileStream(data + "/levels/Level_101.assets", FileMode.Open, FileAccess.Read, FileShare.None) : null;
        var fault = Assert.Throws<InvalidDataException>(() => Battles.Open(world, Alone with { GoesOn = true }));
        Assert.Equal(Msg.WithPath(told, "Level_101.assets"), Battles.WhyClosed(fault));
        Assert.Equal(saved, File.ReadAllBytes(data + "/Level_101.assets"));
    }

    /// <summary>Copies all levels into a folder, and damages one of them there.</summary>
    internal static string WithDamaged(string level, string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.GetFiles(Folders.OfThisMachine().Streaming)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        File.WriteAllText(Path.Combine(folder, level), "damaged");
        return folder;
    }

    /// <summary>
    /// Older games saved battles without a checksum. A save with a few wrong bytes is played on or put aside, but never ends the game.
    /// </summary>
    [Fact]
    public void NoDamagedSaveEndsTheGame()
    {
        var saved = PlayUntilRound(4);
        Checksum.Open(ref saved);
        var file = data + "/Level_101.assets";
        var played = 0;
        for (var seed = 0; seed < 40; seed++)
        {
            var dice = new Random(seed);
            var damaged = saved.ToArray();
            for (var flips = seed % 3; flips >= 0; flips--) damaged[dice.Next(damaged.Length)] = (byte)dice.Next(256);
            File.Delete(file + SafeFile.PreviousEnding);
            File.WriteAllBytes(file, damaged);
            using var world = NewWorld(seed);
            try
            {
                Battles.Open(world, Alone with { GoesOn = true });
            }
            catch (LostBattleException)
            {
                continue;
            }
            for (var i = 0; i < 60; i++) world.Frame(1 / 60f);
            Assert.Empty(world.Log.Errors);
            played++;
        }
        Assert.InRange(played, 1, 39);
    }

    static BattleStart Alone => BattleStart.On("Level_101") with { PlaysForUser = true, IsWatched = false };

    byte[] PlayUntilRound(int round)
    {
        using var world = NewWorld(1);
        Battles.Open(world, Alone);
        Run(world, board => board.RoundCount == round);
        return File.ReadAllBytes(data + "/Level_101.assets");
    }

    static void Run(World world, Predicate<BoardLogic> until)
    {
        for (var i = 0; i < 5000; i++)
        {
            world.Frame(1 / 60f);
            if (world.Find<BoardLogic>() is { } board && until(board)) return;
        }
        Assert.Fail("it never comes to that");
    }

    World NewWorld(int seed, string? levels = null)
    {
        ComponentTypes.ResetStatics();
        var folders = new Folders(Folders.OfThisMachine().Resources, data, levels: levels);
        return new(new WorldSettings { Seed = seed, Threads = false, Folders = folders, Host = new Host { Language = "en" } }) { CatchFaults = false };
    }
}
