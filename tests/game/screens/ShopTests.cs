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

    /// <summary>The wares lie side by side, so the left and the right arrow scroll them, and so do Page Down and Page Up.</summary>
    [Fact]
    public void Keys_scroll_the_wares()
    {
        using var game = new Headless();
        var wares = Open(game, ShopPage.page_sale).Object.Get<ScrollView>("Canvas/Panel/root/rightPanel");
        foreach (var (on, back) in new[] { (Key.Right, Key.Left), (Key.PageDown, Key.PageUp) })
        {
            game.Press(on);
            game.Run(2);
            Assert.True(wares.Relative.X > 0.05f);
            game.Press(back);
            game.Run(2);
            Assert.InRange(wares.Relative.X, 0, 0.03f);
        }
    }

    /// <summary>Everything that the player has paid for is still there when the game starts again.</summary>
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
                    var (purse, gold, gains) = (PatronPurse.Holds, PlayerData.Medal,
                        entry.m_rewardTypes.Zip(entry.m_rewardNums).Where(static reward => reward.First == RewardType.TYPE_MEDAL).Sum(static reward => reward.Second));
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

    /// <summary>The player's file without the time played.</summary>
    static byte[] Image()
    {
        PlayerData.m_playTime = 0;
        return PlayerData.ToImage();
    }

    /// <summary>Some packs are offered once a year. The large ones are only for players who have seen five chapters.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void What_comes_once_a_year_is_there_in_its_season(bool hasWonMuch)
    {
        using var game = new Headless();
        game.OpenMap(hasWonMuch ? ui_campSelect.openAll : null);
        Assert.False(IsThere(11, new(2026, 4, 24)));
        // Now the player has a troop that needs the awakening medals in the pack.
        SpecialTroopManager.Instance.Welcome(1001).setLevel(19);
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

    /// <summary>A story that the player leaves halfway pays nothing, and he can hear the next one at once.</summary>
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

    /// <summary>Gifts that a bought pass opens can be taken, each of them once.</summary>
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

        // A press on one gift takes all that are ready.
        ui_starGift.showDialog();
        game.Run(0.5f);
        game.Click(game.World.FindAll<Button>().First(static button => button.Object.Name == "ItemBtn" && button.Object.Find("eff")!.ActiveInScene));
        Assert.DoesNotContain(GameConfigData.mStarGiftConfig.Values, StarGifts.CanTake);

        // The page adds up what each row of gifts is worth. A general or a troop counts with his price.
        Assert.All(GameConfigData.mStarGiftConfig.Values.Where(static gift => Wares.IsPerson(gift.mRewardType)), static gift =>
        {
            var id = new RewardItemData(gift.mRewardType, gift.mRewardId, 1).m_rewardId;
            var price = gift.mRewardType == RewardType.TYPE_GENERAL ? GameConfigData.mGeneralDatas[id].Price : GameConfigData.mPiecesConfig[id].ConscriptionPrice;
            Assert.Equal(price, gift.mConvertMedal);
        });

        static StarGiftConfig GiftOf(WarPassType row) => GameConfigData.mStarGiftConfig.Values.First(gift => gift.mWarPassType == row);
    }

    /// <summary>
    /// At most one offer a day opens by itself, after a battle, and only if the patron's purse can pay for it. News and the reminder of the
    /// backup come before any offer, each on a day of its own.
    /// </summary>
    [Theory, InlineData(true, 50_000, true), InlineData(false, 50_000, false), InlineData(true, 0, false)]
    public void Offers_have_manners(bool hasFought, int purse, bool areShown)
    {
        using var game = new Headless();
        var now = new DateTimeOffset(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
        game.World.Clock.Source = () => now;
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        ui_campSelect.openAll();
        FirstArmy.Give();
        var came = new List<Type>();
        for (var day = 0; day < 12; day++)
        {
            var today = came.Count;
            for (var visit = 0; visit < 4; visit++)
            {
                PlayerData.m_payCount += PatronPurse.Holds - purse;
                Global.HasFought = hasFought && visit > 0;
                bigMap.showView();
                game.Run(3);
                if (UIManager.getCurActiveDialog() is { } open and not (ui_daily or ui_itemGet)) came.Add(open.GetType());
            }
            Assert.InRange(came.Count - today, 0, 1);
            now = now.AddDays(1);
            game.Run(1);
        }
        Assert.Equal([typeof(ui_notice), typeof(ui_backUpPopupTips)], came.Take(2));
        Assert.Equal(areShown, came.Count > 2);
    }

    /// <summary>A player who tries a battle again sees only its preparation. News waits until he comes to the map the next time.</summary>
    [Fact]
    public void Nothing_comes_up_below_a_preparation()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        ui_campSelect.openAll();
        FirstArmy.Give();
        Global.isNeedToJumpLevel = true;
        bigMap.showView(uiParam.Of(new MapVisit(game_ChapterState.game_ChapterTwo, 1)));
        game.Run(3);
        Assert.NotNull(game.World.Find<ui_missionDetail>());
        Assert.Null(game.World.Find<ui_notice>());
        game.Press(Key.Escape);
        game.Run(3);
        Assert.Null(game.World.Find<ui_notice>());
        bigMap.showView();
        game.Frame();
        Assert.IsType<ui_daily>(UIManager.getCurActiveDialog());
    }

    /// <summary>A yearly pack that was bought last year can be bought again. One that was bought yesterday cannot.</summary>
    [Theory, InlineData("2026-07-12", "2026-07-13", true), InlineData("2026-07-12", "2026-07-21", false), InlineData("2026-07-12", "2027-07-12", false)]
    public void A_pack_of_the_year_comes_back_each_year(string bought, string today, bool stillCounts)
    {
        using var game = new Headless();
        var now = DateTimeOffset.Parse(bought + "T18:00:00Z", System.Globalization.CultureInfo.InvariantCulture);
        game.World.Clock.Source = () => now;
        game.OpenMap();
        PurchaseHelper.pauchesSuccess(53);
        now = DateTimeOffset.Parse(today + "T18:00:00Z", System.Globalization.CultureInfo.InvariantCulture);
        game.Run(2);
        Assert.Equal(stillCounts, ShopEntries.WasBought(GameConfigData.mShopData[53]));
    }

    /// <summary>The packs for new players are offered for a week, which begins when the player first sees them.</summary>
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
        Assert.False(AreHurried());
        now = now.AddDays(5.5);
        game.Run(0.5f);
        Assert.True(AreHurried());
        now = now.AddDays(1.4);
        Assert.True(LieThere());
        now = now.AddDays(0.2);
        Assert.False(LieThere());

        bool AreHurried() => game.World.FindAll<Text>().Any(static text => text.Object is { Name: "txt_freshtime", ActiveInScene: true } && text.Content == Msg.getMsgByKey("key_daysLeft", 2));

        static bool LieThere() => ShopEntries.IsOffered(GameConfigData.mShopData[ShopEntries.Recruit]);
    }

    /// <summary>Whoever has opened the page of a pack hears once that it is closed, but nothing if there was no pack to show.</summary>
    [Theory, InlineData(Global.invalid, 0), InlineData(105, 1)]
    public void The_page_of_a_pack_tells_of_its_end(int entry, int times)
    {
        using var game = new Headless();
        game.OpenMap();
        var closed = 0;
        ui_giftDialog.showDialog(new uiParam().setValue("shopIdx", entry).setValue("closeEvent", (Action)(() => closed++)));
        game.Run(0.5f);
        game.Press(Key.Escape);
        game.Run(0.5f);
        Assert.Equal((times, null), (closed, game.World.Find<ui_giftDialog>()));
    }

    /// <summary>If something was dearer before, every page that sells it shows the old price, crossed out.</summary>
    [Theory]
    [InlineData(View_Id.ui_shop), InlineData(View_Id.ui_weekvipDialog), InlineData(View_Id.ui_giftOptional), InlineData(View_Id.ui_DailyGift)]
    [InlineData(View_Id.ui_giftDialog, 105), InlineData(View_Id.ui_doubleGift, 11), InlineData(View_Id.ui_LittleShop), InlineData(View_Id.ui_GameMinishop)]
    public void An_old_price_is_crossed_out(View_Id page, int entry = 0)
    {
        using var game = new Headless();
        // On this day Rome has its birthday, and the pair of packs is sold.
        game.World.Clock.Source = static () => new(2026, 4, 21, 12, 0, 0, TimeSpan.Zero);
        game.OpenMap();
        foreach (var row in GameConfigData.mShopData.Values) typeof(ShopData).GetProperty(nameof(ShopData.m_pseudoPrice))!.SetValue(row, "7654");
        UIManager.LoadDialg(page, new uiParam().setValue("shopIdx", entry > 0 ? entry : DailyGiftManager.Instance.GetTodayGiftId()).setValue("Lacktype", 1));
        game.Run(0.5f);
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Object is { Name: "txt_pseudo", ActiveInScene: true } && text.Content == NumberText.Grouped(7654));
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

    /// <summary>The page of a pass that was bought has nothing more to sell, but the player can still read what the pass brings.</summary>
    [Theory, InlineData(typeof(ui_weekvipDialog), ShopEntries.WeeklyVip, ShopEntries.MonthlyCard), InlineData(typeof(ui_starGift), ShopEntries.StarGift, ShopEntries.LastStarGift)]
    public void Passes_that_were_bought_are_still_viewed(Type page, int one, int other)
    {
        using var game = new Headless();
        game.OpenMap();
        PurchaseHelper.pauchesSuccess(one);
        PurchaseHelper.pauchesSuccess(other);
        game.Run(0.7f);
        game.TakeGifts();
        ui_shop.showDialog();
        game.Run(0.5f);
        var name = ShopEntries.NextOf(GameConfigData.mShopData[one]).m_name;
        var view = game.World.FindAll<Text>().First(text => text.Content == name && text.Object.Name == "txt_name").Object.Parent!.Find("btn_buy")!;
        view.Get<Button>()!.DoClick();
        game.Run(0.5f);
        Assert.IsType(page, UIManager.getCurActiveDialog());
    }

    /// <summary>A price that is pressed twice is paid once, however fast the second press comes.</summary>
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

    /// <summary>The player buys two things with Enter, one soon after the other. The second is far dearer, but its question has told him the price.</summary>
    [Fact]
    public void A_quick_answer_is_no_second_click()
    {
        using var game = new Headless();
        Open(game, ShopPage.page_coin);
        var bought = new List<int>();
        foreach (var price in (int[])[10, 100])
        {
            game.Press(Key.Right, isHasty: true);
            game.Press(Key.Enter, isHasty: true);
            Selling.AskForGold(UIManager.GetCurrView()!, new(() => bought.Add(price), RewardType.TYPE_MEDAL, price), "");
            game.Run(0.45f);
            game.Press(Key.Enter, isHasty: true);
            game.Run(0.1f);
        }
        Assert.Equal([10, 100], bought);
    }

    /// <summary>The egg beside a pack of the year rocks both ways. It pays once, also when its page is opened again before the silver is on the disk.</summary>
    [Fact]
    public void An_egg_pays_once()
    {
        const int edictOfMilan = 17;
        using var game = new Headless();
        Open(game, ShopPage.page_sale);
        var page = UIManager.LoadDialg(View_Id.ui_giftDialog, uiParam.Of(new PackPage(edictOfMilan)))!;
        var egg = page.Object.GetAllBelow<libao_EdictOfMilan>().Single();
        foreach (var way in (int[])[-1, 1]) game.RunUntil(() => way * egg.Place.LocalTurn.Z > 10);
        egg.Object.Get<Button>()!.DoClick();
        egg.Show(edictOfMilan);
        egg.Object.Get<Button>()!.DoClick();
        Assert.Equal(2_000, PlayerData.Money);
    }
}
