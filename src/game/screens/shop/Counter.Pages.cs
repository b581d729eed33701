/// <summary>How entries of the shop are shown: the page with more about each, its contents, and its price.</summary>
static partial class Counter
{
    const string Reward = "Prefabs/shop/reward", Plain = "button-plain";

    /// <summary>The green button of everything that is sold. It is never golden, so nobody buys by tapping Enter.</summary>
    public const string Green = "UI/common/shop_c/shop_btn_01";

    /// <summary>The page that tells more about an entry and sells it.</summary>
    public static (View_Id View, PackPage Page) PageOf(ShopData entry) => entry.m_id switch
    {
        ShopEntries.WeeklyVip => (View_Id.ui_weekvipDialog, new(entry.m_id)),
        ShopEntries.StarGift or ShopEntries.LastStarGift => (View_Id.ui_starGift, new(entry.m_id)),
        ShopEntries.ChapterPacks => (View_Id.ui_chapterGiftPack, new(entry.m_id)),
        ShopEntries.OptionalTroop => (View_Id.ui_giftOptional, new(entry.m_id)),
        ShopEntries.MonthsMedals when PlayerData.hasBoughtShopItem(entry.m_id) => (View_Id.ui_giftDialog, new(ShopEntries.MonthsMedalsAgain)),
        _ when entry.mSlaveID != Global.invalid => (View_Id.ui_doubleGift, new(entry.m_id)),
        _ when entry.mIsDailyGift && UIManager.hasView(View_Id.ui_DailyGift) => (View_Id.ui_DailyGift, new(entry.m_id)),
        _ => (View_Id.ui_giftDialog, new(entry.m_id)),
    };

    public static void Open(ShopData entry, Action? closed = null)
    {
        AudioManager.playAudio("click_button");
        var (view, page) = PageOf(entry);
        UIManager.LoadDialg(view, uiParam.Of(page with { Closed = closed }));
    }

    public static bool HasPage(ShopData entry) => UIManager.hasView(PageOf(entry).View);

    /// <summary>The key of the name under which a button leads to the page of an entry. Pages that the player also finds outside the shop have their own.</summary>
    public static string NameOf(ShopData entry) => PageOf(entry).View switch
    {
        View_Id.ui_starGift => "key_starGifts",
        View_Id.ui_chapterGiftPack => "key_chapterPacks",
        _ => "key_BuyFormShop",
    };

    /// <summary>True when the shop now offers a pack with this troop.</summary>
    public static bool HasTroop(int unit) => GameConfigData.mShopData.Values.Any(entry =>
        ShopEntries.IsOffered(entry) && HasPage(entry) && ShopEntries.RewardsOf(entry).Any(reward => reward.m_rewardType == RewardType.TYPE_TROOP && reward.m_rewardId == unit));

    /// <summary>Shows what an entry contains. Passes pay it every morning, so the number of days stands before it.</summary>
    public static void ShowRewards(SceneObject row, ShopData entry) => ShowRewards(row, ShopEntries.RewardsOf(entry), entry.m_id switch
    {
        ShopEntries.WeeklyVip => $"{ShopEntries.WeeksFirstPay} + {Global.m_TotalVipDay} × ",
        ShopEntries.MonthlyCard => $"{PlayerData.MonthlyCardDays} × ",
        _ => "",
    });

    /// <summary>Shows rewards as a row of pictures with numbers. Generals and troops are left out, because the large picture shows them.</summary>
    public static void ShowRewards(SceneObject row, IEnumerable<RewardItemData> rewards, string before = "")
    {
        row.DestroyChildren();
        foreach (var (type, _, count) in rewards)
        {
            if (Wares.IsPerson(type)) continue;
            var reward = World.Current.Create(Reward, row)!;
            reward.Get<Image>("Icon").Sprite = Selling.IconOf(type);
            reward.Get<Text>("Text").Content = before + NumberText.Grouped(count);
        }
    }

    /// <summary>Shows a price with the picture of its currency, and beside it the price from before, crossed out. If the player cannot pay it, it is dull and red.</summary>
    /// <param name="button">A button from the template "shop/buy".</param>
    public static void ShowPrice(SceneObject button, ShopData entry)
    {
        var isPatrons = entry.m_payType == PayType.TYPE_DOLLAR;
        var currency = ShopEntries.CurrencyOf(entry);
        var canPay = isPatrons ? PatronPurse.Holds >= entry.Price : Treasury.CanPay(currency, entry.Price);
        ShowWord(button, NumberText.Grouped(entry.Price), canPay ? Green : Plain, isDull: false);
        button.Find("img_coin")!.Active = true;
        button.Get<Image>("img_coin").Sprite = isPatrons ? "currency/purse" : Selling.IconOf(currency);
        button.Get<Text>("txt_num").Colour = Selling.ColourOf(canPay);
        // Only prices that the patron pays are compared with older ones, and those of the packs for new players only while these are offered.
        if (!isPatrons || NewPlayerPacks.Has(entry) && PlayerData.IsShowStarGiftIcon) return;
        if (!int.TryParse(entry.m_pseudoPrice, out var before) || before <= 0 || button.Find("txt_pseudo") is not { } old) return;
        old.Active = true;
        old.Get<Text>()!.Content = NumberText.Grouped(before);
    }

    /// <summary>Shows a text on the button instead of a price.</summary>
    public static void ShowWord(SceneObject button, string words, string look, bool isDull)
    {
        button.Find("img_coin")!.Active = false;
        button.Find("txt_pseudo")?.Active = false;
        button.Get<Image>()!.Sprite = look;
        button.Get<Text>("txt_num").Content = words;
        button.Get<Text>("txt_num").Colour = isDull ? Colour.Parse("#A8977A") : Colour.Parse(look == "button-primary" ? "#2A1F17" : "#F0E4C8");
    }
}
