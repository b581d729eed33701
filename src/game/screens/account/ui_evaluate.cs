/// <summary>Asks the player once whether he likes the game. If he does, he is asked to rate it; otherwise what is missing.</summary>
public sealed class ui_evaluate : BaseUI
{
    [Control("Canvas/Panel/bg/mRoot")] SceneObject m_root = null!;

    [Outside] public static ui_evaluate? showDialog(View_Id id = View_Id.ui_evaluate) => UIManager.LoadDialg(id) as ui_evaluate;

    protected override void initView(uiParam? param)
    {
        ArmyScene.Fill(m_root.Find("scene/people")!, 5);
        m_root.Get<Button>("mbtnlater").Click.Add(() => GoOn(View_Id.ui_evaluate2));
        m_root.Get<Button>("mbtnnow").Click.Add(() => GoOn(View_Id.UI_Evaluation));
        PlayerData.m_hasShopEvaluate = true;
        World.Current.Preferences.Set("m_hasShopEvaluate", 1);
        World.Current.Preferences.Save();
    }

    void GoOn(View_Id next)
    {
        AudioManager.playAudio("click_button");
        UIManager.DestoryView(this);
        if (OutsidePages.Leads(next)) UIManager.LoadDialg(next);
    }
}
