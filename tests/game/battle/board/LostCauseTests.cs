/*
 * Tests `LostCause.IsPlainlyLost` on small fields built by hand and on one real level. The verdict
 * depends on more than numbers: the cases vary what the player has seen, who helps him, how far he
 * is from his target and what the objective asks.
 */
using static Game.Tests.Battle.Battlefield;
using static GameMianTask;

namespace Game.Tests.Battle;

/// <summary>The player may give up a battle when it is plainly lost, but not while there is a sound chance.</summary>
[Collection(Worlds.Name)]
public sealed class LostCauseTests
{
    const int Target = 6006;

    [Theory]
    [InlineData("one against four", 4, GameMianTask_clearEnemy, 1001, true)]
    [InlineData("one against two", 2, GameMianTask_clearEnemy, 1001, false)]
    [InlineData("four of whom three were never seen", 4, GameMianTask_clearEnemy, 1001, false)]
    [InlineData("a friend with a tower", 4, GameMianTask_clearEnemy, 1001, false)]
    [InlineData("far from whom he has to beat", 4, GameMianTask_clearTarget, 1000, true)]
    [InlineData("as far from him, on horses", 4, GameMianTask_clearTarget, 1000, false)]
    [InlineData("close to whom he has to beat", 4, GameMianTask_clearTarget, 5005, false)]
    [InlineData("who holds out wins", 4, GameMianTask_protectedTargets, 1001, false)]
    public void Only_what_is_plainly_lost_may_be_given_up(string how, int enemies, GameMianTask aim, int place, bool isLost)
    {
        using var field = new Battlefield();
        // The row is changed before the unit is placed. From 1000 the target is too far for a
        // normal Sword, but not with a move distance of 100.
        if (how.Contains("horses")) Change(Sword, static row => row with { mMoveDistance = 100 });
        field.Place(Sword, User, place);
        var target = field.Place(Sword, Enemy, Target);
        for (var other = 1; other < enemies; other++)
        {
            // The count is cleared before the unit is built, so it appears on a tile that the
            // player does not see. With four enemies this hides those on 6005, 6004 and 6003,
            // while the target's tile is left alone.
            if (how.Contains("never seen")) field[Target - other].mTile.MiWuCount = 0;
            field.Board.BuildPieces(Sword, country: 1, Enemy, field[Target - other], troopId: -1);
        }
        if (how.Contains("tower")) field.Place(Tower, Ally, 1003);
        field.Board.mBoardData.m_trunData.m_RoundCount = 3;
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = aim, m_objList = [target] }];
        Assert.Equal(isLost, LostCause.IsPlainlyLost(field.Board));
    }

    /// <summary>
    /// The player's town has money for a few recruits, but the enemy would beat them one by one. So the player may give up at once.
    /// </summary>
    [Fact]
    public void Whoever_has_nobody_left_may_give_up_at_once()
    {
        using var game = new Headless();
        Battles.Open(game.World, BattleStart.On("Level_506"));
        game.RunUntil(() => game.World.Find<BoardLogic>() is { RoundCount: 1 });
        var board = game.World.Find<BoardLogic>()!;
        // Buildings are left out, so the town survives. The array is a copy, which keeps the
        // deaths below from disturbing the enumeration.
        var army = PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units).Where(unit => board.IsOurs(unit) && !unit.isBuildPiece()).ToArray();
        foreach (var unit in army) unit.piecesDie(null);
        // Losing the army is not enough while enemies are still unseen. Once all their soldiers
        // are shown, the verdict changes.
        Assert.False(LostCause.IsPlainlyLost(board));
        foreach (var enemy in LastEnemies.Soldiers(board)) enemy.show();
        // Proves that recruiting is still possible, so the verdict below is reached in spite of it
        // and not for lack of money.
        Assert.Contains(PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()), board.CanRecruitNow);
        Assert.True(LostCause.IsPlainlyLost(board));
    }
}
