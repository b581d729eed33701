using static vorn.Common.level_task;

/// <summary>A kind of condition that earns a star in a battle.</summary>
/// <param name="Words">The key of the text that tells the progress to the player; null if it is not told.</param>
/// <param name="Count">Counts the progress, mostly towards the first number of the star.</param>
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
        // A battle saved before its level had side objectives gives such a star for the victory.
        new(level_completeTargetBranchTask, "key_count_done",
            static (board, star) => board.mBoardData.mBranchTask.Length == 0 ? board.IsWon
                : Tally.Of([.. board.mBoardData.mBranchTask.Where((_, i) => star.mValue.Contains(i + 1))], static task => task.iscomplete)),
    ];

    /// <summary>True when the number is the most that is allowed, as for rounds and losses.</summary>
    public bool IsLimit { get; init; }

    /// <summary>True when the star can no longer be earned in this battle.</summary>
    public Func<BoardLogic, levelStarTast, bool> IsOutOfReach { get; init; } = static (_, _) => false;

    /// <summary>True when the star can only be earned by winning the battle.</summary>
    public bool OnlyAtTheEnd { get; init; }

    public bool IsMet(BoardLogic board, levelStarTast star) => Count(board, star) is var tally && (IsLimit ? tally.Done <= tally.Goal : tally.IsFull);

    /// <summary>The rules for this star; null if its kind is not used.</summary>
    public static StarObjective? Of(levelStarTast star) => Array.Find(all, kind => kind.Kind == star.mType);

    static int Number(levelStarTast star) => star.mValue.Count > 0 ? star.mValue[0] : 0;
}
