using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

/// <summary>The player must not have to search for the last enemies round after round.</summary>
[Collection(Worlds.Name)]
public sealed class LastEnemiesTests
{
    const int Post = 6006;

    /// <summary>
    /// The last three enemies leave their posts and come to the player, unless help is on its way to them or an objective names them. When
    /// the player has a single unit left, more enemies come, too.
    /// </summary>
    [Theory]
    [InlineData(3, 3, false, true)]
    [InlineData(4, 3, false, false)]
    [InlineData(3, 3, true, false)]
    [InlineData(4, 1, false, true)]
    [InlineData(4, 1, true, false)]
    public void The_last_ones_leave_their_posts(int enemies, int friends, bool isNamed, bool comes)
    {
        using var field = new Battlefield();
        for (var friend = 0; friend < friends; friend++) field.Place(Sword, User, 1001 + friend);
        var guard = field.Place(Sword, Enemy, Post);
        guard.changeAiMode(ai_mode.ai_mode_def);
        for (var other = 1; other < enemies; other++) field.Place(Sword, Enemy, Post - other);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy },
            new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_objList = isNamed ? [guard] : [] }];
        field.Board.setPlayerTurn(field.Board.mBoardData.getPlayerById(User)!);
        Assert.Equal(comes, guard.mPiecesData.mCurAiMode == ai_mode.ai_mode_atk);
    }

    /// <summary>An objective that names each unit of an army means a battle to its last unit, even if there are other enemies.</summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(4, false)]
    public void The_last_of_an_army_that_is_counted_one_by_one_come_too_and_are_pointed_at(int left, bool comes)
    {
        using var field = new Battlefield();
        field.Place(Sword, User, 1001);
        var army = Enumerable.Range(0, 7).Select(place => field.Place(Sword, Enemy, 6001 + place)).ToArray();
        foreach (var other in (int[])[8001, 8003, 8005]) field.Place(Sword, Enemy, other);
        var guard = army[0];
        guard.changeAiMode(ai_mode.ai_mode_def);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_objList = army }];
        foreach (var fallen in army[left..]) fallen.State = pieces_state.die;
        field.Board.setPlayerTurn(field.Board.mBoardData.getPlayerById(User)!);
        Assert.Equal(comes ? left : 0, LastEnemies.ToBeat(field.Board).Count);
        Assert.Equal(comes, guard.mPiecesData.mCurAiMode == ai_mode.ai_mode_atk);
    }

    /// <summary>A town surrenders when nobody is left to defend it. Other buildings fall to the first blow then.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(6, true)]
    [InlineData(3, false)]
    public void Nobody_hammers_at_empty_places(int fromGuard, bool isOpen)
    {
        using var field = new Battlefield();
        field.Place(Sword, User, 1001);
        Change(Tower, static row => row with { mAttackDistance = 0 });
        var (town, wall) = (field.Place(Town, Enemy, 6001), field.Place(Tower, Enemy, 6002));
        if (fromGuard > 0) field.Place(Sword, Enemy, 6001 + fromGuard).changeAiMode(ai_mode.ai_mode_def);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_occupyTargets, m_objList = [town] }];
        Assert.Equal(isOpen, field.Board.Gates.WillOpen(town));
        field.Board.setPlayerTurn(field.Board.mBoardData.getPlayerById(User)!);
        Assert.Equal(isOpen ? (0, 1) : (260, 150), (town.getCurHp(), wall.getCurHp()));
    }
}
