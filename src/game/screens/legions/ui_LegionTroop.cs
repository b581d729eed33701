/// <summary>Chooses a troop for an army of a legion. The legion screen receives the choice by a broadcast.</summary>
public sealed class ui_LegionTroop : BaseUI
{
    [Control("Canvas/Panel/Box/troops")] CandidateList troops = null!;
    [Control("Canvas/Panel/Box/sheet")] TroopSheet sheet = null!;
    [Control("Canvas/Panel/Box/nobody")] Text nobody = null!;
    [Control("Canvas/Panel/Box/btn_deploy")] Button deploy = null!;
    [Control("Canvas/Panel/Box/leader")] SceneObject leader = null!;
    [Control("Canvas/Panel/Box/leaves")] Text leaves = null!;
    [Control("Canvas/Panel/Box/inService")] SceneObject inService = null!;

    /// <summary>
    /// The troop that has the place now, or Global.invalid if it is empty. Comparing it with the
    /// chosen troop decides between removing and deploying.
    /// </summary>
    int paramLegionId, paramSelectTroopId;
    LegionPositon paramLegionPos;
    Action? closeEvent;

    /// <returns>Null if this dialog or the one for generals is already open.</returns>
    public static BaseUI? showDialog(View_Id id, uiParam param) =>
        UIManager.hasDialog(id) || UIManager.hasDialog(View_Id.UI_LegionGeneral) ? null : UIManager.LoadDialg(id, param);
    public static BaseUI? showDialog(LegionPlace place) => showDialog(View_Id.ui_LegionTroop, uiParam.Of(place));

    [Exposed("getFreeTrooItemForGuide")]
    SceneObject? FreeCard => troops.Reveal(All.FirstOrDefault(IsFree));

    [Exposed("getFreeTrooItemDeployBtnForGuide")]
    SceneObject DeployButton => deploy.Object;

    /// <summary>
    /// Troops are numbered without gaps from 0, so three troops give 0, 1 and 2.
    /// </summary>
    static IEnumerable<int> All => Enumerable.Range(0, SpecialTroopManager.Instance.GetTroopDataCount());

    /// <summary>
    /// Legion 0 is a real legion, so only -1 means that the troop has no place.
    /// </summary>
    static bool IsFree(int troop) => LegionManager.Instance.TroopIsInLegion(troop) == -1;

    protected override void initView(uiParam? param)
    {
        (paramLegionId, paramLegionPos, paramSelectTroopId, closeEvent) = uiParam.Read(param, static words => new LegionPlace(words.getValue("LegionId", 0),
            words.getValue("LegionPosition", LegionPositon.MainGeneralPos), words.getValue("TroopId", Global.invalid), words.getValue<Action?>("closeCallBack", null)));
        // One button does both jobs, and the choice is read at the click. If the dialog opened for
        // troop 4, it removes while 4 is chosen and deploys when 7 is.
        deploy.Click.Add(() => Tell(troops.Current == paramSelectTroopId ? ConstantData.RemoveTroop : ConstantData.DeployTroop));
        troops.Orders = TroopCell.Orders;
        troops.Filters = TroopCell.Filters(static id => SpecialTroopManager.Instance.getTroopData(id)!.Row);
        troops.Fill = TroopCell.Show;
        troops.Chosen = _ => Show();
        troops.Suggestion = static troops => troops.FirstOrDefault(IsFree, Global.invalid);
        troops.Offer([.. All], paramSelectTroopId);
        Show();
    }

    void Show()
    {
        var troop = SpecialTroopManager.Instance.getTroopData(troops.Current);
        // Either reason is enough. The troop can still be looked at, but the notice takes the
        // place of the button.
        var isAway = SpecialTroopManager.Instance.isTroopUsed(troops.Current) || LegionManager.Instance.JudgeLegionIsUsed(LegionManager.Instance.TroopIsInLegion(troops.Current));
        sheet.Object.Active = troop != null;
        nobody.Content = troops.WhyNobody;
        deploy.Object.Active = troop != null && !isAway;
        inService.Active = isAway;
        // These are cleared before the early return, so that nothing remains from the troop chosen
        // before.
        leaves.Content = "";
        leader.Active = false;
        if (troop == null) return;
        sheet.Show(troop);
        ShowLeader(troop);
        // Suppose the dialog is for legion 2. A troop from legion 1 leaves a hole there, so the
        // player is warned. One from legion 2 changes places with the present troop, and leaves a
        // hole only if the place was empty.
        if (!isAway && LegionManager.Instance.GetLegionById(LegionManager.Instance.TroopIsInLegion(troop.m_idx)) is { } before && LeavesHole(before.mId))
            leaves.Content = Msg.getMsgByKey("key_leavesPlace", before.mName);
        deploy.Object.Get<CustomText>("Text").flushTextKey(troops.Current == paramSelectTroopId ? "key_remove" : "key_deploy");
        deploy.Gild(troops.Current != paramSelectTroopId);
    }

    /// <summary>True when nobody takes the old place of a troop from this legion. Within a legion, two troops change places.</summary>
    bool LeavesHole(int legion) => legion != paramLegionId || paramSelectTroopId == Global.invalid;

    /// <summary>Shows how well the general of this army leads the troop.</summary>
    void ShowLeader(SpecialTroop troop)
    {
        // Without a legion, an army or a general there is nobody to rate, and the row stays hidden
        // as Show left it.
        if (GeneralManager.Instance.getGeneralById(LegionManager.Instance.GetLegionById(paramLegionId)?[paramLegionPos]?.mGeneralId ?? Global.invalid) is not { } general) return;
        TalentRow.Show(leader, GameConfigData.mGeneralDatas[general.m_idx], general.Level, troop.Row.mType);
        leader.Get<Text>("name").Content = general.getGeneralName();
    }

    /// <summary>
    /// Changes no legion itself: UI_Legion listens, moves the troop and saves. For a removal it
    /// reads only the legion and the position, not the troop.
    /// </summary>
    void Tell(string broadcast)
    {
        AudioManager.playAudio("click_button");
        if (broadcast == ConstantData.DeployTroop) FirstGuide.Legions.Tell("gui_2_19", isPassed: false);
        BroadcastCenter.BoradCast(broadcast, DataBundle.getDefaultBundle().setValue("LegionId", paramLegionId).setValue("TroopId", troops.Current).setValue("LegionPosition", paramLegionPos));
        UIManager.DestoryView(this);
    }

    protected override void DestroyStep()
    {
        // This also runs when the dialog closes without a choice. After a choice, the broadcast
        // has gone out before it.
        closeEvent?.Invoke();
        base.DestroyStep();
    }
}
