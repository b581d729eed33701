/*
 * Plays the daily pages through the map: pay day, task rewards, the pack of the day and the wheel.
 * Each test starts its own headless game and calls OpenMap, which returns only after the gifts and
 * the pay day dialog have been put away, so the tests begin on a free map. They click buttons by
 * name, let time pass with Run, and compare PlayerData before and after. Tests that depend on the
 * date set the clock before they open the map.
 */
using static Game.Tests.Screens.Campaign;

namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class DailyScreenTests
{
    /// <summary>
    /// The source returns a fixed moment, so the date stands still however long the game runs,
    /// until the next call.
    /// </summary>
    static void SetClock(Headless game, DateTime now) => game.World.Clock.Source = () => new DateTimeOffset(now, TimeSpan.Zero);

    /// <summary>The pay day opens by itself on the first map of a day, and pays once. Midnight brings the next one, also over an open map.</summary>
    [Fact]
    public void Pay_day_comes_once_a_day()
    {
        using var game = new Headless();
        SetClock(game, new(2026, 3, 1, 23, 50, 0));
        game.OpenMap(static () => PlayerData.finishLevel(One, DailyVisit.LeastBattles));
        // OpenMap has already closed the dialog, so the pay of the first day, counted from 0, has
        // been taken.
        Assert.Equal((0, true), (PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew));
        var silver = PlayerData.Money;
        OpenMapAgain(opensPayDay: false);

        SetClock(game, new(2026, 3, 2, 0, 1, 0));
        // No view is changed here: the open map itself must notice the new day. The day moves to 1
        // and its pay is open, but the silver stays the same until it is taken.
        game.Run(0.2f);
        Assert.Equal((1, false, silver), (PlayerData.m_curDailySignDay, PlayerData.m_isGetDailySignRew, PlayerData.Money));
        OpenMapAgain(opensPayDay: true);

        // Goes back to the campaign choice and shows the map again, since showing the map is what
        // opens the pay day.
        void OpenMapAgain(bool opensPayDay)
        {
            UIManager.loadView(View_Id.ui_campSelect);
            game.Run(0.5f);
            bigMap.showView();
            game.Run(2);
            Assert.Equal(opensPayDay, game.World.Find<ui_daily>() != null);
        }
    }

    /// <summary>
    /// One click on each page, or Enter, takes all rewards that an experienced player has earned. After a restart none of them can be taken again.
    /// </summary>
    [Fact]
    public void Whatever_is_done_can_be_claimed()
    {
        using var game = new Headless();
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        var tasks = DailyTaskManager.Instance;
        // Adds fresh progress before the page opens, so there is something to claim.
        tasks.addPassLevelTypeValue();
        tasks.addPassLevelTypeValue();
        game.Click("btn6");
        foreach (var drawer in (string[])["btn_dailyTask", "btn_7day"])
        {
            game.Click(drawer);
            if (drawer == "btn_7day") game.Click("rewardBtn");
            else
            {
                // This page is claimed by keys alone, the other by mouse, so both ways are
                // covered.
                game.Press(Key.Tab);
                game.Press(Key.Enter);
            }
            // Several reward dialogs can follow one another; each gets Enter and time to go away.
            while (game.World.Find<ui_itemGet>() != null)
            {
                game.Press(Key.Enter);
                game.Run(0.7f);
            }
            // A button that is still there would mean that one claim did not take everything.
            Assert.DoesNotContain(game.World.FindAll<Button>(), static button => button.Object is { Name: "rewardBtn", ActiveInScene: true });
        }
        Assert.Equal(0, tasks.Waiting);
        var owned = (PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal);
        // Leaves time for saving before the file is read back, so the comparison tests what was
        // stored and not what was in memory.
        game.Run(0.5f);
        PlayerData.loadFromFile();
        Assert.Equal(owned, (PlayerData.Money, PlayerData.Medal, PlayerData.ProMedal));
        // Asks for the manager anew, because the one held in tasks was fetched before loading.
        Assert.Equal(0, DailyTaskManager.Instance.Waiting);
        Assert.Empty(game.World.Log.Errors);
    }

    /// <summary>The player can open the next page while coins still fly.</summary>
    [Fact]
    public void Nobody_waits_for_flying_coins()
    {
        using var game = new Headless();
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        game.Click("btn6");
        ui_itemGet.showDialog([new(RewardType.TYPE_MONEY, -1, 500)]);
        game.Run(0.7f);
        game.Press(Key.Enter);
        game.Run(0.4f);
        // Proves that 0.4 seconds are too short for the coins to land, so the next click really
        // comes during their flight.
        Assert.NotNull(game.World.Find<ui_itemGet>());
        game.Click("btn_dailyTask");
        Assert.True(game.World.Find<ui_daily>()!.Object.Find("Canvas/Panel/bg/rightcontent/DailyTask")!.Active);
        game.Run(2);
        // When the coins have landed, the page opened meanwhile must still be the active dialog.
        Assert.Same(game.World.Find<ui_daily>(), UIManager.getCurActiveDialog());
        Assert.Empty(game.World.Log.Errors);
    }

    /// <summary>The result of a spin is stored before the wheel turns, and shown when the wheel stands still.</summary>
    /// <summary>Callers outside this game pass each argument with its name as text.</summary>
    [Fact]
    public void The_pack_of_the_day_tells_its_opener_whether_it_can_still_be_bought()
    {
        using var game = new Headless();
        game.OpenMap();
        // Null means that the callback was never called, which differs from an answer of false.
        bool? told = null;
        var words = new uiParam().setValue("shopIdx", DailyGiftManager.Instance.GetTodayGiftId()).setValue("closeCallback", (Action<bool>)(canBuy => told = canBuy));
        ((ui_DailyGift)UIManager.LoadDialg(View_Id.ui_DailyGift, words)!).KeyClose();
        game.Run(1);
        // The pack was closed without buying, so it can still be bought.
        Assert.True(told);
    }

    [Fact]
    public void The_wheel_draws_a_digit_a_day()
    {
        using var game = new Headless();
        SetClock(game, new(2026, 3, 1, 12, 0, 0));
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        for (var day = 1; day <= FortuneWheel.Days; day++)
        {
            SetClock(game, new(2026, 3, day, 12, 0, 0));
            game.Run(0.2f);
            game.Click("btn6");
            game.Click("spinBtn");
            // Checked right after the click, while the wheel still turns: the spin is already
            // counted and none is left for today.
            Assert.Equal((day, 0), (PlayerData.SpinRouletteCount, PlayerData.CanSpinRoulettleCount));
            game.Run(4);
            // On the last day the page stays open for the claim below. On other days it is closed,
            // so the map's button can be clicked again.
            if (day == FortuneWheel.Days) break;
            game.Press(Key.Escape);
            game.Run(0.5f);
        }
        // The expected sums are taken before the click, which now claims the prize instead of
        // turning the wheel.
        var (silver, gold) = (PlayerData.Money + FortuneWheel.Silver, PlayerData.Medal + FortuneWheel.Gold);
        game.Click("spinBtn");
        // A second claim must add nothing; the totals allow for one prize only.
        FortuneWheel.Claim();
        Assert.Equal((silver, gold, false), (PlayerData.Money, PlayerData.Medal, FortuneWheel.IsThere));
    }
}
