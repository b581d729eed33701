namespace Game.Tests.Screens;

/// <summary>Everything that the player buys with his patron's money.</summary>
[Collection(Worlds.Name)]
public sealed class PaymentTests
{
    const int ElephantsOfFour = 1;

    /// <summary>Fills the patron's purse with this much money.</summary>
    static void Fill(int purse) => PlayerData.m_payCount = -purse;

    static void Ask(Headless game, int entry, Action? granted = null)
    {
        mobileMethd.Pauches(entry, "", "", 0, granted);
        game.Run(0.6f);
    }

    [Theory]
    [InlineData(1000, "btn_pay", true)]
    [InlineData(1000, "btn_leave", false)]
    [InlineData(100, "btn_pay", false)]
    public void The_player_has_the_thing_or_his_patron_the_money(int purse, string button, bool buys)
    {
        using var game = new Headless();
        game.OpenMap();
        Fill(purse);
        var before = (PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal);
        var entry = GameConfigData.mShopData[ShopEntries.Veteran];
        var (bought, marks) = (0, 0);
        BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, (_, data) => bought += data?.getValue("shopid", 0) ?? 0);
        PlayerData.mClickPurchaseBtnTimes++;
        Ask(game, entry.m_id, () => marks++);
        Ask(game, entry.m_id, () => marks++);
        game.Click(button, wait: 0.6f);

        int[] given = buys ? [.. entry.m_rewardNums] : [0, 0, 0];
        Assert.Equal((before.Money + given[0], before.Medal + given[1], before.ProMedal + given[2]), (PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal));
        Assert.Equal(buys ? purse - entry.Price : purse, PatronPurse.Holds);
        Assert.Equal((buys, buys ? entry.m_id : 0, buys ? 1 : 0), (PlayerData.hasBoughtShopItem(entry.m_id), bought, marks));
        Assert.Equal((buys, buys), (game.World.Find<ui_itemGet>() != null, NovicePlayerTaskManager.ReCheckTaskIsFinish(new() { mType = NovicePlayerTaskType.pay })));
        Assert.Null(game.World.Find<PatronDialog>());
    }

    /// <summary>
    /// The player buys the monthly card on the results page of a challenge, and the game is killed at once. What the card adds to the
    /// challenge must be stored together with the card.
    /// </summary>
    [Fact]
    public void The_monthly_card_is_stored_with_what_it_adds_to_a_victory()
    {
        var killed = Directory.CreateTempSubdirectory("vorn-killed-").FullName;
        int money;
        using (var game = new Headless())
        {
            Entrance.Open(game.World, new StartWish(View: "ui_settlement.Challenge"));
            game.RunUntil(static () => UIManager.getCurActiveDialog() is ui_settlement);
            game.Run(2);
            Fill(10_000);
            game.Click("btn_card", wait: 0.6f);
            game.Click("btn_buy_svip", wait: 0.6f);
            money = PlayerData.Money;
            // Keeps a copy of the first file that has the card, as if the game had been killed then.
            BroadcastCenter.addListener(ConstantData.BUY_SUCCESS, (_, _) => File.Copy(PlayerData.SavePath, Path.Combine(killed, Path.GetFileName(PlayerData.SavePath)), overwrite: true));
            game.Click("btn_pay", wait: 0.6f);
            Assert.True(PlayerData.Money > money);
            money = PlayerData.Money;
        }
        using (new Headless(data: killed))
        {
            GameLoader.initData();
            Assert.Equal((true, money), (PlayerData.isBuyMonthlyCard(), PlayerData.Money));
        }
        Directory.Delete(killed, recursive: true);
    }

    /// <summary>The player chooses one of several troops. Only that troop joins him, and a later purchase does not bring it again.</summary>
    [Fact]
    public void What_was_chosen_belongs_to_its_purchase()
    {
        using var game = new Headless();
        game.OpenMap();
        Fill(10_000);
        Global.mOptionalGiftRewardIndex = ElephantsOfFour;
        Ask(game, ShopEntries.OptionalTroop);
        game.Click("btn_leave", wait: 0.6f);
        Ask(game, ShopEntries.OptionalTroop);
        Assert.Null(game.World.Find<PatronDialog>());

        Global.mOptionalGiftRewardIndex = ElephantsOfFour;
        Ask(game, ShopEntries.OptionalTroop);
        game.Click("btn_pay", wait: 0.6f);
        var elephants = GameConfigData.mShopData[ShopEntries.OptionalTroop].m_rewardIds[ElephantsOfFour];
        Assert.True(SpecialTroopManager.Instance.hasTroopPieces(int.Parse(elephants, System.Globalization.CultureInfo.InvariantCulture)));
    }
}
