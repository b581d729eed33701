/// <summary>The saved battle of the level, and the ways into the battle.</summary>
public sealed partial class ui_missionDetail
{
    const float FadeSeconds = 0.3f;

    [Control("Canvas/Panel/rightPanel/ways/btn_start")] Button mStart = null!;
    [Control("Canvas/Panel/rightPanel/ways/btn_continue")] Button mContinue = null!;
    [Control("Canvas/Panel/rightPanel/ways/btn_restart")] Button mRestart = null!;

    void WireStart()
    {
        mStart.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            checkGameStart();
        });
        mContinue.Click.Add(keyContinueGame);
        mRestart.Click.Add(keyRestartGame);
    }

    /// <summary>A battle that was begun is taken up again or begun anew; any other begins.</summary>
    public void gameAssetExists()
    {
        var isSaved = Global.HasMissionFile(m_curSelecedLevel, m_curChapter);
        var isPlayable = Battles.Exists(Level.mPrefab);
        mStart.Object.Active = !isSaved && isPlayable;
        mContinue.Object.Active = mRestart.Object.Active = isSaved && isPlayable;
    }

    public void keyContinueGame()
    {
        AudioManager.playAudio("click_button");
        keyStartGame(isContinue: true);
    }

    public void keyRestartGame()
    {
        AudioManager.playAudio("click_button");
        Ask("key_restartGameTip", () =>
        {
            PendingBattle.GiveUp(m_curChapter, m_curSelecedLevel);
            gameAssetExists();
        });
    }

    /// <summary>There is one saved battle at most: whoever begins another gives it up.</summary>
    public void checkGameStart()
    {
        if (!PendingBattle.Exists) keyStartGame(isContinue: false);
        else Ask("key_deltRecodeTip", () =>
        {
            PendingBattle.GiveUp();
            keyStartGame(isContinue: false);
        });
    }

    static void Ask(string question, Action yes)
    {
        if (MsgDialog.showDialog() is not { } box) return;
        box.m_showMessage = Msg.getMsgByKey(question);
        box.m_dialogType = DialogType.ChooseChangePos;
        box.m_ClickYes = yes;
    }

    /// <summary>The screen fades, then the battle is introduced.</summary>
    public void keyStartGame(bool isContinue)
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("battle_start");
        fadeOut(FadeSeconds, () => Battles.Enter(BattleStart.Of(m_curChapter, m_curSelecedLevel) with { GoesOn = isContinue }));
    }
}
