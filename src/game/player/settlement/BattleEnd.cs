/// <summary>
/// A battle has ended, for the player's side: he is paid, his stars and levels are booked, his tasks hear of it, his people have learnt and are free.
/// All of it happens in one step and is stored in one piece; the saved battle goes only when that is safe.
/// </summary>
public static partial class BattleEnd
{
    const int Slots = 3;

    /// <summary>Books the end of a battle. The board sees to it that this happens once.</summary>
    internal static BattleResult Book(BoardLogic board, bool isWon)
    {
        // A finished level of the endless mode gives way to the next one, so its file is named now.
        var saved = board.SavedBattle;
        board.HandOverExperience();
        var ownLevel = PlayerData.getPlayerLevel();
        var result = Settle(board, isWon) with { OwnLevel = ownLevel };
        result = result with { Learnt = board.Lessons?.Learnt() ?? [], Fighters = Muster.Of(board), Defeat = isWon ? null : Defeat.Of(board), Counsel = isWon ? null : Counsel.Of(board) };
        result = WithGift(result);
        CheckRating(result);
        Report(result);
        // What did not count for this battle must not count for the next.
        DailyTaskManager.Instance.clearWillSaveInBoardTaskData();
        AwayInBattle.ReleaseAll();
        PlayerData.saveToFile(whenStored: null, endedBattles: saved == null ? [] : [saved]);
        return result;
    }

    static BattleResult Settle(BoardLogic board, bool isWon)
    {
        var record = board.mBoardData;
        var result = new BattleResult
        {
            IsWon = isWon,
            Mode = board.Start.Mode,
            Chapter = board.Start.Chapter,
            Level = board.Start.Level,
            Rounds = board.RoundsFought,
            Kills = record.mCurKillNum,
            Losses = record.mAllLost,
        };
        Global.HasFought = true;
        Global.mBeforeLevelFlushHighLevelId = PlayerData.getHighOpenLevel();
        if (board.Start.EndlessRow is { } endless) return SettleEndless(result with { Tasks = TasksOf(board, endless.mTaskIds, isWon) }, endless);
        if (board.Start.Row is not { } level) return result;
        (Global.mLastFinishLevelId, Global.mLastFinishLevelWinState) = (level.mId, isWon ? 1 : 0);
        result = result with { Tasks = TasksOf(board, level.mTaskIds, isWon) };
        if (!isWon) return result;
        return result.Mode == GameMode.GAME_MODE_CHALLENGE ? SettleChallenge(result, level, record) : SettleCampaign(result, level, record);
    }

    static (int, bool)[] TasksOf(BoardLogic board, IReadOnlyList<int> tasks, bool isWon) =>
        [.. tasks.Take(Slots).Select(task => (task, isWon && board.checkTaskCompt(task, isSettling: true)))];

    /// <summary>The run goes on with the next level; after the last one it begins again.</summary>
    static BattleResult SettleEndless(BattleResult result, EndLessLevelData level)
    {
        if (!result.IsWon) return result;
        var isOver = level.mNextLevelId == Global.invalid;
        PlayerData.mCurEndlessFightLevel = isOver ? ConstantData.mEndlessFirstLevel : level.mNextLevelId;
        if (isOver) SpecialTroopManager.Instance.DismissFromEndlessWar();
        CountForEveryday(result);
        return result with { Endless = level };
    }

    /// <summary>What a victory in the campaign, an event or a challenge counts for, once it has been paid.</summary>
    static void CountVictory(BattleResult result, LevelData level, BoardData record, int starsBefore)
    {
        CountForEveryday(result);
        if (result.Stars > starsBefore) SevenDayActivityManager.onGetLevelStar(result.Stars - starsBefore);
        SevenDayActivityManager.onPassLevel(level.mId, record);
        NovicePlayerTaskManager.OnPassLevel();
    }

    /// <summary>Wherever a victory is won, the patron hears of it, and so do the tasks of the day.</summary>
    static void CountForEveryday(BattleResult result)
    {
        PlayerData.mWinTimes++;
        var daily = DailyTaskManager.Instance;
        if (result.Stars == Slots) daily.addGain3StarPassLevelTypeValue();
        daily.addPassLevelTypeValue();
        if (daily.isWillSaveInBoardTaskValue()) daily.updateInBoardTaskValue();
    }
}
