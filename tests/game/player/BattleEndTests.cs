namespace Game.Tests.PlayerState;

[Collection(Worlds.Name)]
public sealed class BattleEndTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    BoardLogic Fight(BattleStart? start = null)
    {
        Battles.Open(game.World, start ?? BattleStart.On("Level_101"));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
        return game.World.Find<BoardLogic>()!;
    }

    /// <summary>The disk is full at the moment of the victory, and has room again later.</summary>
    [Fact]
    public void A_saved_battle_goes_only_when_its_victory_is_safe()
    {
        var board = Fight();
        SpecialTroopManager.Instance.addSpecialTroop(1001);
        SpecialTroopManager.Instance.addUsedTroop(0);
        var (saved, obstacle) = (board.SavedBattle!, Global.mWritePath + "gamedata.assets.new");
        File.WriteAllText(saved, "");
        File.Delete(obstacle);
        Directory.CreateDirectory(obstacle);
        board.GameOver(true);
        Assert.True(File.Exists(saved));
        Assert.False(SpecialTroopManager.Instance.isTroopUsed(0));

        // Should the newest file be damaged, the one before it needs the battle.
        Directory.Delete(obstacle);
        PlayerData.saveToFile();
        Assert.True(File.Exists(saved));
        PlayerData.saveToFile();
        Assert.False(File.Exists(saved));
        Assert.Equal((1, GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][0].mMoneyReward), (PlayerData.mWinTimes, PlayerData.Money));
    }

    /// <summary>
    /// The bridge must be held until round 8. That is done when round 9 begins, in which there is no fighting, so round 9 is not counted.
    /// </summary>
    [Fact]
    public void The_round_that_only_ends_the_time_is_not_counted()
    {
        var board = Fight();
        board.mBoardData.m_trunData.m_RoundCount = 9;
        board.GameOver(true);
        Assert.Equal(8, board.Result!.Rounds);
    }

    /// <summary>
    /// A challenge pays for its stars once, and for each victory until the week's limit is reached. All units that took part gain
    /// experience.
    /// </summary>
    [Fact]
    public void A_challenge_is_paid_within_the_limits_of_the_week()
    {
        GameLoader.initData();
        var board = Fight(BattleStart.OfChallenge(0, difficulty: 2));
        var level = board.Start.Row!;
        var limit = ChallengeModeManager.GetMoneyLimitByLevel();
        PlayerData.curGetMoney = limit - 50;
        GeneralManager.Instance.addGeneral(101);
        PlayerData.AddChallengeUseGeneral(101);
        board.GameOver(true);

        var forStars = level.mChallenge_RewardNums![1][0];
        Assert.Equal((50 + forStars, limit), (PlayerData.Money, PlayerData.curGetMoney));
        Assert.Equal(50 + forStars, board.Result!.Rewards.Single(static reward => reward.m_rewardType == RewardType.TYPE_MONEY).m_rewardNum);
        Assert.Equal(board.Result.Stars, PlayerData.GetChallengeLevelRewardsByLevelID(level.mId, 2));
        Assert.Equal(level.mChallenge_CommonRewardCount![1][1], GeneralManager.Instance.getGeneralById(101)!.Exp);
        Assert.Equal(PlayerData.ToImage(), File.ReadAllBytes(Global.mWritePath + "gamedata.assets"));
    }

    /// <summary>A battle was saved before the game raised one of its generals. Its results count what he has learnt there, and not the levels that he was given.</summary>
    [Fact]
    public void Levels_that_were_given_are_not_learnt()
    {
        const int cincinnatus = 102, experienceOfLevelThree = 280;
        GameLoader.initData();
        BoardData saved = new();
        saved.mKnownBefore.Add(new(IsGeneral: true, cincinnatus, experienceOfLevelThree + 30, Level: 3));
        GeneralManager.Instance.addGeneral(cincinnatus);
        GeneralManager.Instance.getGeneralById(cincinnatus)!.Exp = 30 + 50;
        Assert.Equal([new(IsGeneral: true, cincinnatus, Experience: 50, Levels: 0)], new Lessons(saved).Learnt());
    }

    [Fact]
    public void An_endless_run_goes_on_and_after_its_last_level_begins_again()
    {
        GameLoader.initData();
        var levels = GameConfigData.mEndLessLevelDataConfig.Values;
        foreach (var (level, next) in new[] { (levels[0], levels[1]), (levels[^1], levels[0]) })
        {
            var result = BattleEnd.Book(Fight(BattleStart.OfEndless(level.mId)), isWon: true);
            Assert.Equal((level, level != levels[^1], 0), (result.Endless, result.HasNextEndless, PlayerData.Money));
            Assert.Equal(next.mId, PlayerData.mCurEndlessFightLevel);
            Battles.Leave();
            game.Run(0.5f);
        }
        // The player's victories and the tasks of the day count both battles.
        var win = GameConfigData.mDailyTaskConfig.Values.First(static task => task is { mTaskType: DailyTaskType.passLevel, mIsRandom: false });
        Assert.Equal((2, 2), (PlayerData.mWinTimes, DailyTaskManager.Instance.getTaskValue(win.mId)));
    }

    /// <summary>
    /// The player is asked for his opinion after the fourth battle, once more that day, and then with the first victory of every second
    /// day.
    /// </summary>
    [Fact]
    public void The_player_is_asked_what_he_thinks_now_and_then()
    {
        GameLoader.initData();
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 4);
        bool[] asked = [End(3, isWon: true), End(0, isWon: false), End(0, isWon: false), End(0, isWon: true)];
        Assert.Equal([true, false, true, false], asked);
        bool[] days = [NextDay(), NextDay(), NextDay()];
        Assert.Equal([days[0], !days[0], days[0]], days);
        Assert.False(End(0, isWon: true));
        PlayerData.m_hasClickNeverCom = true;
        Assert.False(NextDay() || NextDay());

        bool NextDay()
        {
            Global.dealAcrossDay();
            return End(0, isWon: true);
        }

        bool End(int level, bool isWon)
        {
            Global.mWillPopRate = false;
            BattleEnd.Book(Fight(BattleStart.Of(game_ChapterState.game_ChapterOne, level)), isWon);
            // The map clears this value when it opens, so the test reads it before.
            var isAsked = Global.mWillPopRate;
            Battles.Leave();
            game.Run(0.5f);
            return isAsked;
        }
    }

    /// <summary>The last battle of a chapter opens the next chapter. The battle before it, and one that was won long ago, open less.</summary>
    [Theory]
    [InlineData(0, 0, 1, false)]
    [InlineData(0, 3, 3, false)]
    [InlineData(-1, -1, 0, true)]
    public void Only_the_furthest_level_opens_something(int fought, int open, int opened, bool opensChapter)
    {
        GameLoader.initData();
        var main = Global.getMissionCountInChapter(game_ChapterState.game_ChapterOne);
        var index = fought < 0 ? main - 1 : fought;
        PlayerData.m_curOpenLevelIdx[0] = open < 0 ? main - 1 : open;
        var result = BattleEnd.Book(Fight(BattleStart.Of(game_ChapterState.game_ChapterOne, index)), isWon: true);
        Assert.Equal((opensChapter ? main : opened, opensChapter), (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne), PlayerData.isUnlockChapter(2)));
        Assert.Equal((opened != open, opensChapter), (result.IsFrontier, Global.mIsWillTeachToNextChapter));
    }
    /// <summary>Edessa can also be fought from the other side. That is the level after the last battle of the campaign, and a victory there ends nothing again.</summary>
    [Fact]
    public void The_campaign_ends_once()
    {
        GameLoader.initData();
        const game_ChapterState last = game_ChapterState.game_ChapterTwelve;
        var main = Global.getMissionCountInChapter(last);
        PlayerData.finishLevel(last, main - 1);
        Assert.True(BattleEnd.Book(Fight(BattleStart.Of(last, main - 1)), isWon: true).EndsCampaign);
        Battles.Leave();
        game.Run(0.5f);
        Assert.False(BattleEnd.Book(Fight(BattleStart.Of(last, main)), isWon: true).EndsCampaign);
    }

    /// <summary>The event log tells gold for a story apart from all other gold.</summary>
    [Fact]
    public void Pay_for_a_story_has_a_reason_of_its_own()
    {
        GameLoader.initData();
        BattleEnd.GrantExtra([new(RewardType.TYPE_MONEY, -1, 20), new(RewardType.TYPE_MEDAL, -1, 3)]);
        var told = ((EventLog)game.World.Host.Events).Events.Where(static told => told.Name is "gold_change" or "silver_change");
        Assert.Equal([("silver_change", "结算界面广告额外奖励", 20), ("gold_change", "结算界面广告额外奖励", 3)],
            told.Select(static told => (told.Name, $"{told.Values["change_reaon"]}", (int)told.Values["after_num"]!)));
    }
}
