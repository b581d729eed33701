using static vorn.Common.level_task;

/// <summary>The side objectives on the screen, and what the stars are given for.</summary>
public sealed partial class BoardLogic
{
    public void updateBranchTask()
    {
        if (mBoardData.updateBranchTask(isWon: false).Count > 0) mGameUI?.updateTaskPanel();
    }

    /// <summary>What only sets a limit is won at the end, but may be missed long before.</summary>
    public StarState getStarState(int starTask) =>
        GameConfigData.mLevelTasks[starTask].mType is level_task_round or level_task_lost ? checkTaskCompt(starTask, isSettling: true) ? StarState.Open : StarState.Missed
        : checkTaskCompt(starTask, isSettling: false) ? StarState.Won : StarState.Open;

    /// <param name="isSettling">The battle is over and its results are counted.</param>
    public bool checkTaskCompt(int starTask, bool isSettling)
    {
        var task = GameConfigData.mLevelTasks[starTask];
        var number = task.mValue.Count > 0 ? task.mValue[0] : 0;
        return task.mType switch
        {
            level_task_round => isSettling && RoundCount <= number,
            level_task_lost => mBoardData.mAllLost >= 0 && mBoardData.mAllLost <= number,
            level_task_killed => mBoardData.mCurKillNum >= number,
            level_task_OccupyAll => !PieceManager.mInstance!.getEnemy(getUserPlayerId()).Exists(static unit => unit.canOccupied()),
            level_task_killedAll => mBoardData.m_curEnemyNum == 0,
            level_completeAllBranchTask => mBoardData.checkCompleteAllBranchTask(),
            level_completeTargetBranchTask => mBoardData.checkCompleteTargetBranchTask(task.mValue),
            _ => false,
        };
    }
}
