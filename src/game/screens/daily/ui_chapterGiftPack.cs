/// <summary>The packs of the chapters: a row for each chapter, with a general or a troop as the last pack.</summary>
public sealed class ui_chapterGiftPack : BaseUI
{
    const string chapterGiftItemPath = "Prefabs/Item/chapterGiftItem", giftPackitemPath = "Prefabs/Item/giftPackItem", LargePack = "Prefabs/Item/giftPackLarge";

    static readonly Colour ink = Colour.Parse("#2A1F17"), fadedInk = Colour.Parse("#7A6A50"), light = Colour.Parse("#F0E4C8");

    [Control("Canvas/Panel/bg/ContentPanel/chapterList/Viewport/Content")] SceneObject m_chapterList = null!;

    [Outside] public static ui_chapterGiftPack? showDialog(View_Id id = View_Id.ui_chapterGiftPack) => UIManager.LoadDialg(id) as ui_chapterGiftPack;
    [Outside] public static ui_chapterGiftPack? showView(View_Id id = View_Id.ui_chapterGiftPack) => UIManager.loadView(id) as ui_chapterGiftPack;

    protected override void initView(uiParam? param)
    {
        RefChapterList();
        // Needed for packs paid through the patron: their callback in Buy only marks the pack as
        // taken and draws nothing. Packs that go through AskForGold redraw the rows in their own
        // callback.
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, buySuccess);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(buySuccess);
        base.DestroyStep();
    }

    void buySuccess(string name, DataBundle? data) => RefChapterList();

    /// <summary>
    /// Can be called again at any time: rows are matched to chapters by their place in
    /// mChapterGiftDatas, and a row is created only where none exists yet. Everything that depends
    /// on progress must therefore be set anew on each call, including values that return to their
    /// default.
    /// </summary>
    public void RefChapterList()
    {
        var place = 0;
        foreach (var road in GameConfigData.mChapterGiftDatas.Values)
        {
            var row = place < m_chapterList.ChildCount ? m_chapterList.Child(place) : World.Current.Create(chapterGiftItemPath, m_chapterList)!;
            // The increment comes before the call, so the first row gets number 1 while its child
            // index was 0. The number ends up in the message of a locked pack.
            SetRefChapterData(row, road, ++place);
        }
    }

    void SetRefChapterData(SceneObject row, ChapterGift road, int number)
    {
        var isOpen = ChapterPacks.IsOpen(road);
        row.Get<Image>("img_chapterTitle/Image").Sprite = PlayerData.getChapterImagePath(road.mUnlockChapter, isSelected: false);
        row.Find("img_chapterTitle/lock")!.Active = !isOpen;
        row.Get<Text>("img_chapterTitle/Text").Content = GameConfigData.mChapterData[road.mUnlockChapter].mName;
        row.Get<Text>("img_chapterTitle/Text").Alpha = isOpen ? 1 : 0.6f;
        var (list, place) = (row.Find("giftPackList")!, 0);
        foreach (var pack in road.mGiftItemDic.Values)
        {
            // Style 0 is an ordinary pack; any other value gets the large card with a general or a
            // troop.
            var isLarge = pack.mStyle != 0;
            // The template matters only when the card is created. A card that is used again keeps
            // its shape, so the pack at a given place must not change between ordinary and large
            // while the page lives: ShowThing and ShowWhoJoins look for different children.
            var card = place < list.ChildCount ? list.Child(place) : World.Current.Create(isLarge ? LargePack : giftPackitemPath, list)!;
            place++;
            SetGiftItem(card, pack, isOpen, number);
            if (isLarge) ShowWhoJoins(card, pack, isOpen);
            else ShowThing(card, pack, isOpen);
        }
    }

    /// <summary>Shows what all packs have in common: a seal if it was taken, a button if it is the next one, and a lock if its chapter is closed.</summary>
    void SetGiftItem(SceneObject card, ChapterGiftItem pack, bool isOpen, int row)
    {
        var (isBought, isNext) = (PlayerData.HasBoughtChapterGift(pack.mId), ChapterPacks.CanBuy(pack));
        card.Find("tx_light")!.Active = isNext;
        card.Find("img_get")!.Active = isBought;
        // The last pack of a row has no lock while its chapter is open, so that the player can read about the general or troop in it.
        card.Find("img_lock")!.Active = !isOpen || !isBought && !isNext && pack.mStyle == 0;
        card.Find("btn_buy")!.Active = isNext;
        // The plain price and the buy button exclude each other, and a bought pack shows neither.
        // Both prices are filled below all the same; they differ in the words for a free pack.
        card.Find("price")!.Active = !isBought && !isNext;
        ShowPrice(card.Find("price")!, pack, "key_thenFree");
        ShowPrice(card.Find("btn_buy/cost")!, pack, "key_free");
        card.Get<Text>("price/text_glod").Alpha = isOpen ? 1 : 0.5f;
        card.Get<Image>("price/Image").Alpha = isOpen ? 1 : 0.5f;
        var (buy, locked) = (card.Get<Button>("btn_buy"), card.Get<Button>("img_lock"));
        // Cards are used again at each redraw. Without clearing, a card drawn three times would
        // call Buy three times for one press.
        buy.Click.Clear();
        buy.Click.Add(() => Buy(pack));
        locked.Click.Clear();
        // WhatComesFirst is read when the player clicks, so it names the pack that is next at that
        // moment. A closed chapter gives the row number instead.
        locked.Click.Add(() => Toast(isOpen ? WhatComesFirst : Msg.getMsgByKey("key_unlockafter", row)));
    }

    /// <summary>Says which pack must be taken before this one. Free packs must wait, too.</summary>
    static string WhatComesFirst => Msg.getMsgByKey("key_packFirst", ChapterPacks.Next?.mName);

    /// <summary>
    /// Hides the coin and writes the words of freeKey for a free pack. Otherwise it shows the purse
    /// for TYPE_DOLLAR and the medal for every other way to pay.
    /// </summary>
    static void ShowPrice(SceneObject cost, ChapterGiftItem pack, string freeKey)
    {
        var isFree = pack.mPayType == PayType.TYPE_NONE;
        cost.Find("Image")!.Active = !isFree;
        cost.Get<Image>("Image").Sprite = pack.mPayType == PayType.TYPE_DOLLAR ? "currency/purse" : "currency/gold-medal";
        cost.Get<Text>("text_glod").Content = isFree ? Msg.getMsgByKey(freeKey) : NumberText.Grouped(pack.mPrice);
        cost.Get<Text>("text_glod").Colour = Selling.ColourOf(CanPay(pack));
    }

    /// <summary>
    /// Decides only the colour of the price and blocks nothing. With a price of 300, a patron who
    /// holds 300 can pay and one who holds 299 can't; other packs can be paid if their offer lacks
    /// nothing.
    /// </summary>
    static bool CanPay(ChapterGiftItem pack) => pack.mPayType == PayType.TYPE_DOLLAR ? PatronPurse.Holds >= pack.mPrice : ChapterPacks.OfferOf(pack).Lack == null;

    static void ShowThing(SceneObject card, ChapterGiftItem pack, bool isOpen)
    {
        var (isBought, isNext) = (PlayerData.HasBoughtChapterGift(pack.mId), ChapterPacks.CanBuy(pack));
        // The next pack has no hint, since its button is visible. A bought pack or one in a closed
        // chapter shows only its name, and a waiting pack in an open chapter also tells which one
        // must come first.
        card.Get<HoverHint>()!.m_words = isNext ? "" : isBought || !isOpen ? pack.mName : $"{pack.mName}\n{WhatComesFirst}";
        card.Find("Img_bg")!.Active = !isBought && !isNext;
        card.Find("open")!.Active = isBought || isNext;
        card.Get<Image>("img_gift").Sprite = Global.getItemIconPath(pack.mRewardTypes, pack.mRewardId);
        card.Get<Image>("img_gift").Alpha = isBought || !isOpen ? 0.6f : 1;
        card.Get<Text>("text_name").Content = NumberText.Grouped(pack.mRewardNum);
        // The order of the tests matters: bought comes before next, and next before open. The dark
        // inks go with the "open" background of line-up cards already taken or next, the light
        // colours with Img_bg.
        card.Get<Text>("text_name").Colour = isBought ? fadedInk : isNext ? ink : isOpen ? light : light with { A = 0.6f };
    }

    /// <summary>Shows the general or the troop in the last pack. A click tells more about it.</summary>
    static void ShowWhoJoins(SceneObject card, ChapterGiftItem pack, bool isOpen)
    {
        // Everything that isn't a general is treated as a troop, so its mRewardId must be a key of
        // mPiecesConfig.
        var isGeneral = pack.mRewardTypes == RewardType.TYPE_GENERAL;
        var picture = card.Find("Img_bigbg")!;
        picture.Find("img_troop")!.Active = !isGeneral;
        picture.Find("img_gerenal")!.Active = isGeneral;
        picture.Find("veil")!.Active = !isOpen;
        if (isGeneral)
        {
            picture.Get<Image>("img_gerenal/img_gift").Sprite = $"general/{pack.mRewardId}";
            picture.Get<Text>("img_gerenal/Level/Text").Content = NumberText.Of(GeneralManager.Instance.LevelOf(pack.mRewardId));
        }
        else picture.Get<LargeTroop>("img_troop").Show(GameConfigData.mPiecesConfig[pack.mRewardId]);
        card.Get<Text>("text_name").Content = pack.mName;
        card.Get<Text>("text_name").Colour = isOpen ? light : light with { A = 0.6f };
        var read = picture.Get<Button>()!;
        // Cleared for the same reason as the buy button: otherwise each redraw would add one more
        // opening of the details.
        read.Click.Clear();
        read.Click.Add(() => ui_troopgeneralDetail.TellOf(pack.mRewardTypes, NumberText.Of(pack.mRewardId)));
    }

    /// <summary>
    /// Takes one of two ways: TYPE_DOLLAR asks the patron and does nothing if the shop has no entry
    /// for the pack, while all others, free ones included, go through Selling.AskForGold.
    /// </summary>
    void Buy(ChapterGiftItem pack)
    {
        if (pack.mPayType == PayType.TYPE_DOLLAR)
        {
            // The pack is marked as taken together with the payment. So it is right even if this page is closed before the payment is finished.
            if (GameConfigData.mShopData.TryGetValue(pack.mShopId, out var entry)) Counter.AskPatron(entry, () => PlayerData.BuyChapterGiftItem(pack.mId));
            return;
        }
        // Worked out before the question is asked, so the callback shows the reward as it stood
        // when the player pressed the button.
        var brings = ShopEntries.AsPaid(ChapterPacks.RewardOf(pack));
        Selling.AskForGold(this, ChapterPacks.OfferOf(pack), pack.mName, () =>
        {
            AudioManager.playAudio("Click_buy");
            // The page may be gone when this callback runs. Then the rows are left alone, but the
            // reward is still shown.
            if (this.Alive()) RefChapterList();
            if (pack.mPayType == PayType.TYPE_NONE) ui_itemGet.Claimed([brings]);
            else ui_itemGet.showDialog([brings]);
        });
    }

    public void keyReturn()
    {
        AudioManager.playAudio("click_off");
        // Sent only on this way out; DestroyStep doesn't send it, so a view destroyed elsewhere
        // leaves the red dots as they are.
        BroadcastCenter.BoradCast(ConstantData.REFRESH_ACTIVITY_REDDOT);
        UIManager.DestoryView(this);
    }
}
