namespace Game.Tests.Screens;

/// <summary>A mark calls for what is free or new, until the player has looked at it.</summary>
[Collection(Worlds.Name)]
public sealed class RedMarkTests
{
    static bool Calls(Headless game, string button, string mark = "img_redpoint") => game.World.Find<bigMap>()!.Object.GetAllBelow<Button>().Single(found => found.Object.Name == button).Object.Find(mark)!.Active;

    [Fact]
    public void A_mark_goes_with_the_first_look_and_comes_back_when_there_is_more()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        Assert.True(Calls(game, "warPassBtn"));
        game.Click("warPassBtn", wait: 0.5f);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.False(Calls(game, "warPassBtn"));
        PurchaseHelper.pauchesSuccess(ShopEntries.StarGift);
        game.TakeGifts();
        Assert.True(Calls(game, "warPassBtn"));
    }

    /// <summary>Each page of the paymaster's table was looked at, and nothing was taken.</summary>
    [Fact]
    public void What_is_free_every_day_calls_once_a_day()
    {
        using var game = new Headless();
        var now = new DateTimeOffset(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
        game.World.Clock.Source = () => now;
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        PlayerData.m_isGetDailySignRew = false;
        Assert.True(Calls(game, "btn6"));
        game.Click("btn6");
        foreach (var drawer in game.World.Find<ui_daily>()!.Object.Find("Canvas/Panel/bg/leftcontent/btnLayout")!.Children.Where(static drawer => drawer.Active && drawer.Name != "btn_card").ToArray()) game.Click(drawer.Name);
        game.Press(Key.Escape);
        game.Run(1);
        Assert.False(Calls(game, "btn6"));
        now = now.AddDays(1);
        game.Run(2);
        Assert.True(Calls(game, "btn6"));
    }

    [Fact]
    public void A_first_week_without_anything_open_is_not_offered_again()
    {
        using var game = new Headless();
        var now = new DateTimeOffset(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
        game.World.Clock.Source = () => now;
        game.OpenMap();
        now = now.AddDays(8);
        game.Run(2);
        Assert.True(SevenDayActivityManager.IsCanReOpenButNotOpen());
        foreach (var task in GameConfigData.mSevenDayConfig.Keys) SevenDayActivityManager.onTaskRewardReceived(task);
        Assert.False(SevenDayActivityManager.IsCanReOpenButNotOpen());
    }
}
