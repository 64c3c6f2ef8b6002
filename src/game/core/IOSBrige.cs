namespace Sandtable.Game;

/// <summary>
/// The door to native code on a phone with iOS. There is none behind it yet: requests end here, and questions have a
/// fixed answer.
/// </summary>
public sealed class IOSBrige : Singleton<IOSBrige>
{
    public void requestCopyText(string text) { }
    public void requestRate() { }
    public void requestIOSRateView() { }
    public void requestshowProgress(string message) { }
    public void requestDisProgress() { }
    public void requestToWeb(string url) { }
    public void requestAddQQGroup() { }
    public void requestWeixinLogin() { }
    public void requestAuthenGamecenter() { }
    public void requestLeaboard() { }
    public void uploadScore(int score) { }
    public void requestShowBanner() { }
    public void requestDisBanner() { }
    public void Share() { }
    public void ReqttAdtrackRegister() { }
    public void ReqttAdtrackPurches(string name, int price, int currency) { }

    public bool isLoginGameCenter() => false;
    public string getGameCenterLocalPlayerId() => "testmac";
    public bool show_gdtInstlAvalible() => false;
    public bool show_gdtVideoAvalible() => false;
    public bool show_ttInstlAvalible() => false;
    public bool show_ttVideoAvalible() => false;
}
