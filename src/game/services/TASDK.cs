/// <summary>
/// Reports what players do, as named events with values. The events stay in the game's own log.
/// Each event also contains what is known about the player.
/// </summary>
public sealed class TASDK
{
    const string FirstTime = "first.";

    public static TASDK Instance { get; private set; } = new();

    readonly Dictionary<string, object?> player = [], always = [];
    [Outside] readonly Dictionary<string, double> timers = [];
    Dynamicprop? withEveryEvent;

    TASDK() { }

    /// <summary>The account that is signed in, for callers outside that count players. It is not stored. Null if nobody is signed in.</summary>
    [Outside] public string? LoginId { get; private set; }

    /// <summary>Makes every later event contain values about the player. Called when his state has been loaded.</summary>
    public void InitSDK()
    {
        withEveryEvent = new();
        FirstTrack("app_install", []);
        Track("app_start", new Dictionary<string, object?>());
        SetUsed();
    }

    /// <summary>Reports how far the player has come.</summary>
    public void SetUsed() => SetPlayer("user_set", Known(new()));

    [Outside] public void Login(string usetId) => LoginId = $"{DeviceId}_{usetId}";

    [Outside] public void LoginOut() => LoginId = null;

    /// <summary>Adds the player's present values to all later events. They do not change with him.</summary>
    [Outside] public void SetPubilcEvent()
    {
        foreach (var (name, value) in Known(new()))
            always[name.Replace("vip_detail_", "vip_detail.", StringComparison.Ordinal)] = value;
    }

    /// <summary>Reports values about the player that were not reported before. All others are left out.</summary>
    [Outside] public void UserSetOnc(IReadOnlyDictionary<string, object?> userProperties) =>
        SetPlayer("user_set_once", userProperties.Where(value => !player.ContainsKey(value.Key)).ToDictionary());

    [Outside] public void UserUnset(string eventName)
    {
        if (player.Remove(eventName)) Write("user_unset", new Dictionary<string, object?> { ["name"] = eventName });
    }

    public void Track(string eventName, IReadOnlyDictionary<string, object?> dic)
    {
        var sent = new Dictionary<string, object?>(always);
        foreach (var (name, value) in Known(withEveryEvent)) sent[name] = value;
        foreach (var (name, value) in dic) sent[name] = value;
        Write(eventName, sent);
    }

    /// <summary>Reports an event only the first time on this computer.</summary>
    public void FirstTrack(string eventName, Dictionary<string, object?> dic)
    {
        if (World.Current.Preferences.Get(FirstTime + eventName) != 0) return;
        World.Current.Preferences.Set(FirstTime + eventName, 1);
        World.Current.Preferences.Save();
        Track(eventName, dic);
    }

    /// <summary>Reports an event to which later events with this id add values.</summary>
    [Outside] public void UpdataTableEvent(string eventName, Dictionary<string, object?> dic, string eventId) => Track(eventName, new Dictionary<string, object?>(dic) { ["#update"] = eventId });

    /// <summary>Reports an event that later events with this id replace.</summary>
    [Outside] public void OverWritTableEvent(string eventName, Dictionary<string, object?> dic, string eventId) => Track(eventName, new Dictionary<string, object?>(dic) { ["#overwrite"] = eventId });

    [Outside] public void startTimeEvent(string eventName) => timers[eventName] = World.Current.Clock.RealTime;

    /// <summary>Reports an event with the time that has passed since <see cref="startTimeEvent"/>.</summary>
    [Outside] public void EndTimeEvent(string eventName)
    {
        var values = new Dictionary<string, object?>();
        if (timers.Remove(eventName, out var start)) values["#duration"] = (float)(World.Current.Clock.RealTime - start);
        Track(eventName, values);
    }

    [Outside] static string DeviceId
    {
        get
        {
            var preferences = World.Current.Preferences;
            if (!preferences.Has("device")) preferences.Set("device", System.Security.Cryptography.RandomNumberGenerator.GetHexString(32, lowercase: true));
            return preferences.Get("device", "");
        }
    }

    /// <summary>The values about the player that go with an event. If the tables lack something, the event goes without them, so that a report never stops the game.</summary>
    static Dictionary<string, object?> Known(Dynamicprop? player)
    {
        try
        {
            return player?.GetDynamicSuperProperties() ?? [];
        }
        catch (KeyNotFoundException)
        {
            return [];
        }
    }

    void SetPlayer(string how, Dictionary<string, object?> values)
    {
        foreach (var (name, value) in values) player[name] = value;
        Write(how, values);
    }

    static void Write(string name, IReadOnlyDictionary<string, object?> values) => World.Current.Host.Events.Event(name, values);

    static void Reset() => Instance = new();
}
