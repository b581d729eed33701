/// <summary>
/// Simple counted events, and every exception of the game by its place. It begins with the world map: what happened before is not counted.
/// Screens call <see cref="Global.OnEventTDU"/>.
/// </summary>
public sealed class TalkingDataUtils : Component
{
    static TalkingDataUtils? instance;

    /// <summary>The living one, or none.</summary>
    public static TalkingDataUtils? m_Instance => instance.Alive() ? instance : null;

    static void Reset() => instance = null;

    protected override void WakeStep()
    {
        if (m_Instance != null) Object.Destroy();
        else instance = this;
    }

    protected override void StartStep() => World.Current.Log.ExceptionLogged += ReportException;

    protected override void DestroyStep()
    {
        if (instance != this) return;
        instance = null;
        if (Object.World is { } world) world.Log.ExceptionLogged -= ReportException;
    }

    public void OnEvent(string key, string param) => World.Current.Host.Events.Event(key, EventValues.Read(param));

    /// <summary>A comma would end the value. An exception in here is not told again: the log sees to that.</summary>
    void ReportException(string text, string trace) => OnEvent("ErrorMessage", "msg," + trace.Replace(",", "", StringComparison.Ordinal).Replace(';', ' '));
}
