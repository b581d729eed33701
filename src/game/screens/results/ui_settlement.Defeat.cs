/// <summary>A defeat: why, and where the army can become stronger.</summary>
public sealed partial class ui_settlement
{
    [Control("Canvas/Panel/root/bg_settleDefeat/reason")] Text mReason = null!;
    [Control("Canvas/Panel/root/bg_settleDefeat/content")] SceneObject mUpgradeSelect = null!;

    void ShowDefeat()
    {
        mReason.Content = result.Reason;
        ShowLearners(mDefeat.Find("learners")!);
        WireUpgrade("troop_btn", View_Id.ui_troop);
        WireUpgrade("genral_btn", View_Id.ui_general);
        WireUpgrade("tech_btn", View_Id.UI_TechnologyPanel);
        WireUpgrade("shop_btn", View_Id.ui_shop, new uiParam().setValue("pageIdx", 0));
    }

    /// <summary>Leads out of the battle to a screen, if that screen exists.</summary>
    void WireUpgrade(string button, View_Id view, uiParam? param = null)
    {
        var way = mUpgradeSelect.Get<Button>(button);
        way.Object.Active = UIManager.hasView(view);
        way.Click.Add(() =>
        {
            if (isLeaving) return;
            isLeaving = true;
            AudioManager.playAudio("click_button");
            Battles.LeaveTo(view, param);
        });
    }
}
