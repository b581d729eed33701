/// <summary>The generals and troops that are famous for the event, and how the player can get them.</summary>
public abstract partial class EventPage
{
    const string GeneralCardTemplate = "Prefabs/parts/general_card", TroopCardTemplate = "Prefabs/parts/troop_card", WayTemplate = "Prefabs/events/way";

    [Control("Canvas/Panel/root/people")] SceneObject m_people = null!;

    /// <summary>Adds a card for each of the event's people.</summary>
    protected abstract void FeaturePeople();

    void ShowPeople()
    {
        m_people.DestroyChildren();
        FeaturePeople();
    }

    protected void FeatureGeneral(int id)
    {
        var card = World.Current.Create(GeneralCardTemplate, m_people)!;
        GeneralCard.Show(card, id);
        var row = GameConfigData.mGeneralDatas[id];
        var isOwned = GeneralManager.Instance.hasGeneral(id);
        GeneralCandidates.ShowPrice(card.Find("price")!, isOwned ? null : row);
        // Cards of generals who are sold for gold show the price. Below all others stands how to get them.
        if (!isOwned && !GeneralOffers.IsForGold(row)) TellWay(card, GeneralPurchase.WayTo(row));
        card.Get<Button>()!.Click.Add(() => ShowGeneralDetail(id));
    }

    protected void FeatureTroop(int id)
    {
        var card = World.Current.Create(TroopCardTemplate, m_people)!;
        TroopCard.Show(card, GameConfigData.mPiecesConfig[id]);
        // This troop cannot be recruited in battles, so say where to get it.
        if (!SpecialTroopManager.Instance.hasTroopPieces(id)) TellWay(card, Counter.HasTroop(id) ? "key_BuyFormShop" : "key_holidayLimit");
        card.Get<Button>()!.Click.Add(() => ShowTroopDetail(NumberText.Of(id)));
    }

    static void TellWay(SceneObject card, string textKey) => World.Current.Create(WayTemplate, card)!.Get<Text>()!.Content = Msg.getMsgByKey(textKey);

    /// <summary>Opens the page of a general. The way back from there leads to this event.</summary>
    public void ShowGeneralDetail(int generalId)
    {
        Global.OnEventTDU("event_general_click", $"generalId,{generalId}");
        AudioManager.playAudio("click_button");
        ChooseBelow();
        UIManager.loadView(View_Id.ui_general, uiParam.Of(new GeneralsVisit(generalId, Event: m_uiId)));
    }

    public static void ShowTroopDetail(string unit) =>
        ui_troopgeneralDetail.showDialog(Somebody.Of(RewardType.TYPE_TROOP, unit));
}
