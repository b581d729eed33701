/// <summary>The endless war: one battle after the other with everybody who can march.</summary>
public sealed partial class bigMap
{
    [Control("Canvas/bg/btn_endless")] Button mEndless = null!;

    void WireEndless()
    {
        mEndless.Object.Active = LegionManager.Instance.GetCanUseLegion().Count > 0;
        mEndless.Click.Add(EndlessTapped);
    }

    /// <summary>A war that was begun goes on, or begins anew.</summary>
    void EndlessTapped()
    {
        AudioManager.playAudio("click_button");
        if (!FileUtils.fileExists(getEndlessLevelRecodeFilePath())) BeginEndless();
        else if (MsgDialog.showDialog() is { } box)
        {
            box.title = "key_endless";
            box.m_showMessage = Msg.getMsgByKey("key_endlessGoesOn");
            box.m_dialogType = DialogType.ChooseCanClose;
            (box.m_lefttext.m_msgTextKey, box.m_righttext.m_msgTextKey) = ("key_continue", "key_restart");
            box.m_ClickYes = () => keyStartEndlessGame(isContinue: true);
            box.m_ClickOk = DropAndBegin;
        }
    }

    /// <summary>Another saved battle would be lost.</summary>
    void BeginEndless()
    {
        if (!PendingBattle.Exists) keyStartEndlessGame(isContinue: false);
        else if (MsgDialog.showDialog() is { } box)
        {
            box.m_showMessage = Msg.getMsgByKey("key_deltRecodeTip");
            box.m_dialogType = DialogType.ChooseChangePos;
            box.m_ClickYes = DropAndBegin;
        }
    }

    void DropAndBegin()
    {
        PendingBattle.GiveUp();
        keyStartEndlessGame(isContinue: false);
    }

    public void keyStartEndlessGame(bool isContinue)
    {
        if (isLeaving) return;
        isLeaving = true;
        AudioManager.playAudio("battle_start");
        // Nobody marches before the map has gone: until then another of its buttons may lead elsewhere.
        fadeOut(FadeSeconds, () => Battles.Enter(isContinue ? BattleStart.OfEndless(PlayerData.mCurEndlessFightLevel) with { GoesOn = true } : EndlessWar.Next()));
    }

    /// <summary>Where the battle of the war is saved that comes next.</summary>
    public static string getEndlessLevelRecodeFilePath()
    {
        var board = GameConfigData.mEndLessLevelDataConfig[PlayerData.mCurEndlessFightLevel].mPrefab;
        return $"{Global.mWritePath}{board[(board.LastIndexOf('/') + 1)..]}_endless.assets";
    }
}
