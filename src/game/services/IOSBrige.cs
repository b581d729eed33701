/// <summary>
/// Stands for functions that only phones have. Calls do nothing here, and questions get fixed answers on which callers rely.
/// </summary>
public sealed class IOSBrige : Singleton<IOSBrige>
{
    /// <summary>
    /// A fixed id that is handed out even though isLoginGameCenter answers false, so a caller
    /// cannot conclude from a filled id that somebody is signed in.
    /// </summary>
    const string TestPlayer = "testmac";

    /// <summary>
    /// The four answers here are constants that depend on no state. Asking again later gives the
    /// same result, and a branch that needs a true answer is not entered.
    /// </summary>
    [Outside] public bool show_gdtInstlAvalible() => false;
    [Outside] public bool show_gdtVideoAvalible() => false;
    [Outside] public bool show_ttInstlAvalible() => false;
    [Outside] public bool show_ttVideoAvalible() => false;
    [Outside] public bool isLoginGameCenter() => false;
    [Outside] public string getGameCenterLocalPlayerId() => TestPlayer;

    /// <summary>
    /// From here on the bodies are empty: arguments are dropped, and no result or callback follows,
    /// so callers must not wait for one.
    /// </summary>
    [Outside] public void uploadScore(int score) { }
    [Outside] public void requestLeaboard() { }
    [Outside] public void requestAuthenGamecenter() { }
    [Outside] public void requestRate() { }
    [Outside] public void requestIOSRateView() { }
    [Outside] public void requestshowProgress(string msg) { }
    [Outside] public void requestDisProgress() { }
    [Outside] public void requestToWeb(string url) { }
    [Outside] public void requestShowBanner() { }
    [Outside] public void requestDisBanner() { }
    [Outside] public void Share() { }
    [Outside] public void ReqttAdtrackRegister() { }
    [Outside] public void ReqttAdtrackPurches(string name, int price, int currency) { }
    [Outside] public void requestWeixinLogin() { }
    [Outside] public void requestAddQQGroup() { }
    [Outside] public void requestCopyText(string txt) { }
}
