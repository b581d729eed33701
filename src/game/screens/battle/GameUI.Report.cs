/// <summary>
/// The report at the beginning of the player's turn. A red plate in the upper bar says that it has begun, the income stands beside the money, and small cards in
/// the lower bar show what the others did. Nothing lies over the board, and nothing has to be closed.
/// </summary>
public sealed partial class GameUI
{
    /// <summary>False for the first report of a battle, which comes without a sound.</summary>
    bool turnPanelClip = true;

    /// <summary>True from the beginning of the player's turn until others have theirs.</summary>
    bool isReportShown;

    /// <summary>Shows that the player can act now. The board calls it once in each of his turns.</summary>
    /// <param name="gains">What the turn has brought in, indexed by <see cref="materials"/>.</param>
    /// <param name="lost">The player's units that were lost since his last turn began, by their numbers on the board.</param>
    public void showTurnPanel(int[] gains, int allLost, int killed, Dictionary<int, LostGeneralTroopInfo> lost)
    {
        ReportFirstRounds();
        setTurnBtnVisiable(true);
        updatePopulationUI();
        TopBar.ShowRound(RoundText);
        TopBar.ShowGoal();
        lostBefore = [.. lost.Values];
        isReportShown = !mBoardLogic.IsComputersTurn;
        if (isReportShown) ShowHarms();
        updateTaskPanel();
        if (!isReportShown)
        {
            // The computer plays for the player, and nobody is there to read a report.
            mBoardLogic.flushMaterial();
            return;
        }
        closeBlackEdge(null);
        mViewRoot.Active = true;
        fallen.Clear();
        // Who left in the middle of a round would miss what he had done in it.
        if (mBoardLogic.isfirstTrunLoadFromFile) Words.BeginWith(Msg.getMsgByKey("key_fromStartOfRound", mBoardLogic.RoundCount));
        TopBar.TellTurn();
        TopBar.ShowGains(gains);
        if (!turnPanelClip) AudioManager.playAudio("result_turn");
        turnPanelClip = false;
        mBoardLogic.resetSelectTipTime();
        owesAdvice = true;
        TeachManager.OnTurnBegun();
    }

    /// <summary>How many losses of the present turn have a card.</summary>
    int ownLossesTold;

    void ShowHarms()
    {
        ownLossesTold = mBoardLogic.Harms.LostInOwnTurn;
        var fallen = LatestLosses;
        HarmCards.Show(mBoardLogic.Harms.WorstFirst.Select(harm => (harm, Array.Find(fallen, unit => unit.Guid == harm.Unit))));
    }

    /// <summary>Adds a card for whoever has just fallen in the player's own turn, as in an ambush.</summary>
    void TellOfOwnLosses()
    {
        if (!isReportShown || mBoardLogic.Harms.LostInOwnTurn == ownLossesTold) return;
        ShowHarms();
        ShowObjectives();
    }

    void PutReportAway()
    {
        isReportShown = false;
        Words.BeginWith("");
        TopBar.PutTurnAway();
        HarmCards.PutAway();
        ShowObjectives();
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
