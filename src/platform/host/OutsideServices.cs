namespace Platform;

/// <summary>Records every event that the game reports, with its values.</summary>
public interface IEventLog
{
    void Event(string name, IReadOnlyDictionary<string, object?> values);
}

/// <summary>Sells a shop entry. The result contains the request, so that the caller knows which entry it belongs to.</summary>
public interface IPayment
{
    void Buy(PaymentRequest request, Action<PaymentResult> answer);
}

/// <param name="Choice">For an entry that offers several things: which one the player has chosen. -1 for any other entry.</param>
public sealed record PaymentRequest(int Entry, string StoreId, string Name, int Price, int Choice = -1);

public sealed record PaymentResult(PaymentRequest Request, string OrderId, bool Success);

/// <summary>Shows a video for a reward. At least one of the two functions is always called, the reward before or after the closing.</summary>
public interface IAds
{
    bool Ready { get; }

    /// <summary>Loads the next video. <see cref="Ready"/> becomes true when it can be shown.</summary>
    void Load();

    /// <param name="pays">The amount of the reward, to be shown to the player. 0 if the reward is not an amount.</param>
    void Show(int pays, Action rewarded, Action closed);
}

/// <summary>A network of players' friends: signs them in, shares links, counts events.</summary>
public interface ISocialNetwork
{
    bool IsInitialised { get; }
    bool IsSignedIn { get; }

    void Initialise(Action done);
    void SignIn(IReadOnlyList<string> permissions, Action<SocialAnswer?> answer);
    void Share(SocialPost post, Action<SocialAnswer> answer);
    void Event(string name, float? value, IReadOnlyDictionary<string, object?> values);
}

/// <summary>The answer of the social network. <paramref name="Fault"/> says why a request failed; <paramref name="Cancelled"/> is true when the player cancelled it.</summary>
public sealed record SocialAnswer(string Raw = "", string Fault = "", bool Cancelled = false, string UserId = "");

/// <summary>A link to share. With a caption and a picture it is a post in a feed.</summary>
public sealed record SocialPost(string Address, string Title, string Description, string Caption = "", string Picture = "");

/// <summary>A service that knows the player of this machine by an id and a name.</summary>
public interface IGamesService
{
    /// <summary>Signs the player in. The answer is the player's id and name, or null and the reason for it.</summary>
    void SignIn(Action<(string Id, string Name)?, string> answer);
}

/// <summary>Keeps reported events in memory, so that tests and developers can read them. Nothing leaves the machine.</summary>
public sealed class EventLog : IEventLog
{
    readonly List<(string Name, IReadOnlyDictionary<string, object?> Values)> events = [];

    /// <summary>Called with each event as one line of text, for example to write it to a console. Null for nothing.</summary>
    public Action<string>? Output { get; init; }

    public IReadOnlyList<(string Name, IReadOnlyDictionary<string, object?> Values)> Events => events;

    public void Event(string name, IReadOnlyDictionary<string, object?> values)
    {
        if (events.Count >= 2_000) events.RemoveRange(0, 1_000);
        events.Add((name, values));
        Output?.Invoke($"{name}  {string.Join("  ", values.Select(static value => FormattableString.Invariant($"{value.Key}={value.Value}")))}".TrimEnd());
    }
}

/// <summary>Stands for the social network, which the desktop does not have: nobody is signed in, nothing is shared, and events stay in the game's own log.</summary>
public sealed class NoSocialNetwork : ISocialNetwork
{
    public bool IsInitialised { get; private set; }
    public bool IsSignedIn => false;

    public void Initialise(Action done) => World.Current.OnMainThread(() =>
    {
        IsInitialised = true;
        done();
    });

    public void SignIn(IReadOnlyList<string> permissions, Action<SocialAnswer?> answer) => World.Current.OnMainThread(() => answer(null));
    public void Share(SocialPost post, Action<SocialAnswer> answer) => World.Current.OnMainThread(() => answer(new(Cancelled: true)));

    public void Event(string name, float? value, IReadOnlyDictionary<string, object?> values) =>
        World.Current.Host.Events.Event(name, value is { } sum ? new Dictionary<string, object?>(values) { ["value"] = sum } : values);
}

/// <summary>Stands for the games service, which the desktop does not have: signing in always fails.</summary>
public sealed class NoGamesService : IGamesService
{
    public void SignIn(Action<(string Id, string Name)?, string> answer) => World.Current.OnMainThread(() => answer(null, "there is no games service on this machine"));
}

/// <summary>Stands for a shop's payment service where there is none: nothing is sold and no money is taken.</summary>
public sealed class NoPayment : IPayment
{
    public void Buy(PaymentRequest request, Action<PaymentResult> answer) =>
        World.Current.OnMainThread(() => answer(new(request, "", false)));
}

/// <summary>Stands for the video service where there is none: no video is ever ready.</summary>
public sealed class NoAds : IAds
{
    public bool Ready => false;
    public void Load() { }
    public void Show(int pays, Action rewarded, Action closed) => World.Current.OnMainThread(closed);
}
