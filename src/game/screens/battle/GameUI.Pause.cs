/// <summary>The pause of a battle: the settings, and the way out.</summary>
public sealed partial class GameUI
{
    /// <summary>The question whether to leave the battle, while it is open.</summary>
    MsgDialog? leaving;

    void InitPause()
    {
        World.Current.TakesCareOfClosing = TakeCareOfClosing;
        top.Get<Button>("right/btn_stop").Click.Add(keyShowPausePanel);
        top.Get<Button>("right/btn_help").Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            if (IsLessonRunning || mBoardLogic.IsDecided) return;
            Global.OnEventTDU("click_help", "param,1");
            UIManager.LoadDialg(View_Id.ui_help, new uiParam().setValue("page", 1));
        });
    }

    void keyShowPausePanel()
    {
        if (ui_OutGameSetting.IsOpen || IsLessonRunning || mBoardLogic.IsDecided) return;
        AudioManager.playAudio("click_button");
        ui_OutGameSetting.showDialog(() => AskToLeave(Exit));
    }

    /// <summary>Asks before the game's window is closed in the middle of a battle. If the player closes it again while the question is open, the game ends.</summary>
    bool TakeCareOfClosing()
    {
        if (mBoardLogic.IsDecided || IsLessonRunning || WayOut.IsTaken) return false;
        if (leaving is { } question && question.Alive())
        {
            if (!question.IsRead) return true;
            // He has answered by that. The question would lie under the next one, if the disk refuses to save.
            UIManager.DestoryView(question);
            return false;
        }
        AskToLeave(World.Current.Leave);
        return true;
    }

    void AskToLeave(Action exit)
    {
        AudioManager.playAudio("click_button");
        if ((leaving = MsgDialog.showDialog()) is not { } question)
        {
            exit();
            return;
        }
        question.m_showMessage = Msg.getMsgByKey(mBoardLogic.IsSaved ? "key_leaveLosesRound" : "key_leaveLosesBattle");
        question.m_dialogType = DialogType.ChooseChangePos;
        question.m_yesDoesHarm = true;
        question.m_ClickYes = exit;
    }

    /// <summary>Leaves the battle. It can be continued from its last save. If it was never saved, its troops and generals are free for other battles.</summary>
    void Exit()
    {
        ReportBreak();
        AwayInBattle.ReleaseUnlessSaved(mBoardLogic.Start);
        DailyTaskManager.Instance.clearWillSaveInBoardTaskData();
        Battles.Leave(mBoardLogic.Start.Mode == GameMode.GAME_MODE_ENDLESS ? Battles.WayToPreparation() : null);
    }

    void ReportBreak()
    {
        if (mBoardLogic.Start.Mode != GameMode.GAME_MODE_CHALLENGE && mBoardLogic.Start.Row is { } level)
            Global.OnEventTDU(mBoardLogic.RoundCount switch { <= 3 => "level_break_1_3", <= 6 => "level_break_4_6", _ => "level_break_7_add" }, "levelId," + level.mId);
        TASDK.Instance.Track("mission_break", new Dictionary<string, object?>
        {
            ["level_id"] = $"关卡：{Global.m_curSelectChapter}{Global.m_curFightLevel}",
            ["round_number"] = mBoardLogic.RoundCount,
            ["kill_number"] = mBoardLogic.mBoardData.mCurKillNum,
            ["loss_number"] = mBoardLogic.mBoardData.mAllLost,
            ["finish_task_number"] = 2,
        });
    }
}
