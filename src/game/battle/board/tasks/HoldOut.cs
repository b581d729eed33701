/// <summary>A battle that is won by holding out. Its goal tells in one line what to keep, until which round, and which enemies may be beaten instead.</summary>
static class HoldOut
{
    /// <returns>The objective to hold out; null in all other battles.</returns>
    public static GameTaskData? ObjectiveOf(BoardData battle) =>
        Array.Find(battle.m_GameTask, static task => !task.m_isFailCondition && task.LastRound > 0 && MainObjective.Of(task.m_taskType) is { Lasts: true });

    /// <summary>What wins the battle, in full. In other battles it is the level's own text, and whether beating everybody is enough, too.</summary>
    /// <param name="goal">The level's own text, such as what has to be kept.</param>
    /// <param name="board">The level's name, such as "Level_101".</param>
    public static string Words(string goal, BoardData battle, string board)
    {
        if (ObjectiveOf(battle) is not { } aim) return Rout.AlsoWins(battle) ? Msg.getMsgByKey("key_aim_orBeatAll", goal) : goal;
        // Some battles are also won by beating only a part of the enemies; the goal then names that part.
        var enough = battle.m_GameTask.Where(static other => other is { m_taskType: GameMianTask.GameMianTask_clearTarget, m_isFailCondition: false, m_operateType: vorn.Common.OperateType.type_or })
            .Select(other => WhoMatters.SharedName(battle, board, other)).FirstOrDefault(static name => name != null);
        return enough == null ? Msg.getMsgByKey("key_aim_hold", goal, aim.LastRound) : Msg.getMsgByKey("key_aim_holdOrBeat", goal, aim.LastRound, enough);
    }
}
