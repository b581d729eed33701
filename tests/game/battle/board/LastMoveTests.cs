/*
 * Marches one unit from 4004 to 4005, lets at most one deed follow, and compares the stored reason
 * with whether the march can still be undone.
 */
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>
/// If a move cannot be taken back, the reason is kept for the player. Only the reason that the move cleared fog is tested elsewhere, in
/// <see cref="BattleByHandTests"/>.
/// </summary>
[Collection(Worlds.Name)]
public sealed class LastMoveTests
{
    [Theory]
    [InlineData("nothing", null)]
    [InlineData("a village", WhyKept.TookPlace)]
    [InlineData("water", WhyKept.ChangedShip)]
    [InlineData("a blow", WhyKept.Struck)]
    [InlineData("another's blow", WhyKept.DeedSince)]
    [InlineData("a recruit", WhyKept.DeedSince)]
    public void The_reason_is_kept(string what, WhyKept? why)
    {
        const int start = 4004, goal = 4005;
        using var field = new Battlefield();
        field.Board.ListenToUnits();
        // The goal has to be changed before the march, because here the arrival itself is what
        // makes the move final.
        if (what == "a village") field.Place(Village, Enemy, goal);
        if (what == "water") field.SetGround(goal, Sea);
        var (unit, friend) = (field.Place(Sword, User, start), field.Place(Sword, User, 5006));
        var enemy = field.Place(Sword, Enemy, 4006);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        Assert.True(unit.canMoveTo(field[goal]));
        unit.findAndShowAlonePath(field[goal]);
        unit.moveToTarget();
        // The goal tile is asked who stands on top, so the checks apply to whoever is there after
        // entering a village or water. No frame runs in between, so the tile must be occupied as
        // soon as `moveToTarget` returns.
        var moved = field[goal].getTopPieces()!;
        switch (what)
        {
            case "a blow": moved.triggerAttack(enemy); break;
            case "another's blow": friend.triggerAttack(enemy); break;
            case "a recruit": field.Board.BuildPieces(Sword, 1, User, field[1001], -1); break;
        }
        // Both values must agree: no reason means that the move can be taken back, and a reason
        // means that it cannot.
        Assert.Equal((why, why == null), (moved.MoveKept, moved.CanMoveBack));
    }
}
