/// <summary>Chooses the general of an army, who may join the player just for it. The legion screen hears the choice by a broadcast.</summary>
public sealed class UI_LegionGeneral : BaseUI
{
    [Control("Canvas/Panel/Box/generals")] CandidateList generals = null!;
    [Control("Canvas/Panel/Box/sheet")] GeneralSheet sheet = null!;
    [Control("Canvas/Panel/Box/btn_deploy")] PriceButton deploy = null!;
    [Control("Canvas/Panel/Box/inService")] SceneObject inService = null!;

    int LegionId, GeneralId;
    LegionPositon GeneralPos;
    Action? closeEvent;

    /// <returns>Null while this picker or that of the troops is open.</returns>
    public static BaseUI? showDialog(View_Id id, uiParam param) =>
        UIManager.hasDialog(id) || UIManager.hasDialog(View_Id.ui_LegionTroop) ? null : UIManager.LoadDialg(id, param);

    protected override void WakeStep()
    {
        addExposeFun("findGeneraItemWithUnDeployForGuide", () => generals.CellOf(FirstFree));
        addExposeFun("findGeneralDeloyBtnForGuide", () => deploy.Object);
    }

    /// <summary>The first in the list who leads no army; the very first when all do.</summary>
    int FirstFree => generals.Shown.Where(static id => !LegionManager.Instance.isGeneralInLegions(id)).Concat(generals.Shown).FirstOrDefault(Global.invalid);

    protected override void initView(uiParam? param)
    {
        closeEvent = param?.getValue<Action?>("closeCallback", null);
        LegionId = param?.getValue("LeigonId", 0) ?? 0;
        GeneralPos = param?.getValue("GeneralPos", LegionPositon.MainGeneralPos) ?? LegionPositon.MainGeneralPos;
        GeneralId = param?.getValue("GeneralId", Global.invalid) ?? Global.invalid;
        GeneralCandidates.Prepare(generals, _ => updateDeatailPanel());
        generals.Offer(GeneralCandidates.All, GeneralId);
        // An empty place is looked at with the first who is free.
        if (GeneralId == Global.invalid) generals.Mark(FirstFree);
        updateDeatailPanel();
        foreach (var name in changes) BroadcastCenter.addListener(name, Changed);
    }

    static readonly string[] changes = [ConstantData.REFRESH_REFRESH_MONEY, ConstantData.BUY_SUCCESS, ConstantData.GAIN_WAR_PASS_GENERAL];

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(Changed);
        closeEvent?.Invoke();
        base.DestroyStep();
    }

    void Changed(string name, DataBundle? data)
    {
        generals.Offer(GeneralCandidates.All, GeneralPurchase.JoinedBy(name, data) is >= 0 and var joined ? joined : generals.Current);
        updateDeatailPanel();
    }

    void updateDeatailPanel()
    {
        var (general, isAway) = (generals.Current, GeneralManager.Instance.isGeneralUsed(generals.Current));
        sheet.Object.Active = general != Global.invalid;
        deploy.Object.Active = sheet.Object.Active && !isAway;
        inService.Active = isAway;
        if (!sheet.Object.Active) return;
        sheet.Show(general);
        if (!GeneralManager.Instance.hasGeneral(general)) GeneralPurchase.Offer(deploy, this, GameConfigData.mGeneralDatas[general]);
        else if (general == GeneralId) deploy.Offer(Msg.getMsgByKey("key_remove"), RewardType.TYPE_MEDAL, 0, () => Tell(ConstantData.RemoveGeneral, Global.invalid));
        else deploy.Offer(Msg.getMsgByKey("key_deploy"), RewardType.TYPE_MEDAL, 0, () => Tell(ConstantData.DeployGeneral, general));
    }

    void Tell(string broadcast, int general)
    {
        AudioManager.playAudio("click_button");
        if (broadcast == ConstantData.DeployGeneral && PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 2 && !PlayerData.isTeachPointChecked(311)) Global.OnEventTDU("gui_2_18", "param,1");
        BroadcastCenter.BoradCast(broadcast, DataBundle.getDefaultBundle().setValue("LegionId", LegionId).setValue("LegionPosition", GeneralPos).setValue("GeneralId", general));
        UIManager.DestoryView(this);
    }
}
