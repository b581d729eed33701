using System.Text;
using static Game.Tests.Screens.Campaign;

namespace Game.Tests.Screens;

/// <summary>What open screens do when the day ends at midnight.</summary>
[Collection(Worlds.Name)]
public sealed class MidnightTests : IDisposable
{
    static readonly DateTime evening = new(2026, 3, 1, 23, 59, 0), morning = new(2026, 3, 2, 0, 1, 0);

    readonly Headless game = new();

    public MidnightTests()
    {
        SetClock(evening);
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        PlayerData.m_payCount = 0;
    }

    public void Dispose() => game.Dispose();

    void SetClock(DateTime now) => game.World.Clock.Source = () => new DateTimeOffset(now, TimeSpan.Zero);

    static ShopData PackOfTheDay => GameConfigData.mShopData[DailyGiftManager.Instance.GetTodayGiftId()];

    /// <summary>The shop is open at midnight. Yesterday's pack is no longer shown or sold, and today's pack can still be bought.</summary>
    [Fact]
    public void An_open_shop_sells_the_pack_of_the_new_day()
    {
        var shop = (ui_shop)ui_shop.showDialog()!;
        game.Run(0.5f);
        var old = PackOfTheDay;
        shop.keyBuy(old);
        game.Run(0.5f);
        Assert.IsType<PatronDialog>(UIManager.getCurActiveDialog());
        var purse = PatronPurse.Holds;
        SetClock(morning);
        game.Run(0.5f);
        Assert.Same(shop, UIManager.getCurActiveDialog());
        Assert.NotEqual(old, PackOfTheDay);
        shop.keyBuy(old);
        game.Run(0.5f);
        Assert.Equal((purse, true), (PatronPurse.Holds, DailyGiftManager.Instance.CanBuyGift()));
        Assert.Same(shop, UIManager.getCurActiveDialog());
        game.Click(game.World.FindAll<Text>().First(static text => text.Content == PackOfTheDay.m_name).Object.Parent!.Find("img_icon")!);
        game.Run(0.5f);
        Assert.IsType<ui_DailyGift>(UIManager.getCurActiveDialog());
    }

    /// <summary>The clock of the server is some seconds behind that of the player, so it still names yesterday when his new day begins.</summary>
    [Fact]
    public void A_server_that_is_a_little_behind_holds_up_no_day()
    {
        BackupPlace.Choose("https://test");
        foreach (var (now, date) in (ReadOnlySpan<(DateTime, string)>)[(morning.Date.AddSeconds(1), "2026,2,1"), (morning, "2026,2,2")])
        {
            game.World.WebAnswers![$"https://test{BackupProtocol.Date}?offsetMill=0&retFormet=YMD"] = new(200, Encoding.UTF8.GetBytes(date), "", true);
            SetClock(now);
            game.Run(0.5f);
        }
        Assert.Equal(morning.Date, Global.m_serverTime);
    }

    [Fact]
    public void The_storyteller_is_back_in_the_morning()
    {
        PlayerData.mAdsCount = Global.GetScatterParamWhole(ScatterParamType.ad_watch_count_per_day) - 1;
        PlayerData.CurMonthlyCardSignDay = 1;
        game.Click("adsBtn");
        game.TakeGifts();
        Assert.False(Teller.Interactable);
        SetClock(morning);
        game.Run(0.5f);
        Assert.True(Teller.Interactable);
    }

    Button Teller => game.World.Find<bigMap>()!.Object.Get<Button>("Canvas/bg/rightPanel/adsBtn");

    /// <summary>The digits of the wheel's fifth day have nothing in common with those of the sixth, so the wheel turns again.</summary>
    [Fact]
    public void A_wheel_that_turned_over_midnight_turns_again()
    {
        PlayerData.RouletteNumList.AddRange([7, 6, 9, 0]);
        PlayerData.SpinRouletteCount = 4;
        PlayerData.FirstSpinRouletteTime = PlayerData.LastSpinRouletteTime = evening.AddDays(-1);
        PlayerData.flushSevenDaySpin();
        game.Click("btn6");
        game.Click("spinBtn");
        SetClock(morning);
        game.Run(5);
        game.Click("spinBtn", wait: 5);
        Assert.Empty(game.World.Log.Errors);
        Assert.Equal(6, PlayerData.SpinRouletteCount);
    }
}
