/// <summary>Offers several troops, of which the player chooses one. His patron pays for it.</summary>
public sealed class ui_giftOptional : BaseUI
{
    [Control("Canvas/Panel/root")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/root/about")] TroopSheet about = null!;
    [Control("Canvas/Panel/root/optTroopList")] SceneObject mOptTroopList = null!;

    /// <summary>The troops on offer, in the order of the table.</summary>
    readonly List<int> mTroopList = [];

    /// <summary>
    /// This is an index into mTroopList and not a troop id, so the second troop on offer is chosen
    /// when the page opens. refreshPanel reads this place at once, so the entry must bring at least
    /// two rewards.
    /// </summary>
    int mSelectedTroop = 1;
    PackPage page = new(Global.invalid);

    static ShopData Entry => GameConfigData.mShopData[ShopEntries.OptionalTroop];

    [Outside] public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_giftOptional) => UIManager.LoadDialg(id, param);

    protected override void initView(uiParam? param)
    {
        page = PackPage.Of(param);
        // The order of the rewards fixes the places: place i here is also cell i in mOptTroopList
        // and the number that keyBuy hands on.
        mTroopList.AddRange(ShopEntries.RewardsOf(Entry).Select(static reward => reward.m_rewardId));
        for (var i = 0; i < mTroopList.Count; i++)
        {
            // The click handler needs its own copy. The loop variable is shared by the handlers,
            // which would otherwise all see its final value, one past the last troop.
            var place = i;
            World.Current.Create("Prefabs/Item/giftOptCell", mOptTroopList)!.Get<Button>()!.Click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                changeSelectTroop(place);
            });
        }
        mRoot.Get<Button>("btn_buy").Click.Add(keyBuy);
        refreshPanel();
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, refreshPanel);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(refreshPanel);
        base.DestroyStep();
    }

    bool IsOwned(int place) => SpecialTroopManager.Instance.hasTroopPieces(mTroopList[place]);

    void changeSelectTroop(int place)
    {
        if (place == mSelectedTroop) return;
        mSelectedTroop = place;
        refreshPanel();
    }

    /// <summary>
    /// The unused parameters give the method the shape of a broadcast listener, and their defaults
    /// let initView and changeSelectTroop call it directly. After a purchase it therefore redraws
    /// the owned marks and the button as well.
    /// </summary>
    void refreshPanel(string name = "", DataBundle? data = null)
    {
        for (var i = 0; i < mTroopList.Count; i++)
        {
            var (cell, row) = (mOptTroopList.Child(i), GameConfigData.mPiecesConfig[mTroopList[i]]);
            cell.Get<Text>("name").Content = row.mName;
            cell.Find("Chosen")!.Active = i == mSelectedTroop;
            cell.Find("sellOut")!.Active = IsOwned(i);
            TroopCell.Pose(cell.Get<FigureGraphic>("unit_bg/img_unit"), row, "troop3");
        }
        about.Show(GameConfigData.mPiecesConfig[mTroopList[mSelectedTroop]], Prospect.Level - 1);
        mRoot.Get<Text>("txt_level").Content = Prospect.WordsFor(Prospect.LevelOfTroops);
        refreshBuy();
    }

    void refreshBuy()
    {
        mRoot.Get<Text>("patron/txt_holds").Content = NumberText.Grouped(PatronPurse.Holds);
        if (IsOwned(mSelectedTroop)) Counter.ShowWord(mRoot.Find("btn_buy")!, Msg.getMsgByKey("key_soldout"), "button-plain", isDull: true);
        else Counter.ShowPrice(mRoot.Find("btn_buy")!, Entry);
    }

    void keyBuy()
    {
        // refreshBuy only changes how the button is drawn and leaves its click handler in place,
        // so this check is what stops a second purchase of an owned troop.
        if (IsOwned(mSelectedTroop)) return;
        if (page.HasComeUp) Global.OnEventTDU("buy_popup", "id," + Entry.m_id);
        // The same entry is sold whichever troop is chosen, so the choice travels in this global.
        // It must be set before Counter.Buy is called.
        Global.mOptionalGiftRewardIndex = mSelectedTroop;
        Counter.Buy(this, Entry);
    }
}
