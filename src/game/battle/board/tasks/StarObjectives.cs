using static vorn.Common.level_task;

/// <summary>What a star is given for.</summary>
/// <param name="Words">The text that tells the count to the player.</param>
/// <param name="Count">How far it is, with the first number of the star.</param>
public sealed record StarObjective(level_task Kind, string? Words, Func<BoardLogic, levelStarTast, Tally> Count)
{
    static readonly StarObjective[] all =
    [
        new(level_task_round, "key_count_round", static (board, star) => new(board.RoundCount, Number(star))) { IsLimit = true, OnlyAtTheEnd = true },
        new(level_task_lost, "key_count_lost", static (board, star) => new(board.mBoardData.mAllLost, Number(star))) { IsLimit = true },
        new(level_task_killed, "key_count_beaten", static (board, star) => new(board.mBoardData.mCurKillNum, Number(star)))
            { IsOutOfReach = static (board, star) => board.mBoardData.mCurKillNum + LastEnemies.MostToBeat(board) < Number(star) },
        new(level_task_OccupyAll, "key_count_toTake", static (board, _) => new(0, board.EnemyPlaces.Count, IsRest: true)),
        new(level_task_killedAll, null, static (board, _) => new(0, board.mBoardData.m_curEnemyNum)),
        new(level_completeAllBranchTask, "key_count_done", static (board, _) => Tally.Of(board.mBoardData.mBranchTask, static task => task.iscomplete)),
        new(level_completeTargetBranchTask, "key_count_done", static (board, star) => Tally.Of([.. board.mBoardData.mBranchTask.Where((_, i) => star.mValue.Contains(i + 1))], static task => task.iscomplete)),
    ];

    /// <summary>The number is the most that is allowed.</summary>
    public bool IsLimit { get; init; }

    /// <summary>Whatever the player does, he does not get it any more.</summary>
    public Func<BoardLogic, levelStarTast, bool> IsOutOfReach { get; init; } = static (_, _) => false;

    /// <summary>Nobody has it before the battle is won.</summary>
    public bool OnlyAtTheEnd { get; init; }

    public bool IsMet(BoardLogic board, levelStarTast star) => Count(board, star) is var tally && (IsLimit ? tally.Done <= tally.Goal : tally.IsFull);

    /// <summary>None for kinds that nobody wins.</summary>
    public static StarObjective? Of(levelStarTast star) => Array.Find(all, kind => kind.Kind == star.mType);

    static int Number(levelStarTast star) => star.mValue.Count > 0 ? star.mValue[0] : 0;
}
