using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Computer;

/// <summary>The battle is about a village at column 4 of row 4, and the user's units may be close to it.</summary>
[Collection(Worlds.Name)]
public sealed class PlacesAtStakeTests : IDisposable
{
    const int Place = 4004, Near = 2003, Far = 1;

    readonly Headless game = new();
    readonly Battlefield field;

    public PlacesAtStakeTests()
    {
        GameLoader.parserConfig();
        vorn.ai.AIManager.init();
        field = new Battlefield(on: game.World);
        var village = field.Place(Village, Enemy, Place);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_occupyTargets, m_objList = [village] }];
    }

    public void Dispose()
    {
        field.Dispose();
        game.Dispose();
    }

    /// <summary>A unit that holds the village strikes only from there, as long as a unit of the user could move in with its next march.</summary>
    [Theory]
    [InlineData("somebody is near", Near, true)]
    [InlineData("he is far", Far, false)]
    [InlineData("another aim is open", Near, false)]
    [InlineData("the user's own ally", Near, false)]
    public void Whoever_holds_the_last_place_stays(string when, int other, bool stays)
    {
        field.Place(Sword, User, other);
        if (when.Contains("aim")) field.Board.mBoardData.m_GameTask = [.. field.Board.mBoardData.m_GameTask, new() { m_taskType = GameMianTask.GameMianTask_KillEnemyReachToNum, KillEnemyValue = 9 }];
        var holder = field.Place(Sword, when.Contains("ally") ? Ally : Enemy, Place);
        Assert.Equal(stays ? Place : null, PlacesAtStake.PostFor(holder)?.mTile.mIdx);
    }

    [Fact]
    public void The_strongest_who_gets_there_takes_the_empty_place()
    {
        field.Place(Sword, User, Near);
        var (weak, strong, distant) = (field.Place(Sword, Enemy, 4005), field.Place(Sword, Enemy, 5005), field.Place(Sword, Enemy, 8008));
        weak.setHp(50);
        foreach (var unit in (PiecesLogic[])[weak, strong, distant])
        {
            unit.AIName = "fight_in_line";
            unit.excuteAi();
            unit.IsMoved = true;
        }
        Assert.Same(strong, field[Place].getTopPieces());
    }
}
