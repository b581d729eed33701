/// <summary>Chooses a general for an army of a legion. The legion screen receives the choice by a broadcast.</summary>
public sealed class UI_LegionGeneral : GeneralPicker
{
    int LegionId, GeneralId;
    LegionPositon GeneralPos;
    Action? closeEvent;

    /// <returns>Null if this dialog or the one for troops is already open.</returns>
    public static BaseUI? showDialog(View_Id id, uiParam param) =>
        UIManager.hasDialog(id) || UIManager.hasDialog(View_Id.ui_LegionTroop) ? null : UIManager.LoadDialg(id, param);
    public static BaseUI? showDialog(LegionPlace place) => showDialog(View_Id.UI_LegionGeneral, uiParam.Of(place));

    /// <summary>The card at which a guide points: the first general who is in no legion, or else the first one in the list.</summary>
    [Exposed("findGeneraItemWithUnDeployForGuide")]
    SceneObject? FreeCard => List.Reveal(FirstOf(IsFree) is >= 0 and var free ? free : List.Shown is [var first, ..] ? first : 0);

    [Exposed("findGeneralDeloyBtnForGuide")]
    SceneObject DeployButton => Deploy.Object;

    static bool IsFree(int general) => !LegionManager.Instance.isGeneralInLegions(general);

    protected override void initView(uiParam? param)
    {
        // "LeigonId" is misspelt, but callers have always used this name.
        (LegionId, GeneralPos, GeneralId, closeEvent) = uiParam.Read(param, static words => new LegionPlace(words.getValue("LeigonId", 0),
            words.getValue("GeneralPos", LegionPositon.MainGeneralPos), words.getValue("GeneralId", Global.invalid), words.getValue<Action?>("closeCallback", null)));
        WantedFor = SpecialTroopManager.Instance.getTroopData(LegionManager.Instance.GetLegionById(LegionId)?[GeneralPos]?.mSpecialTroopId ?? Global.invalid)?.Row.mType;
        Begin(GeneralId, IsFree);
    }

    protected override void DestroyStep()
    {
        closeEvent?.Invoke();
        base.DestroyStep();
    }

    protected override void OfferOwn(int general)
    {
        if (GeneralManager.Instance.isGeneralUsed(general) || LegionManager.Instance.IsGeneralInUseLegion(general)) Refuse("key_inUsed", "key_generalUseTip");
        else if (general == GeneralId) Offer("key_remove", () => Tell(ConstantData.RemoveGeneral, Global.invalid));
        else Offer("key_deploy", () => Tell(ConstantData.DeployGeneral, general));
    }

    void Tell(string broadcast, int general)
    {
        AudioManager.playAudio("click_button");
        if (broadcast == ConstantData.DeployGeneral) FirstGuide.Legions.Tell("gui_2_18", isPassed: false);
        BroadcastCenter.BoradCast(broadcast, DataBundle.getDefaultBundle().setValue("LegionId", LegionId).setValue("LegionPosition", GeneralPos).setValue("GeneralId", general));
        UIManager.DestoryView(this);
    }
}
