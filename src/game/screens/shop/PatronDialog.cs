/// <summary>
/// Asks whether the player's patron shall pay for a pack. It shows the pack, the price, and what the patron's purse holds before and after. If that is too
/// little, it says how to fill the purse.
/// </summary>
public sealed class PatronDialog : BaseUI
{
    const string Minus = "\u2212\u2009";

    static readonly Colour lacking = Colour.Parse("#8A2F20");

    [Control("Canvas/Panel/root/sheet")] SceneObject sheet = null!;
    [Control("Canvas/Panel/root/patron/who")] SceneObject who = null!;
    [Control("Canvas/Panel/root/btn_pay")] Button pay = null!;

    PaymentRequest? request;
    Action<bool>? answer;

    /// <param name="answer">Called once when the dialog ends in any way: with true if the patron pays.</param>
    public static PatronDialog? showDialog(PaymentRequest request, Action<bool> answer)
    {
        var dialog = UIManager.LoadDialg(View_Id.PatronDialog) as PatronDialog;
        dialog?.Propose(request, answer);
        return dialog;
    }

    internal void Propose(PaymentRequest request, Action<bool> answer) => (this.request, this.answer) = (request, answer);

    bool CanPay => request != null && PatronPurse.Holds >= request.Price;

    protected override void initView(uiParam? param)
    {
        if (request == null) return;
        BroadcastCenter.addListener(ConstantData.NEW_DAY, DayBegun);
        var (holds, price) = (PatronPurse.Holds, request.Price);
        sheet.Get<Text>("txt_title").Content = Msg.getMsgByKey(CanPay ? "key_patronPays" : "key_patronPurse");
        sheet.Get<Text>("txt_words").Content = Msg.getMsgByKey(CanPay ? "key_patronYes" : "key_patronNo");
        sheet.Get<Text>("txt_thing").Content = request.Name;
        sheet.Get<Text>("holds/txt_num").Content = NumberText.Grouped(holds);
        sheet.Get<Text>("price/txt_num").Content = Minus + NumberText.Grouped(price);
        sheet.Get<Text>("stays/txt_name").Content = Msg.getMsgByKey(CanPay ? "key_purseStays" : "key_purseLacks");
        sheet.Get<Text>("stays/txt_num").Content = NumberText.Grouped(Math.Abs(holds - price));
        if (!CanPay)
        {
            sheet.Get<Text>("stays/txt_num").Colour = lacking;
            sheet.Find("txt_fill")!.Active = true;
            sheet.Get<Text>("txt_fill").Content = Msg.getMsgByKey("key_purseFill", PatronPurse.DeedsTo(price));
        }
        pay.Object.Get<Text>("Text").Content = Msg.getMsgByKey(CanPay ? "key_letHimPay" : "key_toBattles");
        if (GameConfigData.mShopData.GetValueOrDefault(request.Entry) is { } entry)
        {
            Counter.ShowRewards(sheet.Find("rewards")!, entry);
            ShowPeople([.. PurchaseHelper.Brings(entry, request.Choice).Where(static reward => Wares.IsPerson(reward.m_rewardType))]);
        }
    }

    /// <summary>Shows the generals or troops that would join, below the patron's portrait.</summary>
    void ShowPeople(RewardItemData[] people)
    {
        who.Active = people.Length > 0;
        if (!who.Active) return;
        Wares.Draw(who.Find("window")!, people);
        var (face, below) = (who.Parent!.Find("Portrait")!.Box!, who.Box!.Height);
        face.SizeDelta -= new Vector2(0, below);
        face.Position += new Vector2(0, below / 2);
    }

    /// <summary>Closes the dialog at midnight if its pack is not sold any more.</summary>
    void DayBegun(string name, DataBundle? data)
    {
        if (request != null && GameConfigData.mShopData.GetValueOrDefault(request.Entry) is { } entry && !ShopEntries.CanBuy(entry)) UIManager.DestoryView(this);
    }

    public void keyPay()
    {
        AudioManager.playAudio("click_button");
        var pays = CanPay;
        Answer(pays);
        // If the purse holds too little, the player goes to the map, where victories fill it. In a battle he only goes back to it.
        if (pays || Counter.Battle != null) UIManager.DestoryView(this);
        else if (World.Current.Find<ui_settlement>() is { } results) results.normalReturn();
        else UIManager.loadView(View_Id.bigMap);
    }

    public void keyLeave()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(DayBegun);
        Answer(false);
        base.DestroyStep();
    }

    void Answer(bool pays)
    {
        var told = answer;
        answer = null;
        told?.Invoke(pays);
    }
}
