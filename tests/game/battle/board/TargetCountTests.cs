using Game.Tests.Screens;

namespace Game.Tests.Battle;

/// <summary>
/// The text behind an objective tells how far the player has got. Soldiers are counted; buildings and persons with names of their own are
/// named while they are left.
/// </summary>
[Collection(Worlds.Name)]
public sealed class TargetCountTests
{
    [Theory]
    [InlineData("Level_1206", "", "0 of 3 defeated")]
    [InlineData("Level_1206", "centre", "3 of 3 defeated · left: The temple")]
    [InlineData("Level_1206", "temple", "0 of 3 defeated")]
    [InlineData("Level_206", "", "")]
    [InlineData("Level_206", "mardonius", "left: Persian camp")]
    [InlineData("Level_206", "camp", "left: Mardonius")]
    [InlineData("Level_403", "gate", "left: Tower behind the gate")]
    [InlineData("Level_601", "relief", "4 of 4 defeated · left: The besieged city, Hanno")]
    [InlineData("Level_807", "", "")]
    [InlineData("Level_807", "harbour", "left: The citadel, The market")]
    [InlineData("Level_20009", "ridge", "1 of 3 defeated")] // two of the three buildings have the same name
    [InlineData("Level_306", "", "0 of 3 taken")]
    [InlineData("Level_505", "", "Funds: +30 a round · Wood: +0 a round")]
    [InlineData("Level_906", "wing", "Round 1 of 13 · Enemy left wing: 4 of 4 defeated")] // nothing of the gate, which still stands
    [InlineData("Level_551", "decius", "Round 1 of 10 · left: Camp of Sulpicius")]
    [InlineData("Level_1001", "", "18 of 18 defeated · left: The wagons")] // more than are wanted
    public void It_says_who_is_left(string level, string changed, string count)
    {
        using var game = new Headless();
        Battles.Open(game.World, level);
        game.RunUntil(() => game.World.Find<BoardLogic>() is { RoundCount: 1 });
        var board = game.World.Find<BoardLogic>()!;
        var units = PieceManager.mInstance!.Pieces.SelectMany(static side => side.Value).ToArray();
        foreach (var unit in units.Where(unit => unit.PiecesTag == changed))
        {
            if (unit.CanBeCaptured()) unit.occupied(units.First(other => !other.isBuildPiece() && board.IsOurs(other) != board.IsOurs(unit)));
            else unit.piecesDie(null);
        }
        board.mBoardData.mCurKillNum = 20;
        Assert.Equal(count, Parts(board.CountOfGoal()));
    }

    /// <summary>Who has fallen before a battle is taken up again has no name any more. The last of the relief army must not be counted among the defeated.</summary>
    [Fact]
    public void It_says_who_is_left_after_the_battle_was_saved()
    {
        using var game = new Headless();
        GameLoader.initData();
        Battles.Open(game.World, "Level_601");
        game.UntilYourTurn();
        var board = game.World.Find<BoardLogic>()!;
        foreach (var fallen in PieceManager.mInstance!.Pieces.SelectMany(static side => side.Value).Where(static unit => unit.PiecesTag == "relief").Skip(1).ToArray()) fallen.piecesDie(null);
        Assert.Equal("3 of 4 defeated · also left: The besieged city, Hanno", Parts(board.CountOfGoal()));
        board.setNextPlayerTurn();
        game.ListenUntil(() => board.RoundCount == 2);
        game.Run(0.5f);
        Battles.Open(game.World, board.Start with { GoesOn = true });
        game.UntilYourTurn();
        Assert.Equal("left: The besieged city, Relief army, Hanno", Parts(game.World.Find<BoardLogic>()!.CountOfGoal()));
    }

    /// <summary>Besides the last man of the wing another enemy is left, who does not matter here.</summary>
    [Fact]
    public void Where_a_part_of_the_enemies_is_to_be_beaten_only_that_part_is_counted()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_906");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { RoundCount: 1 });
        var board = game.World.Find<BoardLogic>()!;
        var enemies = LastEnemies.Soldiers(board);
        PiecesLogic[] left = [enemies.First(static unit => unit.PiecesTag == "wing"), enemies.First(static unit => unit.PiecesTag == "samnites")];
        foreach (var fallen in enemies.Except(left)) fallen.piecesDie(null);
        Assert.Equal("Round 1 of 13 · Enemy left wing: 3 of 4 defeated", Parts(board.CountOfGoal()));
    }

    /// <summary>The parts of a text, without those that say in which part of the field an unseen enemy is.</summary>
    static string Parts(string words) => string.Join(" · ", words.Replace('\u00A0', ' ').Split(" · ").Where(static part => !part.StartsWith("in the ", StringComparison.Ordinal)));
}
