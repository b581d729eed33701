namespace Game.Tests.Battle.Computer;

[Collection(Worlds.Name)]
public sealed class SkippingTests
{
    const int Seed = 11, Rounds = 7;

    /// <summary>
    /// Whether the player watches the moves of the others or skips them, the battle is the same byte for byte: with scripts, a general,
    /// fleets. "lab same" tries the first level of every chapter.
    /// </summary>
    [Theory]
    [InlineData("Level_101"), InlineData("Level_701"), InlineData("Level_1101")]
    public void Who_skips_the_others_moves_changes_nothing(string level)
    {
        foreach (var (watched, skipped) in Play(level, skips: false).Zip(Play(level, skips: true))) Assert.Equal(watched, skipped);
    }

    /// <summary>The saved battle at the beginning of each round. The player does nothing in it.</summary>
    static List<byte[]> Play(string level, bool skips)
    {
        using var game = new Headless(seed: Seed);
        Battles.Open(game.World, level);
        game.UntilYourTurn();
        PlayerData.mIsAutoSkip = skips;
        var (board, turns) = (game.World.Find<BoardLogic>()!, new List<byte[]>());
        while (turns.Count < Rounds && !board.IsDecided)
        {
            var before = board.RoundCount;
            board.setNextPlayerTurn();
            game.ListenUntil(() => board.IsDecided || board.RoundCount > before && board.isTouchEnable, limit: 300);
            if (!board.IsDecided) turns.Add(board.mBoardData.ToBytes());
        }
        return turns;
    }
}
