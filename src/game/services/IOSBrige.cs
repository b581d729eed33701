/// <summary>
/// Where a phone's own functions would be reached. Nothing answers behind it: requests do nothing, and questions have fixed answers on which callers rely.
/// </summary>
public sealed class IOSBrige : Singleton<IOSBrige>
{
    const string TestPlayer = "testmac";

    public bool show_gdtInstlAvalible() => false;
    public bool show_gdtVideoAvalible() => false;
    public bool show_ttInstlAvalible() => false;
    public bool show_ttVideoAvalible() => false;
    public bool isLoginGameCenter() => false;
    public string getGameCenterLocalPlayerId() => TestPlayer;

    public void uploadScore(int score) { }
    public void requestLeaboard() { }
    public void requestAuthenGamecenter() { }
    public void requestRate() { }
    public void requestIOSRateView() { }
    public void requestshowProgress(string msg) { }
    public void requestDisProgress() { }
    public void requestToWeb(string url) { }
    public void requestShowBanner() { }
    public void requestDisBanner() { }
    public void Share() { }
    public void ReqttAdtrackRegister() { }
    public void ReqttAdtrackPurches(string name, int price, int currency) { }
    public void requestWeixinLogin() { }
    public void requestAddQQGroup() { }
    public void requestCopyText(string txt) { }
}
