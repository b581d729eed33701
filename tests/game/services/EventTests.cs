/*
 * Checks which events the game reports to its host, and with which values. Each test runs in a
 * headless game of its own, whose game data the constructor loads. A test acts on the game, lets
 * it run where the report needs time, and then looks the events up by name in the host's log.
 * Where earlier events could get in the way, it notes their count first and skips that many.
 */
namespace Game.Tests.Services;

[Collection(Worlds.Name)]
public sealed class EventTests : IDisposable
{
    readonly Headless game = new();

    public EventTests() => GameLoader.initData();

    /// <summary>
    /// Looked up anew at each use, so a count noted before an action still separates the old events
    /// from the new ones.
    /// </summary>
    IReadOnlyList<(string Name, IReadOnlyDictionary<string, object?> Values)> Events => ((EventLog)game.World.Host.Events).Events;

    /// <summary>
    /// Semicolons part the entries and commas part name from value. In "a;b,2,3;b,4;;" the name a
    /// has no value, the 3 is dropped, the first b wins over the second, and empty entries vanish.
    /// The blank in "b, 2" stays.
    /// </summary>
    [Theory]
    [InlineData("param,1", "param=1")]
    [InlineData("a,1;b, 2", "a=1|b= 2")]
    [InlineData("a;b,2,3;b,4;;", "a=|b=2")]
    [InlineData("", "")]
    public void Values_are_read_as_screens_write_them(string text, string values) =>
        Assert.Equal(values, string.Join('|', EventValues.Read(text).Select(static value => $"{value.Key}={value.Value}")));

    /// <summary>Events before the first map are not counted. If there are two counters, the second one removes itself.</summary>
    [Fact]
    public void Simple_events_are_counted_from_the_first_map_on()
    {
        Global.OnEventTDU("early", "param,1");
        UIManager.next_PrefabView = View_Id.bigMap;
        game.World.LoadScene("UIScene");
        game.Run(2);
        Global.OnEventTDU("late", "param,1");
        Assert.DoesNotContain(Events, static told => told.Name == "early");
        Assert.Equal("1", Events.Single(static told => told.Name == "late").Values["param"]);

        // The second counter removes only itself: its object lives on, and the static instance is
        // still set.
        var second = game.World.New("second");
        second.Add<TalkingDataUtils>();
        Assert.True(second.Alive() && second.Get<TalkingDataUtils>() == null && TalkingDataUtils.m_Instance != null);
    }

    /// <summary>A purchase is told with the number of its currency: 1 is gold, and 2 the patron's money. What is free is no purchase.</summary>
    [Fact]
    public void Purchases_are_told_with_what_was_paid()
    {
        PlayerData.Medal = 1000;
        Assert.True(ShopEntries.OfferOf(GameConfigData.mShopData[100], "").Take());
        PurchaseHelper.pauchesSuccess(105);
        // Joins the first character of each cost, so "12" proves two purchases, gold first, and no
        // third.
        Assert.Equal("12", string.Concat(Events.Where(static told => told.Name == "shop_buy").Select(static told => ((string)told.Values["cost_item_id"]!)[0])));

        // Counted after the paid purchases, whose events would otherwise break the last check.
        var before = Events.Count;
        Assert.True(ChapterPacks.OfferOf(ChapterPacks.Next!).Take());
        Assert.True(ChallengeOffers.Draw(level: 1, slot: 0, effect: 1).Take());
        Assert.DoesNotContain(Events.Skip(before), static told => told.Name is "shop_buy" or "gold_change");
    }

    /// <summary>The event about an exception names its place in the code. Faults without an exception go only to the developers' own log.</summary>
    [Fact]
    public void An_exception_is_told_by_its_place()
    {
        // No map is opened here, so the test adds the counter itself.
        var counter = game.World.New("counter").Add<TalkingDataUtils>();
        game.Frame();
        game.World.Log.Error("broken", new InvalidOperationException("words, words"));
        game.World.Log.Error("odd, but nothing has failed");
        game.Run(0.1f);
        var told = Events.Single(static told => told.Name == "ErrorMessage");
        // A comma would end the value early where events are read from text.
        Assert.DoesNotContain(',', (string)told.Values["msg"]!);
        // Without its counter, a further exception must add no event.
        counter.Object.Destroy();
        game.Frame();
        game.World.Log.Error("broken again", new InvalidOperationException());
        game.Run(0.1f);
        Assert.Single(Events, static told => told.Name == "ErrorMessage");
    }

    [Fact]
    public void A_first_time_comes_once()
    {
        TASDK.Instance.FirstTrack("first", []);
        TASDK.Instance.FirstTrack("first", []);
        TASDK.Instance.startTimeEvent("long");
        game.Run(2);
        TASDK.Instance.EndTimeEvent("long");
        Assert.Single(Events, static told => told.Name == "first");
        // The cast only unboxes, so the duration must be stored as a float; a double would throw.
        Assert.Equal(2, (float)Events.Single(static told => told.Name == "long").Values["#duration"]!, 0.1f);
    }

    /// <summary>Payments from the patron's purse are no real money, and silver is none either. So they are not reported as payments.</summary>
    [Theory]
    [InlineData(PayType.TYPE_DOLLAR, "GPA.1234", 3)]
    [InlineData(PayType.TYPE_DOLLAR, "GPA", 0)]
    [InlineData(PayType.TYPE_DOLLAR, "patron-1", 0)]
    [InlineData(PayType.TYPE_MONEY, "GPA.1234", 0)]
    public void Only_real_money_is_told_as_revenue(PayType type, string order, int told)
    {
        var (entry, before) = (new ShopData { m_payType = type, mRealPrice = 499, m_sku = "sku" }, Events.Count);
        SDKSendEventManager.AFPurchaseEvent(entry, order);
        SDKSendEventManager.AFRevenueEvent(entry, order);
        SDKSendEventManager.FBMobilePurchaseEvent(entry, order);
        var sent = Events.Skip(before).ToArray();
        Assert.Equal(told, sent.Length);
        if (told == 0) return;
        // Compares the values in their order, too. The price 499 becomes the text 4.99 here and a
        // number in the third event.
        Assert.Equal(["USD", "4.99", "1", "sku", order], sent[0].Values.Values);
        Assert.Equal(("sku", 4.99f), (sent[2].Values["fb_content_id"], sent[2].Values["value"]));
    }

    public void Dispose() => game.Dispose();
}
