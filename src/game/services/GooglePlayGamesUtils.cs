/// <summary>Signs the player in to a games service, and knows him by its id and name.</summary>
[Outside]
public sealed class GooglePlayGamesUtils
{
    static GooglePlayGamesUtils? instance;

    public static GooglePlayGamesUtils Instance => instance ??= new();

    static void Reset() => instance = null;

    /// <summary>Called with the result of each sign-in. Listeners stay until they remove themselves.</summary>
    public Action<bool>? m_GooglePlayLoginCallBack;

    /// <summary>The reason why the last sign-in failed.</summary>
    public string m_temp = "";

    public string? Id { get; private set; }
    public string? Name { get; private set; }

    public void SignIn() => World.Current.Host.Games.SignIn((player, fault) =>
    {
        // The player's id is a key to his data, so it is not written into the log.
        if (player is var (id, name)) (Id, Name) = (id, name);
        else m_temp = fault;
        World.Current.Log.Info(player != null ? "signed in to the games service" : "not signed in to the games service: " + fault);
        m_GooglePlayLoginCallBack?.Invoke(player != null);
    });
}
