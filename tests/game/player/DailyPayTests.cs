namespace Game.Tests.PlayerState;

/// <summary>What a day brings, with the game's own tables.</summary>
[Collection(Worlds.Name)]
public sealed class DailyPayTests : IDisposable
{
    readonly Headless game = new();

    public DailyPayTests() => GameLoader.initData();

    public void Dispose() => game.Dispose();

    /// <summary>Visits, the day's gift, the pay of VIP and card, the wheel: each at most once on a day, also on one that comes again.</summary>
    [Fact]
    public void A_clock_that_is_set_back_pays_nothing_again()
    {
        PlayerData.m_isVip = true;
        (PlayerData.CurMonthlyCardSignDay, PlayerData.SpinRouletteCount) = (1, 0);
        Assert.Equal(5, PaidOn(new(2026, 3, 1)));
        Assert.Equal(0, PaidOn(new(2026, 3, 1)));
        Assert.Equal(5, PaidOn(new(2099, 8, 1)));
        Assert.Equal(0, PaidOn(new(2026, 3, 1)));
        Assert.Equal(5, PaidOn(new(2026, 3, 2)));

        // A day that nobody took before the clock went back is not lost.
        var day = PlayerData.m_curDailySignDay;
        Begin(new(2026, 3, 5));
        Begin(new(2026, 3, 2));
        Begin(new(2026, 3, 3));
        Assert.Equal((day + 1, false), (PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew));
    }

    /// <summary>Neither the first visit nor the first week is gone because a clock was decades ahead for an evening.</summary>
    [Fact]
    public void What_a_wrong_clock_counted_comes_back()
    {
        Begin(new(2026, 2, 28));
        Begin(new(2099, 8, 1));
        Begin(new(2026, 3, 1));
        Assert.Equal((0, false), (PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew));
        Begin(new(2026, 3, 2));
        Begin(new(2099, 8, 1));
        Assert.False(SevenDayActivityManager.enable());
        SevenDayActivityManager.taskEndAndRewardAll();
        Begin(new(2026, 3, 3));
        Assert.Equal((3, 0), (SevenDayActivityManager.OpenDay, PlayerData.hadSDTRewardAll));

        // The first visit of a new round is paid tomorrow.
        (PlayerData.m_dailySignNum, PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew) = (1, 0, false);
        Begin(new(2026, 4, 1));
        Begin(new(2026, 3, 5));
        Assert.True(PlayerData.m_isGetDailySignRew);
        Begin(new(2026, 3, 6));
        Assert.Equal((1, 0, false), (PlayerData.m_dailySignNum, PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew));
    }

    /// <summary>An empty battery: for one start, or for some days and back once more, it is years ago.</summary>
    [Theory]
    [InlineData("2015-01-01")]
    [InlineData("2026-02-20")]
    [InlineData("2015-01-01 2015-01-02 2012-05-05 2012-05-06")]
    public void A_clock_that_was_behind_ends_neither_the_first_week_nor_the_packs(string wrongDays)
    {
        Begin(new(2026, 3, 1));
        Begin(new(2026, 3, 2));
        NewPlayerPacks.See();
        var left = NewPlayerPacks.Left;
        foreach (var day in wrongDays.Split(' '))
        {
            Begin(DateTime.Parse(day, System.Globalization.CultureInfo.InvariantCulture));
            // Each is a start of its own.
            game.Run(0.1f);
            PlayerData.loadFromFile();
        }
        Begin(new(2026, 3, 4));
        Assert.Equal((3, left - TimeSpan.FromDays(2)), (SevenDayActivityManager.OpenDay, NewPlayerPacks.Left));
        Begin(new(2026, 3, 20));
        Assert.Equal((false, true), (SevenDayActivityManager.enable(), NewPlayerPacks.AreOver));
    }

    /// <summary>A game that ends right after the clock was set right has not lost the next day.</summary>
    [Fact]
    public void A_date_that_was_brought_back_is_stored()
    {
        Begin(new(2099, 8, 1));
        DailyVisit.Claim();
        Begin(new(2026, 3, 1));
        game.Run(0.5f);
        PlayerData.loadFromFile();
        Begin(new(2026, 3, 2));
        Assert.False(PlayerData.m_isGetDailySignRew);
    }

