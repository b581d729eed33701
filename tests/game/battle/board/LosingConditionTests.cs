namespace Game.Tests.Battle;

/// <summary>The player is told of everything that can lose a battle.</summary>
[Collection(Worlds.Name)]
public sealed class LosingConditionTests
{
    [Theory]
    [InlineData("Level_106", "Must not be lost: The standard", "Do it by the end of round\u00A012")]
    [InlineData("Level_1101", "Must not all be lost: the ships of your fleet")]
    [InlineData("Level_10001", "Must not be lost: Mutina")]
    [InlineData("Level_104")]
    public void Each_condition_has_a_line(string level, params string[] lines)
    {
        using var game = new Headless();
        Assert.Equal(lines, Open(game, level).Conditions.Select(static line => line.Words));
    }

    /// <summary>The objective says in one line whom to hold, until when, and whom to beat instead.</summary>
    [Theory]
    [InlineData("Level_101", "Hold the carpenters’ yard to the end of round\u00A08, or beat everybody")]
    [InlineData("Level_906", "Hold the gate of Rome to the end of round\u00A013, or beat: Enemy left wing")]
    public void Holding_out_is_one_line(string level, string goal)
    {
        using var game = new Headless();
        var board = Open(game, level);
        Assert.Equal([goal], board.Conditions.Select(static line => line.Words).Prepend(board.Goal));
    }

    /// <summary>
    /// The objective says so where beating everybody is enough: the last enemies surrender there, or it is an objective of its own. It does not where they surrender
    /// only after a march or a capture, and where everybody has to be beaten anyway.
    /// </summary>
    [Theory]
    [InlineData("Level_104", "Take the town of Fidenae, or beat everybody")]
    [InlineData("Level_308", "Take every town on the board, or beat everybody")]
    [InlineData("Level_1052", "Take Caesar’s camp, or beat everybody")]
    [InlineData("Level_102", "Drive the exiled king from the field")]
    [InlineData("Level_703", "Take the two villages below the pass")]
    [InlineData("Level_807", "Take the harbour, the market and the citadel, or beat everybody")]
    [InlineData("Level_908", "Beat Spartacus, or his whole army")]
    public void Beating_everybody_is_named_where_it_is_enough(string level, string goal)
    {
        using var game = new Headless();
        Assert.Equal(goal, Open(game, level).Goal);
    }

    /// <summary>A unit that must not be lost shows its name aboard a ship, too.</summary>
    [Fact]
    public void Whoever_must_be_kept_has_his_name_on_a_ship()
    {
        using var game = new Headless();
        var board = Open(game, "Level_702");
        var elephants = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(unit => WhoMatters.IsAimedAt(board.mBoardData, unit.m_guid) && unit.GeneralIdx < 0);
        var name = elephants.ShownName;
        (elephants.mPiecesData.mLandPiecesIdx, elephants.mPiecesData.mPiecesIdx) = (elephants.mPiecesData.mPiecesIdx, 5903);
        Assert.Equal(("Carthaginian elephants", name), (name, elephants.ShownName));
    }

    /// <summary>The results of a lost battle name the objective that failed and the unit that fell.</summary>
    [Fact]
    public void A_defeat_tells_what_was_lost()
    {
        using var game = new Headless();
        var board = Open(game, "Level_106");
        game.RunUntil(() => board.RoundCount == 1);
        PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).First(static unit => unit.PiecesTag == "standard").piecesDie(null);
        game.RunUntil(() => board.IsDecided);
        var defeat = board.Result!.Defeat!;
        Assert.Equal((false, "Must not be lost: The standard", "Fallen: The standard"), (board.IsWon, defeat.Aim, defeat.Losses));
    }

    static BoardLogic Open(Headless game, string level)
    {
        Battles.Open(game.World, level);
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing or gameState.gameState_deploy });
        return game.World.Find<BoardLogic>()!;
    }
}
