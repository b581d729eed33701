using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>Nobody walks for rounds to find the last enemy.</summary>
[Collection(Worlds.Name)]
public sealed class LastEnemiesTests
{
    const int Post = 6006;

    /// <summary>Three or fewer come, unless somebody else is on his way or the player knows where they are.</summary>
    [Theory]
    [InlineData(3, false, true)]
    [InlineData(4, false, false)]
    [InlineData(3, true, false)]
    public void The_last_ones_leave_their_posts(int enemies, bool isNamed, bool comes)
    {
        using var field = new Battlefield();
        field.Place(Sword, User, 1001);
        var guard = field.Place(Sword, Enemy, Post);
        guard.changeAiMode(ai_mode.ai_mode_def);
        for (var other = 1; other < enemies; other++) field.Place(Sword, Enemy, Post - other);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }, new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_objList = isNamed ? [guard] : [] }];
        field.Board.setPlayerTurn(field.Board.mBoardData.getPlayerById(User)!);
        Assert.Equal(comes, guard.mPiecesData.mCurAiMode == ai_mode.ai_mode_atk);
    }
}