    void Begin(DateTime day)
    {
        game.World.Clock.Source = () => new DateTimeOffset(day.AddHours(9), TimeSpan.Zero);
        Global.UseDateOfMachine();
    }

    int PaidOn(DateTime day)
    {
        Begin(day);
        var paid = DailyVisit.Claim().Count + Math.Min(Allowance.Claim().Count, 2) + (FortuneWheel.Spin() != null ? 1 : 0);
        if (!DailyGiftManager.Instance.CanBuyGift()) return paid;
        DailyGiftManager.Instance.BuyGift();
        return paid + 1;
    }

    /// <summary>The chances of the wheel's days, and what seven digits are worth.</summary>
    [Theory]
    [InlineData(3, 1, 0)]
    [InlineData(3, 100, 9)]
    [InlineData(4, 60, 1)]
    [InlineData(4, 61, 2)]
    [InlineData(4, 91, 3)]
    [InlineData(6, 30, 7)]
    [InlineData(6, 81, 9)]
    public void The_wheel_keeps_to_its_chances(int day, int drawn, int digit)
    {
        Assert.Equal(digit, FortuneWheel.DigitFor(day, drawn));
        PlayerData.RouletteNumList.AddRange([7, 6, 9, 0, 2, 5, 8]);
        Assert.Equal((20967, 85), (FortuneWheel.Silver, FortuneWheel.Gold));
        Assert.Equal([6, 10, 4], new[] { 7, 8, 9 }.Select(static number => FortuneWheel.FieldsOf(6, 20).Count(field => field == number)));
    }

    /// <summary>Thirty times with the day on which it was bought, however it was bought and however long the player stays away in between.</summary>
    [Fact]
    public void The_monthly_card_pays_thirty_times()
    {
        Begin(new(2026, 3, 1));
        PurchaseHelper.pauchesSuccess(ShopEntries.MonthlyCard);
        var daily = ShopEntries.RewardsOf(GameConfigData.mShopData[ShopEntries.MonthlyCard]).First(static reward => reward.m_rewardType == RewardType.TYPE_MEDAL).m_rewardNum;
        Assert.Equal(daily, PlayerData.Medal);
        for (var day = 1; day < 100; day++)
        {
            Begin(new DateTime(2026, 3, 1).AddDays(2 * day));
            Allowance.Claim();
            Allowance.ClaimCard();
        }
        Assert.Equal((30 * daily, false), (PlayerData.Medal, PlayerData.isBuyMonthlyCard()));
    }

    /// <summary>One after the other, and only as far as the campaign has opened the roads.</summary>
    [Fact]
    public void Packs_of_the_chapters_keep_their_order()
    {
        PlayerData.Medal = 10_000;
        var packs = GameConfigData.mChapterGiftDatas.Values.SelectMany(static road => road.mGiftItemDic.Values).ToArray();
        Assert.False(ChapterPacks.OfferOf(packs[1]).Take());
        Assert.True(ChapterPacks.CanBuy(packs[0]));
        foreach (var pack in packs) ChapterPacks.OfferOf(pack).Take();
        Assert.Equal((5, false), (PlayerData.GetCurChapterGift(), ChapterPacks.CanBuy(packs[5])));
        for (var chapter = 2; chapter <= 12; chapter++) PlayerData.addChapter(chapter);
        Assert.True(ChapterPacks.CanBuy(packs[5]));
        foreach (var pack in packs) ChapterPacks.OfferOf(pack).Take();
        Assert.Equal(10_000 - packs.Where(static pack => pack.mPayType == PayType.TYPE_MEDAL).Sum(static pack => pack.mPrice) + packs.Where(static pack => pack.mRewardTypes == RewardType.TYPE_MEDAL).Sum(static pack => pack.mRewardNum), PlayerData.Medal);
        Assert.All(packs, static pack => Assert.False(ChapterPacks.OfferOf(pack).Take()));
    }
}
