/*
 * Checks when the red marks appear and when they go out. Each test starts its own headless game on
 * the map, changes the player's state through static classes, and reads a mark either on its
 * button with Calls or from RedMark directly. Where days matter, the clock reads the local
 * variable now, so assigning to it moves the game's date, and the game then runs on for two
 * seconds before the next check.
 */
namespace Game.Tests.Screens;

/// <summary>A red mark calls for rewards until they are taken, and for new things until the player has looked at them.</summary>
[Collection(Worlds.Name)]
public sealed class RedMarkTests
{
    /// <summary>
    /// Needs the map to exist and exactly one button of that name below it, or it throws. It reads
    /// the mark's own Active flag.
    /// </summary>
    static bool Calls(Headless game, string button, string mark = "img_redpoint") =>
        game.World.Find<bigMap>()!.Object.GetAllBelow<Button>().Single(found => found.Object.Name == button).Object.Find(mark)!.Active;

    /// <summary>
    /// Opens the page behind a button and leaves it with Escape. The map is then back on top, and
    /// has had a second to bring its marks up to date.
    /// </summary>
    static void LookAt(Headless game, string button)
    {
        game.Click(button, wait: 0.5f);
        game.Press(Key.Escape);
        game.Run(1);
    }

    [Fact]
    public void Gifts_for_stars_call_until_the_last_is_taken()
    {
        using var game = new Headless();
        game.OpenMap(ui_campSelect.openAll);
        LookAt(game, "warPassBtn");
        Assert.True(Calls(game, "warPassBtn"));
        // The loop runs over the gifts of all rows, also those of passes that were not bought.
        // What cannot be taken must not keep the mark alight.
        foreach (var gift in GameConfigData.mStarGiftConfig.Values) StarGifts.Take(gift);
        LookAt(game, "warPassBtn");
        Assert.False(Calls(game, "warPassBtn"));
    }

    /// <summary>The marks on the map lead to the page where something can be taken. Looking at the page does not remove the mark.</summary>
    [Fact]
    public void The_paymaster_calls_until_everything_is_fetched()
    {
        using var game = new Headless();
        var now = new DateTimeOffset(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
        game.World.Clock.Source = () => now;
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        (PlayerData.m_isGetDailySignRew, PlayerData.IsGetRouletteReward) = (false, true);
        // The roulette counts as fetched, and now the seven-day rows do, too. That leaves the
        // daily sign reward as the reason for the mark.
        foreach (var row in GameConfigData.mSevenDayConfig.Keys) SevenDayActivityManager.onTaskRewardReceived(row);
        LookAt(game, "btn6");
        Assert.True(Calls(game, "btn6"));

        game.Click("btn6");
        // The page must open at the part that holds the reward, because the mark has led the
        // player there.
        Assert.True(game.World.Find<ui_daily>()!.Object.Find("Canvas/Panel/bg/rightcontent/dailyreward")!.Active);
        DailyVisit.Claim();
        game.Press(Key.Escape);
        game.Run(1);
        Assert.False(Calls(game, "btn6"));
        // A new day brings a new sign reward, so the mark must return without a restart.
        now = now.AddDays(1);
        game.Run(2);
        Assert.True(Calls(game, "btn6"));
    }

    [Fact]
    public void News_call_until_the_player_has_looked()
    {
        using var game = new Headless();
        var now = new DateTimeOffset(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
        game.World.Clock.Source = () => now;
        game.OpenMap();
        Assert.True(RedMark.Story.IsShown);
        RedMark.Story.Look();
        Assert.False(RedMark.Story.IsShown);
        now = now.AddDays(1);
        game.Run(2);
        Assert.True(RedMark.Story.IsShown);
    }

    /// <summary>Only the first awakening of a general is free and has a red mark. All others have a price.</summary>
    [Fact]
    public void Only_the_free_awakening_calls()
    {
        using var game = new Headless();
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        var general = GeneralManager.Instance.getGeneralById(101)!;
        // The level and the medals are set once for both checks, so only isFirstPromoteGeneral
        // differs between them. The offer is made anew each time, after the flag has changed.
        general.Level = PlayerData.mPromoteLevel;
        PlayerData.ProMedal = 1000;
        PlayerData.isFirstPromoteGeneral = true;
        Assert.True(RedMark.Awakening(GeneralOffers.Awakening(general)).IsShown);
        PlayerData.isFirstPromoteGeneral = false;
        Assert.False(RedMark.Awakening(GeneralOffers.Awakening(general)).IsShown);
    }

    [Fact]
    public void A_first_week_without_anything_open_is_not_offered_again()
    {
        using var game = new Headless();
        var now = new DateTimeOffset(2026, 3, 2, 18, 0, 0, TimeSpan.Zero);
        game.World.Clock.Source = () => now;
        game.OpenMap();
        // Eight days lie beyond the first week, while its rewards are still waiting. Once each row
        // is rewarded, nothing is left to open the week for again.
        now = now.AddDays(8);
        game.Run(2);
        Assert.True(SevenDayActivityManager.IsCanReOpenButNotOpen());
        foreach (var task in GameConfigData.mSevenDayConfig.Keys) SevenDayActivityManager.onTaskRewardReceived(task);
        Assert.False(SevenDayActivityManager.IsCanReOpenButNotOpen());
    }
}
