namespace Game.Tests.PlayerState;

[Collection(Worlds.Name)]
public sealed class BattleEndTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    BoardLogic Fight()
    {
        Battles.Open(game.World, "Level_101");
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

        Directory.Delete(obstacle);
        PlayerData.saveToFile();
        Assert.False(File.Exists(saved));
        Assert.Equal((1, GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][0].mMoneyReward), (PlayerData.mWinTimes, PlayerData.Money));
    }

    /// <summary>Stars pay once, victories each time until the week has brought enough, and everybody who was there learns.</summary>
    [Fact]
    public void A_challenge_is_paid_within_the_limits_of_the_week()
    {
        var board = Fight();
        var level = GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter][0];
        (Global.mCurGameMode, Global.CurGameDifficulty) = (GameMode.GAME_MODE_CHALLENGE, 2);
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

    [Fact]
    public void An_endless_run_goes_on_and_after_its_last_level_begins_again()
    {
        var (board, levels) = (Fight(), GameConfigData.mEndLessLevelDataConfig.Values);
        Global.mCurGameMode = GameMode.GAME_MODE_ENDLESS;
        foreach (var (level, next) in new[] { (levels[0], levels[1]), (levels[^1], levels[0]) })
        {
            PlayerData.mCurEndlessFightLevel = level.mId;
            var result = BattleEnd.Book(board, isWon: true);
            Assert.Equal((level, level != levels[^1], 0), (result.Endless, result.HasNextEndless, PlayerData.Money));
            Assert.Equal(next.mId, PlayerData.mCurEndlessFightLevel);
        }
    }
}
