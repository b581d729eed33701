/// <summary>The side objectives on the screen, and what the stars are given for.</summary>
public sealed partial class BoardLogic
{
    public void updateBranchTask()
    {
        if (mBoardData.updateBranchTask(isWon: false).Count > 0) mGameUI?.updateTaskPanel();
        mGameUI?.TellOfStars();
        ObjectiveSigns.Renew();
        LastSeen.Look();
    }

    /// <summary>While troops are set up nothing is won or lost yet, and nothing counts.</summary>
    bool HasBegun => RoundCount > 0;

    /// <summary>What only sets a limit is won at the end, but may be missed long before.</summary>
    public StarState getStarState(int starTask)
    {
        var star = GameConfigData.mLevelTasks[starTask];
        if (!HasBegun || StarObjective.Of(star) is not { } kind) return StarState.Open;
        if (kind.IsLimit) return checkTaskCompt(starTask, isSettling: true) ? StarState.Open : StarState.Missed;
        if (checkTaskCompt(starTask, isSettling: false)) return StarState.Won;
        return kind.IsOutOfReach(this, star) || SideTaskOf(starTask) is { } side && mBoardData.IsMissed(side) ? StarState.Missed : StarState.Open;
    }

    /// <summary>The side task that wins a star by itself.</summary>
    internal BranchTaskData? SideTaskOf(int starTask) =>
        GameConfigData.mLevelTasks[starTask] is { mType: level_task.level_completeTargetBranchTask, mValue: [var side] } ? mBoardData.mBranchTask.ElementAtOrDefault(side - 1) : null;

    /// <param name="isSettling">The battle is over and its results are counted.</param>
    public bool checkTaskCompt(int starTask, bool isSettling)
    {
        var star = GameConfigData.mLevelTasks[starTask];
        return StarObjective.Of(star) is { } kind && (isSettling || !kind.OnlyAtTheEnd) && kind.IsMet(this, star);
    }

    /// <summary>How far a star is, in words; empty where there is nothing to count.</summary>
    public string CountOfStar(int starTask)
    {
        var star = GameConfigData.mLevelTasks[starTask];
        if (!HasBegun) return "";
        if (SideTaskOf(starTask) is { } side) return CountOf(side);
        return StarObjective.Of(star) is { Words: { } words } kind && kind.Count(this, star) is { IsWorthTelling: true } tally ? tally.Words(WithoutAllies(words)) : "";
    }

    /// <summary>How far a side task is, and until when it counts.</summary>
    internal string CountOf(BranchTaskData task)
    {
        if (task.iscomplete || SideObjective.Of(task.m_taskType) is not { } kind) return "";
        var counts = new List<string>();
        if (kind.CountWords != null && kind.Count(mBoardData, task) is { IsWorthTelling: true } tally) counts.Add(tally.Words(kind.CountWords));
        if (task.m_TurnNum is > 0 and < BranchTaskData.WholeBattle && RoundCount <= task.m_TurnNum) counts.Add(new Tally(RoundCount, task.m_TurnNum).Words("key_count_round"));
        if (task.m_TurnNum == BranchTaskData.WholeBattle && kind.Lasts) counts.Add(Msg.getMsgByKey("key_count_atVictory"));
        return WordList.Parts(counts);
    }

    /// <summary>Whom an ally beats does not count, which has to be said where there are allies.</summary>
    string WithoutAllies(string words) => words == "key_count_beaten" && CurPlayerAiNum > 0 ? "key_count_beatenOwn" : words;

    /// <summary>What loses the battle.</summary>
    internal IReadOnlyList<LosingCondition> Conditions => LosingCondition.Of(mBoardData, Start.Board);

    /// <summary>What wins the battle.</summary>
    internal string Goal => HoldOut.Words(StarTasks.HeadlineWords, mBoardData, Start.Board);

    /// <summary>How far that is. Who has to hold out counts the rounds, and the last enemies.</summary>
    internal string CountOfGoal()
    {
        if (!HasBegun || HoldOut.ObjectiveOf(mBoardData) == null) return CountOfGoals();
        var left = LastEnemies.IsToTheLast(this) ? "" : LastEnemies.WhoIsLeft(this).Replace(' ', '\u00A0');
        return WordList.Parts(CountOfTime(), CountOfGoals(), left);
    }

    /// <summary>How far the objectives are that win the battle, without their time.</summary>
    public string CountOfGoals()
    {
        if (!HasBegun) return LastEnemies.IsOnlyToTheLast(this) ? Msg.getMsgByKey("key_count_everybody") : "";
        var (counts, places, targets) = (new List<string>(), new List<string>(), new TargetCounts(this));
        foreach (var task in mBoardData.m_GameTask)
        {
            if (task is { m_isFailCondition: false, m_taskType: GameMianTask.GameMianTask_clearEnemy } && LastEnemies.CountOfBeaten(this) is { Length: > 0 } beaten) counts.Add(beaten.Replace(' ', '\u00A0'));
            if (task.m_isFailCondition || MainObjective.Of(task.m_taskType) is not { Words: { } words } kind) continue;
            var tally = targets.Add(task, kind);
            if (tally.IsWorthTelling) counts.Add(WithName(task, tally.Words(words)));
            // Where somebody is stands behind his count, or else behind his name.
            if (LastSeen.PartsOfField(task) is var parts && parts.Any()) (tally.IsWorthTelling ? counts : places).Add(WordList.Names(parts));
        }
        return WordList.Parts([.. counts.Distinct(), targets.NamesLeft, .. places.Distinct()]);

        // Of several aims the sentence above does not say which one is counted.
        string WithName(GameTaskData task, string count) =>
            task.m_taskType == GameMianTask.GameMianTask_clearTarget && mBoardData.m_GameTask.Count(static other => !other.m_isFailCondition) > 1 && WhoMatters.SharedName(mBoardData, Start.Board, task) is { } name
                ? Msg.getMsgByKey("key_count_ofWhom", name, count) : count;
    }

    /// <summary>The round of so many that the aims gave, also after one of them was lost; empty without a limit.</summary>
    internal string CountOfTime()
    {
        var time = mBoardData.m_GameTask.Select(static task => task.LastRound).FirstOrDefault(static time => time > 0);
        return time > 0 ? new Tally(RoundsFought, time).Words("key_count_round") : "";
    }

    /// <summary>The rounds that were fought, without one that only began to tell that the time of an objective is up.</summary>
    internal int RoundsFought => Array.Exists(mBoardData.m_GameTask, task => task.m_TurnNum > 0 && task.m_TurnNum == RoundCount - 1) ? RoundCount - 1 : RoundCount;
}
