using static GameMianTask;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class ObjectiveTests
{
    const int Lost = 0, Won = 1, Open = 2;

    /// <summary>
    /// Each letter is an objective: w is won, l is lost, o is open. Before the stroke all must be won, behind it one is enough. An
    /// objective with a capital letter loses the battle when it is lost.
    /// </summary>
    [Theory]
    [InlineData("w|l", Won)]
    [InlineData("wo|l", Open)]
    [InlineData("wl|", Lost)]
    [InlineData("wl|o", Open)]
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

    public static TheoryData<GameMianTask> Kinds => [.. MainObjectives.All.Select(static kind => kind.Kind)];

    /// <summary>No objective is decided when the battle begins. With a limit of 3 rounds the time is over when the fourth has begun.</summary>
    [Theory, MemberData(nameof(Kinds))]
    public void Each_objective_is_open_at_first_and_knows_its_time(GameMianTask kind)
    {
        using var field = new Battlefield();
        var lasts = MainObjective.Of(kind)!.Lasts;
        var target = field.Place(Town, lasts ? User : Enemy, 4004);
        field.Place(Sword, Enemy, 6006);
        var task = new GameTaskData { m_taskType = kind, m_TurnNum = 3 };
        Array.Fill(task.Numbers, 5);
        task.Name([target.m_guid], [2002]);
        task.Find(PieceManager.mInstance!.getPieceLogicByGuid, field.Board.getTileDataByIdx);

        field.Board.mBoardData.m_trunData.m_RoundCount = 3;
        Assert.Equal(Open, field.Board.checkMainTaskState(task));
        field.Board.mBoardData.m_trunData.m_RoundCount = 4;
        Assert.Equal(lasts ? Won : Lost, field.Board.checkMainTaskState(task));
    }

    /// <summary>A player who has to capture all towns is not led to villages. They bring money, but do not count for the objective.</summary>
    [Fact]
    public void Who_has_to_take_every_town_is_led_to_those_that_count()
    {
        using var field = new Battlefield();
        field.Place(Sword, User, 0);
        field.Place(Village, Enemy, 3003);
        var town = field.Place(Town, Enemy, 6006);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask_occupyAllCity }];
        Assert.Equal([town.mBoardTileLogic!], field.Board.PlacesOfMainTasks());
        Assert.True(MainObjective.Of(GameMianTask_occupyAllCity)!.Count(field.Board, field.Board.mBoardData.m_GameTask[0]).IsWorthTelling);
    }

    /// <summary>A player who has to gather a material is shown the buildings that bring it, the nearest first, until he has enough.</summary>
    [Fact]
    public void Gathering_leads_to_what_brings_the_material()
    {
        using var field = new Battlefield();
        field.Place(Sword, User, 0);
        // This village brings none of the material.
        field.Place(Village, Enemy, 3003);
        var (far, near) = (field.Place(Town, Enemy, 6006), field.Place(Town, Enemy, 2002));
        var task = new GameTaskData { m_taskType = GameMianTask_resourceReachToNum, m_TurnNum = 3, GoldResourceNum = 5 };
        field.Board.mBoardData.m_GameTask = [task];
        field.Board.addMaterial(materials.materials_qian, 4 - field.Board.getMaterialNum(materials.materials_qian));
        Assert.Equal([near.mBoardTileLogic!, far.mBoardTileLogic!], field.Board.PlacesOfMainTasks());
        field.Board.addMaterial(materials.materials_qian, 1);
        Assert.Empty(field.Board.PlacesOfMainTasks());
    }

    /// <summary>An objective that is won or lost before the time runs out stays so, also after loading.</summary>
    [Theory]
    [InlineData(GameMianTask_clearTarget, Won)]
    [InlineData(GameMianTask_protectedTargetsAll, Lost)]
    public void The_clock_changes_nothing_that_is_settled(GameMianTask kind, int result)
    {
        using var field = new Battlefield();
        var (own, target) = (field.Place(Sword, User, 0), field.Place(Sword, kind == GameMianTask_clearTarget ? Enemy : User, 4004));
        field.Place(Sword, Enemy, 6006);
        var data = field.Board.mBoardData;
        var task = new GameTaskData { m_taskType = kind, m_TurnNum = 3, m_operateType = OperateType.type_or };
        task.Name([target.m_guid], []);
        task.Find(PieceManager.mInstance!.getPieceLogicByGuid, field.Board.getTileDataByIdx);
        data.m_GameTask = [new() { m_taskType = GameMianTask_clearEnemy }, task];
        data.m_trunData.m_RoundCount = 2;
        target.piecesDie(null);
        field.Board.checkGameEnd();

        var (file, read) = (new MemoryStream(), new GameTaskData());
        task.Walk(BattleFileWalk.Writing(new(file)));
        file.Position = 0;
        read.Walk(BattleFileWalk.Reading(new(file)));
        data.m_trunData.m_RoundCount = 9;
        Assert.Equal(result, field.Board.checkMainTaskState(read));
        Assert.Equal(result, field.Board.checkMainTaskState(task));
    }

    /// <summary>Enough enemies are beaten. That wins only as long as one of the units lives that the objective names.</summary>
    [Theory, InlineData(true, Won), InlineData(false, Lost)]
    public void Victories_count_while_the_guards_live(bool live, int result)
    {
        using var field = new Battlefield();
        var guard = field.Place(Sword, User, 4004);
        var task = new GameTaskData { m_taskType = GameMianTask_KillReachToNum, TargetValue = 2, m_objList = [guard] };
        field.Board.mBoardData.mCurKillNum = 2;
        if (!live) guard.piecesDie(null);
        Assert.Equal(result, field.Board.checkMainTaskState(task));
    }

    /// <summary>A side that has only villages, works and walls left is beaten. Buildings that belong to nobody are no enemies.</summary>
    [Theory]
    [InlineData(User, Lost)]
    [InlineData(Enemy, Won)]
    [InlineData(-1, Won)]
    public void Who_can_neither_act_nor_recruit_is_beaten(int owner, int result)
    {
        using var field = new Battlefield();
        field.Place(Village, owner, 4004);
        field.Place(Tower, owner, 2002);
        field.Place(Sword, owner == User ? Enemy : User, 0);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask_clearEnemy }];
        Assert.Equal(result, field.Board.checkGameEnd());
    }

    /// <summary>
    /// Nobody can move into a camp that is destroyed. So its fall counts for the objective at once, and not only after the next move.
    /// </summary>
    [Theory]
    [InlineData(GameMianTask_occupyTargets)]
    [InlineData(GameMianTask_clearTarget)]
    [InlineData(GameMianTask_occupyAllCity)]
    public void A_camp_is_taken_when_it_falls(GameMianTask kind)
    {
        using var field = new Battlefield();
        Change(Village, static row => row with { mHp = 120 });
        field.Place(Sword, User, 0);
        field.Place(Sword, Enemy, 6006);
        var camp = field.Place(Village, Enemy, 4004);
        var (aim, side) = (new GameTaskData { m_taskType = kind }, new BranchTaskData { m_taskType = BranchTask.BranchTask_Occupy });
        foreach (var task in (TaskTargets[])[aim, side])
        {
            task.Name([camp.m_guid], []);
            task.Find(PieceManager.mInstance!.getPieceLogicByGuid, field.Board.getTileDataByIdx);
        }
        (field.Board.mBoardData.m_GameTask, field.Board.mBoardData.mBranchTask) = ([aim], [side]);
        Assert.Equal(Open, field.Board.checkGameEnd());

        field.Board.ListenToUnits();
        camp.excuteDamage(120, null, false);
        Assert.True(side.iscomplete);
        Assert.True(field.Board.IsDecided);
    }

    /// <summary>A village that belongs to nobody is no enemy. So the player has beaten everybody and need not guard any longer.</summary>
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

    /// <summary>
    /// Each row has the kind of side task, its limit, a count and the round, then whether the task is won during the battle, and whether it
    /// is won at the victory.
    /// </summary>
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
    [InlineData(BranchTask.BranchTask_KillTargetInTurn, 4, 0, 4, false, false)] // the target is alive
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

    /// <summary>A side task is missed when it can no longer be won. Its time is four rounds.</summary>
    [Theory]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, true, 2, false)]
    [InlineData(BranchTask.BranchTask_SaveAllInTurn, false, 2, true)]
    [InlineData(BranchTask.BranchTask_SaveAllBuildInTurn, false, 2, false)] // the building can be captured again
    [InlineData(BranchTask.BranchTask_KillTargetInTurn, true, 4, false)]
    [InlineData(BranchTask.BranchTask_KillTargetInTurn, true, 5, true)]
    public void A_side_objective_is_missed_when_nothing_can_win_it(BranchTask kind, bool isThere, int round, bool isMissed)
    {
        using var field = new Battlefield();
        var unit = field.Place(Sword, User, 2002);
        var task = new BranchTaskData { m_taskType = kind, m_TurnNum = 4 };
        task.Name([unit.m_guid], []);
        task.Find(PieceManager.mInstance!.getPieceLogicByGuid, field.Board.getTileDataByIdx);
        if (!isThere) unit.piecesDie(null);
        field.Board.mBoardData.m_trunData.m_RoundCount = round;
        Assert.Equal(isMissed, field.Board.mBoardData.IsMissed(task));
    }

    /// <summary>Units that have to reach some places may each take any of them, and one unit may stay away.</summary>
    [Fact]
    public void Whoever_is_led_somewhere_may_arrive_on_any_of_the_places()
    {
        using var field = new Battlefield();
        PiecesLogic[] led = [field.Place(Sword, User, 2002), field.Place(Sword, User, 4004), field.Place(Sword, User, 6006)];
        var task = new GameTaskData { m_taskType = GameMianTask_ReachToTargetPoint };
        task.Name([.. led.Select(static unit => unit.m_guid)], [4004, 2002, 1001, 1001]);
        task.Find(PieceManager.mInstance!.getPieceLogicByGuid, field.Board.getTileDataByIdx);
        Assert.Equal(Won, field.Board.checkMainTaskState(task));
        led[0].piecesDie(null);
        Assert.Equal(Open, field.Board.checkMainTaskState(task));
        led[1].piecesDie(null);
        Assert.Equal(Lost, field.Board.checkMainTaskState(task));
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_building_that_was_destroyed_was_not_held(bool stands)
    {
        using var field = new Battlefield();
        var town = field.Place(Town, User, 4004);
        var task = new BranchTaskData { m_taskType = BranchTask.BranchTask_SaveAllBuildInTurn, m_TurnNum = 3 };
        task.Name([town.m_guid], []);
        task.Find(PieceManager.mInstance!.getPieceLogicByGuid, field.Board.getTileDataByIdx);
        if (!stands) town.piecesDie(null);
        field.Board.mBoardData.mBranchTask = [task];
        field.Board.mBoardData.m_trunData.m_RoundCount = 4;
        field.Board.mBoardData.updateBranchTask(isWon: false);
        Assert.Equal(stands, task.iscomplete);
    }

    /// <summary>
    /// A star that sets a limit is won only at the end of the battle, but may be missed before. Each task has the number 3, and one enemy
    /// is left.
    /// </summary>
    [Theory]
    [InlineData(level_task.level_task_round, 3, StarState.Open)]
    [InlineData(level_task.level_task_round, 4, StarState.Missed)]
    [InlineData(level_task.level_task_lost, 0, StarState.Open)]
    [InlineData(level_task.level_task_lost, 4, StarState.Missed)]
    [InlineData(level_task.level_task_killed, 1, StarState.Missed)]
    [InlineData(level_task.level_task_killed, 2, StarState.Open)]
    [InlineData(level_task.level_task_killed, 3, StarState.Won)]
    // An older version saved the battle, without the side objective that the star asks for.
    [InlineData(level_task.level_completeTargetBranchTask, 3, StarState.Open)]
    public void A_star_shines_when_nothing_can_take_it_away(level_task kind, int count, StarState state)
    {
        using var field = new Battlefield();
        field.Place(Sword, Enemy, 6006);
        GameConfigData.mLevelTasks.TryAdd(1, new() { mId = 1, mType = kind, mValue = [3] });
        var data = field.Board.mBoardData;
        data.m_trunData.m_RoundCount = data.mAllLost = data.mCurKillNum = count;
        Assert.Equal(state, field.Board.getStarState(1));
    }
}
