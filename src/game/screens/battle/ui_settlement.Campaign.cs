/// <summary>What the end of a battle changes in the campaign. A defeat changes nothing.</summary>
public sealed partial class ui_settlement
{
    const int Stars = 3;

    int mStarNum, addMoney, addMedal;

    /// <summary>
    /// Without a battle no task counts as met.
    /// </summary>
    bool IsMet(int task) => mBoardLogic?.checkTaskCompt(task, true) ?? false;

    /// <summary>
    /// Each call for a won campaign battle pays money and medals again, so call this only once per
    /// battle.
    /// </summary>
    void Settle()
    {
        if (mBoardLogic == null) return;
        // Taken before OpenNext can open a level, so that it holds the state from before this win.
        Global.mBeforeLevelFlushHighLevelId = PlayerData.getHighOpenLevel();
        if (BoardLogic.Level is not { } level) return;
        (Global.mLastFinishLevelId, Global.mLastFinishLevelWinState) = (level.mId, isWin ? 1 : 0);
        if (!isWin) return;
        var (chapter, index) = (Global.m_curSelectChapter, Global.m_curFightLevel);
        // A level with two tasks runs only stars 0 and 1, and tasks after the third give no star.
        for (var star = 0; star < Math.Min(Stars, level.mTaskIds.Count); star++)
        {
            if (!IsMet(level.mTaskIds[star])) continue;
            // Counts in every game mode, whereas medals and saved stars are only for the two modes
            // checked next.
            mStarNum++;
            if (Global.mCurGameMode is not (GameMode.GAME_MODE_MISSION or GameMode.GAME_MODE_CONQUER)) continue;
            // Gold is given once for each star.
            if (!PlayerData.isGetStar(chapter, index, star)) addMedal += level.mMedalBouns.ElementAtOrDefault(star);
            // Must follow the isGetStar check, which decides whether this star still pays.
            PlayerData.updateStarNum(chapter, index, star);
        }
        if (Global.mCurGameMode is not (GameMode.GAME_MODE_MISSION or GameMode.GAME_MODE_CONQUER)) return;
        // Only a win on the furthest open level moves the campaign on; replaying an earlier one
        // does not.
        if (PlayerData.getOpenLevel(chapter) == index) OpenNext(chapter, level);
        // Unlike the medals, this is paid for every win, including a repeated one.
        addMoney = level.mMoneyReward;
        PlayerData.Money += addMoney;
        PlayerData.Medal += addMedal;
        // The amount reported is that of the medals, not addMoney, and is sent even when it is 0.
        TAEvents.CurrcencyChange("gold_change", "ui_settlement： 胜利解算界面游戏胜利获取", addMedal, PlayerData.Medal);
        BroadcastCenter.BoradCast(ConstantData.REFRESH_REFRESH_MONEY);
        PlayerData.saveToFile();
    }

    /// <summary>
    /// The number of finished tasks comes from mStarNum, which stays 0 until Settle has run.
    /// </summary>
    void ReportResult(BoardData record) => TASDK.Instance.Track("mission_break", new Dictionary<string, object?>
    {
        ["level_id"] = $"1{Global.m_curFightLevel}",
        ["difficulty"] = $"关卡模式{Global.mCurGameMode}",
        ["is_win"] = isWin,
        ["fail_reason"] = "",
        ["round_number"] = record.RoundCount,
        ["kill_number"] = record.mCurKillNum,
        ["loss_number"] = record.mAllLost,
        ["finish_task_number"] = mStarNum,
        ["task_detail_is_finish"] = true,
    });

    /// <summary>The furthest level was won. Side levels open nothing.</summary>
    static void OpenNext(game_ChapterState chapter, LevelData level)
    {
        Global.mIsFirstFlushLevel = true;
        if (level.mPreLevel != Global.invalid || chapter == game_ChapterState.game_ActivityChapter) return;
        PlayerData.addOpenLevel(chapter);
        PlayerData.finishLevel(chapter, level.missionId);
        // Compared after addOpenLevel: in a chapter of 10 missions, the next chapter is added once
        // getOpenLevel gives at least 10.
        if (PlayerData.getOpenLevel(chapter) < Global.getMissionCountInChapter(chapter)) return;
        // Read before addChapter, so that it refers to the chapters the player had until now.
        Global.mIsWillTeachToNextChapter = PlayerData.getLastChapterIdx() == 1;
        PlayerData.addChapter((int)chapter + 1);
    }
}
