/// <summary>The player's connection to a social network: it signs him in, shares links for him and counts events. The game's page there opens in the browser.</summary>
public sealed class FaceBookUtils
{
    const string UserKey = "m_fbUserId", Success = "Success", Cancelled = "Cancelled";

    public delegate void FBInitComplete(bool isLogin, bool isInit);
    public delegate void FBLoginComplete(string? result);
    public delegate void ShareResult(bool success, string result);

    static FaceBookUtils? instance;

    /// <summary>The only instance. The first call also starts the connection.</summary>
    public static FaceBookUtils FaceBookInstance => instance ??= new();

    static void Reset() => instance = null;

    public FBInitComplete? mInitCallBack;

    /// <summary>Called with the result of <see cref="Login"/>, so set it before. A text that contains "Success" means that the player is signed in.</summary>
    public FBLoginComplete? mLoginCallBack;

    public ShareResult? mShareCallBack;

    [Outside] string m_fbUserId = "";
    bool isLogin, isInit, initWithLogin;

    /// <summary>The link that will be shared as soon as the player has signed in; null for none.</summary>
    SocialPost? pending;

    static ISocialNetwork Network => World.Current.Host.Friends;

    FaceBookUtils()
    {
        if (!Network.IsInitialised) Network.Initialise(OnInitComplete);
    }

    /// <summary>Has no effect of its own. Calling it makes the instance, which starts the connection.</summary>
    public void FBInit() { }

    [Outside] public string getFBuserId() => m_fbUserId;

    void OnInitComplete()
    {
        (isLogin, isInit) = (Network.IsSignedIn, Network.IsInitialised);
        if (isLogin) m_fbUserId = World.Current.Preferences.Get(UserKey, "");
        mInitCallBack?.Invoke(isLogin, isInit);
        if (!isInit || !initWithLogin) return;
        initWithLogin = false;
        Login();
    }

    public void Login()
    {
        if (Network.IsInitialised)
        {
            Network.SignIn(["public_profile", "email"], FaceBookLogCallBack);
            return;
        }
        // <see cref="OnInitComplete"/> signs the player in as soon as the connection has started.
        initWithLogin = true;
        Network.Initialise(OnInitComplete);
    }

    void FaceBookLogCallBack(SocialAnswer? answer)
    {
        isLogin = Network.IsSignedIn;
        if (answer is { Fault: "", Cancelled: false, Raw.Length: > 0, UserId: { Length: > 0 } user })
        {
            m_fbUserId = user;
            World.Current.Preferences.Set(UserKey, user);
            World.Current.Preferences.Save();
        }
        mLoginCallBack?.Invoke(answer switch
        {
            null or { Fault.Length: > 0 } => null,
            { Cancelled: true } => $"{Cancelled}:{answer.Raw}",
            { Raw: "" } => null,
            _ => Success + answer.Raw,
        });
        if (answer == null) return;
        var post = pending;
        pending = null;
        if (isLogin && post != null) Share(post);
    }

    [Outside] public void shareLink(string url, string title, string description, string imageurl) => ShareSignedIn(new(url, Title, description));

    [Outside] public void shareFeed(string url, string title, string caption, string description, string imageurl) => ShareSignedIn(new(url, Title, description, caption, imageurl));

    /// <summary>The title of everything that is shared. It is always the name of the game.</summary>
    static string Title => Msg.getMsgByKey("key_game_title");

    [Outside] void ShareSignedIn(SocialPost post)
    {
        pending = isLogin ? null : post;
        if (isLogin) Share(post);
        else Login();
    }

    void Share(SocialPost post) => Network.Share(post, answer =>
    {
        var success = answer is { Raw.Length: > 0, Fault: "", Cancelled: false };
        mShareCallBack?.Invoke(success, success ? answer.Raw : answer.Cancelled ? Cancelled : answer.Fault);
    });

    /// <param name="param">Names and values, such as "param,1;level,3".</param>
    public void LogEvent(string key, float? valueToSum = null, string? param = null) => Network.Event(key, valueToSum, EventValues.Read(param));

    [Outside] public void LogPurchase(float price, string sku) =>
        Network.Event("purchase", price, new Dictionary<string, object?> { ["currency"] = "USD", ["mygame_packagename"] = sku });

    public void FollowFaceBook() => mobileMethd.openWeb(ServiceAddresses.Page);
}
