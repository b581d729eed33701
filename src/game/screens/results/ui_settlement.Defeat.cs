/// <summary>A defeat: why, which aim failed and who fell, and where the army can become stronger.</summary>
public sealed partial class ui_settlement
{
    const string Between = " · ";

    [Control("Canvas/Panel/root/ways")] SceneObject mUpgradeSelect = null!;

    void ShowDefeat()
    {
        mDefeat.Get<Text>("reason").Content = result.Reason;
        string aim = result.Defeat?.Aim is { Length: > 0 } failed ? failed : StarTasks.HeadlineWords, fallen = string.Join(", ", result.Defeat?.Fallen.Select(static lost => lost.Name).Distinct() ?? []);
        var victor = result.Defeat?.Victor ?? "";
        // There is room for one line.
        if (fallen.Length > 0 && (victor.Length == 0 || !aim.Contains(fallen))) aim += Between + Msg.getMsgByKey("key_whoFell", fallen);
        else if (victor.Length > 0) aim += Between + Msg.getMsgByKey("key_fallen_by", victor);
        mDefeat.Get<Text>("aim/Text").Content = aim;
        mUpgradeSelect.Active = true;
        WireUpgrade("troop_btn", View_Id.ui_troop);
        WireUpgrade("genral_btn", View_Id.ui_general);
        WireUpgrade("tech_btn", View_Id.UI_TechnologyPanel);
        WireUpgrade("shop_btn", View_Id.ui_shop, new uiParam().setValue("pageIdx", 0));
    }

    /// <summary>Leads out of the battle to a screen that is open on the map, too. From there the way leads back to another try.</summary>
    void WireUpgrade(string button, View_Id view, uiParam? param = null)
    {
        var way = mUpgradeSelect.Get<Button>(button);
        way.Object.Active = UIManager.hasView(view) && bigMap.IsOpen(view);
        way.Click.Add(() =>
        {
            if (isLeaving) return;
            isLeaving = true;
            AudioManager.playAudio("click_button");
            Battles.IsTriedAgain = true;
            Battles.LeaveTo(view, param);
        });
    }
}
