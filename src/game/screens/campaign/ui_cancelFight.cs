/// <summary>Names the battle in which a legion still stands, and asks whether to give that battle up.</summary>
public sealed class ui_cancelFight : BoxDialog
{
    const int LevelsOfFirstEvent = 3;

    public static ui_cancelFight? showDialog(uiParam param, View_Id id = View_Id.ui_cancelFight) => UIManager.LoadDialg(id, param) as ui_cancelFight;
    public static ui_cancelFight? showDialog(AwayIn battle) => showDialog(uiParam.Of(battle));

    protected override void StartStep()
    {
        base.StartStep();
        Grow();
        var (chapter, level, _) = AwayIn.Of(ParamSession);
        mBox.Get<Text>("txt_level").Content = NameOf(chapter, level);
    }

    /// <summary>The chapter, and the battle's number in it; the two events share one chapter.</summary>
    public static string NameOf(game_ChapterState state, int level)
    {
        var (name, number) = state switch
        {
            game_ChapterState.game_ActivityChapter when level < LevelsOfFirstEvent => (GameConfigData.mActiveChapterData[1].mName, level + 1),
            game_ChapterState.game_ActivityChapter => (GameConfigData.mActiveChapterData[2].mName, level + 1 - LevelsOfFirstEvent),
            game_ChapterState.game_ChallengeChapter => (ChallengeModeManager.GetCurOpenChallengeChapter()?.mName ?? "", level + 1),
            _ => (GameConfigData.mChapterData.GetValueOrDefault((int)state)?.mName ?? Msg.getMsgByKey("key_endless"), level + 1),
        };
        return number > 0 ? string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{name} - {number:00}") : name;
    }

    public void keyOk()
    {
        if (!Answer("click_button")) return;
        AwayIn.Of(ParamSession).GiveUp?.Invoke();
        UIManager.DestoryView(this);
    }
}
