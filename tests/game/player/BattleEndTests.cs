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
}
