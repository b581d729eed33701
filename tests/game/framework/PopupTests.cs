/*
 * Runs the offers that open by themselves against rules that each test writes into a small
 * popupConfig table. Start loads the rules and registers a handler, Buy sends a purchase, and the
 * handler notes the Ids of the due offers in shown, in their order. PopupManager and Global hold
 * static state, so the tests share a collection, which keeps them from running side by side.
 */
using Game.Tests.Data;
using vorn.popup;

namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class PopupTests : IDisposable
{
    readonly TableWorld world = new();
    readonly List<int> shown = [];
    DateTimeOffset now = new(2026, 3, 14, 20, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// The clock asks this function each time, so a test moves the time just by assigning now.
    /// </summary>
    public PopupTests() => world.World.Clock.Source = () => now;

    public void Dispose() => world.Dispose();

    /// <summary>Starts the offers that open by themselves, as in a new run of the game, with these rules for a purchase.</summary>
    void Start(params string[] rules)
    {
        // Calling Start again acts as a restart: the statics are reset, but the folder is the
        // same, so the counts saved by the run before are found again.
        ComponentTypes.ResetStatics();
        Global.mWritePath = world.World.Folders.Data;
        var rows = rules.Select((rule, i) => $"""<item Id="{i + 1}" triggerParam="" conditionUseType="1" contentParam="" exclusiveParam="" {Filled(rule)}/>""");
        world.Write("en/popupConfig_ios", $"""<Config><info shareCount="1" shareDayLimit="3">{string.Concat(rows)}</info></Config>""");
        world.World.Resources.Reload();
        PopupManager.init();
        // The handler must report each offer itself, since the limits work on the counts that
        // increasePopupCount keeps.
        PopupManager.OnPopupTrigged = due =>
        {
            foreach (var rule in due)
            {
                shown.Add(rule.mId);
                PopupManager.increasePopupCount(rule);
            }
        };
        world.World.Frame(0.1f);
    }

    /// <summary>
    /// Adds the default of each attribute that the rule lacks, so a test names only what matters to
    /// it. The attributes that Start writes itself must not be in a rule, because XML forbids an
    /// attribute twice.
    /// </summary>
    static string Filled(string rule)
    {
        foreach (var (name, value) in new[] { ("trigger", "5"), ("condition", "5"), ("conditionParam", "delta=-1|triggerId=5|isDaily=0"),
            ("limit", "4"), ("limitParam", "day=0"), ("content", "1"), ("exclusive", "-1"), ("rate", "100") })
            if (!rule.Contains(name + "=\"")) rule += $" {name}=\"{value}\"";
        return rule;
    }

    static void Buy(int amount = 1)
    {
        var values = DataBundle.getDefaultBundle().setValue("amount", amount);
        PopupManager.onTrigger(popup_trigger.popup_trigger_transaction, values);
        values.recovery();
    }

    /// <summary>
    /// Each pair is content and exclusive, and the Ids follow the places. In the first row rule 2
    /// shuts out content 1, so 1 and 4 stay away.
    /// </summary>
    [Theory]
    [InlineData("1 -1, 0 1, 0 -1, 1 -1", "2")]
    [InlineData("1 -1, 0 -1, 0 1, 1 -1", "2 1 4")]
    [InlineData("0 -1, 1 0, 1 0", "2")]
    [InlineData("1 2, 1 1", "1 2")]
    public void Rules_that_exclude_each_other_give_way(string contentAndExclusive, string expected)
    {
        Start([.. contentAndExclusive.Split(", ").Select(pair => $"content=\"{pair.Split(' ')[0]}\" exclusive=\"{pair.Split(' ')[1]}\"")]);
        Buy();
        Assert.Equal(expected, string.Join(' ', shown));
    }

    /// <summary>
    /// Neither 499 nor 999 reaches 1000 alone, but their sum of 1498 does. Rule 2 has rate 0 and
    /// stays out.
    /// </summary>
    [Fact]
    public void What_was_paid_counts_once_for_each_purchase()
    {
        Start("""condition="1" conditionParam="amount=1000|compareStyle=2" """, """rate="0" """);
        Buy(499);
        Assert.Empty(shown);
        Buy(999);
        Assert.Equal([1], shown);
    }

    /// <summary>
    /// Rule 1 may come three times in all, rule 2 once a day. At 22:00 only rule 1 has a showing
    /// left. At 03:00 rule 1 is used up and rule 2 is free again.
    /// </summary>
    [Fact]
    public void Limits_hold_over_restarts_and_days()
    {
        string[] rules = ["""limit="1" limitParam="count=3" """, """limit="2" limitParam="count=1" """];
        Start(rules);
        Buy();
        Buy();
        Assert.Equal([1, 2, 1], shown);

        now = now.AddHours(2);
        Start(rules);
        Buy();
        Assert.Equal([1, 2, 1, 1], shown);

        now = now.AddHours(5); // the next morning begins
        Start(rules);
        Buy();
        Assert.Equal([1, 2, 1, 1, 2], shown);

        now = now.AddDays(1); // the game stays open
        Buy();
        Assert.Equal([1, 2, 1, 1, 2, 2], shown);
    }

    /// <summary>On the first day nothing was saved that could be older.</summary>
    [Fact]
    public void The_days_are_counted_from_the_first_one()
    {
        Start("""limit="4" limitParam="day=7" """);
        Buy();
        Assert.Empty(shown);
    }

    /// <summary>
    /// Without the last 8 bytes ReceivedShareCount falls from 9 to 0, while the values written
    /// before it survive.
    /// </summary>
    [Fact]
    public void An_older_file_is_read_as_far_as_it_goes_and_a_damaged_one_is_set_aside()
    {
        var counters = new PopupCounters { SustainDay = 4, ReceivedShareCount = 9, LastSave = now.DateTime };
        counters.Shown[1] = 5;
        var bytes = counters.ToBytes();
        var old = PopupCounters.Read(bytes[..^8]);
        Assert.Equal((4, 0, 5, now.DateTime), (old.SustainDay, old.ReceivedShareCount, old.Shown[1], old.LastSave));

        var path = world.World.Folders.Data + "PopupManager.assets";
        bytes[3] = 255; // a list whose length is below 0
        File.WriteAllBytes(path, bytes);
        Start("");
        Assert.Equal(0, PopupManager.GetPopCount(1));
        Assert.Equal(bytes, File.ReadAllBytes(path + ".broken"));
    }

    /// <summary>
    /// 10 10 10 lacks 70, which gives 23 to each, and the last one takes the 1 left over. Weights
    /// above a hundred stay as they are.
    /// </summary>
    [Theory]
    [InlineData("30 30", "50 50")]
    [InlineData("60 60", "60 60")]
    [InlineData("10 10 10", "33 33 34")]
    public void Weights_are_filled_up_to_a_hundred(string weights, string filled)
    {
        var list = weights.Split(' ').Select(int.Parse).ToList();
        // This query runs only when the first assertion reads it. AverageRandom changes the list
        // in place, so the filled weights can be checked only after that.
        var drawn = Enumerable.Range(0, 200).Select(_ => Global.AverageRandom(list)).Distinct().Order();
        Assert.Equal(Enumerable.Range(0, list.Count), drawn);
        Assert.Equal(filled, string.Join(' ', list));
    }
}
