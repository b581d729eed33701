/// <summary>The player as a games service knows him.</summary>
[Outside]
public sealed class GooglePlayGamesUtils
{
    static GooglePlayGamesUtils? instance;

    public static GooglePlayGamesUtils Instance => instance ??= new();

    static void Reset() => instance = null;

    /// <summary>Hears how each sign-in went. Listeners stay until they take themselves away.</summary>
    public Action<bool>? m_GooglePlayLoginCallBack;

    /// <summary>Why the last sign-in failed.</summary>
    public string m_temp = "";

    public string? Id { get; private set; }
    public string? Name { get; private set; }

    public void SignIn() => World.Current.Host.Games.SignIn((player, fault) =>
    {
        // His id is a key to his things, so it is not written into the log.
        if (player is var (id, name)) (Id, Name) = (id, name);
        else m_temp = fault;
        World.Current.Log.Info(player != null ? "signed in to the games service" : "not signed in to the games service: " + fault);
        m_GooglePlayLoginCallBack?.Invoke(player != null);
    });
}
