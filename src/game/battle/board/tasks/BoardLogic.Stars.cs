/// <summary>The side objectives on the screen, and the objectives that earn stars.</summary>
public sealed partial class BoardLogic
{
    public void updateBranchTask()
    {
        mBoardData.updateBranchTask(isWon: false);
        mGameUI?.TellOfStars();
        ObjectiveSigns.Renew();
        LastSeen.Look();
        mGameUI?.updateTaskPanel();
    }

    /// <summary>True after the first round has begun. While troops are deployed, nothing is won or lost yet.</summary>
    bool HasBegun => RoundCount > 0;

    /// <summary>
    /// Whether a star is won, missed or open. A star that only sets a limit, such as few losses, is won at the end but can be missed at any time.
    /// </summary>
    public StarState getStarState(int starTask)
    {
        var star = GameConfigData.mLevelTasks[starTask];
        if (!HasBegun || StarObjective.Of(star) is not { } kind) return StarState.Open;
        if (kind.IsLimit) return checkTaskCompt(starTask, isSettling: true) ? StarState.Open : StarState.Missed;
        if (checkTaskCompt(starTask, isSettling: false)) return StarState.Won;
        return kind.IsOutOfReach(this, star) || SideTaskOf(starTask) is { } side && mBoardData.IsMissed(side) ? StarState.Missed : StarState.Open;
    }

    /// <summary>The side objective that alone decides about a star, or null.</summary>
    internal BranchTaskData? SideTaskOf(int starTask) =>
        GameConfigData.mLevelTasks[starTask] is { mType: level_task.level_completeTargetBranchTask, mValue: [var side] } ? mBoardData.mBranchTask.ElementAtOrDefault(side - 1) : null;

    /// <param name="isSettling">True when the battle is over and its results are counted.</param>
    public bool checkTaskCompt(int starTask, bool isSettling)
    {
        var star = GameConfigData.mLevelTasks[starTask];
        return StarObjective.Of(star) is { } kind && (isSettling || !kind.OnlyAtTheEnd) && kind.IsMet(this, star);
    }

    /// <summary>The player's progress towards a star, in words; empty if there is nothing to count.</summary>
    public string CountOfStar(int starTask)
    {
        var star = GameConfigData.mLevelTasks[starTask];
        if (!HasBegun) return "";
        if (SideTaskOf(starTask) is { } side) return CountOf(side);
        return StarObjective.Of(star) is { Words: { } words } kind && kind.Count(this, star) is { IsWorthTelling: true } tally ? tally.Words(WithoutAllies(words)) : "";
    }

    /// <summary>The progress of a side objective and its last round, in words.</summary>
    internal string CountOf(BranchTaskData task)
    {
        if (task.iscomplete || SideObjective.Of(task.m_taskType) is not { } kind) return "";
        var counts = new List<string>();
        if (kind.CountWords != null && kind.Count(mBoardData, task) is { IsWorthTelling: true } tally) counts.Add(tally.Words(kind.CountWords));
        if (task.m_TurnNum is > 0 and < BranchTaskData.WholeBattle && RoundCount <= task.m_TurnNum) counts.Add(new Tally(RoundCount, task.m_TurnNum).Words("key_count_round"));
        if (task.m_TurnNum == BranchTaskData.WholeBattle && kind.Lasts) counts.Add(Msg.getMsgByKey("key_count_atVictory"));
        return WordList.Parts(counts);
    }

    /// <summary>Chooses the text for counting beaten enemies. Enemies beaten by an ally do not count, which the text says if there are allies.</summary>
    string WithoutAllies(string words) => words == "key_count_beaten" && CurPlayerAiNum > 0 ? "key_count_beatenOwn" : words;

    /// <summary>The conditions that lose the battle.</summary>
    internal IReadOnlyList<LosingCondition> Conditions => LosingCondition.Of(mBoardData, Start.Board);

    /// <summary>Tells the player to enter the last place while it stands open for him. Empty otherwise.</summary>
    internal static string GateWords => GameEventManager.mInstance?.OpenGate is { } place ? Msg.getMsgByKey(place.IsTown ? "key_gateOpen" : "key_villageOpen") : "";

