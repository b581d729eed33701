namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class ShopTests
{
    static ui_shop Open(Headless game, ShopPage page)
    {
        game.OpenMap();
        PlayerData.m_payCount = -50_000;
        (PlayerData.Money, PlayerData.Medal) = (0, 50_000);
        var shop = (ui_shop)ui_shop.showDialog(new uiParam().setValue("pageIdx", (int)page))!;
        game.Run(0.5f);
        return shop;
    }

    /// <summary>Whoever is granted what he paid for still has it when the game starts again.</summary>
    [Fact]
    public void Every_entry_is_bought_once_and_kept()
    {
        var data = Directory.CreateTempSubdirectory("vorn-shop-").FullName;
        try
        {
            byte[] bought;
            using (var game = new Headless(data: data))
            {
                var shop = Open(game, ShopPage.page_sale);
                foreach (var entry in GameConfigData.mShopData.Values.ToArray())
                {
                    if (entry.m_id == ShopEntries.OptionalTroop) Global.mOptionalGiftRewardIndex = 1;
                    if (!ShopEntries.CanBuy(entry) || entry.m_payType == PayType.TYPE_NONE) continue;
                    var (purse, gold, gains) = (PatronPurse.Holds, PlayerData.Medal, entry.m_rewardTypes.Zip(entry.m_rewardNums).Where(static reward => reward.First == RewardType.TYPE_MEDAL).Sum(static reward => reward.Second));
                    if (entry.m_id == ShopEntries.WeeklyVip) gains = Global.GetScatterParamWhole(ScatterParamType.vipreward);
                    shop.keyBuy(entry);
                    game.Run(0.4f);
                    game.Press(Key.Enter);
                    game.Run(0.4f);
                    Assert.Equal(entry.m_payType == PayType.TYPE_DOLLAR ? (purse - entry.Price, gold + gains) : (purse, gold - entry.Price + gains), (PatronPurse.Holds, PlayerData.Medal));
                    game.TakeGifts();
                }
                bought = Image();
            }
            using var again = new Headless(data: data);
            GameLoader.initData();
            Assert.Equal(bought, Image());
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>All that is kept, but for how long somebody has played.</summary>
    static byte[] Image()
    {
        PlayerData.m_playTime = 0;
        return PlayerData.ToImage();
    }

    /// <summary>Some packs come once a year, and the large ones for players who have seen five chapters.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_comes_once_a_year_is_there_in_its_season(bool hasWonMuch)
    {
        using var game = new Headless();
        game.OpenMap(hasWonMuch ? ui_campSelect.openAll : null);
        Assert.Equal((true, false, hasWonMuch), (IsThere(11, new(2026, 4, 24)), IsThere(11, new(2026, 4, 25)), IsThere(50, new(2026, 8, 1))));

        static bool IsThere(int entry, DateTime day)
        {
            Global.m_serverTime = day;
            return ShopEntries.IsOffered(GameConfigData.mShopData[entry]);
        }
    }

    [Theory]
    [InlineData("warPassBtn", typeof(ui_starGift)), InlineData("vipBtn", typeof(ui_weekvipDialog)), InlineData("firstChargeBtn", typeof(ui_giftDialog)), InlineData("adsBtn", typeof(Storyteller))]
    [InlineData("btn_add", typeof(ui_shop))]
    public void Every_button_beside_the_map_leads_to_its_page(string button, Type page)
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        game.Click(button, wait: 0.5f);
        Assert.IsType(page, UIManager.getCurActiveDialog());
        game.Press(Key.Escape);
        game.Run(1);
        Assert.IsType<bigMap>(UIManager.GetCurrView());
        Assert.Null(UIManager.getCurActiveDialog());
    }

    /// <summary>Half a story pays nothing, and the next one can be heard at once.</summary>
    [Fact]
    public void Whoever_listens_to_the_end_is_paid()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        var gold = PlayerData.Medal;
        game.Click("adsBtn", wait: 5);
        game.Press(Key.Escape);
        game.Run(0.5f);
        Assert.Equal((gold, 0), (PlayerData.Medal, PlayerData.mAdsCount));
        game.Click("adsBtn", wait: 11);
        game.Click("btn_take", wait: 0.5f);
        Assert.Equal((gold + Global.GetScatterParamWhole(ScatterParamType.ad_watch_reward), 1), (PlayerData.Medal, PlayerData.mAdsCount));
        Assert.Equal("storyteller,2-0|", game.World.Preferences.Get("adsLimit", ""));
    }

    /// <summary>What a pass opens can be taken, once.</summary>
    [Fact]
    public void Gifts_for_stars_are_taken_once()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        var (free, second) = (GiftOf(WarPassType.free), GiftOf(WarPassType.pay_layer1));
        Assert.Equal((true, false), (StarGifts.CanTake(free), StarGifts.CanTake(second)));
        PurchaseHelper.pauchesSuccess(ShopEntries.StarGift);
        Assert.NotNull(StarGifts.Take(second));
        Assert.Null(StarGifts.Take(second));

        static StarGiftConfig GiftOf(WarPassType row) => GameConfigData.mStarGiftConfig.Values.First(gift => gift.mWarPassType == row);
    }

    /// <summary>On most days one of them comes by itself, and another not before tomorrow. Whoever is still to be paid for his visit is left alone.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void Offers_have_manners(bool isPaid)
    {
        var shown = 0;
        for (var seed = 1; seed <= 4; seed++)
        {
            using var game = new Headless(seed: seed);
            Entrance.Open(game.World, new StartWish());
            game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
            ui_campSelect.openAll();
            FirstArmy.Give();
            PlayerData.m_isGetDailySignRew = isPaid;
            for (var visit = 0; visit < 2; visit++)
            {
                bigMap.showView();
                game.Run(3);
                if (visit == 0 && UIManager.getCurActiveDialog() is ui_giftDialog or ui_giftOptional or ui_starGift or ui_weekvipDialog or ui_doubleGift) shown++;
                else if (visit == 1) Assert.True(UIManager.getCurActiveDialog() is null or ui_daily or ui_itemGet);
            }
        }
        Assert.Equal(isPaid, shown > 0);
    }

    /// <summary>Their week begins when the player first sees them.</summary>
    [Fact]
    public void Packs_for_new_players_lie_there_for_a_week()
    {
        using var game = new Headless();
        var now = new DateTimeOffset(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
        game.World.Clock.Source = () => now;
        game.OpenMap();
        now = now.AddDays(30);
        Assert.True(LieThere());
        ui_shop.showDialog();
        game.Run(0.5f);
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Object.Name == "txt_freshtime" && text.Content == Msg.getMsgByKey("key_daysLeft", 7));
        now = now.AddDays(6.9);
        Assert.True(LieThere());
        now = now.AddDays(0.2);
        Assert.False(LieThere());

        static bool LieThere() => ShopEntries.IsOffered(GameConfigData.mShopData[ShopEntries.Recruit]);
    }

    [Fact]
    public void Whoever_has_too_little_gold_for_silver_is_led_to_the_gold()
    {
        using var game = new Headless();
        var shop = Open(game, ShopPage.page_coin);
        PlayerData.Medal = GameConfigData.mShopData[100].Price - 1;
        shop.keyBuy(GameConfigData.mShopData[100]);
        game.Run(0.3f);
        Assert.True(shop.Object.Find("Canvas/Panel/root/leftPanel/selectPanel/Content")!.Child((int)ShopPage.page_medal).Find("img_icon")!.Active);
        Assert.Equal(0, PlayerData.Money);
    }

    /// <summary>One press buys once, however fast the second one comes.</summary>
    [Fact]
    public void Two_quick_clicks_buy_once()
    {
        using var game = new Headless();
        Open(game, ShopPage.page_coin);
        var (chest, button) = (GameConfigData.mShopData[100], game.World.FindAll<Button>().First(static button => button.Object.Name == "btn_buy"));
        game.Click(button);
        game.Run(0.3f);
        var ok = game.World.FindAll<Button>().First(static button => button.Object.Name == "btnok" && button.Object.ActiveInScene);
        var point = game.World.ToScreen(ok.Object, new(ok.Object.Box!.Corner + ok.Object.Box.Size / 2, 0));
        game.Click(point);
        game.Click(point);
        game.Run(0.5f);
        Assert.Equal((chest.m_rewardNums[0], 50_000 - chest.Price), (PlayerData.Money, PlayerData.Medal));
    }
}
