/// <summary>Decides who has won. Nothing that happens afterwards can change the result.</summary>
public sealed partial class BoardLogic
{
    internal const int Lost = 0, Won = 1, Open = 2;

    /// <summary>The seconds between the decision and the results, so that the player sees what decided the battle.</summary>
    const float LastLook = 1.2f;

    /// <summary>True when the battle is won or lost. Nothing new may begin then.</summary>
    public bool IsDecided { get; private set; }

    /// <summary>True when the user has won the battle; false while it is not decided.</summary>
    public bool IsWon { get; private set; }

    /// <summary>What the player has gained in the battle. Null until it is decided.</summary>
    public BattleResult? Result { get; private set; }

    /// <summary>How often units of the user have attacked since the battle was opened.</summary>
    internal int BlowsOfUser { get; set; }

    /// <summary>What the player's generals and troops have learnt in this battle.</summary>
    internal Lessons? Lessons { get; private set; }

    /// <summary>Ends the battle if it is won or lost. True when it is over.</summary>
    public bool checkWin()
    {
        if (IsDecided) return true;
        // The event that has just happened may have triggered a script that changes the result.
        if (GameEventManager.isEventActive()) return false;
        var result = checkGameEnd();
        if (result == Open) return false;
        GameOver(result == Won);
        return true;
    }

    /// <summary>The state of the battle: 1 won, 0 lost, 2 not decided.</summary>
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

    /// <summary>True when the user has a unit that can act, or when a script will bring him one.</summary>
    internal bool UserGoesOn => PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId()).Exists(Fights) || GameEventManager.mInstance?.WillBring(toUser: true) == true;

    /// <summary>True when the user has given up a battle that he could not win any more.</summary>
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
            // This comes before anything is shown, so that the player keeps his victory even if he closes the window now.
            if (needInit && !Start.IsLesson) Result = BattleEnd.Book(this, win);
            else if (needInit && win) PlayerData.FinishFirstLesson();
        }
        finally
        {
            // Even if saving the result fails, the player must be able to leave the battle.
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
        // Only a victory has a closing dialogue, and endless battles have none. Fallen characters may speak in it, because they are back by then.
        if (win && IsPlayedByHand && Start.Row is { mEndCinema: >= 0 and var cinema } && CinemaView.TellEnding(cinema, Start.Name) is { } words)
        {
            mGameUI!.LeaveField();
            Ending.ClearField();
            words.mEndCallBack += _ => Close(win);
        }
        else Close(win);
    }

    /// <summary>Shows the results. Nothing more happens on the board.</summary>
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
