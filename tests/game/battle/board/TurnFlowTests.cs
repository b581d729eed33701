/*
 * Checks how a battle passes from player to player, when it ends and how its counts of units
 * change. The constructor sets up a fresh board for each test case, with one sword unit of the
 * user, one of the enemy, and the task of clearing the enemy. The tests then drive the board
 * directly and read its counters and state. ListenToUnits comes last in the setup, when both units
 * already stand on the board.
 */
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class TurnFlowTests : IDisposable
{
    readonly Battlefield field = new();
    readonly PiecesLogic own, enemy;

    public TurnFlowTests()
    {
        (own, enemy) = (field.Place(Sword, User, 1001), field.Place(Sword, Enemy, 7007));
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        field.Turn(User);
        field.Board.ListenToUnits();
    }

    public void Dispose() => field.Dispose();

    BoardData Record => this.field.Board.mBoardData;

    [Fact]
    public void PlayersOfASideFollowEachOtherThenTheNextSide()
    {
        // Starting from the user in round 0, the round number goes up only when the turn comes
        // back to the user, not at each change of player.
        var order = new List<(int, int)>();
        for (var i = 0; i < 4; i++)
        {
            field.Board.setNextPlayerTurn();
            order.Add((field.Board.CurRoundPlayerId, field.Board.RoundCount));
        }
        Assert.Equal([(Ally, 0), (Enemy, 0), (User, 1), (Ally, 1)], order);
    }

    /// <summary>Once a side has won, nothing that happens later changes the result.</summary>
    [Fact]
    public void TheEndIsFinal()
    {
        // This is the only enemy, so his death fulfils the clearing task and decides the battle at
        // once.
        enemy.piecesDie(own);
        Assert.Equal((true, true, gameState.gameState_over), (field.Board.IsDecided, field.Board.IsWon, field.Board.mCurrentState));

        own.piecesDie(null);
        field.Board.GameOver(false);
        field.Board.setNextPlayerTurn();
        field.Board.gameStart();
        Assert.Equal((true, User, gameState.gameState_over), (field.Board.IsWon, field.Board.CurRoundPlayerId, field.Board.mCurrentState));
    }

    /// <summary>The owner of a unit that dies, how many count as lost and as beaten, and how much room for new units becomes free.</summary>
    [Theory]
    [InlineData(User, 1, 0, 1)]
    [InlineData(Ally, 0, 0, 0)]
    [InlineData(Enemy, 0, 1, 0)]
    public void DeathsAreCounted(int player, int losses, int kills, int freed)
    {
        field.Place(Sword, Enemy, 7005);
        field.Board.setPlayerPopulationVal();
        var unit = field.Place(Sword, player, 3003);
        // The user's room is counted again so that the number taken below already includes the new
        // unit. Its death then frees 1, while the unit from the constructor lives on.
        if (player == User) field.Board.setPlayerPopulationVal();
        var before = field.Board.mPlayerPopulaceNum;
        unit.piecesDie(null);
        Assert.Equal((losses, kills, freed), (Record.mAllLost, Record.mCurKillNum, before - field.Board.mPlayerPopulaceNum));
    }

    /// <summary>How many units the user has, how much room they take, and how many enemies there are.</summary>
    [Fact]
    public void TheNumbersOfUnitsFollowEverythingThatHappens()
    {
        // The steps build on each other and must keep their order. They start from one unit on
        // each side, and the last returns to those numbers, whether units leave by removal or by
        // death.
        Assert.Equal((2, 2, 1), Numbers(() => field.Board.BuildPieces(Sword, 1, User, field[2002], -1)));
        Assert.Equal((3, 3, 1), Numbers(() => field.Board.BuildPieces(Sword, 1, User, field[3002], -1)));
        Assert.Equal((3, 3, 2), Numbers(() => field.Board.BuildPieces(Sword, 1, Enemy, field[5005], -1)));
        Assert.Equal((3, 3, 1), Numbers(() => field[5005].getTopPieces()!.removeWithoutDie("")));
        Assert.Equal((2, 2, 1), Numbers(() => field[3002].getTopPieces()!.removeWithoutDie("")));
        Assert.Equal((1, 1, 1), Numbers(() => field[2002].getTopPieces()!.piecesDie(null)));

        (int, int, int) Numbers(Action change)
        {
            change();
            return (field.Board.CurPlayerUnitNum, field.Board.mPlayerPopulaceNum, field.Board.CurEnemyNum);
        }
    }
}
