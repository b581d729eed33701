/// <summary>Why the user lost.</summary>
/// <param name="Reason">In a sentence for him; empty where a script gives no reason.</param>
/// <param name="Aim">The aim that failed, in the words in which the battle told it; empty without one.</param>
/// <param name="Fallen">Whom it was about, if they fell while the battle was open.</param>
public sealed record Defeat(string Reason, string Aim, IReadOnlyList<LostGeneralTroopInfo> Fallen)
{
    /// <summary>Who beat them, or stands in what had to be held; empty where the player saw nobody.</summary>
    public string Victor { get; init; } = "";

    /// <summary>Asked when the battle is lost and everybody still stands, or lies, where he did.</summary>
    public static Defeat Of(BoardLogic board)
    {
        foreach (var task in board.mBoardData.m_GameTask.OrderByDescending(static task => task.m_isFailCondition))
        {
            if (MainObjective.Of(task.m_taskType) is not { } kind || board.checkMainTaskState(task) != BoardLogic.Lost) continue;
            var isFallen = kind.IsLost(board, task) || task.m_TurnNum == GameTaskData.LostForGood;
            if (!isFallen && task.m_TurnNum < 0) continue;
            var aim = (isFallen ? LosingCondition.KeptWords(board.mBoardData, board.Start.Board, task) : LosingCondition.TimeWords(task)) ?? StarTasks.HeadlineWords;
            LostGeneralTroopInfo[] fallen = isFallen ? [.. board.Fallen.Where(lost => task.Meant.Contains(lost.Guid))] : [];
            return new(Msg.getMsgByKey(isFallen ? "key_lost_fallen" : "key_lost_late", task.m_TurnNum), aim, fallen)
            {
                Victor = !isFallen ? "" : fallen.Select(static lost => lost.Killer).FirstOrDefault(static killer => killer.Length > 0) ?? InPossession(board, task) ?? "",
            };
        }
        return new(board.UserGoesOn ? "" : Msg.getMsgByKey("key_lost_nobody"), "", []);
    }

    /// <summary>The enemy who has taken one of the buildings that an aim is about.</summary>
    static string? InPossession(BoardLogic board, GameTaskData task)
    {
        var camp = board.mBoardData.getPlayerById(board.getUserPlayerId())?.m_campId;
        return task.m_objList.OfType<PiecesLogic>().Where(static building => building.Alive() && building.isBuildPiece())
            .Select(building => building.mBoardTileLogic?.mPiecesLogic.Find(unit => !unit.isBuildPiece() && !unit.isMapData() && unit.PieceCampId != camp))
            .FirstOrDefault(static unit => unit != null)?.ShownName;
    }
}
