/// <summary>The report at the beginning of the player's turn: the units that he has lost. Without losses a short line is enough, which disappears by itself.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/turnpanel")] DropPanel mTrunPanel = null!;
    [Control("Canvas/Panel/roundLine")] RoundLine roundLine = null!;

    /// <summary>False for the first report of a battle, which comes without a sound.</summary>
    bool turnPanelClip = true;

    /// <summary>False in the first round after a saved battle was loaded. Its income was shown before.</summary>
    bool hasIncome;

    void InitReport() => mTrunPanel.Closed = () =>
    {
        HarmCards.Show();
        BeginTurn();
    };

    /// <param name="gains">What the turn has brought in, indexed by <see cref="materials"/>.</param>
    /// <param name="lost">The player's units that were lost since the last report, by their numbers on the board.</param>
    public void showTurnPanel(int[] gains, int allLost, int killed, Dictionary<int, LostGeneralTroopInfo> lost)
    {
        ReportFirstRounds();
        TopBar.Keep(gains);
        mSkipBtn.Object.Active = false;
        setTurnBtnVisiable(true);
        updatePopulationUI();
        flushUnControlNum();
        top.Get<Text>("UI_Round/txt_round").Content = RoundText;
        TopBar.ShowGoal();
        updateTaskPanel();
        if (mBoardLogic.IsComputersTurn)
        {
            // While the computer plays for the player, nobody is there to close a report.
            mBoardLogic.flushMaterial();
            return;
        }
        if (Bars.IsOpen) closeBlackEdge(null);
        mViewRoot.Active = true;
        hasIncome = !mBoardLogic.isfirstTrunLoadFromFile;
        if (fallen.HandOver(lost.Values) is { Length: > 0 } report)
        {
            ShowLost(mTrunPanel.Object, report);
            fallen.WhenRead(mTrunPanel.Open);
        }
        else
        {
            HarmCards.Show();
            fallen.WhenRead(() => roundLine.Show(hasIncome && mBoardLogic.IsMoneyOfUse ? gains : []));
            BeginTurn();
        }
        if (!turnPanelClip) AudioManager.playAudio("result_turn");
        turnPanelClip = false;
    }

    void BeginTurn()
    {
        mBoardLogic.resetSelectTipTime();
        if (hasIncome) TopBar.ShowGains();
        LookAfterWhoIsAlone();
        TeachManager.OnTurnBegun();
    }

    /// <summary>Reports to the statistics how far new players get.</summary>
    void ReportFirstRounds()
    {
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) != 0) return;
        if (mBoardLogic.RoundCount == 1) Global.OnEventTDU("gui_1_3", "param,1");
        else if (mBoardLogic.RoundCount == 2) Global.OnEventTDU("gui_1_22", "param,1");
    }

    /// <summary>The number of the round, with the last round behind it if the battle has a limit.</summary>
    string RoundText
    {
        get
        {
            var round = NumberText.Of(mBoardLogic.RoundCount);
            // The limit of rounds is shown even if another objective is already settled.
            return Array.Find(mBoardLogic.mBoardData.m_GameTask, static task => task.m_TurnNum > 0) is { m_TurnNum: var last } ? $"{round}/{last}" : round;
        }
    }
}
