namespace Game.Tests.PlayerState;

/// <summary>What the player gets each day, with the game's own tables.</summary>
[Collection(Worlds.Name)]
public sealed class DailyPayTests : IDisposable
{
    readonly Headless game = new();

    public DailyPayTests() => GameLoader.initData();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Visits, the day's gift, the pay for VIP and card, and the wheel pay at most once for each date, even if the date comes again.
    /// </summary>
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

        // If the player did not take a day's pay before the clock went back, he can still take it.
        var day = PlayerData.m_curDailySignDay;
        Begin(new(2026, 3, 5));
        Begin(new(2026, 3, 2));
        Begin(new(2026, 3, 3));
        Assert.Equal((day + 1, false), (PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew));
    }

    /// <summary>The computer's clock was decades ahead for an evening. The player must not lose his first visits or his first week by that.</summary>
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

        // A new round of visits has begun, and its first visit is paid tomorrow.
        (PlayerData.m_dailySignNum, PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew) = (1, 0, false);
        Begin(new(2026, 4, 1));
        Begin(new(2026, 3, 5));
        Assert.True(PlayerData.m_isGetDailySignRew);
        Begin(new(2026, 3, 6));
        Assert.Equal((1, 0, false), (PlayerData.m_dailySignNum, PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew));
    }

    /// <summary>With an empty battery the computer's clock is years behind: for one start, or for some days and then once more.</summary>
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
            // The game starts anew on each of these dates.
            game.Run(0.1f);
            PlayerData.loadFromFile();
        }
        Begin(new(2026, 3, 4));
        Assert.Equal((3, left - TimeSpan.FromDays(2)), (SevenDayActivityManager.OpenDay, NewPlayerPacks.Left));
        Begin(new(2026, 3, 20));
        Assert.Equal((false, true), (SevenDayActivityManager.enable(), NewPlayerPacks.AreOver));
    }

    /// <summary>The clock was years ahead when the game was started for the first time. When that date comes, the first week is long over.</summary>
    [Fact]
    public void The_first_week_does_not_come_again_on_the_date_of_a_wrong_first_start()
    {
        foreach (var day in (DateTime[])[new(2030, 1, 1), new(2026, 3, 1), new(2026, 3, 5), new(2026, 3, 9)]) Begin(day);
        NewPlayerPacks.See();
        Begin(new(2026, 3, 20));
        Begin(new(2030, 1, 2));
        Assert.Equal((false, true), (SevenDayActivityManager.enable(), NewPlayerPacks.AreOver));
    }

    /// <summary>
    /// The clock was ahead and is right again, and the game ends at once. The right date must be stored, or the player would lose the pay
    /// of the next day.
    /// </summary>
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

    /// <summary>The digits that the wheel of fortune gives on its days for a random number, and what seven digits are worth.</summary>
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
        Assert.Equal([6, 10, 4], ((int[])[7, 8, 9]).Select(static number => FortuneWheel.FieldsOf(6, 20).Count(field => field == number)));
    }

    /// <summary>
    /// The monthly card pays on thirty days, with the day of its purchase. It does not matter how it was bought, or how long the player
    /// stays away in between.
    /// </summary>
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

    /// <summary>The card has paid on the map before a server told the date. The free healings of the day come all the same, until the card has run out.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(29, true)]
    [InlineData(30, false)]
    public void A_late_date_costs_no_free_healings(int cardDay, bool isFree)
    {
        Begin(new(2026, 3, 1));
        (PlayerData.CurMonthlyCardSignDay, PlayerData.mTroopFreeRecoveryNumByMonthly) = (cardDay, 0);
        game.World.Clock.Source = static () => new DateTimeOffset(2026, 3, 2, 9, 0, 0, TimeSpan.Zero);
        Allowance.Claim();
        Global.UseDateOfMachine();
        Assert.Equal(isFree, FreeHealing.IsThere);
    }

    /// <summary>The packs of the chapters can be bought one after the other, and only as far as the campaign has opened them.</summary>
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
        var paid = packs.Where(static pack => pack.mPayType == PayType.TYPE_MEDAL).Sum(static pack => pack.mPrice);
        var given = packs.Where(static pack => pack.mRewardTypes == RewardType.TYPE_MEDAL).Sum(static pack => pack.mRewardNum);
        Assert.Equal(10_000 - paid + given, PlayerData.Medal);
        Assert.All(packs, static pack => Assert.False(ChapterPacks.OfferOf(pack).Take()));
    }
}
