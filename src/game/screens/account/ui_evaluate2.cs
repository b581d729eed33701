/// <summary>Asks players who do not like the game what would make it better, and leads to a page where they can say so.</summary>
public sealed class ui_evaluate2 : BaseUI
{
    [Control("Canvas/Panel/bg/mRoot")] SceneObject m_root = null!;

    [Outside] public static ui_evaluate2? showDialog(View_Id id = View_Id.ui_evaluate2) => UIManager.LoadDialg(id) as ui_evaluate2;

    protected override void initView(uiParam? param)
    {
        // The soldiers in the picture sit around a fire, so the middle of their row stays free.
        ArmyScene.Fill(m_root.Find("scene/people")!, 4, gap: 150);
        Opinion.ShowReward(m_root.Find("button/madelIcon")!);
        m_root.Get<Button>("button").Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            UIManager.DestoryView(this);
            FaceBookUtils.FaceBookInstance.FollowFaceBook();
            Opinion.Given("不喜欢游戏弹窗");
        });
    }
}
