using static GameMianTask;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class ObjectiveTests
{
    const int Lost = 0, Won = 1, Open = 2;

    /// <summary>w is won, l is lost, o is open. Before the stroke all must be won, behind it one is enough; capital letters lose the battle when they are lost.</summary>
    [Theory]
    [InlineData("w|l", Won)]
    [InlineData("wo|l", Open)]
    [InlineData("wo|lw", Won)]
    [InlineData("l|l", Lost)]
    [InlineData("l|", Lost)]
    [InlineData("|o", Open)]
    [InlineData("w|L", Lost)]
    [InlineData("w|O", Won)]
    [InlineData("|", Lost)]
    public void ObjectivesDecideTheBattleTogether(string objectives, int result)
    {
        using var field = new Battlefield();
        field.Place(Sword, User, 0);
        field.Board.mBoardData.m_trunData.m_RoundCount = 1;
        var all = true;
        var tasks = new List<GameTaskData>();
        foreach (var letter in objectives)
        {
            if (letter == '|') all = false;
            else tasks.Add(new()
            {
                m_taskType = GameMianTask_KillEnemyReachToNum,
                KillEnemyValue = char.ToLower(letter) == 'w' ? 0 : 99,
                m_TurnNum = char.ToLower(letter) == 'l' ? 0 : -1,
                m_operateType = all ? OperateType.type_and : OperateType.type_or,
                m_isFailCondition = char.IsUpper(letter),
            });
        }
        field.Board.mBoardData.m_GameTask = [.. tasks];
        Assert.Equal(result, field.Board.checkGameEnd());
    }

    /// <summary>With a limit of 3 rounds the time is over when the fourth has begun.</summary>
    [Theory]
    [InlineData(GameMianTask_clearEnemy, 3, Open)]
    [InlineData(GameMianTask_clearEnemy, 4, Lost)]
    [InlineData(GameMianTask_occupyAllCity, 3, Open)]
    [InlineData(GameMianTask_occupyTargets, 3, Open)]
    [InlineData(GameMianTask_clearTarget, 3, Open)]
    [InlineData(GameMianTask_clearTarget, 4, Lost)]
    [InlineData(GameMianTask_protectedTargets, 3, Lost)] // what is to be protected belongs to the enemy
    [InlineData(GameMianTask_protectedTargets, 4, Won)]
    [InlineData(GameMianTask_protectedTargetsAll, 4, Won)]
    [InlineData(GameMianTask_KillEnemyReachToNum, 3, Open)]
    [InlineData(GameMianTask_KillEnemyReachToNum, 4, Lost)]
    [InlineData(GameMianTask_KillReachToNum, 3, Open)]
    [InlineData(GameMianTask_ProductBuildingReachToNum, 3, Open)]
    [InlineData(GameMianTask_AlivePiecesReachToNum, 3, Open)]
    [InlineData(GameMianTask_resourceReachToNum, 3, Open)]
    [InlineData(GameMianTask_resourceReachToNum, 4, Lost)]
    [InlineData(GameMianTask_ReachToTargetPoint, 3, Open)]
    [InlineData(GameMianTask_none, 4, Open)]
    public void EachObjectiveKnowsItsTime(GameMianTask kind, int round, int state)
    {
        using var field = new Battlefield();
        var town = field.Place(Town, Enemy, 4004);
        field.Board.mBoardData.m_trunData.m_RoundCount = round;
        var task = new GameTaskData
        {
            m_taskType = kind, m_TurnNum = 3, TargetValue = 5, KillEnemyValue = 5, ProductBuildingValue = 5, AliveValue = 5, AliveType = pieces_type.pieces_type_sowrdman,
            GoldResourceNum = 5, OilResourceNum = 5, IronResourceNum = 5,
        };
        task.Name([town.m_guid], [2002]);
        task.Find(guid => town, field.Board.getTileDataByIdx);
        Assert.Equal(state, field.Board.checkMainTaskState(task));
    }

    /// <summary>A village that belongs to nobody is no enemy.</summary>
    [Theory]
    [InlineData(GameMianTask_protectedTargets)]
    [InlineData(GameMianTask_protectedTargetsAll)]
    public void WhoHasBeatenEverybodyNeedNotGuardAnyLonger(GameMianTask kind)
    {
        using var field = new Battlefield();
        var (town, last) = (field.Place(Town, User, 4004), field.Place(Sword, Enemy, 2002));
        field.Place(Village, -1, 6006);
        var task = new GameTaskData { m_taskType = kind, m_TurnNum = 8, m_objList = [town] };
        Assert.Equal(Open, field.Board.checkMainTaskState(task));
        last.piecesDie(null);
        Assert.Equal(Won, field.Board.checkMainTaskState(task));
    }

    /// <summary>Kind, limit, count, round; reached during the battle, reached at the victory.</summary>
    [Theory]
    [InlineData(BranchTask.BranchTask_KillNumInTurn, 4, 3, 4, true, true)]
    [InlineData(BranchTask.BranchTask_KillNumInTurn, 4, 3, 5, false, false)]
    [InlineData(BranchTask.BranchTask_KillNumInTurn, 4, 4, 4, false, false)]
    [InlineData(BranchTask.BranchTask_lostLimitInTurn, 4, 3, 4, false, true)]
    [InlineData(BranchTask.BranchTask_lostLimitInTurn, 4, 3, 5, true, true)]
    [InlineData(BranchTask.BranchTask_lostLimitInTurn, 4, 2, 5, false, false)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 4, 0, 4, false, true)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 4, 0, 5, true, true)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, 4, 0, 6, false, false)]
    [InlineData(BranchTask.BranchTask_StandOn, 4, 0, 4, true, true)]
    [InlineData(BranchTask.BranchTask_StandOn, 4, 0, 5, false, false)]
    [InlineData(BranchTask.BranchTask_KillTargetInTurn, 4, 0, 4, false, false)] // alive
    public void SideObjectivesAreLookedAtInTheirTime(BranchTask kind, int limit, int count, int round, bool reached, bool reachedAtVictory)
    {
        foreach (var isWon in (ReadOnlySpan<bool>)[false, true])
        {
            using var field = new Battlefield();
            var unit = field.Place(Sword, User, 2002);
            var data = field.Board.mBoardData;
            (data.m_trunData.m_RoundCount, data.mCurKillNum, data.mAllLost) = (round, 3, 2);
            var task = new BranchTaskData { m_taskType = kind, m_TurnNum = limit, mTargetNum = count };
            task.Name([unit.m_guid], [2002]);
            task.Find(guid => unit, field.Board.getTileDataByIdx);
            data.mBranchTask = [task];

            data.updateBranchTask(isWon);
            Assert.Equal(isWon ? reachedAtVictory : reached, task.iscomplete);
        }
    }

    /// <summary>What sets a limit is won with the battle, and may be missed before. Each task has the number 3.</summary>
    [Theory]
    [InlineData(level_task.level_task_round, 3, StarState.Open)]
    [InlineData(level_task.level_task_round, 4, StarState.Missed)]
    [InlineData(level_task.level_task_lost, 0, StarState.Open)]
    [InlineData(level_task.level_task_lost, 4, StarState.Missed)]
    [InlineData(level_task.level_task_killed, 2, StarState.Open)]
    [InlineData(level_task.level_task_killed, 3, StarState.Won)]
    public void A_star_shines_when_nothing_can_take_it_away(level_task kind, int count, StarState state)
    {
        using var field = new Battlefield();
        GameConfigData.mLevelTasks.TryAdd(1, new() { mId = 1, mType = kind, mValue = [3] });
        var data = field.Board.mBoardData;
        data.m_trunData.m_RoundCount = data.mAllLost = data.mCurKillNum = count;
        Assert.Equal(state, field.Board.getStarState(1));
    }
}
