/// <summary>Tells the player why he lost the battle.</summary>
/// <param name="Reason">The reason as a sentence.</param>
/// <param name="Aim">The objective that failed, in the words that the player read during the battle.</param>
public sealed record Defeat(string Reason, string Aim)
{
    /// <summary>The progress of the failed objective and the round of the defeat, in words; empty if there is nothing to count.</summary>
    public string HowFar { get; init; } = "";

    /// <summary>Which units were lost, and which enemies beat them, as far as the player saw it; empty if only the time was up.</summary>
    public string Losses { get; init; } = "";

    /// <summary>Finds the reason for the defeat. Call it while the units are still on the board as they were when the battle was lost.</summary>
    public static Defeat Of(BoardLogic board)
    {
        if (board.IsGivenUp && LostCause.Fighters(board) is > 0 and var left)
            return new(Msg.getMsgByKey("key_lost_givenUp", left, LostCause.KnownEnemies(board).Count), board.Goal) { HowFar = WordList.Parts(board.CountOfGoals(), board.CountOfTime()) };
        foreach (var task in board.mBoardData.m_GameTask.OrderByDescending(static task => task.m_isFailCondition))
        {
            if (MainObjective.Of(task.m_taskType) is not { } kind || board.checkMainTaskState(task) != BoardLogic.Lost) continue;
            if (kind.IsLost(board, task) || task.m_TurnNum == GameTaskData.LostForGood) return OfFallen(board, task);
            if (task.m_TurnNum >= 0) return new(Msg.getMsgByKey("key_lost_late", task.m_TurnNum), board.Goal) { HowFar = board.CountOfGoals() };
        }
        var hasNobody = board.IsGivenUp || !board.UserGoesOn;
        return new(hasNobody ? Msg.getMsgByKey("key_lost_nobody") : "", board.Goal)
        {
            HowFar = WordList.Parts(board.CountOfGoals(), board.CountOfTime()),
            Losses = !hasNobody || board.Casualties.Fallen.Count == 0 ? "" : Words("key_lastFell", [board.Casualties.Fallen[^1]]),
        };
    }

    static Defeat OfFallen(BoardLogic board, GameTaskData task)
    {
        var aim = (LosingCondition.IsToldByGoal(task, board.mBoardData) ? null : LosingCondition.KeptWords(board.mBoardData, board.Start.Board, task)) ?? board.Goal;
        LostGeneralTroopInfo[] fallen = [.. board.Casualties.Fallen.Where(lost => task.Meant.Contains(lost.Guid))];
        return new(Msg.getMsgByKey("key_lost_fallen"), aim)
        {
            HowFar = WordList.Parts(new LosingCondition(aim, task, IsTime: false).Count(board), board.CountOfTime()),
            Losses = fallen.Length > 0 ? Words("key_whoFell", fallen) : InPossession(board, task) is { } holder ? Msg.getMsgByKey("key_taken_by", holder) : "",
        };
    }

    static string Words(string key, LostGeneralTroopInfo[] fallen)
    {
        var (who, victors) = (Msg.getMsgByKey(key, WordList.Names(fallen.Select(static lost => lost.Name))), WordList.Names(fallen.Select(static lost => lost.Killer)));
        return WordList.Parts(who, victors.Length > 0 ? Msg.getMsgByKey("key_fallen_by", victors) : "");
    }

    /// <summary>The name of an enemy who holds one of the buildings of an objective; null if none does.</summary>
    static string? InPossession(BoardLogic board, GameTaskData task)
    {
        var side = board.getUserCamp();
        return task.m_objList.OfType<PiecesLogic>().Where(static building => building.Alive() && building.isBuildPiece())
            .Select(building => building.mBoardTileLogic?.mPiecesLogic.Find(unit => !unit.isBuildPiece() && !unit.isMapData() && unit.PieceCampId != side))
            .FirstOrDefault(static unit => unit != null) is { } holder ? Parties.NameOf(holder) : null;
    }
}
