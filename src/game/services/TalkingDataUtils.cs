/// <summary>
/// Counts simple events, and reports every exception of the game. This begins with the world map: nothing before it is counted.
/// Screens call <see cref="Global.OnEventTDU"/>.
/// </summary>
public sealed class TalkingDataUtils : Component
{
    static TalkingDataUtils? instance;

    /// <summary>The living instance; null if there is none.</summary>
    public static TalkingDataUtils? m_Instance => instance.Alive() ? instance : null;

    static void Reset() => instance = null;

    protected override void WakeStep()
    {
        if (m_Instance != null) Remove();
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

    /// <summary>Reports an exception. Commas are removed, since a comma would end the value. The log prevents that an exception in here is reported again.</summary>
    void ReportException(string text, string trace) => OnEvent("ErrorMessage", "msg," + trace.Replace(",", "", StringComparison.Ordinal).Replace(';', ' '));
}
