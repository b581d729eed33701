/// <summary>Why the user lost, in a sentence for him.</summary>
public static class Defeat
{
    /// <summary>Asked when the battle is lost and everybody still stands, or lies, where he did. A script may give no reason; then it is empty.</summary>
    public static string ReasonOf(BoardLogic board)
    {
        foreach (var task in board.mBoardData.m_GameTask)
        {
            if (MainObjective.Of(task.m_taskType) is not { } kind || board.checkMainTaskState(task) != BoardLogic.Lost) continue;
            if (kind.IsLost(board, task) || task.m_TurnNum == GameTaskData.LostForGood) return Msg.getMsgByKey("key_lost_fallen");
            if (task.m_TurnNum >= 0) return Msg.getMsgByKey("key_lost_late", NumberText.Of(task.m_TurnNum));
        }
        return board.UserGoesOn ? "" : Msg.getMsgByKey("key_lost_nobody");
    }
}
