/// <summary>Asks the player to rate the game on the page where it is offered. He gets gold for it once, and is not asked again.</summary>
public sealed class UI_Evaluation : BaseUI
{
    [Control("Canvas/Panel/bg/mRoot")] SceneObject m_root = null!;

    [Outside] public static UI_Evaluation? showDialog(View_Id id = View_Id.UI_Evaluation) => UIManager.LoadDialg(id) as UI_Evaluation;

    protected override void initView(uiParam? param)
    {
        Global.OnEventTDU("rating_show", "param,1");
        ArmyScene.Fill(m_root.Find("scene/people")!, 5);
        Opinion.ShowReward(m_root.Find("mbtnnow/madelIcon")!);
        m_root.Get<Button>("mbtnlater").Click.Add(() =>
        {
            closeDialog();
            Global.OnEventTDU("rating_later", "param,1");
        });
        m_root.Get<Button>("mbtnnow").Click.Add(Rate);
    }

    void Rate()
    {
        AudioManager.playAudio("click_button");
        UIManager.DestoryView(this);
        mobileMethd.Rate();
        Opinion.Given("UI_Evaluation：评论界面获取");
        Global.OnEventTDU("rating_rate", "param,1");
    }
}
