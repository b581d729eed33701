/// <summary>
/// Asks the player to pay silver or gold. Right after opening the dialog, its opener sets the static fields, which say what for; there can be only one request
/// at a time.
/// </summary>
[Outside]
public sealed class BuyDialog : BoxDialog
{
    [Control("Canvas")] SceneObject mCanvas = null!;

    public static string m_showMessage = "";

    /// <summary>The kind of money, silver or gold, as a <see cref="RewardType"/>.</summary>
    public static int m_rewardType = Global.invalid;

    public static int m_costNum;

    /// <summary>Called once when the player has paid. It gives him what he bought, and saves.</summary>
    public static Action? m_buySuccess;

    static void Reset()
    {
        (m_showMessage, m_rewardType, m_costNum) = ("", Global.invalid, 0);
        m_buySuccess = null;
    }

    public static BuyDialog? showDialog(View_Id id = View_Id.BuyDialog) => UIManager.LoadDialg(id) as BuyDialog;

    protected override void WakeStep() => (m_rewardType, m_costNum) = (Global.invalid, 0);

    protected override void StartStep()
    {
        base.StartStep();
        if (string.IsNullOrEmpty(m_showMessage) || m_costNum < 1 || m_rewardType == Global.invalid)
        {
            UIManager.DestoryView(this);
            return;
        }
        Grow();
        mBox.Get<Text>("Text").Content = m_showMessage;
        mBox.Get<Text>("price/Text").Content = NumberText.Grouped(m_costNum);
        mBox.Get<Image>("price/Icon").Sprite = IsGold ? "UI/common/box/box_medal" : "UI/common/produce/produce_money";
    }

    static bool IsGold => m_rewardType == (int)RewardType.TYPE_MEDAL;

    public void keyBuy()
    {
        if (!Answer("click_button")) return;
        if (!Treasury.Take((RewardType)m_rewardType, m_costNum))
        {
            Tell(IsGold ? "key_trs_moreMedal" : "key_trs_moreMoney");
            Shrink();
            return;
        }
        if (IsGold) TAEvents.CurrcencyChange("gold_change", "BuyDialog:购买", m_costNum, PlayerData.Medal);
        Tell("key_buySuccess");
        var bought = m_buySuccess;
        m_buySuccess = null;
        bought?.Invoke();
        UIManager.DestoryView(this);
    }

    /// <summary>Shows a short message on the screen below, because this dialog closes.</summary>
    void Tell(string key)
    {
        var below = UIManager.GetCurrView()?.getCanvas()?.Object ?? mCanvas;
        ShowToast(below, Msg.getMsgByKey(key), Colour.White, "UI/common/box_c/box_bg01", 20, showInTop: true);
    }
}