    /// <summary>What wins the battle, in words.</summary>
    internal string Goal => GateWords is { Length: > 0 } open ? open : HoldOut.Words(StarTasks.HeadlineWords, mBoardData, Start.Board);

    /// <summary>The progress towards victory, in words. When the player has to hold out, also the rounds and the last enemies.</summary>
    internal string CountOfGoal()
    {
        if (GateWords.Length > 0) return "";
        if (!HasBegun) return CountOfGoals();
        if (HoldOut.ObjectiveOf(mBoardData) == null) return WordList.Parts([CountOfGoals(), .. Incomes]);
        // Whoever else is to be beaten has a count already, and "3 of 4 defeated · 2 left" would contradict itself.
        var isCounted = Array.Exists(mBoardData.m_GameTask, static task =>
            task is { m_isFailCondition: false, m_taskType: GameMianTask.GameMianTask_clearEnemy or GameMianTask.GameMianTask_clearTarget });
        var left = isCounted ? "" : LastEnemies.WhoIsLeft(this).Replace(' ', '\u00A0');
        return WordList.Parts(CountOfTime(), CountOfGoals(), left);
    }

    /// <summary>What comes in each round of all that has still to be gathered for an objective, in words.</summary>
    IEnumerable<string> Incomes => mBoardData.m_GameTask.Where(static task => task.m_taskType == GameMianTask.GameMianTask_resourceReachToNum).SelectMany(StillToGather)
        .Select(stock => TopBar.IncomeWords(stock.Name, IncomeOf(stock.Material)).Replace(' ', '\u00A0'));

    /// <summary>The progress of the objectives that win the battle, in words, without their time limits.</summary>
    public string CountOfGoals()
    {
        if (!HasBegun) return LastEnemies.IsOnlyToTheLast(this) ? Msg.getMsgByKey("key_count_everybody") : "";
        var (counts, places, targets, isCounting) = (new List<string>(), new List<string>(), new TargetCounts(this), false);
        foreach (var task in mBoardData.m_GameTask)
        {
            var isToTheLast = task is { m_isFailCondition: false, m_taskType: GameMianTask.GameMianTask_clearEnemy };
            if (isToTheLast && LastEnemies.CountOfBeaten(this) is { Length: > 0 } beaten) counts.Add(beaten.Replace(' ', '\u00A0'));
            if (task.m_isFailCondition || MainObjective.Of(task.m_taskType) is not { Words: { } words } kind) continue;
            var tally = targets.Add(task, kind);
            isCounting |= !kind.Lasts && tally is { IsWorthTelling: true, IsFull: false };
            if (tally.IsWorthTelling) counts.Add(WithName(task, tally.Words(words)));
            // Where a hidden target is (such as "in the north") is added to its count, or after its name if there is no count.
            if (LastSeen.PartsOfField(task) is var parts && parts.Any()) (tally.IsWorthTelling ? counts : places).Add(WordList.Names(parts));
        }
        return WordList.Parts([.. counts.Distinct(), targets.NamesLeft(isCounting), .. places.Distinct()]);

        // If there are several objectives, the count needs the name of its target.
        string WithName(GameTaskData task, string count)
        {
            var isOneOfSeveral = mBoardData.m_GameTask.Count(static other => !other.m_isFailCondition) > 1;
            if (task.m_taskType != GameMianTask.GameMianTask_clearTarget || !isOneOfSeveral) return count;
            return WhoMatters.SharedName(mBoardData, Start.Board, task) is { } name ? Msg.getMsgByKey("key_count_ofWhom", name, count) : count;
        }
    }

    /// <summary>The present round and the last one of the objectives' time limit, in words; empty without a limit.</summary>
    internal string CountOfTime()
    {
        var time = mBoardData.m_GameTask.Select(static task => task.LastRound).FirstOrDefault(static time => time > 0);
        return time > 0 ? new Tally(RoundsFought, time).Words("key_count_round") : "";
    }

    /// <summary>The number of rounds that were fought. A round that begins only to tell that the time is up does not count.</summary>
    internal int RoundsFought => Array.Exists(mBoardData.m_GameTask, task => task.m_TurnNum > 0 && task.m_TurnNum == RoundCount - 1) ? RoundCount - 1 : RoundCount;
}
