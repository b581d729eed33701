/// <summary>Why the user lost.</summary>
/// <param name="Reason">In a sentence for him; empty where a script gives no reason.</param>
/// <param name="Aim">The aim that failed, in the words in which the battle told it; empty without one.</param>
/// <param name="Fallen">Whom it was about, if they fell while the battle was open.</param>
public sealed record Defeat(string Reason, string Aim, IReadOnlyList<LostGeneralTroopInfo> Fallen)
{
    /// <summary>Asked when the battle is lost and everybody still stands, or lies, where he did.</summary>
    public static Defeat Of(BoardLogic board)
    {
        foreach (var task in board.mBoardData.m_GameTask.OrderByDescending(static task => task.m_isFailCondition))
        {
            if (MainObjective.Of(task.m_taskType) is not { } kind || board.checkMainTaskState(task) != BoardLogic.Lost) continue;
            var isFallen = kind.IsLost(board, task) || task.m_TurnNum == GameTaskData.LostForGood;
            if (!isFallen && task.m_TurnNum < 0) continue;
            var aim = (isFallen ? LosingCondition.KeptWords(board.mBoardData, board.Start.Board, task) : LosingCondition.TimeWords(task)) ?? StarTasks.HeadlineWords;
            return new(Msg.getMsgByKey(isFallen ? "key_lost_fallen" : "key_lost_late", task.m_TurnNum), aim, isFallen ? [.. board.Fallen.Where(lost => task.Meant.Contains(lost.Guid))] : []);
        }
        return new(board.UserGoesOn ? "" : Msg.getMsgByKey("key_lost_nobody"), "", []);
    }
}
