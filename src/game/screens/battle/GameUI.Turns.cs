/// <summary>The beginning of the player's turn, and the end of the battle.</summary>
public sealed partial class GameUI
{
    /// <param name="gains">What the turn brought, by <see cref="materials"/>.</param>
    public void showTurnPanel(int[] gains, int losses, int kills, Dictionary<int, LostGeneralTroopInfo> lost)
    {
        setTurnBtnVisiable(true);
        setFindLeftUnitBtnVisiable(true);
        mSelectUnControlIndex = 0;
        flushMaterial(mBoardLogic.getUserMaterials());
        updatePopulationUI();
        flushUnControlNum();
        if (getCanvas() is { } canvas) ShowToast(canvas.Object, $"{Msg.getMsgByKey("key_turn")} {mBoardLogic.RoundCount}", Colour.White, 24);
    }

    public void showGameEndEft(bool isWin) => AudioManager.playMusic(AudioManager.m_defaultPlayer, isWin ? "result_victory" : "result_defeat", loop: false);

    public void showSettlement(bool isWin)
    {
        if (MsgDialog.showDialog() is not { } results)
        {
            Battles.Leave();
            return;
        }
        var record = mBoardLogic.mBoardData;
        results.title = "key_BattleStatistics";
        results.m_showMessage = $"{Line("key_totalRound", record.RoundCount)}\n{Line("key_totalKill", record.mCurKillNum)}\n{Line("key_totalLost", record.mAllLost)}";
        results.m_dialogType = DialogType.Check;
        results.m_ClickOk = Battles.Leave;

        static string Line(string key, int number) => $"{Msg.getMsgByKey(key)}: {number}";
    }
}
