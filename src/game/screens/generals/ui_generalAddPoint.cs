/// <summary>Tells that a general now leads a class of troops better.</summary>
public sealed class ui_generalAddPoint : BaseUI
{
    /// <summary>
    /// Both arrays are read with the same abilityIdx, so they must keep the same order and length:
    /// index 3, for example, gives the navy text and the navy icon.
    /// </summary>
    static readonly string[] abilityTips = ["key_infantryForce", "key_armorForce", "key_ArtileryForce", "key_NavyForce", "key_AirForce"];
    static readonly string[] abilityIcons = ["general_buff_infantry", "general_buff_tank", "general_buff_gun", "general_buff_navy", "general_buff_airforce"];

    [Control("Canvas/Panel/Box/Icon")] Image icon = null!;
    [Control("Canvas/Panel/Box/Text")] Text text = null!;

    /// <summary>The number of the class of troops, from 0.</summary>
    int abilityIdx = Global.invalid;

    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_generalAddPoint) => UIManager.loadView(id);

    protected override void StartStep()
    {
        base.StartStep();
        abilityIdx = ParamSession?.getValue("abilityIdx", Global.invalid) ?? Global.invalid;
        // Valid numbers are 0 to 4. Without parameters or without the value, abilityIdx is
        // Global.invalid, and the page closes before either array is read.
        if (abilityIdx < 0 || abilityIdx >= abilityTips.Length)
        {
            UIManager.DestoryView(this);
            return;
        }
        icon.Sprite = "UI/common/general/" + abilityIcons[abilityIdx];
        text.Content = Msg.getMsgByKey(abilityTips[abilityIdx]);
    }

    public void keyConfirm()
    {
        // Only saves and closes; the better ability itself is not set here.
        AudioManager.playAudio("skill_get");
        PlayerData.saveToFile();
        UIManager.DestoryView(this);
    }
}
