namespace Game.Tests.Battle;

/// <summary>How a battle begins is described once, and the running battle keeps to this description.</summary>
[Collection(Worlds.Name)]
public sealed class BattleStartTests
{
    [Fact]
    public void A_running_battle_stays_what_it_was_while_screens_choose_the_next()
    {
        using var game = new Headless();
        Global.CurGameDifficulty = 3;
        Battles.Open(game.World, BattleStart.On("Level_102") with { Troops = [4, 2] });
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        var board = game.World.Find<BoardLogic>()!;
        Assert.Equal((game_ChapterState.game_ChapterOne, 1), (Global.m_curSelectChapter, Global.m_curFightLevel));
        Assert.Equal([4, 2, -1], board.mBoardData.m_troopIdxInGame[..3]);
        // The difficulty belongs to the player's next challenge, whatever he fights before it.
        Assert.Equal(3, Global.CurGameDifficulty);

        (Global.m_curSelectChapter, Global.m_curFightLevel, Global.m_troopIdxInGame) = (game_ChapterState.game_ChapterTwo, 3, [7]);

        Assert.Equal((102, 1, "Level_102.assets"), (board.Start.Id, board.Start.Level, Path.GetFileName(board.Start.SaveFile)));
        Assert.Equal((game_ChapterState.game_ChapterTwo, 3, 7), (Battles.Chosen.Chapter, Battles.Chosen.Level, Battles.Chosen.Troops[0]));
    }

    /// <summary>The start argument "--auto" brings the player's legions, also where nobody looks on.</summary>
    [Fact]
    public void The_computer_takes_the_legions_along_unseen()
    {
        using var game = new Headless();
        Entrance.FightOut(game.World, new StartWish(Level: "Level_307", Player: "chapter3", Auto: true));
        Assert.Contains(game.World.Find<BoardLogic>()!.mBoardData.m_troopIdxInGame, static troop => troop >= 0);
    }

