/// <summary>Who has won. The end is final: whatever happens afterwards changes nothing about it.</summary>
public sealed partial class BoardLogic
{
    internal const int Lost = 0, Won = 1, Open = 2;

    /// <summary>The player sees the last enemy fall, or the flag rise, before the results lie over it.</summary>
    const float LastLook = 1.2f;

    /// <summary>Somebody has won; nothing more begins.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>Whether the user won the decided battle.</summary>
    public bool IsWon { get; private set; }

    /// <summary>What the battle brought; there as soon as it is decided.</summary>
    public BattleResult? Result { get; private set; }

    /// <summary>How often the user's people have struck since the battle was opened.</summary>
    internal int BlowsOfUser { get; set; }

    /// <summary>What the player's people knew before.</summary>
    internal Lessons? Lessons { get; private set; }

    /// <summary>Ends the battle if it is decided.</summary>
    public bool checkWin()
    {
        if (IsDecided) return true;
        // The script that this set off may still change it.
        if (GameEventManager.isEventActive()) return false;
        var result = checkGameEnd();
        if (result == Open) return false;
        GameOver(result == Won);
        return true;
    }

    /// <summary>1 won, 0 lost, 2 still open.</summary>
    public int checkGameEnd()
    {
        var (all, any) = (new List<int>(), new List<int>());
        foreach (var task in mBoardData.m_GameTask)
        {
            var state = Settle(task);
            if (!task.m_isFailCondition) (task.m_operateType == OperateType.type_or ? any : all).Add(state);
            else if (state == Lost) return Lost;
        }
        if (all.Count > 0 && all.TrueForAll(static state => state == Won) || any.Contains(Won)) return Won;
        var canBeWon = all.Count > 0 && !all.Contains(Lost) || any.Contains(Open);
        return canBeWon && UserGoesOn ? Open : Lost;
    }

    /// <summary>The user has somebody who can act, or will have.</summary>
    internal bool UserGoesOn => PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).Exists(Fights) || GameEventManager.mInstance?.WillBring(toUser: true) == true;

    /// <summary>The user wanted the end of a battle that he could not win any more.</summary>
    internal bool IsGivenUp { get; private set; }

    internal void GiveUp()
    {
        if (IsDecided) return;
        IsGivenUp = true;
        GameOver(false);
    }

    void BringWoundsHome()
    {
        foreach (var (id, now) in troopTmpDic) SpecialTroopManager.Instance.getTroopData(id)?.setHpPercent(now.m_hpPercent);
        SpecialTroopManager.Instance.setLeftTroopUsedHp(troopTmpDic, 0);
    }

    public void GameOver(bool win)
    {
        if (IsDecided) return;
        (IsDecided, IsWon) = (true, win);
        if (AILogic.Instance is { } computer) computer.pause = true;
        setTouchFuntion(false);
        if (win)
        {
            mBoardData.updateBranchTask(isWon: true);
            if (Start.Mode != GameMode.GAME_MODE_ENDLESS) BringWoundsHome();
        }
        ReportEnd(win);
        try
        {
            // Before anything is shown: whoever closes the window now has won all the same.
            if (needInit && !Start.IsLesson) Result = BattleEnd.Book(this, win);
            else if (needInit && win) PlayerData.FinishFirstLesson();
        }
        finally
        {
            // Whatever goes wrong there, the player gets out of the battle.
            if (mGameUI == null || AILogic.Instance is { m_skipAIEft: true }) TellEnd(win);
            else
            {
                Ending.LookAtDecision();
                After(LastLook, () => TellEnd(win));
            }
        }
    }

    void TellEnd(bool win)
    {
        // Last words tell of the victory, when everybody who fell is back; endless battles have none.
        if (win && IsPlayedByHand && Start.Row is { mEndCinema: >= 0 and var cinema } && CinemaView.TellEnding(cinema, Start.Name) is { } words)
        {
            mGameUI!.LeaveField();
            Ending.ClearField();
            words.mEndCallBack += _ => Close(win);
        }
        else Close(win);
    }

    /// <summary>Nothing more happens on the board; the results are told.</summary>
    void Close(bool win)
    {
        setGameState(gameState.gameState_over);
        if (!Start.IsLesson) Ending.OpenField();
        mGameUI?.showGameEndEft(win);
        mGameUI?.showSettlement(win);
    }

    void ReportEnd(bool win)
    {
        if (Start.Row is not { } level) return;
        if (Start.Mode == GameMode.GAME_MODE_CHALLENGE) return;
        var (isFirstChapter, index) = (Start.Chapter == game_ChapterState.game_ChapterOne, Start.Level);
        if (isFirstChapter && index is >= 3 and <= 5) Global.OnEventTDU($"tropro_{(win ? "win" : "lose")}1v{index + 1}", "count," + Global.mProducePiecesCount);
        Global.OnEventTDU(win ? "level_win" : "level_lose", "levelId," + level.mId);
        if (win && level.mId is >= 10001 and <= 10003) Global.OnEventTDU($"eventlevel_{level.mId - 10000}_win", "param,1");
        if (!isFirstChapter || index > 2 || PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) != index) return;
        string[] won = ["gui_1_28", "gui_2_11", "gui_3_6"], lost = ["gui_1_29", "gui_2_12", "gui_3_7"];
        Global.OnEventTDU((win ? won : lost)[index], "param,1");
    }
}
