using static GameMianTask;

/// <summary>How the main objectives stand.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Finds the units and tiles that the objectives name.</summary>
    void resumeTaskData()
    {
        foreach (var task in Tasks()) task.Find(guid => PieceManager.mInstance!.getPieceLogicByGuid(guid), getTileDataByIdx);
    }

    /// <summary>A unit has become another.</summary>
    void replaceTaskObj(PiecesLogic now, PiecesLogic before)
    {
        foreach (var task in Tasks()) task.Replace(now, before);
    }

    IEnumerable<TaskTargets> Tasks() => [.. mBoardData.m_GameTask, .. mBoardData.mBranchTask];

    public bool isHaveTheMainTask(int index) => index >= 0 && index < mBoardData.m_GameTask.Length;

    /// <summary>1 reached, 0 failed, 2 open. Objectives that protect are reached when their time is over, all others have failed then.</summary>
    public int checkMainTaskState(GameTaskData task)
    {
        var isOver = task.m_TurnNum >= 0 && RoundCount - 1 >= task.m_TurnNum;
        return task.m_taskType switch
        {
            GameMianTask_protectedTargets => isOver || NoEnemyIsLeft() ? Won : task.m_objList.Any(IsHeld) ? Open : Lost,
            GameMianTask_protectedTargetsAll => isOver || NoEnemyIsLeft() ? Won : task.m_objList.All(IsHeld) ? Open : Lost,
            GameMianTask_resourceReachToNum => MaterialsState(task, isOver),
            < GameMianTask_occupyAllCity or > GameMianTask_ProductBuildingReachToNum => Open,
            _ when isOver => Lost,
            GameMianTask_occupyAllCity => PieceManager.mInstance!.getEnemy(getUserPlayerId()).Exists(static unit => unit.canOccupied() && unit.ConfigData.mHp > 0) ? Open : Won,
            GameMianTask_clearEnemy => NoEnemyIsLeft() ? Won : Open,
            GameMianTask_occupyTargets => task.m_objList.Any(unit => IsThere(unit) && unit.canOccupied() && !IsOurs(unit)) ? Open : Won,
            GameMianTask_clearTarget => task.m_objList.Any(unit => IsThere(unit) && (unit.canOccupied() ? !IsOurs(unit) : unit.State != pieces_state.die)) ? Open : Won,
            GameMianTask_movetToDestination => WayState(task),
            GameMianTask_ReachToTargetPoint => ArrivalState(task),
            GameMianTask_KillReachToNum => task.m_objList.All(static unit => !unit.Alive() || unit.State == pieces_state.die) ? Lost : Reached(mBoardData.mCurKillNum, task.TargetValue),
            GameMianTask_KillEnemyReachToNum => Reached(mBoardData.mCurKillNum, task.KillEnemyValue),
            GameMianTask_ProductBuildingReachToNum => Reached(mBoardData.m_curproductorbuildNum, task.ProductBuildingValue),
            GameMianTask_AlivePiecesReachToNum => Reached(PieceManager.mInstance!.getPieceDatasWithType(task.AliveType, getUserCamp()).Count(static unit => !unit.IsAi()), task.AliveValue),
        };
    }

    /// <summary>Counting goes on until its time is over.</summary>
    static int Reached(int count, int goal) => count >= goal ? Won : Open;

    bool NoEnemyIsLeft() => !PieceManager.mInstance!.getEnemy(getUserPlayerId()).Exists(IsOpponent);
    bool IsOurs(PiecesLogic unit) => unit.PieceCampId == getUserCamp();

    static bool IsThere([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] PiecesLogic? unit) => unit.Alive() && PieceManager.mInstance!.isPiecesExist(unit);

    /// <summary>Villages and the like do not have to be taken for a victory.</summary>
    static bool IsOpponent(PiecesLogic unit) => unit.State != pieces_state.die && !(unit.canOccupied() && unit.ConfigData.mHp <= 0);

    bool IsHeld(PiecesLogic? unit) => IsThere(unit) && unit.State != pieces_state.die && (!unit.canOccupied() || IsOurs(unit));

    int MaterialsState(GameTaskData task, bool isOver)
    {
        if (task.m_TurnNum < 0) return Open;
        var (funds, wood, steel) = (getMaterialNum(materials.materials_qian) >= task.GoldResourceNum, getMaterialNum(materials.materials_wood) >= task.OilResourceNum, getMaterialNum(materials.materials_steel) >= task.IronResourceNum);
        if (isOver) return funds || wood || steel ? Open : Lost;
        return funds && wood && steel ? Won : Open;
    }

    /// <summary>Units that the computer leads to their goals, one after the other.</summary>
    static int WayState(GameTaskData task)
    {
        for (var i = 0; i < task.m_objList.Length; i++)
        {
            if (task.m_objList[i] is not { } unit || !unit.Alive() || unit.State == pieces_state.die) return Lost;
            if (task.m_tileList.ElementAtOrDefault(i) is not { } goal) return Open;
            unit.setMoveToTargetAIDestination(goal.mTile.mIdx);
            if (unit.mBoardTileLogic != goal) return Open;
        }
        return Won;
    }

    static int ArrivalState(GameTaskData task)
    {
        var (arrived, dead) = (0, 0);
        for (var i = 0; i < task.m_objList.Length; i++)
        {
            if (task.m_objList[i] is not { } unit || !unit.Alive() || unit.State == pieces_state.die) dead++;
            else if (unit.mBoardTileLogic != null && unit.mBoardTileLogic == task.m_tileList.ElementAtOrDefault(i)) arrived++;
        }
        return arrived == task.m_objList.Length ? Won : dead == task.m_objList.Length ? Lost : Open;
    }
}
