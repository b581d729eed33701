/// <summary>The player on the social network: signs him in, shares for him, and counts what that network wants to know. The game's page there opens in the browser.</summary>
public sealed class FaceBookUtils
{
    const string UserKey = "m_fbUserId", Success = "Success", Cancelled = "Cancelled";

    public delegate void FBInitComplete(bool isLogin, bool isInit);
    public delegate void FBLoginComplete(string? result);
    public delegate void ShareResult(bool success, string result);

    static FaceBookUtils? instance;

    /// <summary>The first call wakes the network.</summary>
    public static FaceBookUtils FaceBookInstance => instance ??= new();

    static void Reset() => instance = null;

    public FBInitComplete? mInitCallBack;

    /// <summary>Set it before <see cref="Login"/>. A text with "Success" is one; anything else, or none, is not.</summary>
    public FBLoginComplete? mLoginCallBack;

    public ShareResult? mShareCallBack;

    [Outside] string m_fbUserId = "";
    bool isLogin, isInit, initWithLogin;

    /// <summary>Waits until the player has signed in.</summary>
    SocialPost? pending;

    static ISocialNetwork Network => World.Current.Host.Friends;

    FaceBookUtils()
    {
        if (!Network.IsInitialised) Network.Initialise(OnInitComplete);
    }

    /// <summary>Nothing more than to make the instance.</summary>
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
        // The one that is under way carries it out.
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

    /// <summary>Whatever is shared, it is the game that speaks.</summary>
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

    /// <param name="param">Pairs such as "param,1;level,3".</param>
    public void LogEvent(string key, float? valueToSum = null, string? param = null) => Network.Event(key, valueToSum, EventValues.Read(param));

    [Outside] public void LogPurchase(float price, string sku) =>
        Network.Event("purchase", price, new Dictionary<string, object?> { ["currency"] = "USD", ["mygame_packagename"] = sku });

    public void FollowFaceBook() => mobileMethd.openWeb(ServiceAddresses.Page);
}
