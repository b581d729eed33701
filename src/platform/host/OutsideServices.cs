namespace Platform;

/// <summary>Takes every event that the game reports, with its values.</summary>
public interface IEventLog
{
    void Event(string name, IReadOnlyDictionary<string, object?> values);
}

/// <summary>Sells a shop entry. The answer belongs to the request that asked for it.</summary>
public interface IPayment
{
    void Buy(PaymentRequest request, Action<PaymentResult> answer);
}

/// <param name="Choice">Of an entry that lets the player choose, which of its things; else -1.</param>
public sealed record PaymentRequest(int Entry, string StoreId, string Name, int Price, int Choice = -1);

public sealed record PaymentResult(PaymentRequest Request, string OrderId, bool Success);

/// <summary>Shows a video for a reward. Reward and close may come in either order; one of them always comes.</summary>
public interface IAds
{
    bool Ready { get; }

    /// <summary>Asks for the next video; <see cref="Ready"/> tells when it is there.</summary>
    void Load();

    /// <param name="pays">What the asker will pay for it, to be shown; 0 is nothing to be counted.</param>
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

/// <summary>What the network said. A fault has its text, whoever turned back is <paramref name="Cancelled"/>.</summary>
public sealed record SocialAnswer(string Raw = "", string Fault = "", bool Cancelled = false, string UserId = "");

/// <summary>A link to share. A post with a caption and a picture is a feed's.</summary>
public sealed record SocialPost(string Address, string Title, string Description, string Caption = "", string Picture = "");

/// <summary>Knows the player of this machine by an id and a name.</summary>
public interface IGamesService
{
    /// <summary>The answer is his id and name, or why there is none.</summary>
    void SignIn(Action<(string Id, string Name)?, string> answer);
}

/// <summary>Keeps the events, so that tests and developers can read them; nothing leaves the machine.</summary>
public sealed class EventLog : IEventLog
{
    readonly List<(string Name, IReadOnlyDictionary<string, object?> Values)> events = [];

    /// <summary>Where each goes besides, as one line.</summary>
    public Action<string>? Output { get; init; }

    public IReadOnlyList<(string Name, IReadOnlyDictionary<string, object?> Values)> Events => events;

    public void Event(string name, IReadOnlyDictionary<string, object?> values)
    {
        if (events.Count >= 2_000) events.RemoveRange(0, 1_000);
        events.Add((name, values));
        Output?.Invoke($"{name}  {string.Join("  ", values.Select(static value => FormattableString.Invariant($"{value.Key}={value.Value}")))}".TrimEnd());
    }
}

/// <summary>There is no such network on the desktop: nobody is signed in, nothing is shared, and events stay in the game's own log.</summary>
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

/// <summary>Nor does the desktop know its players.</summary>
public sealed class NoGamesService : IGamesService
{
    public void SignIn(Action<(string Id, string Name)?, string> answer) => World.Current.OnMainThread(() => answer(null, "there is no games service on this machine"));
}

/// <summary>There is no shop on the desktop: nothing is sold and no money is taken.</summary>
public sealed class NoPayment : IPayment
{
    public void Buy(PaymentRequest request, Action<PaymentResult> answer) =>
        World.Current.OnMainThread(() => answer(new(request, "", false)));
}

/// <summary>There are no videos on the desktop.</summary>
public sealed class NoAds : IAds
{
    public bool Ready => false;
    public void Load() { }
    public void Show(int pays, Action rewarded, Action closed) => World.Current.OnMainThread(closed);
}
