using Game.Tests.Data;

namespace Game.Tests.PlayerState;

[Collection(Worlds.Name)]
public sealed class DayChangeTests : IDisposable
{
    readonly TableWorld world = new();

    public DayChangeTests()
    {
        NewTables.Read().Use();
        Global.mWritePath = world.World.Folders.Data;
    }

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData(1, "2024,0,31", 2024, 1, 31)]
    [InlineData(1, "2024,1,30", 2000, 1, 1)]
    [InlineData(1, "<html>", 2000, 1, 1)]
    [InlineData(0, "2024,0,31", 2000, 1, 1)]
    public void Only_a_date_is_taken_for_one(int stage, string answer, int year, int month, int day)
    {
        Global.timeCallBack(stage, answer);
        Assert.Equal(new DateTime(year, month, day), Global.m_serverTime);
    }

    /// <summary>The file of the player already has the number of the new week, so that its gains are not cleared again after the next start.</summary>
    [Fact]
    public void A_new_week_of_the_challenge_is_saved_with_its_number()
    {
        (PlayerData.curGetMoney, Global.m_serverTime) = (100, new(2024, 3, 5));
        ChallengeModeManager.RefreshChallengeModeDataByOneWeek();
        Assert.Equal((0, true), (PlayerData.curGetMoney, PlayerData.challengeDataRefreshCount > 0));
        Assert.Equal(PlayerData.ToImage(), File.ReadAllBytes(Global.mWritePath + "gamedata.assets"));
    }

    /// <summary>Whether the monthly card pays again on a date, if it last paid on the 5th of March.</summary>
    [Theory]
    [InlineData(3, 5, 12, false, 12)]
    [InlineData(3, 6, 12, true, 12)]
    [InlineData(4, 5, 12, true, 12)]
    [InlineData(3, 4, 12, false, 12)]
    [InlineData(3, 6, 30, false, 31)]
    [InlineData(3, 6, -1, false, -1)]
    public void The_monthly_card_pays_once_a_day_for_thirty_days(int month, int day, int cardDay, bool pays, int cardDayAfter)
    {
        world.World.Clock.Source = () => new DateTimeOffset(2024, month, day, 9, 0, 0, TimeSpan.Zero);
        (PlayerData.CurMonthlyCardSignDay, PlayerData.m_LastReceiveMonthlyCardRewardTime) = (cardDay, new(2024, 3, 5, 20, 0, 0));
        Assert.Equal((pays, cardDayAfter), (PlayerData.monthlyCardReceiveAble(), PlayerData.CurMonthlyCardSignDay));
    }
}
