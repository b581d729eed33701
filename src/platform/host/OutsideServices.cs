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

public sealed record PaymentRequest(int Entry, string StoreId, string Name, int Price);

public sealed record PaymentResult(PaymentRequest Request, string OrderId, bool Success);

/// <summary>Shows a video for a reward. Reward and close may come in either order; one of them always comes.</summary>
public interface IAds
{
    bool Ready { get; }

    /// <summary>Asks for the next video; <see cref="Ready"/> tells when it is there.</summary>
    void Load();

    void Show(Action rewarded, Action closed);
}

/// <summary>Keeps the events, so that tests can read them; nothing leaves the machine.</summary>
public sealed class EventLog : IEventLog
{
    readonly List<(string Name, IReadOnlyDictionary<string, object?> Values)> events = [];

    public IReadOnlyList<(string Name, IReadOnlyDictionary<string, object?> Values)> Events => events;

    public void Event(string name, IReadOnlyDictionary<string, object?> values)
    {
        if (events.Count >= 2_000) events.RemoveRange(0, 1_000);
        events.Add((name, values));
    }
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
    public void Show(Action rewarded, Action closed) => World.Current.OnMainThread(closed);
}