    /// <summary>
    /// A battle must not depend on battles that were fought before, or on one that is read meanwhile. A level's introduction reads one on a
    /// worker thread.
    /// </summary>
    [Fact]
    public void A_battle_is_the_same_beside_others()
    {
        Assert.Equal(Fight(besideOthers: false), Fight(besideOthers: true));

        static byte[] Fight(bool besideOthers)
        {
            using var game = new Headless();
            GameLoader.playerOfThisRun = "full";
            GameLoader.initData();
            var saved = besideOthers ? Rounds(BattleStart.OfChallenge(3, difficulty: 3) with { Buffs = [105, 109, 101] }, static () => { }) : [];
            return Rounds(BattleStart.On("Level_307").With(LegionManager.Instance.GetCanUseLegion().Take(2)), () =>
            {
                if (!besideOthers) return;
                BoardData.Read(saved, game.World.New("scratch"));
                Task.Run(() => Battles.Rehearse(game.World, "Level_412")).Wait();
            });

            byte[] Rounds(BattleStart start, Action turnBegins)
            {
                Battles.Open(game.World, start with { PlaysForUser = true, IsWatched = false });
                for (var round = 1; round <= 5; round++)
                {
                    game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing } board && board.RoundCount == round);
                    game.World.Dice.Begin(round);
                    turnBegins();
                }
                var end = game.World.Find<BoardLogic>()!.mBoardData;
                end.mKnownBefore.Clear(); // the levels before the battle, which the other battle has changed
                return end.ToBytes();
            }
        }
    }

    /// <summary>A board that is in no list of levels can be fought like any other, but leaves no save.</summary>
    [Fact]
    public void Every_way_to_play_has_its_own_save()
    {
        using var game = new Headless();
        GameLoader.initData();
        Assert.Equal((Global.invalid, "Level_Nowhere"), (BattleStart.On("Level_Nowhere").Id, BattleStart.On("Level_Nowhere").Board));
        BattleStart[] ways = [BattleStart.Of(game_ChapterState.game_ChapterOne, 0), BattleStart.OfChallenge(0, 2), BattleStart.OfEndless(GameConfigData.mEndLessLevelDataConfig.Keys.First())];
        Assert.All(ways, static way => Assert.True(way.Id >= 0 && way.Name.Length > 0));
        Assert.Equal(ways.Length, ways.Select(static way => way.SaveFile).Distinct().Count());
    }

    /// <summary>A battle has room for a certain number of troops. A troop that joined during this war always has a place.</summary>
    [Fact]
    public void The_endless_war_takes_no_more_troops_than_a_battle_has_room_for()
    {
        using var game = new Headless();
        GameLoader.initData();
        PreparedPlayer.Become("full");
        var won = SpecialTroopManager.Instance.getAllTroopList()[^1];
        won.mIsForEndLess = true;
        var troops = EndlessWar.Next().Troops;
        Assert.Equal((BoardData.TroopSlots, BoardData.TroopSlots, won.m_idx), (troops.Count, troops.Distinct().Count(), troops[0]));
    }

    /// <summary>Each step of "Drill" raises the units that a battle gives the player by a level, but not his own troops, his allies and the enemies.</summary>
    [Fact]
    public void Drill_raises_only_units_that_the_battle_gives_the_player()
    {
        const int steps = 3;
        using var game = new Headless();
        GameLoader.initData();
        PreparedPlayer.Become("new");
        var (drills, before) = (GameConfigData.mScienceData.Values.Where(static science => science.m_type == ScienceType.type_upate_level).ToArray(), Ranks());
        foreach (var drill in drills)
            while (ScienceManager.StepsKnown(drill) < steps) Assert.True(ScienceOffers.Study(drill).Take());
        Assert.Equal([Ours, Lent, Ally, Enemy], before.Select(static unit => unit.Whose).Distinct());
        Assert.Equal(before.Select(static unit => (unit.Whose, unit.Rank + (unit.Whose == Lent ? steps : 0))), Ranks());

        (int Whose, int Rank)[] Ranks()
        {
            PlayerData.Money = 1_000_000;
            var start = BattleStart.On("Level_103").With(LegionManager.Instance.GetCanUseLegion().Take(1)) with { PlaysForUser = true, IsWatched = false };
            Battles.Open(game.World, start);
            game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing } board && board.Start == start);
            return [.. PieceManager.mInstance!.getPiecesWithoutBuild().Where(static unit => unit.ConfigData.mMoveDistance > 0)
                .Select(static unit => (unit.TroopId >= 0 ? Ours : !unit.IsAi() ? Lent : unit.IsComputerAlly ? Ally : Enemy, unit.Rank)).Order()];
        }
    }

    const int Ours = 0, Lent = 1, Ally = 2, Enemy = 3;

    /// <summary>
    /// The endless war uses the boards of the campaign, for an army that has won the campaign. So its table raises the levels on them. Everybody looks
    /// towards his enemies, as in the campaign.
    /// </summary>
    [Fact]
    public void In_the_endless_war_enemies_and_lent_troops_know_as_much_more_as_its_table_says()
    {
        using var game = new Headless();
        GameLoader.initData();
        var row = GameConfigData.mEndLessLevelDataConfig.Values.First(static row => row.mHarder != row.mLent);
        var before = Ranks(BattleStart.On(row.mPrefab));
        Assert.Equal(before.Select(unit => (unit.IsOurs, unit.Rank + (unit.IsOurs ? row.mLent : row.mHarder), unit.Facing)), Ranks(BattleStart.OfEndless(row.mId)));

        (bool IsOurs, int Rank, PiecesLogic.direction Facing)[] Ranks(BattleStart start)
        {
            Battles.Open(game.World, start);
            game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing } board && board.Start == start);
            var board = game.World.Find<BoardLogic>()!;
            return [.. PieceManager.mInstance!.getPiecesWithoutBuild().Where(static unit => unit.ConfigData.mMoveDistance > 0)
                .Select(unit => (board.IsOurs(unit), unit.Rank, unit.mCurDirection)).Order()];
        }
    }
}
