/// <summary>Names the saved battle to which a legion still belongs, and asks whether to give that battle up.</summary>
public sealed class ui_cancelFight : BoxDialog
{
    public static ui_cancelFight? showDialog(uiParam param, View_Id id = View_Id.ui_cancelFight) => UIManager.LoadDialg(id, param) as ui_cancelFight;
    public static ui_cancelFight? showDialog(AwayIn battle) => showDialog(uiParam.Of(battle));

    protected override void StartStep()
    {
        base.StartStep();
        Grow();
        var away = AwayIn.Of(ParamSession);
        mBox.Get<Text>("txt_level").Content = NameOf(away.Chapter, away.Level);
        mBox.Get<Text>("Text").Content = away.NumberLine + Msg.getMsgByKey("key_canceltasktostartnewbattle");
    }

    /// <summary>The name of the battle. The endless war has no chapter and is named as a whole.</summary>
    public static string NameOf(game_ChapterState state, int level) => Global.LevelOf(state, level)?.mName ?? Msg.getMsgByKey("key_endless");

    public void keyOk()
    {
        if (!Answer("click_button")) return;
        AwayIn.Of(ParamSession).GiveUp?.Invoke();
        UIManager.DestoryView(this);
    }
}
