/// <summary>Names the battle in which a legion still stands, and asks whether to give that battle up.</summary>
public sealed class ui_cancelFight : BaseUI
{
    const float ScaleSeconds = 0.3f;
    const int LevelsOfFirstEvent = 3;

    [Control("Canvas/Panel/box")] SceneObject mBox = null!;

    Action? m_okEvent;
    bool isOver;

    public static ui_cancelFight? showDialog(uiParam param, View_Id id = View_Id.ui_cancelFight) => UIManager.LoadDialg(id, param) as ui_cancelFight;

    protected override void StartStep()
    {
        base.StartStep();
        m_okEvent = ParamSession?.getValue("closeCallback", (Action?)null);
        mBox.Place.LocalScale = new(0, 0, 1);
        mBox.Tween(ScaleSeconds, Ease.BackOut).Scale(1);
        mBox.Get<Text>("txt_level").Content = NameOf(ParamSession?.getValue("state", game_ChapterState.game_ChapterNone) ?? default, ParamSession?.getValue("level", Global.invalid) ?? Global.invalid);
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
        if (isOver) return;
        isOver = true;
        AudioManager.playAudio("click_button");
        m_okEvent?.Invoke();
        UIManager.DestoryView(this);
    }

    public void keyCancel()
    {
        if (isOver) return;
        isOver = true;
        AudioManager.playAudio("click_off");
        mBox.Tween(ScaleSeconds).Scale(0).Then(() => UIManager.DestoryView(this));
    }
}
