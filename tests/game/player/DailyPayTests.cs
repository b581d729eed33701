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
}
