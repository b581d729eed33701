/// <summary>The beginning of each of the player's turns: who was lost, or only a line that goes by itself.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/turnpanel")] DropPanel mTrunPanel = null!;
    [Control("Canvas/Panel/roundLine")] RoundLine roundLine = null!;

    /// <summary>The first report of a battle comes without a sound.</summary>
    bool turnPanelClip = true;

    /// <summary>A round that is taken up again had its income before.</summary>
    bool hasIncome;

    void InitReport() => mTrunPanel.Closed = () =>
    {
        HarmCards.Show();
        PlaceRoundLine();
        BeginTurn();
    };

    /// <param name="gains">What the turn brought, by <see cref="materials"/>.</param>
    /// <param name="lost">Who was lost since the last report.</param>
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
            // Nobody would close it.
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
            PlaceRoundLine();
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
        // The scripts of this round begin in this frame, and may end the battle.
        After(0, () => mBoardLogic.AfterScripts(() =>
        {
            if (mBoardLogic.Alive()) WarnOfLosses();
        }));
        LookAfterWhoIsAlone();
        TeachManager.OnTurnBegun();
    }

    /// <summary>How far new players get.</summary>
    void ReportFirstRounds()
    {
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) != 0) return;
        if (mBoardLogic.RoundCount == 1) Global.OnEventTDU("gui_1_3", "param,1");
        else if (mBoardLogic.RoundCount == 2) Global.OnEventTDU("gui_1_22", "param,1");
    }

    /// <summary>The round, and the last one if there is a last one.</summary>
    string RoundText
    {
        get
        {
            var round = NumberText.Of(mBoardLogic.RoundCount);
            // One aim that is settled does not take the time from the others.
            return Array.Find(mBoardLogic.mBoardData.m_GameTask, static task => task.m_TurnNum > 0) is { m_TurnNum: var last } ? $"{round}/{last}" : round;
        }
    }
}
