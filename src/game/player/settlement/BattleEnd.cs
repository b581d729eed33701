/// <summary>
/// Settles the end of a battle for the player: his rewards, stars and levels, his tasks, and the experience of his generals and troops, who are free again.
/// All of it happens in one step and is saved together. The saved battle is deleted only when that is safely stored.
/// </summary>
public static partial class BattleEnd
{
    const int Slots = 3;

    /// <summary>Settles the end of a battle. The board calls this only once.</summary>
    internal static BattleResult Book(BoardLogic board, bool isWon)
    {
        // The name of the saved battle is noted now: in the endless mode, the next level soon replaces the finished one.
        var saved = board.SavedBattle;
        board.HandOverExperience();
        var ownLevel = PlayerData.getPlayerLevel();
        var result = Settle(board, isWon) with { OwnLevel = ownLevel };
        result = result with { Learnt = board.Lessons?.Learnt() ?? [], Fighters = Muster.Of(board), Defeat = isWon ? null : Defeat.Of(board), Counsel = isWon ? null : Counsel.Of(board) };
        result = WithGift(result);
        CheckRating(result);
        Report(result);
        // Counts for daily tasks that did not apply to this battle must not go into the next one.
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

    /// <summary>Goes on to the next level of the endless mode after a victory. After the last one it begins again from the first.</summary>
    static BattleResult SettleEndless(BattleResult result, EndLessLevelData level)
    {
        if (!result.IsWon) return result;
        var isOver = level.mNextLevelId == Global.invalid;
        PlayerData.mCurEndlessFightLevel = isOver ? ConstantData.mEndlessFirstLevel : level.mNextLevelId;
        if (isOver) SpecialTroopManager.Instance.DismissFromEndlessWar();
        CountForEveryday(result);
        return result with { Endless = level };
    }

    /// <summary>Counts a victory in the campaign, an event or a challenge for the player's tasks, after it has been paid.</summary>
    static void CountVictory(BattleResult result, LevelData level, BoardData record, int starsBefore)
    {
        CountForEveryday(result);
        if (result.Stars > starsBefore) SevenDayActivityManager.onGetLevelStar(result.Stars - starsBefore);
        SevenDayActivityManager.onPassLevel(level.mId, record);
        NovicePlayerTaskManager.OnPassLevel();
    }

    /// <summary>Counts a victory of any kind for the patron and for the daily tasks.</summary>
    static void CountForEveryday(BattleResult result)
    {
        PlayerData.mWinTimes++;
        var daily = DailyTaskManager.Instance;
        if (result.Stars == Slots) daily.addGain3StarPassLevelTypeValue();
        daily.addPassLevelTypeValue();
        if (daily.isWillSaveInBoardTaskValue()) daily.updateInBoardTaskValue();
    }
}
