namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class SmallShopTests
{
    const int Chest = 100;

    /// <summary>A player who has too little gold as well cannot buy silver with it.</summary>
    [Theory]
    [InlineData(1000, true)]
    [InlineData(1, false)]
    public void Who_lacks_silver_can_buy_it_for_gold(int medals, bool canPay)
    {
        using var game = new Headless();
        game.OpenMap();
        (PlayerData.Money, PlayerData.Medal) = (0, medals);
        Assert.False(Selling.Take(UIManager.GetCurrView()!, new Offer(static () => { }, RewardType.TYPE_MONEY, 50)));
        game.Run(1);
        game.Click("btn_buy", wait: 0.2f);
        if (canPay) game.Click("btnok", wait: 0.2f);
        var chest = GameConfigData.mShopData[Chest];
        Assert.Equal(canPay ? (chest.m_rewardNums[0], medals - chest.Price) : (0, medals), (PlayerData.Money, PlayerData.Medal));
        Assert.Equal((canPay, !canPay), (game.World.Find<ui_itemGet>() != null, game.World.Find<ui_LittleShop>() != null));
    }

    /// <summary>The shop for gold takes the place of the one for silver. When the player has bought gold, he can buy the silver that he wanted.</summary>
    [Fact]
    public void Who_lacks_both_buys_gold_and_then_silver()
    {
        using var game = new Headless();
        game.OpenMap();
        (PlayerData.Money, PlayerData.Medal, PlayerData.m_payCount) = (0, 0, -1_000);
        Selling.Take(UIManager.GetCurrView()!, new Offer(static () => { }, RewardType.TYPE_MONEY, 50));
        game.Run(1);
        game.Click("btn_buy", wait: 0.5f);
        Assert.Equal("key_lackMedal", Sells());
        game.Click("btn_buy", wait: 0.5f);
        game.Click("btn_pay", wait: 0.5f);
        game.TakeGifts();
        Assert.Equal("key_lackMoney", Sells());

        string Sells() => Assert.Single(game.World.FindAll<ui_LittleShop>()).Object.Get<CustomText>("Canvas/Panel/bg/txt_des").m_msgTextKey;
    }

    /// <summary>
    /// During a battle a trader's cart comes. On the page of results the battle is over: the usual shop opens, what was bought is shown in front, and a patron with
    /// an empty purse sends the player to the map.
    /// </summary>
    [Fact]
    public void The_cart_leaves_with_the_battle()
    {
        using var battle = new OpenBattle();
        PlayerData.Medal = 1000;
        Lack(RewardType.TYPE_MONEY);
        UIManager.DestoryView(Assert.Single(battle.Game.World.FindAll<ui_GameMinishop>()));
        battle.Board.GameOver(true);
        battle.Game.ListenUntil(static () => UIManager.getCurActiveDialog() is ui_settlement);
        battle.Game.Run(3);
        Lack(RewardType.TYPE_MONEY);
        Assert.IsType<ui_LittleShop>(UIManager.getCurActiveDialog());
        battle.Game.Click("btn_buy", wait: 0.2f);
        battle.Game.Click("btnok", wait: 0.2f);
        Assert.IsType<ui_itemGet>(UIManager.getCurActiveDialog());
        battle.Game.TakeGifts();
        PlayerData.m_payCount += PatronPurse.Holds;
        Lack(RewardType.TYPE_MEDAL);
        battle.Game.Click("btn_buy", wait: 0.5f);
        battle.Game.Click("btn_pay");
        battle.Game.RunUntil(static () => UIManager.GetCurrView() is bigMap);

        void Lack(RewardType currency)
        {
            Selling.Take(UIManager.GetCurrView()!, new Offer(static () => { }, currency, 1_000_000));
            battle.Game.Run(1);
        }
    }

    /// <summary>Callers outside may open the shops without saying which currency is missing.</summary>
    [Fact]
    public void Who_lacks_nothing_finds_the_shops_empty()
    {
        using var game = new Headless();
        game.OpenMap();
        BaseUI[] shops = [ui_LittleShop.showDialog(new())!, ui_GameMinishop.showDialog(new())!];
        game.Run(0.5f);
        Assert.DoesNotContain(shops.SelectMany(static shop => shop.Object.GetAllBelow<Button>()), static button => button.Object.Name == "btn_buy");
    }

    /// <summary>A player who lacks silver is first reminded of rewards that he has not taken yet.</summary>
    [Fact]
    public void Who_lacks_silver_is_reminded_of_rewards_that_wait()
    {
        using var game = new Headless();
        game.OpenMap(static () => PlayerData.finishLevel(Campaign.One, 6));
        (PlayerData.Money, PlayerData.m_isGetDailySignRew) = (0, false);
        Selling.Take(UIManager.GetCurrView()!, new Offer(static () => { }, RewardType.TYPE_MONEY, 50));
        game.Run(1);
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Content.Contains(Msg.getMsgByKey("key_payday"), StringComparison.Ordinal));
        game.Click("btn_look", wait: 1);
        // The page shows the reward that the reminder named first.
        Assert.True(game.World.Find<ui_daily>()!.Object.Find("Canvas/Panel/bg/rightcontent/dailyreward")!.Active);
    }

    /// <summary>A player who lacks gold is told that his patron has some.</summary>
    [Fact]
    public void Who_lacks_gold_is_told_where_it_comes_from()
    {
        using var game = new Headless();
        game.OpenMap();
        (PlayerData.Medal, PlayerData.m_payCount) = (0, -1_000);
        Assert.False(Selling.Take(UIManager.GetCurrView()!, new Offer(static () => { }, RewardType.TYPE_MEDAL, 50)));
        game.Run(1);
        game.Click("btn_buy", wait: 0.5f);
        UIManager.DestoryView(game.World.Find<PatronDialog>()!);
        game.Run(0.5f);
        Assert.NotNull(game.World.Find<ui_LittleShop>());
        game.Click("btn_buy", wait: 0.5f);
        game.Click("btn_pay", wait: 0.5f);
        Assert.Equal((GameConfigData.mShopData[105].m_rewardNums[0], null), (PlayerData.Medal, game.World.Find<ui_LittleShop>()));
    }
}
