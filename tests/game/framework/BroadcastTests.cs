/*
 * Covers two ways of sending events. BroadcastCenter sends a DataBundle to listeners of a
 * registered name, and MyEvent sends typed arguments to listeners of an EventId. The listeners
 * write into the list heard, so its content and order show who was called and how often.
 */
namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class BroadcastTests : IDisposable
{
    const string Name = "news";

    readonly Headless game = new();
    readonly List<string> heard = [];

    /// <summary>
    /// A name has to be registered before addListener accepts anything for it.
    /// </summary>
    public BroadcastTests() => BroadcastCenter.registerBroadcast(Name);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Without a bag the count is null and prints as nothing, which leaves "news " with its
    /// trailing space.
    /// </summary>
    void Hear(string name, DataBundle? values) => heard.Add($"{name} {values?.getValue("count", 0)}");

    [Fact]
    public void Listeners_hear_the_values_and_the_bag_goes_back_empty()
    {
        BroadcastCenter.addListener(Name, Hear);
        // BroadcastCenter keeps the same listener twice and calls it twice for each broadcast.
        BroadcastCenter.addListener(Name, Hear);
        // The first value of a key wins: the later 4 is ignored and the listeners hear 3.
        var bag = DataBundle.getDefaultBundle().setValue("count", 3).setValue("count", 4);
        BroadcastCenter.BoradCast(Name, bag);
        BroadcastCenter.BoradCast(Name);

        Assert.Equal(["news 3", "news 3", "news ", "news "], heard);
        Assert.False(bag.haskey("count"));
        // The broadcast has emptied the bag and put it back for reuse, so the next request returns
        // this object and the one after it another. A sender must not keep using a bag it has
        // sent.
        Assert.Same(bag, DataBundle.getDefaultBundle());
        Assert.NotSame(bag, DataBundle.getDefaultBundle());

        // One call removes both registrations of Hear, so the count stays at 4.
        BroadcastCenter.removeAllListenersByActions(Hear);
        BroadcastCenter.BoradCast(Name);
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void One_that_leaves_while_it_hears_hears_this_time_only()
    {
        void Once(string name, DataBundle? values)
        {
            BroadcastCenter.removeListener(Name, Once);
            Hear(name, values);
        }
        BroadcastCenter.addListener(Name, Once);
        BroadcastCenter.addListener(Name, Hear);
        BroadcastCenter.BoradCast(Name);
        BroadcastCenter.BoradCast(Name);
        // The first broadcast reaches both listeners and the second only Hear: 2 + 1 = 3. Leaving
        // in the middle of a broadcast must not make the next listener miss it.
        Assert.Equal(3, heard.Count);
    }

    [Fact]
    public void Nobody_listens_to_a_name_before_it_is_registered()
    {
        Assert.False(BroadcastCenter.addListener("later", Hear));
        Assert.True(BroadcastCenter.registerBroadcast("later"));
        Assert.False(BroadcastCenter.registerBroadcast("later"));
        BroadcastCenter.BoradCast("later");
        // The attempt to listen before registration was refused and is not made up for later.
        Assert.Empty(heard);

        // What nobody can hear stays with its sender.
        var bag = DataBundle.getDefaultBundle().setValue("count", 3);
        BroadcastCenter.BoradCast("never", bag);
        Assert.True(bag.haskey("count"));
    }

    [Fact]
    public void Values_keep_their_kind()
    {
        var bag = new uiParam().setValue("whole", 2).setValue("mode", GameMode.GAME_MODE_ENDLESS).setValue("part", 0.5f)
            .setValue("flag", true).setValue("none", (string?)null).setValue("place", new System.Numerics.Vector3(1, 2, 3));

        // Enums and whole numbers can be read as each other; GAME_MODE_ENDLESS is 2.
        Assert.Equal(GameMode.GAME_MODE_ENDLESS, bag.getValue("whole", GameMode.GAME_MODE_MISSION));
        Assert.Equal(2, bag.getValue("mode", 0));
        Assert.Equal(0.5f, bag.getValue("part", 0f));
        Assert.True(bag.getValue("flag", false));
        // A stored null counts as present, so the fallback is not used.
        Assert.Null(bag.getValue("none", "otherwise"));
        Assert.Equal(3, bag.getValue("place", default(System.Numerics.Vector3)).Z);
        Assert.Equal(7, bag.getValue("absent", 7));
        // A value of another kind throws instead of giving the fallback, even from float to int.
        Assert.Throws<InvalidCastException>(() => bag.getValue("part", 0));
        Assert.Throws<InvalidCastException>(() => bag.getValue("whole", "text"));
    }

    [Fact]
    public void Typed_events_reach_listeners_of_exactly_their_arguments()
    {
        MyEvent.AddListener(EventId.Unknown, Bare);
        MyEvent.AddListener(EventId.Unknown, Bare);
        MyEvent.AddListener<string>(EventId.Unknown, word => heard.Add(word));
        // Types must match exactly: a listener for object does not hear a string or a number.
        MyEvent.AddListener<object>(EventId.Unknown, _ => heard.Add("object"));

        MyEvent.Broadcast(EventId.Unknown);
        MyEvent.Broadcast(EventId.Unknown, "word");
        MyEvent.Broadcast(EventId.Unknown, 5);
        // Unlike BroadcastCenter, MyEvent takes the same listener only once, so one removal is
        // enough.
        MyEvent.RemoveListener(EventId.Unknown, Bare);
        MyEvent.Broadcast(EventId.Unknown);

        Assert.Equal(["bare", "word"], heard);

        void Bare() => heard.Add("bare");
    }
}
